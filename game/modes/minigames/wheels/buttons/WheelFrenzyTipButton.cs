namespace Hemline;

/// <summary>The wheels' button while the frenzy lasts. It counts down to the next full hour, and then gives the free spin back.</summary>
public sealed class WheelFrenzyTipButton : HomeRightBaseButtonControl
{
    [Inject]
    GameActivityControl ActivityControl = null!;

    WheelDay Day => field ??= new(GLDControl);

    bool GetButtonEnable() => Day.HasDailyWheel && ActivityControl.IsWheelActivity;

    public override void UpdateState()
    {
        ChangeSelfActiveState(GetButtonEnable());
        if (!SelfActiveState)
            return;
        base.UpdateState();
        if (Day.GetWheelState() != WheelState.Daily && Day.UntilFrenzySpin <= TimeSpan.Zero)
            Day.AddDailyWheelCount();
        m_TimeText.Node.Parent!.Active = Day.GetWheelState() != WheelState.Daily;
        m_TimeText.Value = Day.UntilFrenzySpin.toCdLabel();
    }

    protected override void OnClick() =>
        WheelDoor.OpenInFrenzy(Day.GetWheelState(), DDNASceneName.home_scene);
}
