using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// What lies behind a popup: filmed once, blurred and darkened. As soon as it covers everything, nothing behind it is drawn any more.
/// Over another popup it darkens again, or hides that one.
/// </summary>
public sealed class Backdrop : Graphic
{
    const float Blur = 7,
        Seconds = .2f,
        Much = .4f;
    const int Coarser = 4; // a blurred picture has no more to show

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);
    SKImage? film;
    float shown;
    bool follows;

    /// <summary>The colour that a sheet has over another popup.</summary>
    public SKColor Again = new(0x4C3C1540);

    /// <summary>A popup that fades in or out as a whole still lets the screen behind it through. One that is destroyed is no longer painted.</summary>
    public bool Covers =>
        Ground is not null && (Relieves || shown >= 1 && Fade.IsSolid(Node)) && !Node.IsLeaving;

    /// <summary>
    /// It has followed the backdrop of a popup that rests meanwhile. Only the popups change then: the room between them would be a flash.
    /// </summary>
    internal bool Relieves => follows && Stage.Of(World).Resting.Count > 0 && !Fade.IsSolid(Node);

    /// <summary>
    /// What is painted behind the popup. One that would leave only edges of the popup beneath it in sight stands before the same picture as
    /// that one, and so hides it. Null over a popup that stays in sight.
    /// </summary>
    SKImage? Ground =>
        Beneath is not { } beneath ? film
        : Replaces(beneath) ? Stage.Of(World).Lowest!.film
        : null;

    Backdrop? Beneath => Stage.Of(World).Below(this);

    protected internal override void OnEnabled()
    {
        shown = 0;
        follows = false;
        var stage = Stage.Of(World);
        stage.Resting.Remove(this);
        stage.Add(this);
    }

    protected internal override void OnDisabled()
    {
        var stage = Stage.Of(World);
        if (film is not null && Covers)
            stage.Leave(this);
        else
            Forget();
        if (Node.IsResting)
            stage.Resting.Add(this);
        stage.Remove(this);
    }

    protected internal override void OnDestroyed() => Stage.Of(World).Resting.Remove(this);

    /// <summary>Stands in full where another one has just stood.</summary>
    internal void Follow(Backdrop gone)
    {
        if (gone.Colour != Colour || film is not null && gone != this)
            return;
        if (gone != this)
            (film, gone.film) = (gone.film, null);
        shown = 1;
        follows = true;
    }

    protected internal override void OnLateUpdate() =>
        shown = MathF.Min(1, shown + World.Delta / Seconds);

    /// <summary>The next frame films anew.</summary>
    internal void Forget()
    {
        film?.Dispose();
        film = null;
    }

    protected internal override void Paint(Painter p, float width, float height)
    {
        bool isLowest = Beneath is null;
        if (isLowest)
            film ??= Film(p.Canvas, Colour);
        var ground = Ground;
        if (ground is not null)
            Paint(p, ground, width, height);
        if (ground is null || !isLowest && Sheet is null)
            p.Canvas.DrawRect(
                SKRect.Create(width, height),
                p.Fill((isLowest ? Colour : Again).Fade(shown))
            );
    }

    /// <summary>Before its popup, which may be fading.</summary>
    internal void Hold(SKCanvas canvas, int width, int height) =>
        canvas.DrawImage(film, SKRect.Create(width, height), smooth);

    void Paint(Painter p, SKImage ground, float width, float height)
    {
        var paint = p.Fill(SKColors.White.Fade(shown));
        paint.IsAntialias = false;
        var hole = Covers ? Hidden(width, height) : default;
        Draw(p.Canvas, ground, paint, width, height, new(0, 0, width, hole.Top));
        Draw(p.Canvas, ground, paint, width, height, new(0, hole.Bottom, width, height));
        Draw(p.Canvas, ground, paint, width, height, new(0, hole.Top, hole.Left, hole.Bottom));
        Draw(p.Canvas, ground, paint, width, height, new(hole.Right, hole.Top, width, hole.Bottom));
        paint.IsAntialias = true;
    }

    /// <summary>The popup's own panel. What only floats before the backdrop has none, not even once its button has come.</summary>
    Node? Sheet
    {
        get
        {
            foreach (var other in Node.Parent!.Children)
                if (
                    other.Active
                    && other.Get<Panel>() is { Enabled: true, Colour.Alpha: 255 } and not Control
                )
                    return other;
            return null;
        }
    }

    /// <summary>
    /// The popup beneath is hidden: this one's sheet would cover much of it. Nothing may show through words without a sheet either.
    /// </summary>
    bool Replaces(Backdrop beneath)
    {
        if (Sheet is not { } sheet)
            return true;
        var other = (beneath.Sheet ?? beneath.Node).Box!.Size;
        var hidden = Vector2.Min(sheet.Box!.Size, other);
        return hidden.X * hidden.Y > Much * other.X * other.Y;
    }

    static void Draw(
        SKCanvas canvas,
        SKImage ground,
        SKPaint paint,
        float width,
        float height,
        SKRect part
    )
    {
        if (part.Width <= 0 || part.Height <= 0)
            return;
        float across = ground.Width / width,
            down = ground.Height / height;
        canvas.DrawImage(
            ground,
            new SKRect(
                part.Left * across,
                part.Top * down,
                part.Right * across,
                part.Bottom * down
            ),
            part,
            smooth,
            paint
        );
    }

    /// <summary>The middle of the popup's own sheet. Filling a screen with a picture is dear without a graphics card.</summary>
    SKRect Hidden(float width, float height)
    {
        foreach (var other in Node.Parent!.Children)
            if (
                other.Active
                && other.Turn == Vector3.Zero
                && other.Scale == Vector3.One
                && other.Get<Panel>() is { Enabled: true, Frame: null } sheet
            )
            {
                if (
                    sheet.Colour.Alpha < 255
                    || sheet.Filter is not null
                    || other.Get<Fade>() is { Enabled: true, Alpha: < 1 }
                )
                    continue;
                var size = other.Box!.Size;
                var corner =
                    new Vector2(width / 2 + other.Position.X, height / 2 - other.Position.Y)
                    - Geometry.Pivot(other.Box);
                float inset = sheet.Radius * .3f + sheet.Lip + 1;
                var hole = SKRect.Intersect(
                    new(0, 0, width, height),
                    SKRect.Create(
                        corner.X + inset,
                        corner.Y + inset,
                        size.X - 2 * inset,
                        size.Y - 2 * inset
                    )
                );
                if (hole.Width > 0 && hole.Height > 0)
                    return hole;
            }
        return default;
    }

    static SKImage? Film(SKCanvas canvas, SKColor dark)
    {
        if (canvas.Surface is not { } surface)
            return null;
        using var pixels = Smaller(surface);
        using var small = SKSurface.Create(pixels.Info);
        float sigma = Blur * pixels.Height / Stage.Height;
        using var blur = SKImageFilter.CreateBlur(sigma, sigma);
        using var layer = new SKPaint { ImageFilter = blur };
        // the edge goes on beyond itself, or it would blur into nothing
        using var endless = pixels.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = endless };
        float beyond = sigma * 3;
        small.Canvas.SaveLayer(layer);
        small.Canvas.DrawRect(
            -beyond,
            -beyond,
            pixels.Width + 2 * beyond,
            pixels.Height + 2 * beyond,
            paint
        );
        small.Canvas.Restore();
        small.Canvas.DrawColor(dark, SKBlendMode.SrcOver);
        return small.Snapshot();
    }

    static SKImage Smaller(SKSurface surface)
    {
        if (Graphics.Current is { } window && window.Surface.Handle == surface.Handle)
            return window.Smaller(Coarser);
        using var picture = surface.Snapshot();
        var info = new SKImageInfo(
            Math.Max(1, picture.Width / Coarser),
            Math.Max(1, picture.Height / Coarser),
            SKColorType.Rgba8888,
            SKAlphaType.Opaque
        );
        using var small = SKSurface.Create(info);
        small.Canvas.DrawImage(picture, SKRect.Create(info.Width, info.Height), smooth);
        return small.Snapshot();
    }
}
