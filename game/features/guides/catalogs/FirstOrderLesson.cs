namespace Hemline;

using Step = InsertFlowStep;

/// <summary>The lesson of the very first order: open the dresses, pick a red one, close them, pick shoes, pay.</summary>
public sealed class FirstOrderLesson : WishLesson
{
    const CatalogsCategoryID Shoes = CatalogsCategoryID.Shoes;

    protected override CatalogsCategoryID Category => CatalogsCategoryID.Dress;

    protected override void Start()
    {
        base.Start();
        Record(Step.Catalog_Loaded);
        Point(() =>
            !IsRed(CatalogsData.Choice.Chosen(Category)) ? Cells(Category).Find(IsRedAndOwned)?.Node
            : CatalogsData.Choice.Chosen(Shoes) is null
                ? Cell(Shoes, GameGLDConfig.FTUE_SELECT_SHOES_ID)?.Node
            : null
        );
    }

    static bool IsRed(KivoDressItemHolder? item) => item?.ColorID == CatalogsColorID.Red;

    bool IsRedAndOwned(CatalogsSubItemView cell) =>
        IsRed(cell.ItemHolder)
        && CatalogsData.Choice.AccessTo(cell.ItemHolder!) == ItemAccess.Available;

    /// <summary>Steps count only in their order, and each only once in a career.</summary>
    void Record(Step step)
    {
        var before = step == Step.Catalog_Loaded ? Step.None : step - 1;
        if (Lessons.CurInsertStep != before)
            return;
        Lessons.ChangeInsertState(step, true);
        DDNA.TutorialStep("FTUE_Catalogs", (int)step, step.ToString());
    }

    protected override void OnUnfolded(CatalogsCategoryID category)
    {
        if (category == Category)
        {
            Record(Step.Catalog_OpenDress);
            Next(CatalogsGuideStep.SelectItem, ColumnSeconds);
            CompareSigns();
        }
        else if (category == Shoes)
        {
            Record(Step.Catalog_OpenShoes);
            Next(CatalogsGuideStep.SelectShoes, ColumnSeconds);
            Reveal(Shoes, GameGLDConfig.FTUE_SELECT_SHOES_ID);
        }
    }

    protected override void CompareSigns() =>
        Compare(
            Wish.Signs.ColorIcon.Node,
            cell => IsRedAndOwned(cell) ? cell.Signs.ColorIcon.Node : null
        );

    protected override void OnFolded(CatalogsCategoryID category)
    {
        if (category == Category)
            Next(CatalogsGuideStep.OpenShoes, ColumnSeconds);
    }

    protected override void OnPicked(KivoDressItemHolder item)
    {
        if (item.CategoryID == Shoes)
        {
            Next(CatalogsGuideStep.PayDress);
            Record(Step.Catalog_SelectShoes);
        }
        else if (GoOnFrom(item))
            Record(Step.Catalog_SelectedDress);
    }

    public override void OnPaid()
    {
        base.OnPaid();
        Record(Step.Catalog_Payed);
    }
}
