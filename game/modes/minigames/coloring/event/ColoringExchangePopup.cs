/*
 * Trades the pencils left over from the event for cash and energy at a fixed rate, by filling in
 * the amount, its worth, the taking and the report for the base popup.
 */
namespace Hemline;

/// <summary>After the colouring event, pencils become cash and energy.</summary>
public sealed class ColoringExchangePopup : LeftoverExchangePopup
{
    const int CashForOne = 25,
        EnergyForOne = 5;

    [Inject]
    MBColoringCurrencyFreshSignal pencilsFresh = null!;

    protected override int LeftAmount => Held(ColoringPencilType.None);

    public static ColoringExchangePopup? Create() =>
        ShowPopup<ColoringExchangePopup>(nameof(ColoringExchangePopup));

    int Held(ColoringPencilType pencil) => GLDControl.RoleProfileUnit.GetPencilAmount(pencil);

    /// <summary>
    /// 4 pencils give 100 cash and 20 energy.
    /// </summary>
    protected override (int Cash, int Energy) WorthOf(int left) =>
        (left * CashForOne, left * EnergyForOne);

    protected override void TakeAll()
    {
        // Changing a kind by minus what is held leaves 0.
        foreach (var pencil in ColoringTill.Pencils)
            GLDControl.RoleProfileUnit.ChangePencilAmount(pencil, -Held(pencil), save: false);
    }

    /// <summary>
    /// Reads the amounts held, so it must be made before TakeAll empties them.
    /// </summary>
    protected override DDNATransaction Transaction(List<DDNAVirtual> received) =>
        new(true, null, ColoringTill.Items(Held), received, null, "CoverWeekOverExchange");

    protected override void RefreshBars() => pencilsFresh.Dispatch(true);
}
