/*
 * Create picks the pencil's picture in the set-up callback and then calls Begin, so the icon is
 * right before it appears. From there GiftEffect runs the flight and the count, and OnArrived
 * tells the listeners at landing.
 */
using System.Numerics;

namespace Hemline;

/// <summary>Pencils of one kind fly; the bar counts all kinds together.</summary>
public sealed class GiftColoringCurrencyEffect : GiftEffect
{
    [Inject]
    MBColoringCurrencyFreshSignal pencilsFresh = null!;

    protected override int Balance =>
        GLDControl.RoleProfileUnit.GetPencilAmount(ColoringPencilType.None);

    public static GiftColoringCurrencyEffect Create(
        (ColoringPencilType Pencil, int Amount) pencils,
        Vector3 from,
        Node? parent,
        Action? finished = null,
        bool mask = false
    ) =>
        Make<GiftColoringCurrencyEffect>(
            "Prefab_ColoringCurrencyCollect",
            parent,
            finished,
            e =>
            {
                KivoSprite.SetSprite(
                    e.m_FlyIcon.Sprite,
                    "pencil_" + pencils.Pencil.ToString().ToLowerInvariant()
                );
                // The amount of one kind comes off the joint total: 12 pencils after a gain of 5
                // count from 7 to 12.
                e.Begin(pencils.Amount, from, mask);
            }
        );

    protected override void OnArrived() => pencilsFresh.Dispatch(true);
}
