namespace Hemline;

/// <summary>A lesson rides on the screen of a client's order: it hears what the player does there, and points at what comes next.</summary>
public abstract class CatalogsLesson : GameView
{
    /// <summary>A column needs so long to open or close.</summary>
    protected const float ColumnSeconds = .4f;
    const float ScrollDelay = .25f;

    [Inject]
    protected CatalogsData CatalogsData = null!;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    protected GameGLDFirstFlowUnit Lessons => GLDControl.FirstFlowUnit;
    protected CatalogsControl2 Screen => Node.Get<CatalogsControl2>()!;

    /// <summary>Adds the lessons that are due with this order to the screen's node.</summary>
    public static List<CatalogsLesson> Due(Node screen, string order, GameGLDFirstFlowUnit lessons)
    {
        if (!lessons.isOver)
            return [screen.Add<FirstOrderLesson>()];
        if (order == GameGLDConfig.MISSION_ID_GUIDE_AGAIN && !lessons.isMissionGuideOver)
            return [screen.Add<StyleLesson>()];
        List<CatalogsLesson> due = [];
        if (order == GameGLDConfig.MISSION_ID_GUIDE_UNLOCK && !lessons.isUnlcokOver)
            due.Add(screen.Add<BrandLesson>());
        else if (
            GameGlobalData.IsBottleFeature
            && order == GameGLDConfig.COLOR_BOTTLE_GUIDE_MISSION
            && !lessons.isColorBottleOver
        )
            due.Add(screen.Add<BottleLesson>());
        if (order == GameGLDConfig.MISSION_ID_GUIDE_ACC && !lessons.isAccOver)
            due.Add(screen.Add<EarringLesson>());
        return due;
    }

    protected override void AddListeners()
    {
        Listen(CatalogsData.SelectCatalogsCategorySignal, (_, category) => OnUnfolded(category));
        Listen(CatalogsData.CategoryFoldedSignal, OnFolded);
        Listen(CatalogsData.CellTappedSignal, OnTapped);
        Listen(
            CatalogsData.SelectCatalogsDressItemSignal,
            (item, added) =>
            {
                if (added)
                    OnPicked(item);
            }
        );
    }

    /// <summary>The scene's cover has opened, and the clothes begin to slide in.</summary>
    public virtual void OnOpened() { }

    /// <summary>The rail of the clothes, or of the accessories, stands.</summary>
    public virtual void OnRailArrived() { }

    /// <summary>A step is paid; this runs inside the payment's save.</summary>
    public virtual void OnPaid() { }

    protected virtual void OnUnfolded(CatalogsCategoryID category) { }

    protected virtual void OnFolded(CatalogsCategoryID category) { }

    /// <summary>A cell has done what its tap asks for, whatever that was.</summary>
    protected virtual void OnTapped(KivoDressItemHolder item) { }

    protected virtual void OnPicked(KivoDressItemHolder item) { }

    /// <summary>The cells that the list of a category shows now.</summary>
    protected List<CatalogsSubItemView> Cells(CatalogsCategoryID category) =>
        Screen.Bench.Column(category)?.GetAllSubItemViews() ?? [];

    /// <summary>The cell of a piece while it is in sight.</summary>
    protected CatalogsSubItemView? Cell(CatalogsCategoryID category, string id) =>
        Screen.Bench.Column(category)?.CellInSight(id);

    /// <summary>A list that has just opened scrolls to this piece, unless it was closed again at once.</summary>
    protected void Reveal(CatalogsCategoryID category, string id) =>
        Tween.Call(
            this,
            ScrollDelay,
            () =>
            {
                if (
                    Screen.Bench.Column(category) is { IsFold: false } column
                    && column.CellInSight(id) is null
                )
                    column.ScrollToItemHolder(id);
            }
        );

    /// <summary>The hand rests while a popup shows, or a piece's other colours.</summary>
    protected void Point(Func<Node?> target) =>
        PointingHand.At(
            Node,
            () =>
                KivoMainController.isPopupShowing || CatalogsColorFeatureView.IsOpen
                    ? null
                    : target()
        );

    /// <summary>The brand's offer that a tap has just opened gets a hand on its price.</summary>
    protected void PointAtBrandOffer() => World.First<CatelogInfoPanel>()?.ShowGuide();
}
