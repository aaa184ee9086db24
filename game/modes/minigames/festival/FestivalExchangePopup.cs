/*
 * Sets the terms for turning leftover festival currency into cash and energy, and marks the
 * exchange as done so that FestivalFeature does not offer it again.
 */
namespace Hemline;

/// <summary>After the festival its currency becomes cash and energy, once.</summary>
public sealed class FestivalExchangePopup : LeftoverExchangePopup
{
    const int CashForOne = 30,
        ForOneEnergy = 3;

    [Inject]
    MBFestivalCurrencyFreshSignal MbFestivalCurrencyFreshSignal = null!;

    protected override int LeftAmount => GLDControl.RoleProfileUnit.FestivalCurrencyAmount;

    public static FestivalExchangePopup? Create() =>
        ShowPopup<FestivalExchangePopup>(nameof(FestivalExchangePopup));

    /// <summary>
    /// Energy is rounded up, so even a single leftover yields one: 7 left give 210 cash and (7 + 2)
    /// / 3 = 3 energy.
    /// </summary>
    protected override (int Cash, int Energy) WorthOf(int left) =>
        (left * CashForOne, (left + ForOneEnergy - 1) / ForOneEnergy);

    protected override void TakeAll()
    {
        GLDControl.RoleProfileUnit.ChangeFestivalCurrency(-LeftAmount, save: false);
        GLDControl.FestivalUnit.FestivalExchangeShowed = true;
    }

    /// <summary>
    /// Reads LeftAmount afresh, so it must be built before TakeAll brings the amount to zero.
    /// </summary>
    protected override DDNATransaction Transaction(List<DDNAVirtual> received) =>
        new(
            true,
            [new(LeftAmount, DDNAVirtual.Festival)],
            null,
            received,
            null,
            "FestivalOverExchange"
        );

    protected override void RefreshBars() => MbFestivalCurrencyFreshSignal.Dispatch(true);
}
