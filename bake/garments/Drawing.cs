using System.Numerics;
using SkiaSharp;

namespace Bake;

/// <summary>
/// What is drawn on a whole piece: seams, stitches along every edge, pockets, creases. Grey leaves the cloth as it is, darker and lighter
/// change it, opacity says how much. Points are written in millimetres, as the recipe's; both sides mirror each other unless "single".
/// </summary>
sealed class Drawing : IDisposable
{
    static readonly SKColor dark = new(62, 56, 66),
        light = new(180, 178, 174),
        gold = new(0xF0, 0xC0, 0x70);

    readonly Paper paper;
    readonly SKBitmap bitmap;
    readonly SKCanvas canvas;

    public Drawing(Paper paper)
    {
        this.paper = paper;
        bitmap = new(
            new SKImageInfo(Paper.Width, paper.Height, SKColorType.Rgba8888, SKAlphaType.Premul)
        );
        canvas = new(bitmap);
        canvas.Clear(SKColors.Transparent);
    }

    /// <summary>Dots for a millimetre.</summary>
    float Scale => paper.Height * 0.98f / (paper.High - paper.Low) / 1000;

    SKPoint At(float x, float y, bool front)
    {
        var at = paper.Place(x / 1000, y / 1000, front) * new Vector2(Paper.Width, paper.Height);
        return new(at.X, at.Y);
    }

    /// <summary>A row of stitches, or a seam, a little inside each cut edge.</summary>
    public void Edge(Vector3 from, Vector3 to, bool front)
    {
        using var paint = Line(dark, 0.45f, 1.5f, 0.3f);
        canvas.DrawLine(
            At(from.X * 1000, from.Y * 1000, front),
            At(to.X * 1000, to.Y * 1000, front),
            paint
        );
    }

    public void Add(Step step)
    {
        foreach (
            var front in step.Has("front") ? (bool[])[true]
            : step.Has("back") ? [false]
            : [true, false]
        )
        foreach (var side in step.Has("single") ? (float[])[1] : [1, -1])
        {
            canvas.Save();
            canvas.ClipRect(
                new(
                    front ? 0 : Paper.Width / 2,
                    0,
                    front ? Paper.Width / 2 : Paper.Width,
                    paper.Height
                )
            );
            Add(step, step.Rows.Select(r => At(side * r[0], r[1], front)).ToArray());
            canvas.Restore();
        }
    }

    void Add(Step step, SKPoint[] points)
    {
        if (points.Length == 0)
            throw step.Fault("nothing is drawn without points");
        var strong = step.Number("strong", 1);
        switch (step.Text(0))
        {
            case "seam":
                Stroke(points, Line(dark, 0.55f * strong, 2.2f, 0.5f));
                break;
            case "line":
                using (var dashes = SKPathEffect.CreateDash([5 * Scale, 3 * Scale], 0))
                using (var thread = Line(step.Has("gold") ? gold : dark, 0.75f * strong, 1.7f, 0))
                {
                    thread.PathEffect = dashes;
                    for (int i = 1; i < points.Length; i++)
                        canvas.DrawLine(points[i - 1], points[i], thread);
                }
                break;
            case "stitch":
                using (var dashes = SKPathEffect.CreateDash([6 * Scale, 4 * Scale], 0))
                {
                    var thread = Line(
                        step.Has("gold") ? gold
                            : step.Has("light") ? light
                            : dark,
                        0.8f * strong,
                        1.8f,
                        0
                    );
                    thread.PathEffect = dashes;
                    Stroke(points, thread);
                }
                break;
            case "fold":
                var width = step.Number("wide", 9);
                Stroke(points, Line(dark, 0.24f * strong, width, width * 0.5f));
                using (new SKAutoCanvasRestore(canvas))
                {
                    canvas.Translate(width * 0.9f * Scale, 0);
                    Stroke(points, Line(light, 0.20f * strong, width * 0.8f, width * 0.45f));
                }
                break;
            case "fade":
                using (
                    var paint = Line(new(205, 205, 210), 0.36f * strong, 0, step.Number("soft", 24))
                )
                {
                    paint.Style = SKPaintStyle.Fill;
                    canvas.DrawOval(
                        points[0],
                        new SKSize(
                            step.Number("wide", 26) * Scale,
                            step.Number("high", 130) * Scale
                        ),
                        paint
                    );
                }
                break;
            default:
                throw step.Fault($"nobody draws a '{step.Text(0)}'");
        }
    }

    void Stroke(SKPoint[] points, SKPaint paint)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0]);
        for (int i = 1; i < points.Length - 1; i++)
            builder.QuadTo(
                points[i],
                i == points.Length - 2 ? points[^1] : Middle(points[i], points[i + 1])
            );
        if (points.Length == 2)
            builder.LineTo(points[1]);
        using var path = builder.Detach();
        canvas.DrawPath(path, paint);
        paint.Dispose();
    }

    static SKPoint Middle(SKPoint a, SKPoint b) => new((a.X + b.X) / 2, (a.Y + b.Y) / 2);

    SKPaint Line(SKColor colour, float opacity, float width, float blur) =>
        new()
        {
            Color = colour.Thin(opacity),
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width * Scale,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
            MaskFilter =
                blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur * Scale, true) : null,
        };

    public byte[] Png()
    {
        canvas.Flush();
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    public void Dispose()
    {
        canvas.Dispose();
        bitmap.Dispose();
    }
}
