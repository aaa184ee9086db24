/*
 * Flies festival currency to a copy of its bar. GiftEffect counts up from the balance less the
 * gain, never from below 0, and calls OnArrived at landing, so listeners hear of it before the
 * count has run.
 */
using System.Numerics;

namespace Hemline;

public sealed class GiftFestivalCurrencyEffect : GiftEffect
{
    [Inject]
    MBFestivalCurrencyFreshSignal MbFestivalCurrencyFreshSignal = null!;

    protected override int Balance => GLDControl.RoleProfileUnit.FestivalCurrencyAmount;

    public static GiftFestivalCurrencyEffect Create(
        int count,
        Vector3 from,
        Node? parent,
        Action? finished = null,
        bool mask = false
    ) =>
        Make<GiftFestivalCurrencyEffect>(
            "Prefab_FestivalCurrencyCollect",
            count,
            from,
            parent,
            finished,
            mask
        );

    protected override void OnArrived() => MbFestivalCurrencyFreshSignal.Dispatch(true);
}
