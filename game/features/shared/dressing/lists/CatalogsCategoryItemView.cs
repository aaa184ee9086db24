/*
 * Folds and unfolds one category's bar and list inside a stack of such columns. A tap or a
 * DemandItemClick signal reaches OnClick, which flips IsFold, tells the other columns through
 * SelectCatalogsCategorySignal, and starts a tween that calls Unfold. Unfold derives the sizes and
 * the shared stack offset from one number between 0 and 1, and Rewind hides the list once folding
 * is done. The list itself is built at the first opening, so GetAllSubItemViews has cells only
 * after that.
 */
using System.Numerics;

namespace Hemline;

/// <summary>One category of a rail: a bar that unfolds its list over the whole rail. One is open at a time.</summary>
public sealed class CatalogsCategoryItemView : CategoryItemBase
{
    const string RowView = "catalogs/Prefab_CatalogsSuperItem";
    const float Seconds = .2f,
        OpenBar = 86,
        TallestBar = 154;

    [Inject]
    CatalogsData CatalogsData = null!;

    [Bind]
    CatalogsCategoryBar m_TopBar = null!;

    [Bind]
    LoopList m_SubScroll = null!;

    /// <summary>While this cover is shown, the column stays as it is.</summary>
    [Bind]
    public Node m_DisableGo = null!;

    /// <summary>From 0, a bar among the others, to 1, alone on the rail.</summary>
    float unfolded;
    Tween? moving;

    /// <summary>
    /// Flips when a move begins, not when it ends, which is why GetAllSubItemViews asks for
    /// unfolded as well.
    /// </summary>
    public bool IsFold { get; private set; } = true;

    /// <summary>Nothing covers the bar, as a lesson may.</summary>
    public bool IsBarFree => Finder.Touched(m_TopBar.Node)?.IsBelow(m_TopBar.Node) == true;

    public Image CatalogIcon => m_TopBar.CatalogIcon;

    Node Stack => Node.Parent!;
    float RailHeight => Stack.Parent!.Size.Y;
    /// <summary>
    /// Active bars share the rail evenly, up to 154 each: on a rail of 600, five bars get 120,
    /// while three would get 200 and are held at 154.
    /// </summary>
    float MinHeight => Math.Min(TallestBar, RailHeight / Stack.Children.Count(bar => bar.Active));
    int BarsAbove => Stack.Children.Take(Node.Index).Count(bar => bar.Active);

    /// <summary>
    /// Looks at the whole stack, because a move in any column writes the same stack offset. A
    /// column that has never moved has no tween and counts as still.
    /// </summary>
    bool IsAnyMoving =>
        Stack.Below<CatalogsCategoryItemView>().Exists(column => column.moving?.IsOver == false);

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(CatalogsData?.DemandItemClick, OnItemClickHandler);
        Listen(CatalogsData?.SelectCatalogsCategorySignal, OnSelectCategoryHandler);
        Listen(CatalogsData?.SelectCatalogsDressItemSignal, OnSelectDressItem);
    }

    protected override void Start()
    {
        base.Start();
        Node.Name = CatalogsDataExtension.GetCatogoryName(m_CategoryID);
        m_TopBar.Show(
            m_CategoryID,
            CatalogsData.Choice.Wishes.Any(wish => wish.CategoryID == m_CategoryID)
        );
        m_TopBar.ShowChoice(CatalogsData.Choice);
        Unfold(0);
    }

    public override List<KivoDressItemHolder> GetItemHolders() =>
        CatalogsData.Choice.List(m_CategoryID);

    protected override void SetData(List<KivoDressItemHolder> items)
    {
        base.SetData(items);
        m_TopBar.Count = items.Count;
    }

    void OnSelectDressItem(KivoDressItemHolder item, bool added) =>
        m_TopBar.ShowChoice(CatalogsData.Choice);

    /// <summary>
    /// A demand acts as a tap, so a column that is already open folds.
    /// </summary>
    void OnItemClickHandler(CatalogsCategoryID category)
    {
        if (category == m_CategoryID && Node.Shown)
            OnClick();
    }

    void OnSelectCategoryHandler(CatalogsCategoryItemView column, CatalogsCategoryID category)
    {
        // The sender hears its own signal with IsFold already false, and must not fold itself.
        if (column == this || IsFold)
            return;
        IsFold = true;
        Unfold(0);
        Rewind();
    }

    public void OnClick()
    {
        if (m_DisableGo.Active || IsAnyMoving)
            return;
        IsFold = !IsFold;
        if (!IsFold)
        {
            CatalogsData.SelectCatalogsCategorySignal.Dispatch(this, m_CategoryID);
            m_SubScroll.Node.Active = true;
            m_SubScroll.Node.Box!.Height = RailHeight - OpenBar;
            // Later openings reuse the list, and the base class keeps its data up to date.
            if (!HasList)
                InitSuperList(m_SubScroll, GetItemHolders(), RowView);
        }
        else
            CatalogsData.CategoryFoldedSignal.Dispatch(m_CategoryID);
        moving = Tween
            .Value(this, unfolded, IsFold ? 0 : 1, Seconds, Unfold)
            .Ease(Ease.CubicOut)
            .Done(IsFold ? Rewind : null);
    }

    public void PointOut() => m_TopBar.PointOut();

    /// <summary>The cells whose middle is in sight, from the top.</summary>
    public List<CatalogsSubItemView> GetAllSubItemViews() =>
        IsFold || unfolded < 1
            ? []
            :
            [
                .. m_SubScroll
                    .Node.Below<CatalogsSubItemView>()
                    .Where(cell => m_SubScroll.Node.Contains(cell.Node.ToScreen()))
                    .OrderByDescending(cell => cell.Node.WorldPosition.Y),
            ];

    public CatalogsSubItemView? CellInSight(string id) =>
        GetAllSubItemViews().Find(cell => cell.ItemHolder?.id == id);

    /// <summary>The stack moves up as the column grows, so that its bar ends at the top of the rail.</summary>
    void Unfold(float part)
    {
        // On a rail of 600 with MinHeight 120 and two bars above, a part of .5 gives a bar of 103,
        // a column of 360 and a stack offset of 120.
        unfolded = part;
        float bar = float.Lerp(MinHeight, OpenBar, part);
        Node.Box!.Height = float.Lerp(MinHeight, RailHeight, part);
        Stack.Box!.Offset.Y = BarsAbove * MinHeight * part;
        m_TopBar.Node.Box!.Height = bar;
        m_TopBar.Unfold(part);
        m_SubScroll.Node.Box!.Offset.Y = -bar;
    }

    void Rewind()
    {
        m_SubScroll.Node.Get<Scroll>()!.Place = Vector2.Zero;
        m_SubScroll.Node.Active = false;
    }
}
