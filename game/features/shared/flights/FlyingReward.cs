/*
 * Pops up a reward sprite with its amount, then sends it along a curve to a target. Appear places
 * it and spreads small clones around it; Fly, called afterwards, sends them all off and reports
 * when the large one lands.
 */
using System.Numerics;

namespace Hemline;

/// <summary>A sprite that pops up with its amount and flies off, small ones in its wake.</summary>
public sealed class FlyingReward : Component
{
    /// <summary>The seconds until the player has read the amount.</summary>
    public const float Entrance = .6f;

    const int Followers = 6;
    const float Margin = 70,
        LandedSize = 50;

    [Bind]
    public Image Sprite = null!;

    [Bind]
    public Label Bubble = null!;

    [Bind]
    Node sign = null!;

    readonly List<Node> followers = [];

    public void Appear(Vector3? at, string amount, int count = int.MaxValue)
    {
        if (at is { } place)
            Node.PutAt(place, Margin);
        Bubble.Value = amount;
        Moves.Pop(Sprite.Node);
        if (amount != "")
            Moves.Pop(sign);
        // The count includes the large sprite: 1 gives no followers, 4 gives three, and the
        // default gives six.
        int crowd = Math.Min(count - 1, Followers);
        for (int i = 0; i < crowd; i++)
        {
            var follower = Sprite.Node.Clone(Node);
            follower.Name = "follower";
            follower.Index = 1;
            // Spreads them over an arc of 234 degrees from -27, each in the middle of its share:
            // six stand from -7.5 to 187.5.
            var (sin, cos) = MathF.SinCos((i + .5f) * MathF.PI * 1.3f / crowd - .15f * MathF.PI);
            Tween.Scale(follower, .42f, .2f);
            Tween.MoveLocal(follower, new(cos * 82, sin * 78, 0), .3f).Ease(Ease.CubicOut);
            followers.Add(follower);
        }
    }

    /// <summary>The large one arrives last, after so many seconds.</summary>
    public void Fly(Vector3 to, float seconds, Action arrived)
    {
        Tween.Alpha(sign.Get<Fade>()!, 0, .25f).Delay(seconds - .25f);
        // In a flight of one second the first lands after .6 and the sixth after about .89, ahead
        // of the large one.
        for (int i = 0; i < followers.Count; i++)
            Swoop(followers[i], to, seconds * (.6f + .35f * i / Followers))
                .Done(followers[i].Destroy);
        // Shrinks to a width of 50 whatever the sprite's size: one 125 wide ends at a scale of .4.
        Tween.Scale(Sprite.Node, LandedSize / Sprite.Node.Width, seconds);
        Swoop(Sprite.Node, to, seconds)
            .Done(() =>
            {
                Node.Active = false;
                arrived();
            });
    }

    static Tween Swoop(Node node, Vector3 to, float seconds) =>
        Tween.Path(node, RewardStage.Swoop(node.WorldPosition, to, .9f), seconds).Ease(Ease.QuadIn);
}
