/*
 * Wraps SkiaSharp for the painters, with colours, paints, outlines and whole pictures. Picture
 * makes a bitmap and lets a callback draw on it, and Face does the same with the canvas set to
 * face units. Fill and Line make a paint, which the Path that draws disposes, so such a paint
 * serves one stroke. Outlines that are returned belong to the caller, who disposes them.
 */
using System.Numerics;
using SkiaSharp;

namespace Bake;

/// <summary>Soft strokes and colours for painting faces. Lengths are in the canvas's own units.</summary>
static class Brush
{
    public static readonly SKColor White = SKColors.White;

    /// <summary>
    /// The top byte is forced to FF, so 0xFCF7F4 comes out opaque.
    /// </summary>
    public static SKColor Colour(uint rgb) => new((uint)(0xFF000000 | rgb));

    extension(SKColor colour)
    {
        // This replaces the alpha and does not multiply it. The cast cuts off, so 0.5 gives 127.
        public SKColor At(float opacity) =>
            colour.WithAlpha((byte)Math.Clamp(opacity * 255, 0, 255));

        public SKColor Times(float light)
        {
            // The cap keeps bright values within a byte: 200 times 1.5 is 300 and becomes 255.
            byte Part(byte value) => (byte)Math.Min(255, value * light);
            return new(Part(colour.Red), Part(colour.Green), Part(colour.Blue), colour.Alpha);
        }

        public SKColor Towards(SKColor other, float share)
        {
            // share runs from 0, this colour, to 1, the other: 200 towards 100 by 0.35 gives 165.
            // Alpha stays this colour's.
            byte Part(byte from, byte to) => (byte)(from + (to - from) * share);
            return new(
                Part(colour.Red, other.Red),
                Part(colour.Green, other.Green),
                Part(colour.Blue, other.Blue),
                colour.Alpha
            );
        }
    }

    /// <summary>
    /// The last argument of CreateBlur makes the blur follow the canvas's scale, so it is in canvas
    /// units as stroke widths are.
    /// </summary>
    public static SKPaint Fill(SKColor colour, float blur = 0) =>
        new()
        {
            Color = colour,
            IsAntialias = true,
            MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur, true) : null,
        };

    public static SKPaint Line(SKColor colour, float width, float blur = 0)
    {
        var paint = Fill(colour, blur);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeJoin = SKStrokeJoin.Round;
        return paint;
    }

    /// <summary>
    /// wide and high are radii, half of what the oval covers.
    /// </summary>
    public static void Oval(
        this SKCanvas canvas,
        float x,
        float y,
        float wide,
        float high,
        SKColor colour,
        float blur = 0
    )
    {
        using var paint = Fill(colour, blur);
        canvas.DrawOval(x, y, wide, high, paint);
    }

    public static void Path(this SKCanvas canvas, SKPath path, SKPaint paint)
    {
        canvas.DrawPath(path, paint);
        paint.Dispose();
    }

    public static SKPath Path(Action<SKPathBuilder> draw)
    {
        using var path = new SKPathBuilder();
        draw(path);
        return path.Detach();
    }

    /// <summary>The line y = height(x).</summary>
    public static SKPath Curve(float from, float to, Func<float, float> height, int steps = 32) =>
        Path(path => Trace(path, from, to, height, steps));

    /// <summary>
    /// Starts a new contour of steps + 1 points, both ends included, so steps must be above 0.
    /// </summary>
    static void Trace(
        SKPathBuilder path,
        float from,
        float to,
        Func<float, float> height,
        int steps
    )
    {
        for (int i = 0; i <= steps; i++)
        {
            float x = from + (to - from) * i / steps;
            if (i == 0)
                path.MoveTo(x, height(x));
            else
                path.LineTo(x, height(x));
        }
    }

    /// <summary>What lies between two such lines.</summary>
    public static SKPath Between(
        float from,
        float to,
        Func<float, float> above,
        Func<float, float> below,
        int steps = 40
    ) =>
        Path(path =>
        {
            Trace(path, from, to, above, steps);
            // The lower line runs backwards so that the outline goes round once. Run forwards, it
            // would cross over itself.
            for (int i = steps; i >= 0; i--)
            {
                float x = from + (to - from) * i / steps;
                path.LineTo(x, below(x));
            }
            path.Close();
        });

    public static SKPoint Bezier(SKPoint[] curve, float t)
    {
        Vector3 Point(int i) => new(curve[i].X, curve[i].Y, 0);
        var at = Fields.Bezier(Point(0), Point(1), Point(2), Point(3), t);
        return new(at.X, at.Y);
    }

    /// <summary>A stroke along a Bezier curve whose two sides swell and fade on their own.</summary>
    public static SKPath Taper(SKPoint[] curve, Func<float, float> up, Func<float, float> down)
    {
        const int steps = 32;
        using var path = new SKPathBuilder();
        var back = new SKPoint[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            float t = i / (float)steps;
            SKPoint at = Bezier(curve, t),
                ahead = Bezier(curve, MathF.Min(1, t + 0.01f)),
                behind = Bezier(curve, MathF.Max(0, t - 0.01f));
            // The direction is turned by a quarter: for a curve heading along +x, up goes to +y.
            // The 1e-6 avoids a division by 0 where the curve stands still, and both sides then
            // fall on the point itself.
            float x = ahead.X - behind.X,
                y = ahead.Y - behind.Y,
                length = MathF.Sqrt(x * x + y * y) + 1e-6f;
            (x, y) = (-y / length, x / length);
            var side = new SKPoint(at.X + x * up(t), at.Y + y * up(t));
            if (i == 0)
                path.MoveTo(side);
            else
                path.LineTo(side);
            // Filled from the back, so that reading it in order leads from the curve's end home to
            // its start.
            back[steps - i] = new(at.X - x * down(t), at.Y - y * down(t));
        }
        foreach (var at in back)
            path.LineTo(at);
        path.Close();
        return path.Detach();
    }

    public static SKBitmap Picture(int width, int height, SKColor ground, Action<SKCanvas> draw)
    {
        // The caller owns this bitmap, unless it goes on to Png.
        var bitmap = new SKBitmap(
            new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul)
        );
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(ground);
        draw(canvas);
        canvas.Flush();
        return bitmap;
    }

    /// <summary>The painted square of the face in face space: millimetres, y up, the nose at 0.</summary>
    public static SKBitmap Face(int size, SKColor ground, Action<SKCanvas> draw) =>
        Picture(
            size,
            size,
            ground,
            canvas =>
            {
                float scale = size / HeadMesh.PaintedSize;
                // PaintedMiddle lands in the picture's centre: the pixel row is size / 2 +
                // (PaintedMiddle - y) * scale.
                canvas.Translate(size / 2f, size / 2f + HeadMesh.PaintedMiddle * scale);
                canvas.Scale(scale, -scale);
                draw(canvas);
            }
        );

    public static byte[] Png(this SKBitmap bitmap)
    {
        // This uses up the bitmap, which must not be touched afterwards.
        using (bitmap)
        using (var data = bitmap.Encode(SKEncodedImageFormat.Png, 100))
            return data.ToArray();
    }

    /// <summary>Draws what <paramref name="draw"/> does for the left half of the face, and its mirror image.</summary>
    public static void Twice(this SKCanvas canvas, Action<SKCanvas> draw)
    {
        // draw runs twice, so it must not depend on state it changes itself. What crosses x = 0 is
        // painted over by its mirror image.
        foreach (int side in (int[])[1, -1])
        {
            canvas.Save();
            canvas.Scale(side, 1);
            draw(canvas);
            canvas.Restore();
        }
    }
}
