/*
 * Keeps an amount of energy as a currency and derives its recharge from the time of the last
 * charge; no timer runs here. TimeLeftUntilNextCharge does the work: it corrects the stored time
 * after a leap of the clock, charges the units that have come due, and formats the remaining
 * seconds. ChargeEnergy caps the units, and Charge restarts the clock and adds them. Amounts added
 * or consumed are announced by signals, so listeners can read the new amount.
 */
using System.Globalization;

namespace Hemline;

/// <summary>The framework's energy, which is not the game's. It comes back only when somebody asks for the countdown.</summary>
public sealed class EnergySystemService(
    CurrencyStateModel currencyStateModel,
    EnergyStateModel energyStateModel,
    EnergyChargeCompleteSignal energyChargeCompleteSignal,
    EnergyConsumedCompleteSignal energyConsumedCompleteSignal,
    GeneralParameterConfigModel generalParameterConfigModel,
    ServerTime serverTime,
    IGameDB gameDB
)
{
    const CurrenciesType Energy = CurrenciesType.energy;
    const string FirstTimer = "firstTimer";
    /// <summary>
    /// Stands in when the configured cooldown is missing, unreadable or not positive, and when the
    /// countdown comes out negative.
    /// </summary>
    const int UsualCooldown = 300;

    static readonly string tag = nameof(EnergySystemService).Colored(Colors.green);
    /// <summary>
    /// A longer gap since the last charge is taken for a leap of the clock, not for waiting.
    /// </summary>
    static readonly TimeSpan implausibleAbsence = TimeSpan.FromDays(365);

    /// <summary>
    /// Minutes are not padded and seconds are: 125 gives 2:05.
    /// </summary>
    public Func<int, string> DefaultTimeUntilNextChargeStringfier = static seconds =>
        $"{seconds / 60:0}:{seconds % 60:00}";

    /// <summary>
    /// Without the parameter the maximum is 0, and an amount of 0 is then both empty and full.
    /// </summary>
    public int MaxEnergy => generalParameterConfigModel.GetInt("EnergySystemMaxCharge", 0);

    /// <summary>One unit comes back in so many seconds.</summary>
    public int MaxCooldownTimer =>
        int.TryParse(
            generalParameterConfigModel.GetString("EnergySystemRechargeTime", $"{UsualCooldown}"),
            out int seconds
        )
        && seconds > 0
            ? seconds
            : UsualCooldown;

    /// <summary>A player who has never had energy gets all of it.</summary>
    public int EnergyAmount
    {
        get
        {
            // A missing currency entry, unlike an amount of 0, marks a new player. This read then
            // writes and dispatches the charge signal, so even a plain query such as IsEnergyFull
            // can do so.
            if (currencyStateModel.GetCurrency(Energy) is null)
                Add(MaxEnergy);
            return currencyStateModel.GetCurrencyAmount(Energy);
        }
    }

    public bool IsEnergyEmpty => EnergyAmount == 0;
    public bool IsEnergyFull => EnergyAmount == MaxEnergy;
    public bool IsEnergyPartial => !IsEnergyEmpty && !IsEnergyFull;

    /// <summary>A time that cannot be read counts as long ago.</summary>
    TimeSpan SinceLastCharge =>
        serverTime.GetLocalTime()
        - (
            DateTime.TryParse(
                energyStateModel.LastChargeTime,
                CultureInfo.InvariantCulture,
                out var last
            )
                ? last
                : DateTime.MinValue
        );

    [PostConstruct]
    public void Init() => AdjustForShiftInServerTime();

    public void ConsumeEnergy(int amount)
    {
        // Too little energy ends the call with no signal and no answer, so a caller that must know
        // has to compare EnergyAmount first.
        if (EnergyAmount < amount)
            return;
        // The time of the last charge is left alone, so a wait that is under way goes on.
        currencyStateModel.DecreaseCurrency(Energy, amount);
        Log.Plain($"Consuming energy by {amount}", tag);
        energyConsumedCompleteSignal.Dispatch();
    }

    public void ChargeEnergy(int amount, bool allowOvercharge)
    {
        if (IsEnergyFull)
        {
            Log.Plain("Energy full - skipping charge", tag);
            return;
        }
        // With a maximum of 5 and 3 left, a charge of 4 is cut to 2. An amount already above the
        // maximum makes the difference negative, which the lower bound turns into 0.
        int charge = Math.Max(
            0,
            allowOvercharge ? amount : Math.Min(amount, MaxEnergy - EnergyAmount)
        );
        // The new charge time and the added units belong together: units saved without the time
        // could be charged again.
        gameDB.Together(() => Charge(charge));
    }

    /// <summary>Charges what is due, and then tells how long the next unit takes.</summary>
    public string TimeLeftUntilNextCharge(Func<int, string>? stringifier = null)
    {
        // This must precede the reading of the elapsed time, since it may rewrite the last charge.
        AdjustForShiftInServerTime();
        var (elapsed, cooldown) = (SinceLastCharge, MaxCooldownTimer);
        if (elapsed < TimeSpan.Zero)
        {
            Log.Plain(
                $"TimeLeftUntilNextCharge - possible time manipulation, time since last charge : {elapsed.Seconds}",
                tag
            );
            // A last charge in the future would hold units back until the clock had caught up with
            // it, so counting begins again from now.
            SetLastCharge(serverTime.GetLocalTime());
        }
        // With a cooldown of 300, 700 elapsed seconds give 700 / 300, cut to 2 units. The clock
        // then restarts at the present, so the other 100 seconds are not carried over. At exactly
        // 300 nothing is charged yet and the countdown shows 0:00. The conversion saturates
        // because an unreadable last charge counts from the year 1, which with a cooldown of 1
        // second exceeds an int.
        if (elapsed.TotalSeconds > cooldown && !IsEnergyFull)
        {
            ChargeEnergy(
                int.CreateSaturating(elapsed.TotalSeconds / cooldown),
                allowOvercharge: false
            );
            // The charge has moved the last charge time, so the old value would give a negative
            // countdown.
            elapsed = SinceLastCharge;
        }
        int left = int.CreateSaturating(cooldown - (long)elapsed.TotalSeconds);
        // Full energy is not charged, so its elapsed time can outgrow the cooldown and end here;
        // EnergyCounterView asks IsEnergyFull first.
        if (left < 0)
        {
            Log.Error($"TimeLeftUntilNextCharge ERROR : {elapsed.Seconds}", tag);
            left = UsualCooldown;
        }
        return (stringifier ?? DefaultTimeUntilNextChargeStringfier)(left);
    }

    /// <summary>The first charge of an installation only starts the clock.</summary>
    void Charge(int charge)
    {
        // The clock is set before the check below, so the first run starts its wait even though it
        // adds nothing.
        SetLastCharge(serverTime.GetLocalTime());
        if (!QXPlayerPrefs.HasKey(FirstTimer))
        {
            QXPlayerPrefs.SetValue(FirstTimer, 1);
            Log.Plain("First time run - skipping charge", tag);
            return;
        }
        Log.Plain($"Charging energy by {charge}", tag);
        Add(charge);
    }

    void Add(int amount)
    {
        // The increase comes before the signal, so that listeners read the new amount.
        currencyStateModel.IncreaseCurrency(Energy, amount);
        energyChargeCompleteSignal.Dispatch();
    }

    /// <summary>
    /// The text holds whole seconds in the invariant culture, the same one SinceLastCharge parses
    /// with.
    /// </summary>
    void SetLastCharge(DateTime time) =>
        energyStateModel.LastChargeTime = EnergyStateData.Text(time);

    /// <summary>After a leap of the clock, only the time up to the last pause counts as waited.</summary>
    void AdjustForShiftInServerTime()
    {
        if (SinceLastCharge <= implausibleAbsence)
            return;
        Log.Plain("AdjustForShiftInServerTime - shift in time since last charge", tag);
        try
        {
            var lastCharge = serverTime.ToLocal(energyStateModel.LastChargeTime);
            var paused = serverTime.GetPersistedServerTime();
            // With a last charge at 10:00, a pause at 10:04 and a clock that then leaps two years,
            // the shift is 4 minutes. The last charge becomes 4 minutes before now, so a cooldown
            // of 300 seconds has 60 left.
            var shift = paused - lastCharge;
            // A pause no later than the last charge proves no waiting, so the stored time stays.
            if (shift <= TimeSpan.Zero)
                return;
            Log.Plain("Restting last charge time due to shift in server time", tag);
            SetLastCharge(serverTime.GetLocalTime() - shift);
            Log.Plain(
                $"Adjusted for shift in server time - lastCharge:{lastCharge}, serverTimeWhenLastWentToBackground:{paused} "
                    + $"difference:{shift} setting last charge time to: {energyStateModel.LastChargeTime}",
                tag
            );
        }
        catch (Exception fault) when (fault is FormatException or ArgumentException)
        {
            // The stored time is kept when it cannot be converted, and the countdown goes on with
            // it.
            Log.Error(
                $"ERROR - Could not adjust last charge for shift in server time. {fault.Message}",
                tag
            );
        }
    }
}
