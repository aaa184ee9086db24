using SkiaSharp;

namespace Hemline;

/// <summary>The white flash over the screen when a photo is taken. It is clear at rest.</summary>
public sealed class PhotoFlash : Panel
{
    public const float Seconds = .2f;

    static readonly SKColor Clear = SKColors.White.WithAlpha(0);

    protected override void OnCreated()
    {
        base.OnCreated();
        Colour = Clear;
        Touch = false;
    }

    public void Fire()
    {
        Tween.Cancel(this);
        Tween
            .Color(this, SKColors.White, Seconds / 2)
            .Done(() => Tween.Color(this, Clear, Seconds / 2));
    }
}
