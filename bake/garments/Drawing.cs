using System.Numerics;
using SkiaSharp;

namespace Bake;

/// <summary>
/// What is drawn on a whole piece: seams, stitches along every edge, pockets, creases. Grey leaves the cloth as it is, darker and lighter
/// change it, opacity says how much. Points are written in millimetres, as the recipe's; both sides mirror each other unless "single".
/// Shoes are drawn from the "side".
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

    /// <summary>The soft shadow along the edge of something that lies on the cloth.</summary>
    public void Shade(Vector3[] edge)
    {
        foreach (var points in Runs(edge))
        {
            using var path = Through(points, smooth: false);
            using var paint = Line(dark, 0.62f, 9, 3.2f);
            canvas.Save();
            canvas.Translate(0, 2 * Scale);
            canvas.DrawPath(path, paint);
            canvas.Restore();
        }
    }

    public void Add(Crease crease)
    {
        foreach (var points in Runs(crease.Points))
            Fold(points, crease.Wide, crease.Strong, crease.Sharp);
    }

    /// <summary>The stretches of a line that stay on the front or on the back.</summary>
    IEnumerable<SKPoint[]> Runs(Vector3[] line)
    {
        static bool IsFront(Vector3 at) => at.Z > -0.012f;
        for (int from = 0, to; from < line.Length; from = to)
        {
            var front = IsFront(line[from]);
            to = Array.FindIndex(line, from, at => IsFront(at) != front) is >= 0 and var turn
                ? turn
                : line.Length;
            if (to - from > 1)
                yield return [.. line[from..to].Select(p => At(p.X * 1000, p.Y * 1000, front))];
        }
    }

    /// <summary>The seam of a sleeve and its creases: in the crook of the arm, and above the hem.</summary>
    public void Add(Sleeve sleeve, float elbow)
    {
        SKPoint On(float along, float angle)
        {
            var at = Paper.OnSleeve(along, angle) * new Vector2(Paper.Width, paper.Height);
            return new(at.X, at.Y);
        }
        Stroke(
            [On(sleeve.Length - 0.014f, 0), On(sleeve.Length - 0.014f, MathF.PI)],
            Line(dark, 0.35f, 1.6f, 0.4f)
        );
        Fold([On(0.06f, 2.7f), On(0.10f, 1.8f), On(0.16f, 0.9f)], 8, 0.7f);
        if (sleeve.Gathered)
            for (var i = 0; i < 6; i++)
            {
                float angle = 0.2f + i * 0.52f,
                    reach = MathF.Min(sleeve.Length * 0.6f, 0.14f + i % 3 * 0.05f);
                Fold([On(sleeve.Length, angle), On(sleeve.Length - reach, angle + 0.1f)], 6, 1.1f);
                Fold([On(-0.04f, angle), On(0.05f + i % 2 * 0.04f, angle)], 5, 0.9f);
            }
        else if (sleeve.Length > elbow + 0.05f)
            foreach (
                var (at, slope) in ((float, float)[])
                    [
                        (elbow - 0.03f, -0.03f),
                        (elbow, 0.004f),
                        (elbow + 0.028f, 0.03f),
                        (sleeve.Length - 0.07f, -0.02f),
                    ]
            )
                Fold([On(at, 3), On(at + slope * 0.3f, 1.7f), On(at + slope, 0.3f)], 6, 0.85f);
    }

    /// <summary>A valley with a ridge beside it. A soft one runs out at both ends.</summary>
    void Fold(SKPoint[] points, float width, float strong, bool sharp = false)
    {
        using var path = Through(points);
        using var measure = new SKPathMeasure(path);
        const int steps = 12;
        SKPoint Beside(int i, float offset)
        {
            measure.GetPositionAndTangent(measure.Length * i / steps, out var at, out var way);
            var wide =
                offset
                * width
                * Scale
                * (sharp ? 1 : MathF.Sin(MathF.PI * MathF.Pow(i / (float)steps, 0.7f)));
            // The light comes from the upper left, whichever way the line was drawn.
            return at
                + (
                    way.Y - way.X < 0
                        ? new SKPoint(-way.Y * wide, way.X * wide)
                        : new(way.Y * wide, -way.X * wide)
                );
        }
        foreach (
            var (colour, opacity, from, to) in ((SKColor, float, float, float)[])
                [(dark, 0.44f, -0.9f, 0.1f), (light, 0.36f, 0.2f, 1.3f)]
        )
        {
            var places = Enumerable.Range(0, steps + 1).ToArray();
            using var lens = Through(
                [
                    .. places.Select(i => Beside(i, from)),
                    .. places.Reverse().Select(i => Beside(i, to)),
                ],
                smooth: false
            );
            using var paint = Line(colour, MathF.Min(1, opacity * strong), 0, width * 0.3f);
            paint.Style = SKPaintStyle.Fill;
            canvas.DrawPath(lens, paint);
        }
    }

    public void Add(Step step)
    {
        foreach (
            var front in step.Has("front") || step.Has("side") ? (bool[])[true]
            : step.Has("back") ? [false]
            : [true, false]
        )
        foreach (var side in step.Has("single") || step.Has("side") ? (float[])[1] : [1, -1])
        {
            canvas.Save();
            canvas.ClipRect(
                new(
                    front ? 0 : Paper.Width * Paper.Panel,
                    0,
                    Paper.Width * Paper.Panel * (front ? 1 : 2),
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
                Fold(points, step.Number("wide", 9), strong);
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
        using var path = Through(points);
        canvas.DrawPath(path, paint);
        paint.Dispose();
    }

    static SKPath Through(SKPoint[] points, bool smooth = true)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0]);
        if (smooth && points.Length > 2)
            for (int i = 1; i < points.Length - 1; i++)
                builder.QuadTo(
                    points[i],
                    i == points.Length - 2 ? points[^1] : Middle(points[i], points[i + 1])
                );
        else
            foreach (var point in points[1..])
                builder.LineTo(point);
        return builder.Detach();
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
