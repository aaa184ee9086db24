/*
 * Runs a round from the deal to the way out. Start deals the layout, builds the bags and slides
 * the parts in; a paid start then runs Shuffle, after which the bags take taps and OnBagClick
 * handles them. The canvas bags are moved directly and their 3D models by BagModelSignal, so both
 * are sent in the same step. The flags isReady, isPaid and isForgotten decide whether a start
 * counts, whether leaving needs a confirmation, and whether Create may give this view again.
 */
using System.Collections;

namespace Hemline;

/// <summary>The view of one round: it shows the nine bags, takes the price, shuffles them, and lets the player collect or leave.</summary>
public sealed partial class BagMinigameControl : BackButtonView, IStake
{
    /// <summary>
    /// Picks which button the row shows. Start stands for two of them, ticket or gems, and None
    /// hides them all.
    /// </summary>
    enum MainButtonState
    {
        None,
        Start,
        TapABag,
        Colloect,
    }

    const float ReadySeconds = .6f,
        LoadSeconds = 1,
        UnloadSeconds = .6f,
        GatherSeconds = 1.5f;

    /// <summary>The offsets of the parts that slide in, out of sight and at rest.</summary>
    const float PreviewAway = -700,
        HintAway = 70,
        HintShown = -40,
        ButtonsAway = -100,
        ButtonsShown = 20;

    /// <summary>What the collect button does; the scene opens the early reward.</summary>
    public Action OnCollectReward = static () => { };

    [Inject]
    BagMinigameData BagMinigameData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    StorePurchaseSuccessSignal StorePurchaseSuccessSignal = null!;

    [Inject]
    MBBagTicketFreshSignal BagTicketFreshSignal = null!;

    [Bind]
    Node _brokenHeartPreview = null!,
        _middleRoot = null!,
        _btnsRoot = null!,
        _centerPos = null!,
        _tapABagBtn = null!;

    [Bind]
    Button _startBtn = null!,
        _startBtnGem = null!,
        _collectBtn = null!;

    [Bind]
    Label _missionIdText = null!,
        _leftEntriesText = null!;

    [Bind]
    BigRewardPreview _bigRewardPreview = null!;

    [Bind]
    ShoppingBagControl _shoppingBagControl = null!;

    [Bind]
    BagGuide _guide = null!;

    /// <summary>
    /// Create fills both right after the instantiation; Start needs the models to place the bags.
    /// </summary>
    BagModelControl models = null!;
    BagTreasureBox box = null!;
    /// <summary>
    /// A start counts only while isReady. Once isPaid, it stays so: leaving asks first, and
    /// ShowContents no longer redraws the bags, whose contents would be given away. FindHeart turns
    /// isBackBtnEnable off until the broken heart has played out.
    /// </summary>
    bool isReady,
        isPaid,
        isForgotten,
        isBackBtnEnable = true;

    /// <summary>
    /// Made at first use, since GLDControl is not yet injected when fields are initialised.
    /// </summary>
    BagTill Till => field ??= new(GLDControl);

    /// <summary>Gives the round that is being played, or deals a new one.</summary>
    public static BagMinigameControl Create(Node uiRoot, BagModelControl models, BagTreasureBox box)
    {
        // A forgotten round may still be sliding out below the root; it is passed over and a new
        // one is made beside it.
        if (uiRoot.FirstBelow<BagMinigameControl>() is { isForgotten: false } live)
            return live;
        var round = KivoLoad.Instantiate<BagMinigameControl>(
            "Prefab_BagMinigameView",
            uiRoot,
            KivoLoad.TransStayOption.Local
        )!;
        round.models = models;
        round.box = box;
        return round;
    }

    /// <summary>From now on <see cref="Create"/> deals a new round, although this one may still be on the screen.</summary>
    public void ResetData()
    {
        isForgotten = true;
        _guide.Stop();
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(StorePurchaseSuccessSignal, OnStorePurchased);
        Listen(BagTicketFreshSignal, RefreshEntriesText);
        Listen(BagMinigameData.ReviewedSignal, ShowContents);
    }

    public override bool HandleBackButtonPress()
    {
        OnCloseClick();
        return true;
    }

    protected override void Start()
    {
        base.Start();
        if (!IsRegistered)
            return;
        // Comes first, because the mission text, GenerateBags and ShowContents read what is dealt
        // here.
        Till.Deal(BagMinigameData);
        _missionIdText.Node.Active = BagMInigameDebugControl.IsOffered;
        _missionIdText.Value =
            $"{BagMinigameData.DesignateIndex}/{GLDControl.BagMinigameUnit.BagAllBeansList.Count}";
        // The guide keeps this very list, still empty now. GenerateBags fills it and OnBagClick
        // takes opened bags out, so the hand points only at closed ones. Replacing the list would
        // cut the guide off.
        _guide.Begin(bagItems);
        SetMainButtonState(MainButtonState.Start);
        RefreshEntriesText();
        GenerateBags();
        ShowContents();
        SlideIn();
        Tween.Call(this, ReadySeconds, () => isReady = true);
    }

    void SlideIn()
    {
        var preview = _bigRewardPreview.Node;
        // The target is read before the next line moves the preview 700 to the left. In the other
        // order it would come to rest out of sight.
        Tween.AnchoredX(preview, preview.Box!.Offset.X, LoadSeconds).Ease(Ease.BackOut);
        preview.Box.Offset.X += PreviewAway;
        Tween.AnchoredY(_brokenHeartPreview, HintShown, LoadSeconds).Delay(.2f).Ease(Ease.BackOut);
        // The guide's first step waits until the row has arrived, since the hand takes its
        // position from it.
        Tween
            .AnchoredY(_btnsRoot, ButtonsShown, .4f)
            .Delay(.1f)
            .Ease(Ease.BackOut)
            .Done(() => _guide.ShowGuide(_btnsRoot));
    }

    public void HidePreview()
    {
        var preview = _bigRewardPreview.Node;
        Tween
            .AnchoredX(preview, preview.Box!.Offset.X + PreviewAway, UnloadSeconds)
            .Ease(Ease.BackOut);
    }

    public void HideBtnsRoot()
    {
        // Ends a slide that is still running, which would otherwise pull the row the other way;
        // ShowBtnsRoot does the same.
        Tween.Cancel(_btnsRoot);
        Tween.AnchoredY(_btnsRoot, ButtonsAway, .6f).Delay(.1f).Ease(Ease.BackOut);
    }

    public void ShowBtnsRoot()
    {
        Tween.Cancel(_btnsRoot);
        Tween.AnchoredY(_btnsRoot, ButtonsShown, .4f).Ease(Ease.BackOut);
    }

    /// <summary>Runs the action once everything has slid in.</summary>
    public void LoadUi(Action loaded) => Tween.Call(this, LoadSeconds, loaded);

    /// <summary>Slides everything out, and then destroys the view.</summary>
    public void UnLoadUi(Action? unloaded = null)
    {
        _collectBtn.Interactable = isReady = false;
        ResetData();
        Tween.AnchoredX(_middleRoot, Stage.Of(World).Width, UnloadSeconds).Ease(Ease.CubicIn);
        Tween.AnchoredY(_brokenHeartPreview, HintAway, UnloadSeconds).Delay(.1f).Ease(Ease.BackOut);
        HidePreview();
        HideBtnsRoot();
        _shoppingBagControl.HideUi();
        // The delegates are joined: the node is destroyed first, then the caller's action runs. A
        // null action adds nothing.
        Tween.Call(this, UnloadSeconds, Node.Destroy + unloaded);
    }

    void SetMainButtonState(MainButtonState state)
    {
        // With 0 tickets the gem button replaces the ticket button, unless IsHideFeatures is set;
        // then the ticket button shows whatever the count.
        bool paysGems = !GameGlobalData.IsHideFeatures && Till.Tickets < 1;
        _startBtn.Node.Active = state == MainButtonState.Start && !paysGems;
        _startBtnGem.Node.Active = state == MainButtonState.Start && paysGems;
        _tapABagBtn.Active = state == MainButtonState.TapABag;
        _collectBtn.Node.Active = state == MainButtonState.Colloect;
    }

    void RefreshEntriesText()
    {
        // Also called by delay and when the gem store closes, by which time the view may be gone.
        if (IsGone)
            return;
        _leftEntriesText.Value = Figures.Plain(Till.Tickets);
        _startBtnGem.Price = Figures.Plain(GameGLDConfig.TICKETS_PRE_GEM);
    }

    void OnStorePurchased(KivoStoreID pack)
    {
        // Any purchase leads to a review, as bought vouchers can change what the bags pay. Only a
        // ticket pack goes on to stop the refill.
        Till.Review(BagMinigameData);
        if (!BagTill.IsTicketPack(pack))
            return;
        GLDControl.BagMinigameUnit.StopRefill();
        RefreshEntriesText();
    }

    void OnStartClick(bool withGems)
    {
        if (!isReady)
            return;
        _guide.Stop();
        BagMinigameData.BagModelSignal.Dispatch(BagModelType.CloseBag);
        // The payment is tried right here. If it fails, isReady stays true, so she can press again
        // after visiting the store.
        if (withGems ? Till.PayGems() : Till.PayTicket())
            BeginRound();
        else if (withGems)
        {
            MainStoreControl
                .Create(MainStoreType.GemStore, DDNASceneName.bag_miniGame, "buttonStartGame")
                .onClose = RefreshEntriesText;
        }
        else
            BagMinigameStoreControl.Create(DDNASceneName.bag_miniGame, "btnStart");
    }

    void BeginRound()
    {
        isPaid = true;
        // The buttons stay visible for another second, so they are locked at once against paying
        // twice.
        _startBtn.Interactable = _startBtnGem.Interactable = isReady = false;
        StartRoutine(Shuffle());
        Tween.Call(this, .2f, RefreshEntriesText);
        Tween.Call(this, 1, () => SetMainButtonState(MainButtonState.None));
    }

    /// <summary>
    /// Gathers the bags for 1.5 seconds, sends them home and waits out their move. The None that
    /// BeginRound sets after one second thus falls before TapABag and cannot wipe it out.
    /// </summary>
    IEnumerator Shuffle()
    {
        bagItems.ForEach(bag => bag.Shrink(_centerPos.WorldPosition));
        BagMinigameData.BagModelSignal.Dispatch(BagModelType.Shrink);
        yield return Wait.Seconds(GatherSeconds);
        bagItems.ForEach(static bag => bag.Distribute());
        BagMinigameData.BagModelSignal.Dispatch(BagModelType.Distribute);
        yield return Wait.Seconds(BagModelItem.MoveTime);
        SetMainButtonState(MainButtonState.TapABag);
        _guide.ShowGuide();
    }

    /// <summary>Takes the prizes, but not once a heart has broken: its popup asks whether they are kept.</summary>
    void OnCollectClick()
    {
        if (!BagMinigameData.IsOver)
            OnCollectReward();
    }

    /// <summary>The round is given up; its ticket and its layout stay spent.</summary>
    void OnCloseClick()
    {
        // ConfirmsLeaving must be asked last, because its yes may already end the round.
        if (!isBackBtnEnable || BagMinigameData.IsFullReward || !ConfirmsLeaving())
            return;
        Node.Destroy();
        KivoMainController.EnterScene(KivoSceneID.CoverPage);
    }

    /// <summary>Nothing is lost before the ticket is paid, nor once the prizes are hers.</summary>
    public bool ConfirmsLeaving()
    {
        if (!isPaid || BagMinigameData is { IsFullReward: true } or { IsEarlyReward: true })
            return true;
        if (!SecondPress.Confirms("bags_leave"))
            return false;
        // Reached only by a paid round whose prizes are not yet taken; an unpaid one has returned
        // above and keeps its layout.
        GLDControl.BagMinigameUnit.EndRound();
        return true;
    }
}
