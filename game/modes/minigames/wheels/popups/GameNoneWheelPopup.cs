namespace Hemline;

/// <summary>The grey wheel that the player sees when no spin is left. It counts down to the next free one, and closes then.</summary>
public sealed class GameNoneWheelPopup : WheelPopup
{
    const float RefreshSeconds = .1f;

    [Bind]
    Label timeText = null!;

    TimeSpan UntilNextSpin =>
        ActivityControl.IsWheelActivity ? Day.UntilFrenzySpin : Day.UntilDailySpin;

    public static GameNoneWheelPopup? Create()
    {
        var popup = ShowPopup<GameNoneWheelPopup>("NoneWheelPopup");
        DDNA.SceneChanged(DDNASceneName.home_scene, DDNASceneName.wheel_daily);
        return popup;
    }

    protected override void OnOpened() => SetSaleTime();

    void SetSaleTime()
    {
        var left = UntilNextSpin;
        timeText.Value = left.toCdLabel();
        if (left > TimeSpan.Zero)
            Tween.Call(this, RefreshSeconds, SetSaleTime);
        else
            CloseBtnClick();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        DDNA.SceneChanged(DDNASceneName.wheel_daily, DDNASceneName.home_scene);
    }
}
