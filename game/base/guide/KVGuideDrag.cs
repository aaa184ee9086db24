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

    [Bind]
    Node m_HandeImage = null!;

    protected override IEnumerator Pass(Vector3 from, Vector3 to)
    {
        m_HandeImage.Active = true;
        m_HandeImage.Scale = Vector3.One;
        Tween.Scale(m_HandeImage, Gripping, Grip).Ease(Ease.SineInOut);
        yield return Wait.Seconds(Grip + Pause);
        yield return Slide(to, SlideSeconds, Rest);
        m_HandeImage.Active = false;
        yield return Wait.Seconds(Pause);
    }
}
