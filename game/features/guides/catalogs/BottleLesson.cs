namespace Hemline;

/// <summary>The lesson about colours: a dress is picked, and a bottle opens it in the colour that the client wants.</summary>
public sealed class BottleLesson : CatalogsLesson
{
    const CatalogsCategoryID Dress = CatalogsCategoryID.Dress;

    static string Piece => GameGLDConfig.COLOR_BOTTLE_GUIDE_DRESS;

    protected override void OnCreated()
    {
        base.OnCreated();
        DDNA.TutorialStep("ColorBottle", 1, "ColorBottle_tutorial_start");
        CatalogsGuideUnlock.Load(isColour: true);
        Point(Target);
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(CatalogsData.ColoursShownSignal, OnColoursShown);
    }

    /// <summary>The dress, and once it is picked the button to its colours.</summary>
    Node? Target() =>
        Lessons.isColorBottleOver || Cell(Dress, Piece) is not { } cell ? null
        : cell.ColourButton.Active ? cell.ColourButton
        : cell.Node;

    public override void OnRailArrived() => Next(Screen.Bench.IsShowDress ? 1 : 3);

    void Next(int step) => CatalogsData.GuideNextSignal.Dispatch(step, 0);

    protected override void OnUnfolded(CatalogsCategoryID category)
    {
        if (category != Dress || Lessons.isColorBottleOver)
            return;
        Next(3);
        Reveal(Dress, Piece);
    }

    protected override void OnTapped(KivoDressItemHolder item)
    {
        if (item.id == Piece && !Lessons.isColorBottleOver)
            PointAtBrandOffer();
    }

    void OnColoursShown(string piece, CatalogsColorFeatureView colours)
    {
        if (piece != Piece || Lessons.isColorBottleOver)
            return;
        Lessons.ChangeColorBottleState(save: true);
        colours.ShowGuide();
    }
}
