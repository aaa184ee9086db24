using System.Numerics;

namespace Hemline;

/// <summary>Breathes while it is switched on, also while game time stands still. It stops where it is.</summary>
public sealed class KivoTweenScale : Component
{
    public Vector3 from = Vector3.One,
        to = new(1.1f);

    /// <summary>One way.</summary>
    public float tweenTime = .3f;

    Tween? tween;

    protected override void OnEnabled()
    {
        Node.Scale = from;
        tween = Tween.Scale(Node, to, tweenTime).Ease(Ease.QuadInOut).PingPong().Unscaled();
    }

    protected override void OnDisabled() => tween?.Cancel();
}
