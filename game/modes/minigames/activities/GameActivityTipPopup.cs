namespace Hemline;

/// <summary>The base of a popup that announces an activity. It counts down to the activity's end, and closes then.</summary>
public class GameActivityTipPopup : GameGenericPopupBase
{
    const float RefreshSeconds = .1f;

    public ActivityName m_ActivityName;
    public KivoUINormalButton? m_ButtonPlay;

    protected ActivityStateData? m_StateData;

    [Inject]
    GameActivityControl ActivityControl = null!;

    [Bind]
    Label m_TextTime = null!;

    double timeCounter;

    protected override void Start()
    {
        base.Start();
        m_StateData = ActivityControl.GetStateData(m_ActivityName);
        m_ButtonPlay?.OnClickEvent += _ => OnPlayClick();
        UpdateTime();
    }

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        StartRoutine(GameDebugAutoMission.PressOn(CloseBtnClick));
    }

    protected override void OnUpdate()
    {
        if (timeCounter >= World.Time)
            return;
        timeCounter = World.Time + RefreshSeconds;
        UpdateTime();
    }

    protected virtual void UpdateTime()
    {
        if (m_StateData?.ItemData is not { } window)
            return;
        if (window.IsEffective)
            m_TextTime.Value = (window.TimeEnd - GameGlobalData.Now).toCdLabel();
        else
            CloseBtnClick();
    }

    /// <summary>Closes the popup at once. A subclass adds what the button starts.</summary>
    protected virtual void OnPlayClick() => ClosePopup();
}
