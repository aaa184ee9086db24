namespace Hemline;

/// <summary>What both buttons of the daily deal have: the deal that they found, the picture of its kind, and the way to its popup.</summary>
public sealed class DailyDealFace : GameView
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    StorePurchaseSuccessSignal StorePurchaseSuccessSignal = null!;

    [Bind]
    Node voucherFace = null!,
        catalogueFace = null!;

    List<BrandBean> brands = [];

    /// <summary>The deal that was found is neither taken nor over.</summary>
    public bool IsOn =>
        brands.Count > 0
        && !GLDControl.DailyDealUnit.DailyDealData.IsPurchasedToday
        && !GLDControl.TimerUnit.IsTimerTargetReached(GameGLDTimerID.DailyDeal);

    protected override void AddListeners() => Listen(StorePurchaseSuccessSignal, OnPackTaken);

    public void Evaluate()
    {
        var unit = GLDControl.DailyDealUnit;
        unit.Evaluate();
        brands = unit.BrandBeans;
        voucherFace.Active = brands.Count == 1;
        catalogueFace.Active = brands.Count > 1;
        if (brands.Count > 0)
            DDNA.Impression(DailyDealPopup.NameOf(brands), DDNASceneName.home_scene, "button");
    }

    void OnPackTaken(KivoStoreID pack)
    {
        if (
            pack == KivoStoreID.DailyDeal
            && !GLDControl.DailyDealUnit.DailyDealData.IsPurchasedToday
        )
            GLDControl.DailyDealUnit.DailyDealPuchursed();
        else if (
            pack
            is KivoStoreID.EnergizerPack
                or KivoStoreID.VoucherS
                or KivoStoreID.VoucherM
                or KivoStoreID.VoucherL
        )
            Evaluate(); // its brand, or that of its vouchers, may be one of the deal's
    }

    public void Open()
    {
        if (!IsOn || KivoMainController.isPopupShowing)
            return;
        DDNA.Click(DailyDealPopup.NameOf(brands), DDNASceneName.home_scene);
        DailyDealPopup.Open(brands);
    }
}

/// <summary>The daily deal among the event buttons.</summary>
public sealed class DailyDealBtnControl : HomeRightBaseButtonControl
{
    DailyDealFace Face => Node.Get<DailyDealFace>()!;

    protected override void InitData()
    {
        Face.Evaluate();
        base.InitData();
    }

    public override void UpdateState()
    {
        base.UpdateState();
        ChangeSelfActiveState(Face.IsOn);
    }

    protected override void OnClick() => Face.Open();
}

/// <summary>The daily deal as a button that stands by itself, outside the column of events.</summary>
public sealed class DailyDealButton : GameView, ITopRightTimeButton
{
    DailyDealFace Face => Node.Get<DailyDealFace>()!;

    protected override void Start()
    {
        base.Start();
        Node.Find("button")!.Get<Button>()!.Click = Face.Open;
        Log.Plain($"本次Session:{GameGlobalData.IsDailyDealTimerSessionStarted}");
        if (IsRegistered)
            Face.Evaluate();
    }

    protected override void OnUpdate() => ChangeContent(Face.IsOn);

    public void ChangeContent(bool show) => Node.Children[0].Active = show;
}
