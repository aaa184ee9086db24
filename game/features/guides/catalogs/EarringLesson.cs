/*
 * Leads the player by one saved step value. While that value is None the hand shows the folded
 * earring column, and once the column has unfolded it shows the piece's cell. Target reads the
 * state itself, so a handler only has to change the step to move the hand.
 */
namespace Hemline;

/// <summary>The lesson about accessories: a hand leads to the earrings, and there to a blue pair. It bars nothing.</summary>
public sealed class EarringLesson : CatalogsLesson
{
    const CatalogsCategoryID Earring = CatalogsCategoryID.Earring;
    const string Piece = GameGLDConfig.FTUE_ACC_SELECT_ID;

    bool IsNew => Lessons.CurAccFistFlowStep == AccFistFlowStep.None;

    public override void OnRailArrived()
    {
        if (Screen.Bench.IsShowDress)
            return;
        if (IsNew)
            DDNA.TutorialStep("Accessory", 1, "Accessory_tutorial_start");
        Point(Target);
    }

    /// <summary>
    /// With the step still None and some other list open there is no target, and the hand waits
    /// until all lists are folded.
    /// </summary>
    Node? Target() =>
        Lessons.isAccOver ? null
        : !IsNew ? Cell(Earring, Piece)?.Node
        : Screen.Bench.IsAllFolded ? Screen.Bench.Column(Earring)?.Node
        : null;

    protected override void OnUnfolded(CatalogsCategoryID category)
    {
        if (category != Earring || Lessons.isAccOver)
            return;
        Lessons.ChangeAccState(AccFistFlowStep.Category, save: true);
        Reveal(Earring, Piece);
    }

    protected override void OnPicked(KivoDressItemHolder item)
    {
        // Any blue earring records Finish, not just the piece that the hand shows.
        if (item is { CategoryID: Earring, ColorID: CatalogsColorID.Blue })
            Lessons.ChangeAccState(AccFistFlowStep.Finish, save: true);
    }
}
