namespace Hemline;

/// <summary>The golden wheel with its three spins a day. A spin is granted at the tap and held until its prize is booked.</summary>
public sealed class GamePremiumWheelPopup : GoldenWheelPopup
{
    const string View = "PremiumWheelPopup",
        ByItself = "Auto";
    const float EntranceSeconds = .8f;

    [Bind]
    Label m_SpinsLeft = null!;

    string ddnaBtnSource = ByItself;
    bool isFromDaily;

    protected override bool HasSpinsLeft => Day.Data.DailySpinPremiumCount > 0;

    protected override int PendingSlot
    {
        get => Day.Data.PremiumSpinRewardIndex;
        set
        {
            Day.Data.PremiumSpinRewardIndex = value;
            GLDControl.SaveState2();
        }
    }

    /// <param name="source">The button that analytics names as the way here.</param>
    public static GamePremiumWheelPopup? Create(string source = ByItself)
    {
        var popup = ShowPopup<GamePremiumWheelPopup>(View);
        popup?.ddnaBtnSource = source;
        return popup;
    }

    /// <summary>Opens it over the daily wheel's empty stage; its wheel and its hostess glide in.</summary>
    public static GamePremiumWheelPopup? CreateAfterDaily()
    {
        var popup = MBPopup.Create<GamePremiumWheelPopup>(View);
        popup?.isFromDaily = true;
        return popup;
    }

    protected override void OnOpened()
    {
        DDNA.SceneChanged(
            isFromDaily ? DDNASceneName.wheel_daily : DDNASceneName.home_scene,
            WheelName
        );
        StoreReport.Source(DDNASceneName.home_scene, ddnaBtnSource);
        base.OnOpened();
        if (isFromDaily)
            m_Stage!.Enter(EntranceSeconds);
        ShowSpinsLeft();
        if (Day.Data.SpinPremiumCount > 0)
            OnWheelButtonClick();
    }

    protected override bool BeginSpin()
    {
        if (Day.Data.SpinPremiumCount <= 0 && SpinsOfPack > 0)
        {
            Day.Data.SpinPremiumCount += SpinsOfPack;
            GLDControl.SaveState2();
            ReportSpinsGranted(SpinsOfPack);
        }
        if (Day.Data.SpinPremiumCount <= 0)
            return false;
        ReportSpinSpent();
        return true;
    }

    protected override void SpendSpin()
    {
        Day.SpendPremiumSpin(Begun);
        ShowSpinsLeft();
    }

    void ShowSpinsLeft() =>
        m_SpinsLeft.Value = Language.Get(
            "wheel_spins_left",
            Math.Max(Day.Data.DailySpinPremiumCount, 0)
        );
}
