namespace Hemline;

/// <summary>Which wheel a button offers.</summary>
public enum WheelState
{
    None,
    Daily,
    Gold,
    Countdown,
}

/// <summary>The course of a day at the wheels: the free spin, then the golden ones, then the wait for midnight or for the frenzy's next hour.</summary>
public sealed class WheelDay(GameGLDControl game)
{
    /// <summary>The values of the saved <see cref="GameGLDSpinWheelData.SpinWheelState"/>.</summary>
    public const int NotSetUp = -1,
        DailyReady = 0,
        PremiumLeft = 1,
        UsedUp = 2;

    /// <summary>The saved slot of a wheel on which nothing has been drawn.</summary>
    public const int NoSlot = -1;

    public GameGLDSpinWheelData Data => game.SpinWheelUnit.Data;

    /// <summary>The player has a daily wheel at all.</summary>
    public bool HasDailyWheel => Data.SpinWheelState != NotSetUp && !GameGlobalData.IAP_Z;

    public TimeSpan UntilDailySpin => new DateTime(Data.NextDailySpinTime) - GameGlobalData.Now;

    /// <summary>In the frenzy the free spin is back at the full hour after the last one.</summary>
    public TimeSpan UntilFrenzySpin
    {
        get
        {
            var last = new DateTime(Data.DailySpinPlayTime);
            return last.Date.AddHours(last.Hour + 1) - GameGlobalData.Now;
        }
    }

    int StateAfterDailySpin => Data.DailySpinPremiumCount < 1 ? UsedUp : PremiumLeft;

    /// <summary>The rows of the daily wheel, with gems in place of vouchers that the player does not need.</summary>
    public List<SpinWheelConfigBean> DailyRows() =>
        GameGLDSpinWheelUnit.GetSpinWheelBeans(
            game.CollectionUnit.GetNeedVoucherCount(game.CollectionUnit.CollectionBasicBrandIds)
        );

    /// <summary>Notes that a daily spin was paid. The caller saves.</summary>
    /// <param name="begun">When the wheel was turned: its day's spin is spent, though the wheel may stop after midnight.</param>
    public void SpendDailySpin(DateTime begun, bool isFrenzy)
    {
        if (isFrenzy)
        {
            Data.DailySpinPlayTime = begun.Ticks;
            Data.DailyActivitySpinCount = 0;
        }
        Data.SpinWheelState = StateAfterDailySpin;
        Data.NextDailySpinTime = begun.Date.AddDays(1).Ticks;
        Data.DailySpinRewardIndex = NoSlot;
    }

    /// <summary>Notes that a golden spin was paid. The caller saves.</summary>
    /// <param name="begun">When the wheel was turned.</param>
    public void SpendPremiumSpin(DateTime begun)
    {
        Data.SpinPremiumCount--;
        Data.PremiumSpinRewardIndex = NoSlot;
        var midnight = new DateTime(Data.NextDailySpinTime);
        if (Data.SpinWheelState == DailyReady && begun < midnight && midnight <= GameGlobalData.Now)
            return; // the new day has got golden spins of its own meanwhile
        // A free spin that is due stays due: "used up" would begin the day anew, and bring three more golden spins, again and again.
        if (--Data.DailySpinPremiumCount < 1 && Data.SpinWheelState != DailyReady)
            Data.SpinWheelState = UsedUp;
    }

    /// <summary>Begins a new day after midnight, and takes back a free spin that is not due yet.</summary>
    public void ResetSpinWheelState()
    {
        bool isDue = UntilDailySpin <= TimeSpan.Zero;
        if (isDue && Data.SpinWheelState is PremiumLeft or UsedUp)
        {
            Data.SpinWheelState = DailyReady;
            Data.DailySpinPremiumCount = GameGLDConfig.DAILY_PREMIUM_SPIN_COUNT;
        }
        else if (!isDue && Data.SpinWheelState == DailyReady)
            Data.SpinWheelState = StateAfterDailySpin;
        else
            return;
        game.SaveState2();
    }

    /// <summary>Lights the dot of the buttons, unless the daily wheel was looked at today.</summary>
    public void RemindOfDailySpin()
    {
        if (
            Data.SpinWheelRedPointActive
            || GameDataExtension.IsSameDay(new(Data.CheckDayKey), GameGlobalData.Now)
        )
            return;
        Data.SpinWheelRedPointActive = true;
        game.SaveState2();
    }

    /// <summary>Gives the free spin of a new hour of the frenzy.</summary>
    public void AddDailyWheelCount()
    {
        Data.DailyActivitySpinCount = 1;
        game.SaveState2();
    }

    /// <summary>The wheel that the frenzy offers now.</summary>
    public WheelState GetWheelState()
    {
        if (Data.SpinWheelState == DailyReady || Data.DailyActivitySpinCount >= 1)
            return WheelState.Daily;
        bool hasGoldenSpins = Data is { SpinWheelState: PremiumLeft, DailySpinPremiumCount: > 0 };
        return hasGoldenSpins && UntilDailySpin >= TimeSpan.Zero
            ? WheelState.Gold
            : WheelState.Countdown;
    }
}
