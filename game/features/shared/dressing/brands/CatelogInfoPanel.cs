namespace Hemline;

/// <summary>A brand with all its pieces. Once its level is reached it is bought here, as a whole.</summary>
public sealed class CatelogInfoPanel : GameGenericPopupBase
{
    public const string GemOffer = "gems_for_catalogUnlock",
        UnlockButton = "catalogUnlock";
    const string Shelf = "catalogueScene";
    const float LoneDrop = 84;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    SewnLabel title = null!;

    [Bind]
    BrandFace face = null!;

    [Bind]
    Label pieces = null!,
        colours = null!;

    [Bind]
    Node _grid = null!;

    /// <summary>The part that sells.</summary>
    [Bind]
    Fade _lockedStateLook = null!;

    [Bind]
    Button _priceBtn = null!;

    [Bind]
    Button _gemBtn = null!;

    [Bind]
    Node cashBar = null!;

    [Bind]
    Node _gemBarView = null!;

    Tween? guide;
    BrandBean brandBean = null!;
    string ddnaUnlockSource = "",
        ddnaShopSource = "";

    /// <summary>The column under the brand's sign, for a card that somebody adds.</summary>
    public Node UiParent => face.Node.Parent!;

    /// <summary>Opens the panel from the shelf, or as a preview.</summary>
    /// <param name="withColours">The preview of an offer that opens all colours, too.</param>
    public static CatelogInfoPanel Create(
        BrandBean brand,
        bool locked,
        bool showGemBar = false,
        bool withColours = false
    )
    {
        var panel = KivoMainController.ShowPopup<CatelogInfoPanel>(nameof(CatelogInfoPanel))!;
        panel.Report(brand, locked, "", Shelf, Shelf, "btnCatalog");
        panel.SetData(brand, locked, withColours);
        panel._gemBarView.Active |= showGemBar;
        return panel;
    }

    /// <summary>Opens the panel from a catalog's cell, over whatever is open.</summary>
    public static CatelogInfoPanel CreateOverride(BrandBean brand, bool locked, bool isDress)
    {
        var panel = MBPopup.Create<CatelogInfoPanel>(nameof(CatelogInfoPanel))!;
        string mode = GameGlobalData.Instance?.CurSceneID == KivoSceneID.Outfit ? "Outfit_" : "",
            step = isDress ? "clothing" : "accesories";
        panel.Report(brand, locked, mode, step + "Scene", step, "btnItem");
        panel.SetData(brand, locked, withColours: false);
        return panel;
    }

    /// <summary>After a moment a hand points at a price that the player can pay, until it is tapped.</summary>
    public void ShowGuide()
    {
        if (GLDControl.CanAfford(brandBean))
            guide = Tween.Call(
                this,
                .5f,
                () => PointingHand.At(Node, () => guide is null ? null : _priceBtn.Node, new(80, 0))
            );
    }

    /// <summary>Shows the brand only to look at. It moves to the middle, since no price stands below it.</summary>
    public void ShowPureMode()
    {
        _lockedStateLook.Node.Active = cashBar.Active = Node.Get<Canvas>()!.Asks = false;
        UiParent.Box!.Offset.Y = -LoneDrop;
    }

    void Report(BrandBean brand, bool locked, string mode, string place, string step, string button)
    {
        bool offersGems = !locked && brand.UnlockPriceGem > 0;
        ddnaUnlockSource = locked ? "" : mode + place;
        ddnaShopSource = mode + (offersGems ? GemOffer : "catalogueUnlock_" + step);
        if (!locked)
            DDNA.Impression("catalogueUnlockPopUp", ddnaUnlockSource);
        if (offersGems)
            DDNA.PopUp(GemOffer, ddnaUnlockSource, button, false);
    }

    void SetData(BrandBean brand, bool locked, bool withColours)
    {
        brandBean = brand;
        title.Value = brand.ShowName;
        face.Show(brand, locked);
        var (opened, bottled) = withColours
            ? (brand.itemIds.Count, 0)
            : GLDControl.CountPieces(brand);
        pieces.Value = Language.Get("catalogs_brand_pieces", opened);
        colours.Value = Language.Get("catalogs_brand_colours", bottled);
        colours.Node.Active = bottled > 0;
        foreach (var item in GLDControl.ConfigHolder.GetItemHolders(brand.itemIds))
            KivoLoad
                .Instantiate<CatelogInfoItem>("snapShotItem", _grid)!
                .SetData(item, withColours);
        bool sells = _lockedStateLook.Node.Active = GLDControl.IsOnSale(brand);
        Node.Get<Canvas>()!.Asks = sells;
        _priceBtn.Node.Active = cashBar.Active = sells && brand.IsForCash();
        _gemBtn.Node.Active = _gemBarView.Active = sells && !brand.IsForCash();
        _priceBtn.Price = _gemBtn.Price = Language.Grouped(brand.UnlockPrice);
    }

    void OnBuy()
    {
        guide = null;
        var brand = brandBean;
        bool enough = GLDControl.CanAfford(brand);
        brand.ReportUnlock(ddnaUnlockSource, brand.UnlockPrice, enough);
        if (!enough)
        {
            MainStoreControl.Create(
                brand.IsForCash() ? MainStoreType.MoneyStore : MainStoreType.GemStore,
                ddnaShopSource,
                UnlockButton
            );
            return;
        }
        GLDControl.PurchaseBrand(brand);
        _lockedStateLook.Blocks = _lockedStateLook.Interactable = false;
        Tween.Alpha(_lockedStateLook, 0, 1);
        foreach (var cell in _grid.Below<CatelogInfoItem>())
            cell.ShowOwnership();
        PlayOnCreateParticleCreate.Create(m_ScaleParent!, default, "Dozuv_fireworks_001");
        KivoAudio.PlaySound(KivoAudioID.Fireworks);
        Tween.Call(this, 1.5f, CloseBtnClick);
    }
}
