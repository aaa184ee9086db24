namespace Hemline;

/// <summary>The round is lost: the player pays gems to keep what she has found, or gives it up. A first round then offers a second chance.</summary>
public sealed class BagBrokenHeartPopup : GameGenericPopupBase
{
    const float TearDelay = .3f;

    /// <summary>The round's answers: it shows its buttons again, collects the prizes, offers the second chance.</summary>
    public Action ShowFlyIconAction = static () => { },
        OnCollectClick = static () => { },
        OnDiscardClick = static () => { };

    [Inject]
    BagMinigameData BagMinigameData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    BagGameOverTextureControl _gameOverTextureControl = null!;

    [Bind]
    ShoppingBagControl _shoppingBag = null!;

    [Bind]
    Node _normalBtns = null!,
        _retryBtn = null!,
        _fakeBagFestival = null!;

    [Bind]
    Button _keepBtn = null!;

    bool isAnswered;

    static int GemPrice => GameGLDConfig.BAGMINIGAME_KEEP_PRIZES_GEM;

    public static BagBrokenHeartPopup? Create() =>
        Host.Current.World.First<BagBrokenHeartPopup>()
        ?? MBPopup.Create<BagBrokenHeartPopup>("Prefab_BrokenHeartPopup");

    protected override void Init()
    {
        base.Init();
        _keepBtn.Price = Figures.Plain(GemPrice);
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(BagMinigameData.ReviewedSignal, ShowFinds);
    }

    protected override void Start()
    {
        base.Start();
        _fakeBagFestival.Active = GameGlobalData.IsFestival;
        _retryBtn.Active = BagMinigameData.IsEntryViaRv;
        _normalBtns.Active = !BagMinigameData.IsEntryViaRv;
        ShowFinds();
    }

    /// <summary>The store may open above this popup, and sell her what she has found.</summary>
    void ShowFinds() =>
        _shoppingBag.Show(new BagTill(GLDControl).Exchange(BagMinigameData.CollectBagRewardDatas));

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        Tween.Call(this, TearDelay, Tear);
    }

    void Tear()
    {
        _gameOverTextureControl.Play();
        KivoAudio.PlaySound("sound_effect/miss");
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (isAnswered)
            return;
        if (buttonName == "KeepPrizes")
            KeepPrizes();
        else if (buttonName is "Discard" or "SecondChance" or "Close")
            GiveUp();
    }

    protected override bool OnBackButtonPress()
    {
        if (Node.Shown && !isAnswered)
            GiveUp();
        return true;
    }

    /// <summary>After a replayed round the scene deals anew when this popup has closed with its key.</summary>
    void GiveUp()
    {
        isAnswered = true;
        bool isReplay = BagMinigameData.IsEntryViaRv;
        m_PopupKey = isReplay ? BagMinigameSceneManager.BrokenHeartKey : "";
        BagMinigameData.ReportRound("cash0000_energy000_vouchers000_gem000");
        CloseBtnClick();
        if (!isReplay)
            OnDiscardClick();
    }

    /// <summary>The gems and the prizes that they keep are saved together.</summary>
    void KeepPrizes()
    {
        isAnswered = new BagTill(GLDControl).SpendGems(GemPrice, Collect);
        if (isAnswered)
            CloseBtnClick();
        else
            MainStoreControl.Create(MainStoreType.GemStore);
    }

    void Collect()
    {
        ShowFlyIconAction();
        OnCollectClick();
    }
}
