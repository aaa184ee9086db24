/*
 * Draws the shadow of a round rectangle on a canvas in one of two ways. Discs, and all shapes
 * while Blurs is set, are blurred straight onto the canvas with a mask filter kept per blur. For
 * others, Make renders a small image once per size, radius and blur, and the private Draw
 * stretches parts of it around the caster. Both paints are shared and set anew by each call, so
 * calls must not overlap.
 */
using SkiaSharp;

namespace Engine;

/// <summary>
/// Soft shadows of round rectangles, blurred once and kept small: a blur holds no detail.
/// What the caster itself covers is left out, since filling is what costs time without a graphics card.
/// </summary>
sealed class Shades : IDisposable
{
    const int Kept = 300;
    const float Reach = 2.6f, // in blurs: farther out nothing is to be seen
        KeptBlur = 3; // pixels: enough for an even fall-off

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);
    readonly Dictionary<(float Width, float Height, float Radius, float Blur), SKImage> shades = [];
    readonly Dictionary<float, SKMaskFilter> blurs = [];
    readonly SKPaint paint = new(),
        blurred = new() { IsAntialias = true };

    /// <summary>Without a graphics context there is no quicker way than to blur each time.</summary>
    public bool Blurs { get; set; }

    public void Draw(SKCanvas canvas, SKRect area, float radius, Shadow shadow)
    {
        // 40 by 40 with a radius of 20 or more counts as a disc; 40 by 30 never does.
        bool isDisc = area.Width == area.Height && radius * 2 >= area.Width; // which blurs quickly everywhere
        if (Blurs || isDisc)
        {
            if (!blurs.TryGetValue(shadow.Blur, out var soft))
                blurs[shadow.Blur] = soft = SKMaskFilter.CreateBlur(
                    SKBlurStyle.Normal,
                    shadow.Blur
                );
            blurred.Color = shadow.Colour;
            blurred.MaskFilter = soft;
            // Moves only this method's copy, since SKRect is a struct.
            area.Offset(0, shadow.Drop);
            canvas.DrawRoundRect(area, radius, radius, blurred);
            return;
        }
        // Colour and drop are left out because they are applied while drawing, so shadows that
        // differ only in these share an image.
        var key = (area.Width, area.Height, radius, shadow.Blur);
        if (!shades.TryGetValue(key, out var shade))
        {
            if (shades.Count == Kept)
                Clear();
            shades[key] = shade = Make(area.Size, radius, shadow.Blur);
        }
        paint.Color = shadow.Colour;
        // The inset keeps the corners of the hidden part inside the caster's round ones: for
        // radius 10 it is 4, and that corner lies 8.5 from the arc's centre.
        float spread = shadow.Blur * Reach,
            inset = radius * .3f + 1;
        var outer = new SKRect(
            area.Left - spread,
            area.Top - spread + shadow.Drop,
            area.Right + spread,
            area.Bottom + spread + shadow.Drop
        );
        var hidden = SKRect.Inflate(area, -inset, -inset);
        // Too thin to hide anything: 2 high with radius 1 has an inset of 1.3, which leaves -0.6.
        if (hidden.Width <= 0 || hidden.Height <= 0)
        {
            Draw(canvas, shade, shadow.Blur, outer, outer);
            return;
        }
        // The four strips meet without overlapping, or a translucent colour would darken twice.
        Draw(canvas, shade, shadow.Blur, outer, outer with { Bottom = hidden.Top });
        Draw(canvas, shade, shadow.Blur, outer, outer with { Top = hidden.Bottom });
        Draw(
            canvas,
            shade,
            shadow.Blur,
            outer,
            new(outer.Left, hidden.Top, hidden.Left, hidden.Bottom)
        );
        Draw(
            canvas,
            shade,
            shadow.Blur,
            outer,
            new(hidden.Right, hidden.Top, outer.Right, hidden.Bottom)
        );
    }

    /// <summary>
    /// Turns canvas units into image pixels, so it must use the same scale as Make.
    /// </summary>
    void Draw(SKCanvas canvas, SKImage shade, float blur, SKRect whole, SKRect part)
    {
        float scale = Scale(blur);
        var from = new SKRect(
            (part.Left - whole.Left) * scale,
            (part.Top - whole.Top) * scale,
            (part.Right - whole.Left) * scale,
            (part.Bottom - whole.Top) * scale
        );
        canvas.DrawImage(shade, from, part, smooth, paint);
    }

    /// <summary>
    /// Blur 12 gives 0.25; blurs up to 3 stay at full size.
    /// </summary>
    static float Scale(float blur) => MathF.Min(1, KeptBlur / blur);

    /// <summary>
    /// Holds coverage only; the paint gives the colour later. 100 by 40 with blur 12 becomes 41 by
    /// 26 pixels, 7.8 of them margin on each side.
    /// </summary>
    static SKImage Make(SKSize size, float radius, float blur)
    {
        float scale = Scale(blur),
            spread = blur * Reach * scale;
        var info = new SKImageInfo(
            (int)MathF.Ceiling(size.Width * scale + 2 * spread),
            (int)MathF.Ceiling(size.Height * scale + 2 * spread),
            SKColorType.Alpha8,
            SKAlphaType.Premul
        );
        using var surface = SKSurface.Create(info);
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur * scale);
        using var ink = new SKPaint { IsAntialias = true, MaskFilter = soft };
        surface.Canvas.DrawRoundRect(
            SKRect.Create(spread, spread, size.Width * scale, size.Height * scale),
            radius * scale,
            radius * scale,
            ink
        );
        return surface.Snapshot();
    }

    /// <summary>
    /// The cache owns its images, so they are disposed before their entries go.
    /// </summary>
    void Clear()
    {
        foreach (var shade in shades.Values)
            shade.Dispose();
        shades.Clear();
    }

    public void Dispose()
    {
        Clear();
        foreach (var blur in blurs.Values)
            blur.Dispose();
        blurred.Dispose();
        paint.Dispose();
    }
}
