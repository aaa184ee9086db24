/*
 * Offers a free ticket for a watched video, or a plain refusal, and starts a new round after
 * either. Start hands OnWatched to the video button; a finished video gives the ticket, celebrates
 * for two seconds, and only then closes through HandOutTicket. Decline closes at once. Both ways
 * set onClose before CloseBtnClick, because the closing is what carries the restart.
 */
namespace Hemline;

/// <summary>Offers a ticket for a video after the broken heart. Either answer leads to a new round.</summary>
public sealed class BagSecondChancePopup : GameGenericPopupBase
{
    const float CelebrationSeconds = 2;

    /// <summary>The round shows its buttons again.</summary>
    public Action ShowFlyIconAction = static () => { };

    [Inject]
    BagMinigameData BagMinigameData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    RvButtonStateControl m_RvButtonStateControl = null!;

    [Bind]
    Node m_DiscardBtn = null!;

    /// <summary>
    /// Set by the first answer and never reset. Later refusals return early, so they cannot replace
    /// the closing action that shows the won ticket.
    /// </summary>
    bool isAnswered;

    public static BagSecondChancePopup? Create() =>
        MBPopup.Create<BagSecondChancePopup>("Prefab_BagSecondChancePopup");

    protected override void Start()
    {
        base.Start();
        m_RvButtonStateControl.Offer(
            new("bagminigame_rv_reward"),
            DDNASceneName.bag_miniGame,
            "rvKeepRewardMiniGame",
            OnWatched
        );
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName == "NoThanks")
            Decline();
        else if (buttonName == "BrokenHeartRv" && !isAnswered && m_RvButtonStateControl.IsLocked)
        {
            m_RvButtonStateControl.TryUnlock();
            m_PopupKey = "BrokenHeartPopup_WatchedRv";
        }
    }

    protected override bool OnBackButtonPress()
    {
        Decline();
        return true;
    }

    void Decline()
    {
        if (isAnswered)
            return;
        isAnswered = true;
        onClose = BagMinigameData.RestartMiniGameSignal.Dispatch;
        CloseBtnClick();
    }

    void OnWatched()
    {
        // Marked before the celebration, so that a back press during it does not count as a
        // refusal.
        isAnswered = BagMinigameData.IsEntryViaRv = true;
        VideoOffer.Celebrate(m_RvButtonStateControl.Node);
        m_DiscardBtn.Active = false;
        // Given before the wait, so the ticket is in the purse even if the popup goes before
        // HandOutTicket runs.
        GLDControl.Purse.Give(CommonRewardType.ticket, 1);
        DDNA.Transaction(
            new(false, null, new DDNAVirtual(1, DDNAVirtualName.ticket), "bagMiniGame_RvReward")
        );
        TouchLock.HoldFor(this, CelebrationSeconds, HandOutTicket);
    }

    void HandOutTicket()
    {
        var restart = BagMinigameData.RestartMiniGameSignal;
        // The restart is passed on to the ticket effect here, whereas a refusal dispatches it
        // straight from onClose.
        onClose = () =>
            GiftBagTicketEffect.CreateRecovery(
                1,
                default,
                KivoMainController.Canvas_UI,
                restart.Dispatch
            );
        ShowFlyIconAction();
        CloseBtnClick();
    }
}
