/*
 * Flies a cash reward to a copy of the cash bar: Create leaves the flight to GiftEffect, which
 * calls back here for the numbers and at landing.
 */
using System.Numerics;

namespace Hemline;

public sealed class GiftCashIconEffect : GiftEffect
{
    [Inject]
    MBGoldbarPlaySingal GoldbarPlaySingal = null!;

    protected override int Balance => GLDControl.RoleProfileUnit.MainRoleCurrencyAmount;
    protected override float LastWait => 1.1f;

    public static GiftCashIconEffect Create(
        int count,
        Vector3 from,
        Node? parent,
        Action? finished = null
    ) => Make<GiftCashIconEffect>("Prefab_CashIconEffect_Gem", count, from, parent, finished);

    /// <summary>
    /// Not held at 0 as in the base: balance 50 after a gain of 80 counts up from -30.
    /// </summary>
    protected override int Before(int count) => Balance - count;

    /// <summary>
    /// Reckoned in double, since a float would drop single units from large sums.
    /// </summary>
    protected override void Count(int from, int to, float part) =>
        bar.Figure.Value = Figures.Cash(from + ((double)to - from) * part);

    protected override void OnArrived() => GoldbarPlaySingal.Dispatch(null);
}
