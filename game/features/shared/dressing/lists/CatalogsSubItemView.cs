/*
 * Draws a catalog piece according to what stands between it and the player, and answers taps on
 * it. OnUpdateUI asks Choice for the access, stores it and sets each part of the cell from it;
 * OnClick then branches on that stored value. Trying on goes through Toggle, whose signal makes
 * the cells compare their mark with the choice. When an offer closes, CatalogUnLockingUiUpdate
 * asks for the access again and redraws the cell if it has changed.
 */
using Engine.Stored;

namespace Hemline;

/// <summary>A piece in a catalog. A tap tries it on, or leads to whatever would open it.</summary>
public sealed class CatalogsSubItemView : CatalogsSubItemBase
{
    const int FirstNewLevel = 2;

    /// <summary>The picture's distance from the top, with words below it and without.</summary>
    const float AboveWords = -14,
        Alone = -31;

    /// <summary>Its height, and its height and distance from the top where marks lie between it and the words.</summary>
    const float Tall = 134,
        Short = 94,
        AboveMarks = -4;

    /// <summary>Where a picture lies and how wide it is. Jewellery and glasses fill theirs, and so leave the left edge to the signs.</summary>
    static readonly (float X, float Width) usual = (8, 130),
        besideSigns = (19, 108);

    [Inject]
    CatalogsData CatalogsData = null!;

    [Bind]
    Image picture = null!;

    [Bind]
    public ItemSigns Signs = null!;

    [Bind]
    HangTag priceTag = null!;

    [Bind]
    Node newBadge = null!;

    [Bind]
    Node designerMark = null!;

    [Bind]
    Label level = null!;

    [Bind]
    Node lockIcon = null!;

    [Bind]
    Node brandPlate = null!;

    [Bind]
    Label brandName = null!;

    [Bind]
    Label brandPrice = null!;

    [Bind]
    CatalogsColorVariationView variation = null!;

    /// <summary>
    /// The access as last drawn. Taps and selection go by it, and CatalogUnLockingUiUpdate compares
    /// it with the present one to notice an unlocking.
    /// </summary>
    ItemAccess access;
    Tween? shake;
    ICellExtra? extra;

    OutfitChoice Choice => CatalogsData.Choice;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(CatalogsData?.SelectCatalogsDressItemSignal, OnSelectDressItem);
        Listen(CatalogsData?.CatalogUnlockingUpdateSignal, CatalogUnLockingUiUpdate);
    }

    protected override void OnUpdateUI(KivoDressItemHolder item)
    {
        access = Choice.AccessTo(item);
        // Must be set before UpdateSelect below, since ShowSelected reads it for the colour
        // button.
        m_IsUseColorFeature = Choice.OffersColours(item);
        bool locked = access == ItemAccess.Locked,
            isDesigner = CatalogsDataExtension.IsCollection(item.BrandID);
        Views.Main.Wear(Node.Get<Button>()!, locked ? "cell shut" : "cell");
        item.LoadIconImage(picture);
        // Null takes the grey off again when the same cell is redrawn after an unlocking.
        picture.Filter = locked ? Filter.Grey : null;
        designerMark.Active = isDesigner;
        lockIcon.Active = level.Node.Active = locked;
        Signs.Node.Active = !locked;
        if (locked)
            level.Value = isDesigner
                ? BrandFace.ShelfName("game_txt_feature_designer")
                : MBButtonLockState.LevelText(item.level.ToString());
        else
            Signs.Show(item);
        // Pieces below level 2 get no badge here, nor do those worn before.
        newBadge.Active =
            Choice.MarksNewPieces
            && access == ItemAccess.Available
            && item.level >= FirstNewLevel
            && !GLDControl.BrandUnit.isWearedDress(item.id);
        variation.SetData(access == ItemAccess.ColorVariation ? item : null);
        brandPlate.Active = access == ItemAccess.BrandToBuy;
        priceTag.Node.Active = access == ItemAccess.Available && Choice.ShowsPrices;
        bool isBare =
            access == ItemAccess.Available && !Choice.ShowsPrices && Choice.CellExtra is null;
        // With an extra in the cell, a brand to buy has its picture 94 high at -4, to leave room
        // for marks. A locked piece outside the collections keeps 134 at -14, and an available one
        // with neither price nor extra lies at -31.
        bool isMarked =
            access != ItemAccess.Available
            && (!locked || isDesigner)
            && Choice.CellExtra is not null;
        var box = picture.Node.Box!;
        box.Height = isMarked ? Short : Tall;
        box.Offset.Y =
            isMarked ? AboveMarks
            : isBare ? Alone
            : AboveWords;
        (box.Offset.X, box.Width) =
            !locked && item.CategoryID is >= CatalogsCategoryID.Shades and < CatalogsCategoryID.Bag
                ? besideSigns
                : usual;
        if (access == ItemAccess.BrandToBuy)
            ShowBrandPrice(Brand(item));
        UpdateSelect(item);
    }

    /// <summary>The sign of a style; null when the piece does not show it.</summary>
    public Node? GetFeatureIcon(CatalogsFeatureID style) =>
        Signs.FeatureIcon(ItemHolder?.FeatureIDs.IndexOf(style) ?? -1);

    /// <summary>
    /// GetItemData may give null, which is ruled out here by the caller: it is asked only for
    /// pieces whose access is BrandToBuy.
    /// </summary>
    BrandBean Brand(KivoDressItemHolder item) => GLDControl.BrandUnit.GetItemData(item.BrandID)!;

    void ShowBrandPrice(BrandBean brand)
    {
        brandName.Value = brand.ShowName;
        brandPrice.Icon = ResourceManager.Load<Picture>(brand.UnlockPriceCash > 0 ? "cash" : "gem");
        brandPrice.Value = Figures.Plain(brand.UnlockPrice);
    }

    void OnSelectDressItem(KivoDressItemHolder picked, bool added)
    {
        // Goes by the present choice and not by the picked piece, so a cell whose piece was
        // dropped in favour of another loses its mark too.
        if (ItemHolder is { } item && IsSelected != IsChosen(item))
            UpdateSelect(item);
    }

    bool IsChosen(KivoDressItemHolder item) => access != ItemAccess.Locked && Choice.IsChosen(item);

    void UpdateSelect(KivoDressItemHolder item)
    {
        // Comes first, because IsSelected in the lines below reads the mark that this sets.
        ShowSelected(item, IsChosen(item));
        if (access == ItemAccess.Available)
            PriceTags.Show(priceTag, item.cashCost, IsSelected);
        // The extra is made once for a cell and then only shown anew.
        if (Choice.CellExtra is { } view)
            extra ??= KivoLoad.InstantiateOrCreate(view, Node).Get<ICellExtra>();
        extra?.Show(item, access, IsSelected);
    }

    protected override void OnClick()
    {
        if (ItemHolder is not { } item)
            return;
        switch (access)
        {
            case ItemAccess.Locked:
                OfferLocked(item);
                break;
            case ItemAccess.ColorVariation:
                // If nothing was spent the piece stays closed, but this break leaves only the
                // switch, so the tap is still reported below.
                if (!ColorBottles.Spend(GLDControl, item, Node))
                    break;
                CatalogsData.CatalogColorVariationUpdateSignal.Dispatch();
                OnUpdateUI(item);
                break;
            case ItemAccess.BrandToBuy:
                // The closing action holds this local instead of the cell. Its signal carries the
                // brand, so other listening cells of that brand check their access as well.
                var data = CatalogsData;
                CatelogInfoPanel
                    .CreateOverride(
                        Brand(item),
                        false,
                        !CatalogsDataExtension.IsAccessory(item.CategoryID)
                    )
                    .onClose = () => data.CatalogUnlockingUpdateSignal.Dispatch(item.BrandID);
                break;
            default:
                Toggle(item);
                break;
        }
        CatalogsData.CellTappedSignal.Dispatch(item);
    }

    void Toggle(KivoDressItemHolder item)
    {
        // Read before the choice changes, since the signal below may already redraw the mark.
        bool adds = !IsSelected;
        if (adds)
            Choice.Choose(item);
        else if (!Choice.Drop(item))
            return;
        CatalogsData.SelectCatalogsDressItemSignal.Dispatch(item, adds);
        // Only putting a piece on uses up its badge; taking it off leaves the badge alone.
        if (!adds || !newBadge.Active)
            return;
        GLDControl.BrandUnit.WearDress(item.id);
        newBadge.Active = false;
    }

    void OfferLocked(KivoDressItemHolder item)
    {
        if (IsSoldForGems(item))
        {
            GemClothingInfoPanel
                .CreateOverride(item, GemClothingInfoPanel.SourceOfScene)
                .PurchaseAction = () => this.Live()?.CatalogUnLockingUiUpdate(item.BrandID);
            return;
        }
        KivoAudio.PlaySound(KivoAudioID.Lock_Item_Click_106);
        OnShake(lockIcon);
    }

    /// <summary>Shakes what tells that the piece is closed, unless a shake is running.</summary>
    void OnShake(Node sign)
    {
        if (shake?.IsOver != false)
            shake = Moves.Refuse(sign);
    }

    /// <summary>
    /// Needs a gem price of at least 1. Pieces of the Festival brand are sold only while a festival
    /// is on, and those of old festival collections not at all.
    /// </summary>
    static bool IsSoldForGems(KivoDressItemHolder item) =>
        item.unlockGem >= 1
        && !CatalogsDataExtension.IsOldFestivalCollection(item.BrandID)
        && (GameGlobalData.IsFestival || item.BrandID != CatalogsBrandID.Festival);

    /// <summary>An offer has closed: the piece may be the player's now.</summary>
    void CatalogUnLockingUiUpdate(int brand)
    {
        if (ItemHolder is not { } item || item.BrandID != brand)
            return;
        // An offer closed without buying leaves the access as it was, so nothing is redrawn or
        // celebrated.
        if (Choice.AccessTo(item) == access)
            return;
        // Kept here because OnUpdateUI overwrites access. A piece that came with its brand is then
        // badged even at level 1, where OnUpdateUI alone would leave it bare.
        bool cameWithBrand = access == ItemAccess.BrandToBuy;
        OnUpdateUI(item);
        newBadge.Active |= cameWithBrand && Choice.MarksNewPieces;
        CatalogsEffects.Unlocked(Node);
    }
}
