using System.Numerics;

namespace Hemline;

/// <summary>Pencils of one kind fly; the bar counts all kinds together.</summary>
public sealed class GiftColoringCurrencyEffect : GiftEffect
{
    [Inject]
    MBColoringCurrencyFreshSignal fresh = null!;

    protected override int Balance =>
        GLDControl.RoleProfileUnit.GetPencilAmount(ColoringPencilType.None);

    public static GiftColoringCurrencyEffect Create(
        (ColoringPencilType Pencil, int Amount) pRewardPencil,
        Vector3 pFrom,
        Node? pParent,
        Action? pOnfinishAction = null,
        bool isNeedMask = false
    ) =>
        Make<GiftColoringCurrencyEffect>(
            "Prefab_ColoringCurrencyCollect",
            pParent,
            pOnfinishAction,
            e =>
            {
                KivoSprite.SetSprite(
                    e.m_FlyIcon.Sprite,
                    "pencil_" + pRewardPencil.Pencil.ToString().ToLowerInvariant()
                );
                e.Begin(pRewardPencil.Amount, pFrom, isNeedMask);
            }
        );

    protected override void OnArrived() => fresh.Dispatch(true);
}
