using SkiaSharp;

namespace Engine;

/// <summary>
/// What lies behind a popup: filmed once, blurred and darkened. As soon as it covers everything, nothing behind it is drawn any more.
/// Over another backdrop it only darkens again.
/// </summary>
public sealed class Backdrop : Graphic
{
    const float Blur = 7,
        Rim = Blur * 2, // outside: a blurred picture grows dark there
        Seconds = .2f;

    SKImage? film;
    float shown;

    /// <summary>Over another popup.</summary>
    public SKColor Again = new(0x4C3C1540);

    public bool Covers => film is not null && shown >= 1;

    protected internal override void OnEnabled()
    {
        shown = 0;
        Stage.Of(World).Add(this);
    }

    protected internal override void OnDisabled()
    {
        Stage.Of(World).Remove(this);
        Forget();
    }

    protected internal override void OnLateUpdate() =>
        shown = MathF.Min(1, shown + World.Delta / Seconds);

    /// <summary>The window has another size, or what lies behind has changed.</summary>
    public void Forget()
    {
        film?.Dispose();
        film = null;
    }

    protected internal override void Paint(Painter p, float width, float height)
    {
        if (!Stage.Of(World).IsFirst(this))
        {
            p.Canvas.DrawRect(0, 0, width, height, p.Fill(Again.Fade(shown)));
            return;
        }
        film ??= Film(p.Canvas);
        if (film is not null)
            p.Canvas.DrawImage(
                film,
                new SKRect(-Rim, -Rim, width + Rim, height + Rim),
                new SKSamplingOptions(SKFilterMode.Linear),
                p.Fill(SKColors.White.Fade(shown))
            );
        p.Canvas.DrawRect(0, 0, width, height, p.Fill(Colour.Fade(shown)));
    }

    /// <summary>At a quarter of the size: a blurred picture has no more to show.</summary>
    static SKImage? Film(SKCanvas canvas)
    {
        if (canvas.Surface is not { } surface)
            return null;
        using var screen = surface.Snapshot();
        using var small = SKSurface.Create(
            new SKImageInfo(Math.Max(1, screen.Width / 4), Math.Max(1, screen.Height / 4))
        );
        using var blur = SKImageFilter.CreateBlur(
            Blur / 4 * screen.Height / 768,
            Blur / 4 * screen.Height / 768,
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { ImageFilter = blur };
        using var pixels = screen.ToRasterImage(true);
        small.Canvas.SaveLayer(paint);
        small.Canvas.DrawImage(
            pixels,
            new SKRect(0, 0, screen.Width / 4, screen.Height / 4),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
        small.Canvas.Restore();
        return small.Snapshot();
    }
}
