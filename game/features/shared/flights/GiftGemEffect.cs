/*
 * Flies gems to a copy of their bar through GiftEffect, which reads the booked balance here and
 * sends the gem signal at landing, just before the bar counts up.
 */
using System.Numerics;

namespace Hemline;

public sealed class GiftGemEffect : GiftEffect
{
    [Inject]
    MBGemFreshSignal MbGemFreshSignal = null!;

    protected override int Balance => GLDControl.RoleProfileUnit.MainRoleGemAmount;

    public static GiftGemEffect Create(
        int count,
        Vector3 from,
        Node? parent,
        Action? finished = null,
        bool mask = false
    ) => Make<GiftGemEffect>("Prefab_GemCollect", count, from, parent, finished, mask);

    protected override void OnArrived() => MbGemFreshSignal.Dispatch(true);
}
