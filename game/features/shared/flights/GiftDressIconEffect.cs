/*
 * Shows a piece of clothing, lets it fly to the closet's icon and ends on landing, with no balance
 * to count. Create calls SetData, a timer calls StartMove, and the flight calls MoveFinish, whose
 * Finish unlocks the screen and runs the caller's action.
 */
namespace Hemline;

/// <summary>One piece of clothing flies to the closet.</summary>
public sealed class GiftDressIconEffect : RewardEffect
{
    [Bind]
    FlyingReward m_FlyIcon = null!;

    [Bind]
    Node m_TargetIcon = null!;

    public static GiftDressIconEffect Create(
        string pItemId,
        Node? pParent,
        Action? pOnfinishAction = null
    ) =>
        Make<GiftDressIconEffect>(
            "Prefab_DressIconEffect",
            pParent,
            pOnfinishAction,
            e => e.SetData(pItemId)
        );

    void SetData(string itemId)
    {
        Blocks = true;
        // An unknown id is only logged; the flight goes on, so the caller's action still runs.
        if (!m_FlyIcon.Sprite.ShowDress(itemId))
            KivoNative.Log($"[EnergyGift] dressId:{itemId} is not exist!");
        m_FlyIcon.Appear(null, "", count: 1);
        Moves.Pop(m_TargetIcon);
        KivoAudio.PlayOnTarget(m_TargetIcon, "sound_effect/collect_add_to_bar");
        Tween.Call(Node, 2 * FlyingReward.Entrance, StartMove);
    }

    public void StartMove()
    {
        KivoAudio.PlayOnTarget(Node, "sound_effect/collect_fly_to_bar");
        m_FlyIcon.Fly(m_TargetIcon.WorldPosition, .833f, MoveFinish);
    }

    public void MoveFinish()
    {
        Moves.Bump(m_TargetIcon);
        Finish();
    }
}
