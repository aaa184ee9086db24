namespace Hemline;

using Step = InsertFlowStep;

/// <summary>
/// The lesson of the very first order: open the dresses, pick a red one, close them, pick shoes, pay. Once she could pay, all lists are open to
/// the player, and the lesson leads her back whenever something is missing again.
/// </summary>
public sealed class FirstOrderLesson : WishLesson
{
    const CatalogsCategoryID Dress = CatalogsCategoryID.Dress,
        Shoes = CatalogsCategoryID.Shoes;

    protected override CatalogsCategoryID Category => Dress;

    bool HasShoes => CatalogsData.Choice.Chosen(Shoes) is not null;

    protected override void Start()
    {
        base.Start();
        Record(Step.Catalog_Loaded);
        Point(() =>
            !IsMet ? Cells(Dress).Find(IsRedAndOwned)?.Node
            : !HasShoes ? Cell(Shoes, GameGLDConfig.FTUE_SELECT_SHOES_ID)?.Node
            : null
        );
    }

    bool IsRedAndOwned(CatalogsSubItemView cell) =>
        cell.ItemHolder is { ColorID: CatalogsColorID.Red } item
        && CatalogsData.Choice.AccessTo(item) == ItemAccess.Available;

    /// <summary>Steps count only in their order, and each only once in a career.</summary>
    void Record(Step step)
    {
        var before = step == Step.Catalog_Loaded ? Step.None : step - 1;
        if (Lessons.CurInsertStep != before)
            return;
        Lessons.ChangeInsertState(step, save: true);
        DDNA.TutorialStep("FTUE_Catalogs", (int)step, step.ToString());
    }

    /// <param name="open">The category whose list is open.</param>
    void Lead(CatalogsCategoryID? open, float delay = 0) =>
        Next(
            (IsMet, HasShoes, open) switch
            {
                (true, true, _) => CatalogsGuideStep.PayDress,
                (false, _, null) => CatalogsGuideStep.Open,
                (false, _, Dress) => CatalogsGuideStep.SelectItem,
                (true, _, null) => CatalogsGuideStep.OpenShoes,
                (true, _, Dress) => CatalogsGuideStep.Close,
                (true, _, Shoes) => CatalogsGuideStep.SelectShoes,
                _ => CatalogsGuideStep.Breath, // she tries on what nobody asked for
            },
            delay
        );

    protected override void OnUnfolded(CatalogsCategoryID category)
    {
        Lead(category, ColumnSeconds);
        if (category == Dress)
        {
            Record(Step.Catalog_OpenDress);
            if (!IsMet)
                CompareSigns();
        }
        else if (category == Shoes)
        {
            Record(Step.Catalog_OpenShoes);
            if (!HasShoes)
                Reveal(Shoes, GameGLDConfig.FTUE_SELECT_SHOES_ID);
        }
    }

    protected override void CompareSigns() =>
        Compare(
            Wish.Signs.ColorIcon.Node,
            cell => IsRedAndOwned(cell) ? cell.Signs.ColorIcon.Node : null
        );

    protected override void OnFolded(CatalogsCategoryID category) => Lead(null, ColumnSeconds);

    protected override void OnPicked(KivoDressItemHolder item)
    {
        Lead(item.CategoryID);
        if (item.CategoryID == Shoes)
            Record(Step.Catalog_SelectShoes);
        if (item.CategoryID != Dress)
            return;
        Judge();
        if (IsMet)
            Record(Step.Catalog_SelectedDress);
    }

    public override void OnPaid()
    {
        base.OnPaid();
        Record(Step.Catalog_Payed);
    }
}
