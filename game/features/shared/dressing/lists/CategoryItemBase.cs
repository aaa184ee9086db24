/*
 * Feeds one category's pieces to a LoopList, row by row, with an empty row at the end. A subclass
 * calls InitSuperList once it wants the list; until then the signal handlers do nothing. Bottle
 * unlockings reload the pieces, scroll to one out of sight and celebrate it as its row is made,
 * while scroll requests bring a cell's row to the top and enlarge the empty row if needed.
 */
namespace Hemline;

/// <summary>The pieces of one category, in a list that makes only the rows that show.</summary>
public abstract class CategoryItemBase : GameView
{
    const string Space = "catalogs/Prefab_CatalogsSuperSpace";
    const float SpaceHeight = 5,
        Offset = 0;

    [Inject]
    CatalogBottleUnlcokItemSignal? BottleUnlcokItemSignal;

    [Inject]
    CatalogBottleScrollSignal? BottleScrollSignal;

    protected CatalogsCategoryID m_CategoryID;

    LoopList? loopListView;
    string prefabSuperItem = "";
    List<KivoDressItemHolder> superItemHolders = [];

    /// <summary>Opened by bottles, and not yet celebrated.</summary>
    List<string> unlockItemIds = [];

    /// <summary>The height of the empty last row. It grows when the last pieces need room below them.</summary>
    float spaceHeight = SpaceHeight;

    public CatalogsCategoryID CategoryID => m_CategoryID;
    protected bool HasList => loopListView is not null;

    static int m_ItemCountPerRow => GameGlobalData.isPad ? 2 : 3;

    /// <summary>
    /// Rounds up and adds the empty row: 7 pieces at 3 a row give 3 + 1 = 4, and no pieces give 1.
    /// </summary>
    int TotalRow => (superItemHolders.Count + m_ItemCountPerRow - 1) / m_ItemCountPerRow + 1;

    public abstract List<KivoDressItemHolder> GetItemHolders();

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(BottleUnlcokItemSignal, OnChangeDataHandler);
        Listen(BottleScrollSignal, OnScrollHandler);
    }

    protected void InitSuperList(LoopList list, List<KivoDressItemHolder> items, string rowView)
    {
        loopListView = list;
        prefabSuperItem = rowView;
        // Must come before Begin, because TotalRow counts these pieces.
        SetData(items);
        list.Begin(TotalRow, OnGetItemByIndex);
    }

    protected virtual void SetData(List<KivoDressItemHolder> items) => superItemHolders = items;

    Node OnGetItemByIndex(int index)
    {
        bool isSpace = index == TotalRow - 1;
        var node = loopListView!.New(isSpace ? Space : prefabSuperItem);
        if (isSpace)
            node.Box!.Height = spaceHeight;
        else
        {
            var row = node.Get<CatalogsSuperItem>()!;
            row.SetData(superItemHolders, index * m_ItemCountPerRow);
            // Takes the celebrated ids out of the list, so a row made again later stays quiet,
            // while ids not yet shown wait for their row.
            row.UnlcokEffect(unlockItemIds);
        }
        return node;
    }

    public void ScrollToItemHolder(string id)
    {
        if (RowOf(id) is >= 0 and var row)
            loopListView?.MoveTo(row, Offset);
    }

    /// <summary>-1 where the piece is not listed.</summary>
    int RowOf(string id) =>
        superItemHolders.FindIndex(item => item.id == id) is >= 0 and var at
            ? at / m_ItemCountPerRow
            : -1;

    void OnChangeDataHandler(CatalogsCategoryID category, List<string>? unlocked)
    {
        if (loopListView is not { } list)
            return;
        // Done before the category check, so other columns shrink their empty row too, and before
        // SetData, while TotalRow still points at the old last row.
        ResizeSpace(list, SpaceHeight);
        if (category != m_CategoryID)
            return;
        SetData(GetItemHolders());
        list.SetCount(TotalRow);
        // A copy, since rows remove ids from it as they celebrate.
        List<string> opened = [.. unlocked ?? []];
        if (opened.Find(id => !list.IsInSight(RowOf(id))) is { } outOfSight)
            ScrollToItemHolder(outOfSight); // before the rows are made anew, so that the celebration is seen
        unlockItemIds = opened;
        list.Refresh();
    }

    void OnScrollHandler(KivoDressItemHolder item, Node row)
    {
        if (loopListView is not { } list || item.CategoryID != m_CategoryID)
            return;
        int index = list.IndexOf(row);
        // With 6 rows in all this holds from index 3, the last two rows of pieces. They can reach
        // the top only with a view's height of space below.
        if (index >= TotalRow - 3)
            ResizeSpace(list, list.ViewHeight);
        list.MoveTo(index, Offset);
    }

    void ResizeSpace(LoopList list, float height)
    {
        spaceHeight = height;
        // A last row not made yet takes its height from spaceHeight when it is.
        if (list.RowAt(TotalRow - 1) is not { } space)
            return;
        space.Box!.Height = height;
        list.Remeasure(TotalRow - 1);
    }
}
