/*
 * Runs the shirt list through a small loop: unfolding asks for a piece, picking judges it, and
 * folding either ends the lesson or starts it over. Each handler sends the next step to the
 * overlay by way of Next, while the base class owns the wish, the hints and their clean-up. The
 * saved isMissionGuideOver flag closes the loop.
 */
namespace Hemline;

/// <summary>The lesson of the second order: a wish may name a style, and pieces carry the signs of theirs.</summary>
public sealed class StyleLesson : WishLesson
{
    protected override CatalogsCategoryID Category => CatalogsCategoryID.Shirt;

    protected override void OnCreated()
    {
        base.OnCreated();
        DDNA.TutorialStep("Mission", 1, "Mission_tutorial_start");
    }

    protected override void OnUnfolded(CatalogsCategoryID category)
    {
        if (category != Category || Lessons.isMissionGuideOver)
            return;
        Next(CatalogsGuideStep.SelectItem, ColumnSeconds);
        CompareSigns();
    }

    protected override void CompareSigns() =>
        Compare(
            Wish.Signs.FeatureIcon.Node,
            cell => cell.GetFeatureIcon(Wish.DemandBean!.FeatureID)
        );

    protected override void OnPicked(KivoDressItemHolder item)
    {
        if (Lessons.isMissionGuideOver)
            return;
        Judge();
        // After a second wrong piece this sends SelectItem again, which the overlay ignores
        // because that step is already showing; only the comparison from Judge runs anew.
        Next(IsMet ? CatalogsGuideStep.Close : CatalogsGuideStep.SelectItem);
    }

    protected override void OnFolded(CatalogsCategoryID category)
    {
        if (category != Category || Lessons.isMissionGuideOver)
            return;
        if (!IsMet) // the back key closes the list at any time
        {
            EndHint();
            Next(CatalogsGuideStep.Open, ColumnSeconds);
            return;
        }
        // From here on the three handlers return at once, so none of them sends steps after End
        // has destroyed the overlay.
        Lessons.SetMissionGuideOver(save: true);
        DDNA.TutorialStep("Mission", 2, "Mission_tutorial_end");
        Log.Plain("Mission Guide Finish!");
        End();
    }
}
