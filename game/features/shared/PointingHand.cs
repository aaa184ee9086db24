using System.Numerics;

namespace Hemline;

/// <summary>A tapping hand that stays on its target while that moves, and hides while there is none.</summary>
public sealed class PointingHand : Component
{
    /// <summary>How far from a button's middle the finger stays beside its words. A price behind them takes <see cref="BesidePrice"/>.</summary>
    public const float BesideWords = 100,
        BesidePrice = 125;

    const float Inside = 16,
        Outside = 13,
        Rise = .35f,
        AbovePrice = 34; // a piece's card has its price at its foot

    Func<Node?> target = null!;
    Vector2 offset;
    KVGuideManager hands = null!;
    Node? named;

    Node? Target => target().Live() is { Shown: true } node ? node : null;

    /// <param name="owner">The hand ends with this node.</param>
    /// <param name="target">Is asked in every frame.</param>
    public static PointingHand At(Node owner, Func<Node?> target, Vector2 offset = default)
    {
        var hands = KVGuideManager.Create(owner);
        var hand = hands.Node.Add<PointingHand>();
        hand.hands = hands;
        hand.target = target;
        hand.offset = offset;
        return hand;
    }

    /// <summary>The way from a button's middle to its right end, which the finger touches to leave the words free.</summary>
    /// <param name="farthest">Beyond it, the screen's edge may cut the hand.</param>
    public static Vector2 Beside(Node button, float farthest = BesideWords) =>
        new(MathF.Min(button.Box!.Width / 2 - Inside, farthest), button.Box.Height * Rise);

    /// <summary>The way to a button's right edge, where even the ring around the finger leaves the price free.</summary>
    public static Vector2 AtEdge(Node button) => new(button.Box!.Width / 2 + Outside, 0);

    protected override void OnLateUpdate()
    {
        var (hand, node) = (hands.m_HandClick, Target);
        hand.Active = node is not null;
        if (node is null)
            return;
        if (node != named)
            hand.Name = "handOn_" + (named = node).Name; // for tours
        hand.WorldPosition = node.WorldPosition;
        hand.MoveBy(new(offset, 0));
        if (node.Get<CatalogsSubItemView>() is not null)
            hand.MoveBy(new(0, AbovePrice, 0));
    }
}
