using System.Numerics;
using static Hemline.MainStoreType;

namespace Hemline;

/// <summary>The store: a tab for each currency, and its packs as cards. Whoever finds a balance short opens it on that tab.</summary>
public sealed class MainStoreControl : OfferPopup
{
    const float SlideSeconds = .8f,
        FirstSlideDelay = .3f;

    static MainStoreControl? instance;

    [Inject]
    MainStorePurchaseFinishedSignal PurchaseFinishedSignal = null!;

    [Inject]
    StorePurchaseSuccessSignal StorePurchaseSuccessSignal = null!;

    [Bind]
    Node m_CategoryParent = null!;

    /// <summary>Holds the groups of cards, and scrolls when the shown one is too long.</summary>
    [Bind]
    Scroll m_ItemParent = null!;

    [Bind]
    Label m_Hint = null!;

    [Bind]
    Node m_BtnDebug = null!;

    [Bind]
    Node m_FakeEnergizerPackBtn = null!;

    List<StoreCategoryBtn> tabs = [];
    MainStoreType curMainStoreType;

    /// <summary>The tab on which the gems were too few; a pack of gems leads back to it.</summary>
    MainStoreType? _fromType;
    bool isOpen,
        haveGemsSlid;
    Tween? sliding;

    /// <summary>Opens over the popup that is showing, which stays in sight. A store that is open already stays on its tab.</summary>
    public static MainStoreControl Create(MainStoreType tab)
    {
        if (instance.Live() is { } open)
            return open;
        if (ShopName(tab) is { } name)
            StoreReport.Opening(name);
        string view = GameGlobalData.IsFestival ? "Store_Main_Festival" : "Store_Main";
        instance = MBPopup.Create<MainStoreControl>(view)!;
        instance.curMainStoreType = tab;
        return instance;
    }

    /// <summary>Opens the store for a player who lacks something. Its reports name the place and the button that sent her.</summary>
    public static MainStoreControl Create(MainStoreType tab, object place, string button)
    {
        StoreReport.Source(place, button);
        return Create(tab);
    }

    /// <inheritdoc cref="Create(MainStoreType)"/>
    public static MainStoreControl CreateOverride(MainStoreType tab) => Create(tab);

    static DDNAShopName? ShopName(MainStoreType tab) =>
        tab switch
        {
            MoneyStore => DDNAShopName.main_cash,
            EnergyStore => DDNAShopName.main_energy,
            SpecialStoreSmall or SpecialStoreBig => DDNAShopName.main_specialOffer,
            VoucherStore => DDNAShopName.main_voucher,
            GemStore => DDNAShopName.main_gem,
            ColorBottleStore => DDNAShopName.main_colorBottle,
            _ => null,
        };

    bool OffersCheats =>
        KivoDebugSettingsData.Instance.IsGlobalEnabled
        && GlobalData.CurSceneID == KivoSceneID.CoverPage;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(PurchaseFinishedSignal, OnPurchaseFinished);
        Listen(StorePurchaseSuccessSignal, _ => ShowHint());
    }

    protected override void Start()
    {
        base.Start();
        InitCategories();
        m_BtnDebug.Active = OffersCheats && !KivoDebugSettingsData.Instance.IsSvEnabled;
        StoreReport.Entered();
        foreach (var row in m_ItemParent.Node.Below<StoreRow>(hidden: true))
        {
            row.JumpToGemLabelAction = JumpToGemLabel;
            if (row is StoreSecondaryItemButton || row.Node.Shown)
                row.OnVoucherItemClick = CloseBtnClick;
        }
        m_FakeEnergizerPackBtn.Active =
            GameGlobalData.IAP_Z
            && GLDControl.BrandUnit.IsEnergizerPackAvailable(GameGLDConfig.EnergizerPackBrandId);
    }

    void InitCategories()
    {
        tabs = m_CategoryParent.Below<StoreCategoryBtn>();
        foreach (var tab in tabs)
        {
            tab.onClick = OnCategoryClick;
            tab.Node.Active = IsOffered(tab.MainStoreType);
            if (
                tab.MainStoreType == SpecialStoreSmall
                && GLDControl.gldStateModel.SpecialOfferedSmall
            )
                tab.MainStoreType = SpecialStoreBig;
        }
        Select(curMainStoreType);
        isOpen = true;
    }

    bool IsOffered(MainStoreType tab) =>
        tab switch
        {
            SpecialStoreSmall => !GLDControl.TimerUnit.IsTimerTargetReached(
                GameGLDTimerID.SpecialOffer
            ),
            ColorBottleStore => GameGlobalData.IsBottleFeature,
            TicketStore => curMainStoreType == TicketStore
                || GLDControl.BagMinigameUnit.CanShowBagMinigame(),
            _ => true,
        };

    void Select(MainStoreType type)
    {
        if (tabs.Find(tab => tab.MainStoreType == type) is { } chosen)
            OnCategoryClick(chosen);
    }

    void OnCategoryClick(StoreCategoryBtn chosen)
    {
        curMainStoreType = chosen.MainStoreType;
        if (isOpen)
            StoreReport.Clicked($"{curMainStoreType}_tag");
        foreach (var tab in tabs)
            tab.SetSelect(tab == chosen);
        ShowHint();
        if (sliding is { IsOver: false })
            sliding.Cancel();
        m_ItemParent.Stop();
        m_ItemParent.At = default;
        Node.LayOut();
        float overflow = m_ItemParent.Content!.Size.X - m_ItemParent.Node.Size.X;
        m_ItemParent.Horizontal = overflow > 1;
        if (curMainStoreType == GemStore && !haveGemsSlid)
            SlideGemsIn(overflow);
    }

    /// <summary>Says what the tab's currency is good for. Who buys bottles learns before when they open nothing yet, or nothing any more.</summary>
    void ShowHint()
    {
        var colours = GLDControl.ColorFeatureUnit;
        string? hint = tabs.Find(tab => tab.MainStoreType == curMainStoreType)?.Hint;
        m_Hint.Text =
            curMainStoreType != ColorBottleStore ? hint
            : ColorBottles.Asked != CatalogsColorID.None ? "store_colours_hint"
            : colours.GetNeedBottles(now: true).Count > 0 ? hint
            : colours.HasRoomForBottles(1) ? "store_colours_later"
            : "store_colours_all";
    }

    /// <summary>The first time, the packs of gems run by from their far end.</summary>
    void SlideGemsIn(float overflow)
    {
        haveGemsSlid = true;
        m_ItemParent.At = new(-overflow, 0);
        sliding = Tween
            .Value(
                m_ItemParent,
                -overflow,
                0,
                SlideSeconds,
                x => m_ItemParent.At = new Vector2(x, 0)
            )
            .Ease(Ease.QuadInOut)
            .Delay(isOpen ? 0 : FirstSlideDelay);
    }

    /// <summary>A card on that tab costs more gems than the player has.</summary>
    public void JumpToGemLabel(MainStoreType from)
    {
        _fromType = from;
        Select(GemStore);
    }

    void OnPurchaseFinished()
    {
        if (_fromType is { } from)
            Select(from);
        _fromType = null;
    }

    public void OpenDebug()
    {
        if (!OffersCheats)
            return;
        onClose += Cheats.OpenPanel;
        CloseBtnClick();
    }

    void OnEnergizerPack()
    {
        CloseBtnClick();
        EnergizerPackPopup.Create();
    }

    protected override void ClosePopup()
    {
        StoreReport.Clicked(StoreReport.CloseButton);
        base.ClosePopup();
    }

    protected override void OnDestroyed()
    {
        StoreReport.Gone();
        base.OnDestroyed();
    }
}
