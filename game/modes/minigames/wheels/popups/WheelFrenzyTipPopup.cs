namespace Hemline;

/// <summary>Announces the frenzy, in which the free spin comes back every hour, and leads to the wheel that it offers.</summary>
public sealed class WheelFrenzyTipPopup : GameActivityTipPopup
{
    const string Place = "FrenzyWheel_Popup";

    [Inject]
    GameGLDControl GLDControl = null!;

    bool isClosed;

    WheelState State => new WheelDay(GLDControl).GetWheelState();

    protected override void Start()
    {
        base.Start();
        DDNA.Impression(Place, DDNASceneName.home_scene);
        m_ButtonPlay!.Node.Active = State is WheelState.Daily or WheelState.Gold;
    }

    /// <summary>What was to follow this popup now follows the wheel.</summary>
    protected override void OnPlayClick()
    {
        var afterwards = onClose;
        onClose = null;
        base.OnPlayClick();
        if (State == WheelState.Daily)
            GameGlobalData.IsHomeOpenSpinWheelPop = true;
        WheelDoor.OpenInFrenzy(State, Place)?.onClose = afterwards;
    }

    public override void CloseBtnClick()
    {
        if (isClosed)
            return;
        isClosed = true;
        DDNA.Click("closeButton", Place, "closeButton");
        base.CloseBtnClick();
    }
}
