using System.Numerics;

namespace Hemline;

/// <summary>A tapping hand that stays on its target while that moves, and hides while there is none.</summary>
public sealed class PointingHand : Component
{
    Func<Node?> target = null!;
    Vector2 offset;
    KVGuideManager hands = null!;

    Node? Target => target().Live() is { Shown: true } node ? node : null;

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
        var (hand, node) = (hands.m_HandClick, Target);
        hand.Active = node is not null;
        if (node is null)
            return;
        hand.Name = "handOn_" + node.Name; // for tours
        hand.WorldPosition = node.WorldPosition;
        hand.MoveBy(new(offset, 0));
    }
}
