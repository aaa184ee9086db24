/*
 * Fills the rail of tabs and the list of cells, and turns taps on them into calls on the client's
 * control. InitCategory builds the tabs and announces the first, whose signal starts a routine
 * that slides the list away, refills it and slides it back. A cell's signal reaches OnItemClick,
 * which sets the paint mode and then changes hair or accessories through Client. The marks on
 * cells are read from Client.Role, so InitCharacter has to run before a list is filled.
 */
using System.Collections;

namespace Hemline;

/// <summary>Lists the salon's tabs and their cells, and hands what is chosen to the client.</summary>
public sealed class DecorationUIControl : GameView
{
    const float SlideSeconds = .3f,
        ListAway = -768;

    [Inject]
    DecorationCategoryBtnClickSignal categoryBtnClickSignal = null!;

    [Inject]
    DecorationItemBtnClickSignal itemBtnClickSignal = null!;

    [Inject]
    DecorationData decorationData = null!;

    [Bind]
    KivoScrollControl m_CategoryScroll = null!,
        m_ItemScroll = null!;

    [Bind]
    Fade m_CanvasGroup = null!;

    [Bind]
    Label m_Title = null!;

    /// <summary>This note says what a finger does, while a stripe colour is chosen.</summary>
    [Bind]
    Node m_PaintHint = null!;

    Routine? listing;

    DecorationRoleControl Client => Node.Get<DecorationRoleControl>()!;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(categoryBtnClickSignal, OnCategoryClick);
        Listen(itemBtnClickSignal, OnItemClick);
    }

    public void InitCategory()
    {
        var grid = m_CategoryScroll.GridGroup.Node;
        var tabs = Array.ConvertAll(
            decorationData.GetCategoryArray(),
            category => DecorationCategoryButton.Create(category, grid)
        );
        m_CategoryScroll.InitSize();
        // Goes through the signal as a tap would, so AddListeners must have run already, and the
        // category array needs at least one entry.
        categoryBtnClickSignal.Dispatch(tabs[0]);
    }

    void OnCategoryClick(DecorationCategoryButton tab)
    {
        m_Title.Text = $"salon_{tab.Data.CategoryID}".ToLowerInvariant();
        // Two fills at once would both add cells to the one list, so the earlier is stopped.
        // Stopped midway, it leaves the group not interactable until the new routine reaches its
        // end.
        listing?.Stop();
        listing = StartRoutine(UpdateItemList(tab.Data));
        SetPaintEnable(false);
    }

    IEnumerator UpdateItemList(DecorationCategoryData category)
    {
        var list = m_ItemScroll.Node;
        m_CanvasGroup.Interactable = false;
        Tween.Cancel(list);
        Tween.AnchoredY(list, ListAway, SlideSeconds);
        yield return Wait.Seconds(SlideSeconds);
        m_ItemScroll.Clear();
        yield return Wait.FrameEnd;
        InitCategoryItems(category);
        Tween.Cancel(list);
        Tween.AnchoredY(list, 0, SlideSeconds).Ease(Ease.CubicOut);
        m_CanvasGroup.Interactable = true;
    }

    /// <summary>What she wears is only marked: putting it on again would wash her stripes out.</summary>
    void InitCategoryItems(DecorationCategoryData category)
    {
        for (int number = 1; number <= category.ItemCount; number++)
        {
            var cell = DecorationItemButton.Create(
                category.m_ItemTemplates,
                category.CategoryID,
                number,
                m_ItemScroll.GridGroup.Node
            );
            cell.ChangeStatus(IsWorn(cell), false);
        }
        m_ItemScroll.StopMove();
        m_ItemScroll.ScrollRect.Place = default;
        m_ItemScroll.InitSize();
    }

    bool IsWorn(DecorationItemButton cell) =>
        cell.Piece is { } piece && Client.Role.Dress.ItemIsDressed(piece.id);

    /// <summary>A second tap takes an accessory off. False when the salon has not given it.</summary>
    public bool TakeBack(DecorationItemButton cell)
    {
        if (cell.Piece is not { } gift || !Client.TakeBack(gift))
            return false;
        // Client.TakeBack may have put an ordered piece of the same category back on, so the marks
        // of all cells are read anew.
        foreach (var each in m_ItemScroll.Node.Below<DecorationItemButton>())
            each.ChangeStatus(IsWorn(each), false);
        return true;
    }

    void OnItemClick(DecorationItemButton cell)
    {
        // Comes before the switch because it ends and saves a stroke still under way. After
        // SetHair, that save would mark the freshly filled hair as streaked.
        SetPaintEnable(cell.Category == DecorationCategory.Haircolorstripe);
        switch (cell.Category)
        {
            case DecorationCategory.Haircolor:
                Client.SetAutoColor(cell.selfIndex);
                break;
            case DecorationCategory.Haircolorstripe:
                Client.SetColor(cell.selfIndex);
                break;
            case DecorationCategory.Hairstyle:
                Client.SetHair(cell.selfIndex);
                break;
            // Stays below the named categories, since its guard looks only at Piece. A cell
            // without a piece changes nothing here.
            case var _ when cell.Piece is { } accessory:
                Client.Give(accessory);
                break;
        }
    }

    public void SetPaintEnable(bool enable)
    {
        Node.Get<HairSalonRotateControl>()!.SetPaintEnable(enable);
        m_PaintHint.Active = enable;
    }
}
