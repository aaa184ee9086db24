namespace Hemline;

/// <summary>The wheels' button at the right edge of the home screen. During the frenzy it gives way to the frenzy's own.</summary>
public sealed class SpinWheelBtnControl : HomeRightBaseButtonControl
{
    [Inject]
    GameActivityControl ActivityControl = null!;

    WheelFaces Faces => Node.Get<WheelFaces>()!;
    WheelDay Day => field ??= new(GLDControl);

    bool IsOffered =>
        Day.HasDailyWheel
        && GLDControl.SpinWheelUnit.IsEnableSpin()
        && !ActivityControl.IsWheelActivity;

    /// <summary>The day also turns while the column has no room for the button.</summary>
    public override void UpdateState()
    {
        ChangeSelfActiveState(IsOffered);
        base.UpdateState();
        if (IsOffered)
            Faces.SetSaleTime(Day);
    }

    public override void OnManagerChanged(HomeRightBaseButtonControl changed)
    {
        if (
            changed is
            { RightButtonType: HomeRightButtonType.WheelFrenzyTipButton, SelfActiveState: false }
        )
            UpdateState();
    }

    protected override void OnClick() => Faces.Open();
}
