/*
 * Shows one choice in a salon list and reports clicks on it. Create sets the cell up through
 * InitInfo, which picks the picture by category and, for hairstyles and accessories, the Piece to
 * wear. A click on an unselected cell goes out by signal, and each listening cell compares IDs to
 * mark or unmark itself. A click on the selected cell asks the salon to take the choice back.
 */
using System.Numerics;

namespace Hemline;

/// <summary>A cell of the salon: a hairstyle, a colour or an accessory.</summary>
public sealed class DecorationItemButton : KivoScrollDragButton, IUndoes
{
    const float MarkSeconds = .2f,
        PressSeconds = .15f,
        PressedScale = 1.3f;

    [Inject]
    DecorationItemBtnClickSignal itemBtnClickSignal = null!;

    [Inject]
    KivoAssetControl dressHolderControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    /// <summary>This node holds whichever of the three pictures the cell shows.</summary>
    [Bind]
    Node m_Icon = null!;

    [Bind]
    Image m_Accessory = null!;

    [Bind]
    RawPicture m_Photo = null!;

    [Bind]
    Panel m_Swatch = null!;

    /// <summary>The first colour is the one that she came with.</summary>
    [Bind]
    Node m_Own = null!;

    /// <summary>As a stripe the first colour wipes others off.</summary>
    [Bind]
    Node m_Natural = null!;

    [Bind]
    Fade m_Select = null!;

    Vector3 iconOriScale;
    bool isSelected;

    public DecorationCategory Category { get; private set; }

    /// <summary>From 1.</summary>
    public int selfIndex { get; private set; }
    /// <summary>
    /// The number is padded to three digits, so the third pair of shades is Shades_003. CheckSelect
    /// tells cells apart by this text.
    /// </summary>
    public string selfID => $"{Category}_{selfIndex:D3}";

    /// <summary>What she puts on; colours have none.</summary>
    public KivoDressItemHolder? Piece { get; private set; }

    public static DecorationItemButton Create(
        string view,
        DecorationCategory category,
        int number,
        Node parent
    )
    {
        var cell = KivoLoad.Instantiate<DecorationItemButton>(view, parent)!;
        cell.InitInfo(number, category);
        return cell;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(itemBtnClickSignal, CheckSelect);
    }

    /// <summary>
    /// Cell numbers and hair colours count from 1 but lists from 0, hence the steps down by one:
    /// hair colour 4 reads Swatches[3]. An accessory cell whose number exceeds the pieces found
    /// keeps Piece null and gets no picture.
    /// </summary>
    void InitInfo(int number, DecorationCategory category)
    {
        selfIndex = number;
        Category = category;
        iconOriScale = m_Icon.Scale;
        Node.Name = selfID;
        if (category is DecorationCategory.Haircolor or DecorationCategory.Haircolorstripe)
        {
            // Cell 1 is special in both colour tabs: for Haircolor it shows her own colour with a
            // swatch, for Haircolorstripe it shows m_Natural and hides the swatch.
            m_Own.Active = number == 1 && category == DecorationCategory.Haircolor;
            m_Natural.Active = number == 1 && !m_Own.Active;
            m_Swatch.Node.Active = !m_Natural.Active;
            int colour = m_Own.Active ? GlobalData.CurMissionBean!.LookOfHerOwn.HairColor : number;
            m_Swatch.Colour = HairColorData.Instance.Swatches[colour - 1];
        }
        else if (category == DecorationCategory.Hairstyle)
        {
            Piece = dressHolderControl.ConfigHolder.GetItemHolder(
                DecorationRoleControl.HairId(number)
            );
            m_Photo.Picture = Piece?.Icon;
            m_Photo.Node.Active = true;
        }
        else if ((Piece = Accessories().ElementAtOrDefault(number - 1)) is not null)
        {
            m_Accessory.Picture = Piece.Icon;
            m_Accessory.Node.Active = true;
        }
        ChangeStatus(false, false);
    }

    /// <summary>The category's pieces in the catalogs, each in its first colour, and then those in others.</summary>
    IEnumerable<KivoDressItemHolder> Accessories() =>
        dressHolderControl
            .ConfigHolder.ItemHolderDic.Values.Where(item => $"{item.CategoryID}" == $"{Category}")
            .OrderBy(static item => !item.id.EndsWith("_001", StringComparison.Ordinal));

    void CheckSelect(DecorationItemButton clicked)
    {
        bool isSelected = clicked.selfID == selfID;
        // Cells whose state stays the same are left alone, or each click would replay the fade-out
        // on all unselected cells.
        if (isSelected != this.isSelected)
            ChangeStatus(isSelected, true);
    }

    public void ChangeStatus(bool isSelected, bool animated)
    {
        this.isSelected = isSelected;
        var mark = m_Select.Node;
        float alpha = isSelected ? 1 : 0;
        Tween.Cancel(mark);
        // A cell that is being unmarked must stay active while it fades from 1 to 0; without
        // animation it is switched off at once.
        mark.Active = isSelected || animated;
        m_Select.Alpha = animated ? 1 - alpha : alpha;
        // The callback reads the field and not the parameter, so the mark follows the state that
        // holds when the fade ends.
        if (animated)
            Tween
                .Alpha(m_Select, alpha, MarkSeconds)
                .Ease(Ease.QuadIn)
                .Done(() => mark.Active = this.isSelected);
    }

    protected override void OnButtonPress(bool press)
    {
        base.OnButtonPress(press);
        Tween.Cancel(m_Icon);
        // The target is worked out from the scale stored in InitInfo, not the current one, so
        // quick presses cannot add up: 1.3 times when pressed, and exactly the old size on
        // release.
        Tween.Scale(m_Icon, iconOriScale * (press ? PressedScale : 1), PressSeconds).Unscaled();
    }

    protected override void OnClick()
    {
        if (Node.Above<DecorationUIControl>() is not { } salon)
            return; // it has just left the list
        if (!isSelected)
        {
            base.OnClick();
            // CheckSelect marks this cell in answer to the signal, so the state is not set here.
            itemBtnClickSignal.Dispatch(this);
        }
        else if (salon.TakeBack(this))
            base.OnClick();
    }
}
