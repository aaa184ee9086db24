using System.Numerics;

namespace Hemline;

public sealed class GiftFestivalCurrencyEffect : GiftEffect
{
    [Inject]
    MBFestivalCurrencyFreshSignal fresh = null!;

    protected override int Balance => GLDControl.RoleProfileUnit.FestivalCurrencyAmount;

    public static GiftFestivalCurrencyEffect Create(
        int pCount,
        Vector3 pFrom,
        Node? pParent,
        Action? pOnfinishAction = null,
        bool isNeedMask = false
    ) =>
        Make<GiftFestivalCurrencyEffect>(
            "Prefab_FestivalCurrencyCollect",
            pParent,
            pOnfinishAction,
            e => e.Begin(pCount, pFrom, isNeedMask)
        );

    protected override void OnArrived() => fresh.Dispatch(true);
}
