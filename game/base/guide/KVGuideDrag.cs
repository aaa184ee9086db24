using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A hand that takes hold of something, carries it, and lets go.</summary>
public sealed class KVGuideDrag : GuideFinger
{
    const float Grip = .3f,
        Pause = .3f,
        Rest = .5f,
        Gripping = .86f;

    const float Frame = .1f;

    [Bind]
    Image m_HandeImage = null!;

    /// <summary>A hand that takes hold, picture by picture. Without any it shrinks a little.</summary>
    public List<Picture> m_SpriteList = [];

    protected override IEnumerator Pass(Vector3 from, Vector3 to)
    {
        var hand = m_HandeImage.Node;
        hand.Active = true;
        hand.Scale = Vector3.One;
        foreach (var sprite in m_SpriteList)
        {
            m_HandeImage.Picture = sprite;
            yield return Wait.Seconds(Frame);
        }
        if (m_SpriteList.Count == 0)
        {
            Tween.Scale(hand, Gripping, Grip).Ease(Ease.SineInOut);
            yield return Wait.Seconds(Grip);
        }
        yield return Wait.Seconds(Pause);
        yield return Slide(to, SlideSeconds, Rest);
        hand.Active = false;
        yield return Wait.Seconds(Pause);
    }
}
