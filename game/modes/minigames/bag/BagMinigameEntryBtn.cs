/*
 * Puts the bag game's button on the home screen and keeps it in step with the tickets. BagFeature
 * supplies the factory that instantiates it under a row. Start decides once whether it shows;
 * RefreshBtn then copies tickets and timer into fields, from which OnUpdate counts down and
 * OnClick chooses between the game and the store. A change of tickets therefore reaches the button
 * only through RefreshBtn.
 */
namespace Hemline;

/// <summary>The shopping bags join the home screen with their button.</summary>
sealed class BagFeature : HomeFeature
{
    public override void Plug(HomeHooks home) =>
        home.BagButton = static row =>
            KivoLoad.Instantiate("bags/EntryButton", row, KivoLoad.TransStayOption.Local);
}

/// <summary>The home screen's way to the shopping bags. It shows the tickets, or counts down to a free one and gives it.</summary>
public sealed class BagMinigameEntryBtn : KivoUINormalButton
{
    const int MostSounds = 2;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    StorePurchaseSuccessSignal StorePurchaseSuccessSignal = null!;

    [Inject]
    MBBagTicketFreshSignal BagTicketFreshSignal = null!;

    [Bind]
    Node _clock = null!,
        _entriesIndicator = null!;

    [Bind]
    Label _txtTime = null!,
        _leftEntriesText = null!;

    bool bagMinigameEnable,
        isTiming;
    /// <summary>
    /// The -1 differs from any time left, so the first countdown label is written even at 0
    /// seconds.
    /// </summary>
    int leftEntries,
        soundCounter,
        shownSeconds = -1;

    GameGLDBagMinigameUnit Unit => GLDControl.BagMinigameUnit;

    /// <summary>
    /// Groups B to H go by the time limit alone, and tickets do not count for them; for the others
    /// one ticket is enough.
    /// </summary>
    bool IsOpenToPlayer =>
        GameGlobalData.ABTest27_Group is >= ABTestGroup.B and <= ABTestGroup.H
            ? GLDControl.TimeLimitUnit.IsOpenGroupBC()
            : Unit.CanShowBagMinigame() || Unit.GetBagTicket() >= 1;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(BagTicketFreshSignal, RefreshBtn);
        Listen(StorePurchaseSuccessSignal, OnStorePurchased);
    }

    protected override void Start()
    {
        base.Start();
        if (!IsRegistered)
            return;
        // A stored 1 wins over the check, so a button that was shown once stays on later visits.
        Node.Active = bagMinigameEnable =
            Settings.GetInt(GameGLDConfig.BAG_MINIGAME_SHOW) == 1 || IsOpenToPlayer;
        if (!bagMinigameEnable)
            return;
        Settings.Set(GameGLDConfig.BAG_MINIGAME_SHOW, 1);
        Settings.Save();
        RefreshBtn();
    }

    public void RefreshBtn()
    {
        if (!bagMinigameEnable)
            return;
        // The refill starts only if its timer has not, or each refresh would begin the wait anew.
        // Refill comes before the reads below, as it may change both tickets and timer.
        if (Unit.GetBagTicket() < 1 && !Unit.BagMinigameData.IsTimerStarted)
            Unit.StartRefill();
        Unit.Refill();
        isTiming = Unit.Timer.IsTiming;
        leftEntries = Unit.GetBagTicket();
        // The timer may run while tickets are left; the count is shown then, and the clock only at
        // zero.
        _clock.Active = isTiming && leftEntries < 1;
        _entriesIndicator.Active = !_clock.Active;
        _leftEntriesText.Value = Figures.Plain(leftEntries);
        if (_entriesIndicator.Active)
            Beckon();
    }

    void Beckon()
    {
        Node.Get<Animator>()?.Play("SelfielBtnAnimation", 0, 0);
        if (soundCounter++ < MostSounds)
            KivoAudio.PlayOnTarget(Node, KivoAudioID.Mision_Pickup_Show_110);
    }

    protected override void OnUpdate()
    {
        if (!isTiming)
            return;
        var left = Unit.Timer.TargetTime - GameGlobalData.Now;
        if (Unit.Timer.IsTargetReached)
            RefreshBtn();
        else if ((int)left.TotalSeconds != shownSeconds)
        {
            // Whole seconds are compared, so 59.9 and 59.1 share one label and the text is not
            // rewritten each frame.
            shownSeconds = (int)left.TotalSeconds;
            _txtTime.Value = left.toCdLabel();
        }
    }

    void OnStorePurchased(KivoStoreID pack)
    {
        if (!BagTill.IsTicketPack(pack))
            return;
        Unit.StopRefill();
        RefreshBtn();
    }

    protected override void OnClick()
    {
        base.OnClick();
        if (leftEntries >= 1)
            KivoMainController.EnterScene(KivoSceneID.BagMinigame);
        else
            BagMinigameStoreControl.Create(DDNASceneName.home_scene, "btnBagMiniGame");
    }
}
