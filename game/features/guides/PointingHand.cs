using System.Numerics;

namespace Hemline;

/// <summary>A tapping hand that stays on its target while that moves, and hides while there is none.</summary>
public sealed class PointingHand : Component
{
    Func<Node?> target = null!;
    Vector2 offset;
    KVGuideManager hands = null!;

    /// <param name="owner">The hand ends with this node.</param>
    /// <param name="target">Is asked in every frame.</param>
    public static PointingHand At(Node owner, Func<Node?> target, Vector2 offset = default)
    {
        var hands = KVGuideManager.Create(owner);
        var hand = hands.Node.Add<PointingHand>();
        (hand.hands, hand.target, hand.offset) = (hands, target, offset);
        return hand;
    }

    protected override void OnLateUpdate()
    {
        var hand = hands.m_HandClick;
        if (target().Live() is not { Shown: true } node)
        {
            hand.Active = false;
            return;
        }
        hand.WorldPosition = node.WorldPosition;
        hand.MoveBy(new(offset, 0));
        hand.Active = true;
    }
}
