/*
 * Leads the player to a dress whose brand is to be bought, and saves the progress in Lessons.
 * OnCreated resets the step and points at Target. Unfolding the dresses saves the category step
 * and reveals the piece, and a tap on a fitting dress saves the finish and points at the brand
 * offer.
 */
namespace Hemline;

/// <summary>The lesson about brands: the client wants a dress of a brand that the player has yet to buy.</summary>
public sealed class BrandLesson : CatalogsLesson
{
    const CatalogsCategoryID Dress = CatalogsCategoryID.Dress;
    const string Piece = GameGLDConfig.FTUE_UNLOCK_SELECT_ID;

    protected override void OnCreated()
    {
        base.OnCreated();
        DDNA.TutorialStep("BrandUnlock", 1, "BrandUnlock_tutorial_start");
        Lessons.ChangeUnlockState(UnlockFistFlowStep.None, save: true);
        CatalogsGuideUnlock.Load(
            isColour: false,
            isOwned: GLDControl.BrandUnit.IsUnlockDressId(Piece)
        );
        Point(Target);
    }

    /// <summary>The piece whose brand is to be bought. For a player who cannot pay that, a dress that serves as well.</summary>
    Node? Target()
    {
        if (Lessons.isUnlcokOver)
            return null;
        var cells = Cells(Dress);
        var cell = cells.Find(static cell => cell.ItemHolder?.id == Piece);
        // If the asked dress is out of reach, the first romantic one within reach takes its place.
        // With none, the result is null and nothing is pointed at.
        if (cell is { ItemHolder: { } asked } && !IsInReach(asked))
            cell = cells.Find(other =>
                other.ItemHolder is { } item && IsRomantic(item) && IsInReach(item)
            );
        return cell?.Node;
    }

    static bool IsRomantic(KivoDressItemHolder item) =>
        item.FeatureIDs.Contains(CatalogsFeatureID.Romantic);

    /// <summary>
    /// In reach means available already, or of a brand that the player can buy now; any other
    /// access fails.
    /// </summary>
    bool IsInReach(KivoDressItemHolder item) =>
        CatalogsData.Choice.AccessTo(item) switch
        {
            ItemAccess.Available => true,
            ItemAccess.BrandToBuy => GLDControl.CanBuyBrandOf(item),
            _ => false,
        };

    public override void OnRailArrived() => Next(Screen.Bench.IsShowDress ? 1 : 3);

    void Next(int step) => CatalogsData.GuideNextSignal.Dispatch(step, 0);

    protected override void OnUnfolded(CatalogsCategoryID category)
    {
        if (category != Dress || Lessons.isUnlcokOver)
            return;
        Lessons.ChangeUnlockState(UnlockFistFlowStep.Category, save: true);
        Next(2);
        Reveal(Dress, Piece);
    }

    protected override void OnTapped(KivoDressItemHolder item)
    {
        // A romantic dress other than Piece counts as well, because Target may have pointed at
        // one. Locked pieces and colour variations do not end the lesson.
        if (
            Lessons.isUnlcokOver
            || item.CategoryID != Dress
            || !IsRomantic(item)
            || CatalogsData.Choice.AccessTo(item) is ItemAccess.Locked or ItemAccess.ColorVariation
        )
            return;
        DDNA.TutorialStep("BrandUnlock", 2, "BrandUnlock_tutorial_end");
        Lessons.ChangeUnlockState(UnlockFistFlowStep.Finish, save: true);
        Next(3);
        PointAtBrandOffer();
    }
}
