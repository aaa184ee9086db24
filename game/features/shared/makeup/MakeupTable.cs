/*
 * Keeps the look at opening, the current look and the open tab, and draws the table from them.
 * Show must come first: it sets both looks, builds the swatches and then the tabs, and opening the
 * first tab starts the routine that fills the list. Cells, swatches and the wipe cell all choose
 * through Choose, which replaces Current, redraws the marks and raises Changed. MakeupPopupBase
 * listens to the events and puts the looks on the character.
 */
using System.Collections;

namespace Hemline;

/// <summary>Tabs, shades and hair colours, and which of them are chosen. It knows no face: it tells what was chosen.</summary>
public sealed class MakeupTable : GameView, IDrag
{
    public const float SlideSeconds = .3f;
    const float ListAway = -768;

    [Inject]
    MakeupData makeupData = null!;

    [Bind]
    Label m_EventText = null!;

    [Bind]
    Node m_Tabs = null!;

    [Bind]
    KivoScrollControl m_ItemScroll = null!;

    [Bind]
    Fade m_CanvasGroup = null!;

    [Bind]
    Node m_ColorParent = null!;

    [Bind]
    Node m_ColorScrollContent = null!;

    [Bind]
    Node m_OwnColor = null!;

    [Bind]
    Panel m_OwnSwatch = null!;

    /// <summary>Her own hairstyle has no cell, so this says how to get back to it.</summary>
    [Bind]
    Node m_TakeBack = null!;

    [Bind]
    Node m_RoleRotateCollider = null!;

    readonly List<MakeupItemButton> cells = [];
    readonly List<MakeupHairColorButton> swatches = [];
    MakeupCategoryButton? lastCategoryButton;
    MakeupClearItemButton? wipe;

    /// <summary>The swatch of the colour that she came with.</summary>
    MakeupHairColorButton? own;
    Routine? listing;

    public event Action<MakeupCategory>? TabChosen;

    /// <summary>The look before the change, and what was changed; None when something was wiped off.</summary>
    public event Action<MakeupLook, MakeupCategory>? Changed;

    /// <summary>Sideways over the face, in canvas units.</summary>
    public event Action<float>? Dragged;

    public MakeupLook Opening { get; private set; } = null!;
    public MakeupLook Current { get; private set; } = null!;

    public string Title
    {
        set => m_EventText.Value = value;
    }

    /// <param name="ownHairColor">The colour that she came with; an earlier try may have dyed her since.</param>
    public void Show(MakeupLook look, int ownHairColor, MakeupCategoryButton.Type type)
    {
        // Both start as the same look. Later choices are made as copies by "with", so Opening
        // stays as it was and can be compared with or returned to.
        Current = Opening = look;
        InitColor(ownHairColor);
        InitCategory(type);
        KivoAudio.PlaySound(KivoAudioID.Right_Frame_Show_116);
    }

    public void Hide()
    {
        // A list change that is still waiting would otherwise slide the list back in while the
        // table leaves.
        listing?.Stop();
        foreach (var part in Node.Below<Appear>())
            part.Leave();
        KivoAudio.PlaySound(KivoAudioID.Right_Frame_Hide_104);
    }

    void InitCategory(MakeupCategoryButton.Type type)
    {
        var first = MakeupCategoryButton.IsHairLocked ? MakeupCategory.Eyes : MakeupCategory.Hair;
        foreach (var category in makeupData.GetMakeupCategoryDataList())
        {
            var tab = MakeupCategoryButton.Create("MakeupCategory", m_Tabs, category, type);
            tab.onCategoryClick = OnCategoryClick;
            if (tab.MakeupCategory == first)
                OnCategoryClick(tab);
        }
    }

    void InitColor(int ownHairColor)
    {
        foreach (var colour in makeupData.GetMakeupHairColorList())
        {
            var swatch = MakeupHairColorButton.Create(
                "MakeupColorButton",
                m_ColorScrollContent,
                colour,
                swatches.Count + 1
            );
            swatch.onItemClick = OnColorClick;
            swatches.Add(swatch);
        }
        // Natural holds colour numbers, counted from 1, in the order of display: number 5 at place
        // 0 brings swatches[4] to the front. Only the nodes move; the list keeps its order, so
        // number - 1 stays the right index.
        foreach (var (place, number) in HairColorData.Natural.Index())
            swatches[number - 1].Node.Index = place;
        // When no swatch has her number, own stays null and the shortcut to her colour is hidden.
        own = swatches.Find(swatch => swatch.HairColorIndex == ownHairColor);
        m_OwnColor.Active = own is not null;
        own?.MarkOwn();
        m_OwnSwatch.Colour = own?.Colour ?? default;
        Mark();
    }

    void OnCategoryClick(MakeupCategoryButton tab)
    {
        // The first tab is opened by InitCategory, not by a tap, so its list comes without sliding
        // the old one away and TabChosen is not raised.
        bool isFirst = lastCategoryButton is null;
        lastCategoryButton?.SetSelect(false);
        (lastCategoryButton = tab).SetSelect(true);
        // Tapping a second tab during the slide stops the first tab's routine, so only the newest
        // tab fills the list.
        listing?.Stop();
        listing = StartRoutine(UpdateItemList(tab, isFirst));
        if (!isFirst)
            TabChosen?.Invoke(tab.MakeupCategory);
    }

    IEnumerator UpdateItemList(MakeupCategoryButton tab, bool atOnce)
    {
        var list = m_ItemScroll.Node;
        bool isHair = tab.MakeupCategory == MakeupCategory.Hair;
        Slide(m_ColorParent, isHair ? 0 : -2 * m_ColorParent.Box!.Height);
        if (!atOnce)
        {
            // No cell should be chosen from a list that is about to be cleared. The lock ends when
            // the new cells are in place.
            m_CanvasGroup.Interactable = false;
            Slide(list, ListAway);
            yield return Wait.Seconds(SlideSeconds);
            KivoAudio.PlaySound(KivoAudioID.Right_Frame_Hide_104);
        }
        InitCategoryItems(tab.MakeupCategoryData);
        // The hair colours lie over the list's foot.
        var grid = m_ItemScroll.GridGroup;
        // Reckoned from Top and not from the old Bottom, so it does not grow with each change of
        // tab: with Top 20 and a colour panel 200 high, Bottom is 220 for hair and 20 otherwise.
        grid.Padding = grid.Padding with
        {
            Bottom = grid.Padding.Top + (isHair ? m_ColorParent.Box!.Height : 0),
        };
        Slide(list, 0);
        m_CanvasGroup.Interactable = true;
    }

    static void Slide(Node part, float y)
    {
        // A tween still running on this part would pull it towards its former goal.
        Tween.Cancel(part);
        Tween.AnchoredY(part, y, SlideSeconds).Ease(Ease.CubicOut);
    }

    /// <summary>What she wore at opening has no cell: it is what she wears while none is chosen.</summary>
    void InitCategoryItems(MakeupCategoryData data)
    {
        var (category, grid) = (data.CategoryID, m_ItemScroll.GridGroup);
        foreach (var old in grid.Node.Children)
            old.Active = false;
        m_ItemScroll.Clear();
        // Mark goes through this list, so the cells of the tab that was left must be gone from it.
        cells.Clear();
        grid.Cell = makeupData.GetGridSize(category);
        foreach (var item in makeupData.GetMakeupItemDatas(category))
            if (item.index != Chosen(Opening, category))
            {
                cells.Add(MakeupItemButton.Create(data.m_ItemTemplates, grid.Node, item));
                cells[^1].onItemClick = OnItemClick;
            }
        // Hair has no wipe cell. For a shade the cell chooses index 0 and reports None, for which
        // the popup plays no movement.
        wipe = category == MakeupCategory.Hair ? null : MakeupClearItemButton.Create(grid.Node);
        wipe?.OnItemClick = () => Choose(With(category, 0), MakeupCategory.None);
        if (GameGlobalData.isPad)
            wipe?.Node.Index = 0; // three columns reach below the screen, and there nobody would look for it
        m_ItemScroll.StopMove();
        m_ItemScroll.ScrollRect.Place = default;
        Mark();
    }

    /// <summary>
    /// Whatever is not hair, eyes or lips reads the eyeshadow. With writes by the same cases, so
    /// the two must change together.
    /// </summary>
    static int Chosen(MakeupLook look, MakeupCategory category) =>
        category switch
        {
            MakeupCategory.Hair => look.Hair,
            MakeupCategory.Eyes => look.Eyecolor,
            MakeupCategory.Lips => look.Lipstick,
            _ => look.Eyeshadow,
        };

    MakeupLook With(MakeupCategory category, int index) =>
        category switch
        {
            MakeupCategory.Hair => Current with { Hair = index },
            MakeupCategory.Eyes => Current with { Eyecolor = index },
            MakeupCategory.Lips => Current with { Lipstick = index },
            _ => Current with { Eyeshadow = index },
        };

    void OnItemClick(MakeupItemButton cell)
    {
        // A second tap on the chosen cell takes it back: if she came with eye colour 3 and now
        // wears 5, a tap on 5 chooses 3 again.
        var (category, index) = (cell.ItemData.category, cell.ItemData.index);
        Choose(
            With(category, Chosen(Current, category) == index ? Chosen(Opening, category) : index),
            category
        );
    }

    void OnColorClick(MakeupHairColorButton swatch) =>
        Choose(Current with { HairColor = swatch.HairColorIndex }, MakeupCategory.Hair);

    void OnOwnColour()
    {
        // OnColorClick makes no such check itself, so without this a colour already worn would be
        // reported as a change.
        if (own!.HairColorIndex != Current.HairColor)
            OnColorClick(own);
    }

    /// <summary>
    /// Current is replaced before Changed is raised: listeners get the old look as the argument and
    /// read the new one from the table.
    /// </summary>
    void Choose(MakeupLook look, MakeupCategory category)
    {
        (var before, Current) = (Current, look);
        Mark();
        Changed?.Invoke(before, category);
    }

    void Mark()
    {
        // InitColor calls Mark before any tab is open. The wipe cell is still null then, so the
        // argument, which needs a tab, is not evaluated.
        wipe?.SetSelect(Chosen(Current, lastCategoryButton!.MakeupCategory) == 0);
        foreach (var cell in cells)
            cell.SetSelect(cell.ItemData.index == Chosen(Current, cell.ItemData.category));
        foreach (var swatch in swatches)
            swatch.SetSelect(swatch.HairColorIndex == Current.HairColor);
        m_TakeBack.Active = Current.Hair != Opening.Hair;
    }

    public void OnDrag(PointerEvent e)
    {
        // What counts is where the drag began: one begun on the collider goes on turning her after
        // the pointer has left it.
        if (m_RoleRotateCollider.Contains(e.Start))
            Dragged?.Invoke(e.CanvasDelta.X);
    }
}
