using System.Numerics;

namespace Hemline;

public sealed class GiftGemEffect : GiftEffect
{
    [Inject]
    MBGemFreshSignal fresh = null!;

    protected override int Balance => GLDControl.RoleProfileUnit.MainRoleGemAmount;

    public static GiftGemEffect Create(
        int pCount,
        Vector3 pFrom,
        Node? pParent,
        Action? pOnfinishAction = null,
        bool isNeedMask = false
    ) =>
        Make<GiftGemEffect>(
            "Prefab_GemCollect",
            pParent,
            pOnfinishAction,
            e => e.Begin(pCount, pFrom, isNeedMask)
        );

    protected override void OnArrived() => fresh.Dispatch(true);
}
