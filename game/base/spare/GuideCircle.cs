using System.Numerics;
using SkiaSharp;

namespace Hemline.Spare;

/// <summary>A ring beside a <see cref="SpriteAnimaton"/> of a tapping hand. It spreads and fades whenever the finger is down.</summary>
public sealed class GuideCircle : Component
{
    const float Seconds = .7f;

    public Vector3 StartScale = Vector3.One,
        EndScale = Vector3.One;
    public SKColor m_StartColor = SKColors.White;

    protected override void Start()
    {
        Node.Parent?.FirstBelow<SpriteAnimaton>()?.OnClick = PlayEffect;
        Node.Scale = Vector3.Zero;
    }

    public void PlayEffect()
    {
        var fade = KivoLoad.GetOrAddComponent<Fade>(Node);
        Tween.Cancel(Node);
        Node.Scale = StartScale;
        fade.Alpha = 1;
        Node.Get<Graphic>()?.Colour = m_StartColor;
        Tween.Scale(Node, EndScale, Seconds);
        Tween.Alpha(fade, 0, Seconds);
    }
}
