namespace Hemline;

/// <summary>The wheel with the free spin of the day. After its prize it hands over to the golden wheel.</summary>
public sealed class GameSpinWheelPopupControl : GameWheelBasePopup
{
    const float HandOverSeconds = .683f,
        HostessSeconds = 1;

    bool isLeaving;

    protected override DDNASceneName WheelName => DDNASceneName.wheel_daily;
    protected override bool HasSpinsLeft => false;

    protected override int PendingSlot
    {
        get => Day.Data.DailySpinRewardIndex;
        set
        {
            Day.Data.DailySpinRewardIndex = value;
            GLDControl.SaveState2();
        }
    }

    /// <summary>Whoever opens it has made sure that a spin is due.</summary>
    public static GameSpinWheelPopupControl? Create() =>
        ShowPopup<GameSpinWheelPopupControl>("SpinWheelPopup");

    protected override void OnOpened()
    {
        base.OnOpened();
        DDNA.SceneChanged(DDNASceneName.home_scene, WheelName);
        Day.Data.IsCanPremiumSPin = Day.Data.SpinWheelRedPointActive = false;
        Day.Data.CheckDayKey = GameGlobalData.Now.Ticks;
        GLDControl.SaveState2();
    }

    protected override bool BeginSpin()
    {
        Day.Data.IsCanPremiumSPin = true;
        GLDControl.SaveState2();
        return true;
    }

    protected override void SpendSpin() =>
        Day.SpendDailySpin(Begun, ActivityControl.IsWheelActivity);

    public override void CloseBtnClick()
    {
        if (isLeaving)
            return;
        isLeaving = true;
        if (Day.Data is { IsCanPremiumSPin: true, DailySpinPremiumCount: > 0 })
            PlayAnimation();
        else
        {
            DDNA.SceneChanged(WheelName, DDNASceneName.home_scene);
            base.CloseBtnClick();
        }
    }

    /// <summary>Clears the stage. When the home screen opened this wheel, it also opens the next one itself.</summary>
    void PlayAnimation()
    {
        m_Stage!.Leave(HandOverSeconds, HostessSeconds);
        if (GameGlobalData.IsHomeOpenSpinWheelPop)
            base.CloseBtnClick();
        else
            Tween.Call(this, HandOverSeconds, HandOver);
    }

    void HandOver()
    {
        if (GamePremiumWheelPopup.CreateAfterDaily() is not { } golden)
            base.CloseBtnClick();
        else if (EndVisit())
            CloseBeneath(golden);
    }
}
