namespace Hemline;

/// <summary>The base of the popups that offer something. A game that plays itself declines them.</summary>
public abstract class OfferPopup : GameGenericPopupBase
{
    const float AutoSeconds = .8f,
        FadeSeconds = 1,
        FireworksSeconds = 1.5f;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    [Inject]
    protected GameGlobalData GlobalData = null!;

    [Inject]
    StorePurchaseSuccessSignal soldSignal = null!;

    float autoTime;

    /// <summary>The offer is taken; it cannot be taken again.</summary>
    protected bool m_IsBuyed;

    /// <summary>A game that plays itself has nothing to do here.</summary>
    protected virtual bool ClosesByItself => true;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(soldSignal, _ => ShowOffer());
    }

    /// <summary>Shows what can be had now. The store may open above any offer and sells much the same, so each of its sales calls this.</summary>
    protected virtual void ShowOffer() { }

    protected override void OnUpdate()
    {
        if (m_IsBuyed || !GameDebugAutoMission.IsAuto || !ClosesByItself)
            return;
        autoTime += World.Delta;
        if (autoTime >= AutoSeconds && m_CanvasGroup.Interactable)
            CloseBtnClick();
    }

    /// <summary>The buttons fade, fireworks go up, and the popup closes. The screen is locked meanwhile.</summary>
    protected void CelebrateAndClose()
    {
        var buttons = Node.Find("buttons")!.GetOrAdd<Fade>();
        buttons.Blocks = buttons.Interactable = false;
        Tween.Alpha(buttons, 0, FadeSeconds);
        RewardStage.Fireworks(m_ScaleParent!);
        TouchLock.HoldFor(this, FireworksSeconds, CloseBtnClick);
    }
}
