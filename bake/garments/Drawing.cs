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
    /// <summary>What light is left in a fold has gone from cloth to cloth, and is warm.</summary>
    static readonly SKColor dark = new(65, 56, 52),
        light = new(180, 178, 174),
        armHole = new(60, 61, 64), // cool: a warm ring round the shoulder of a white shirt would look like a doll's joint
        gold = new(0xF0, 0xC0, 0x70);

    /// <summary>Half round a knitted cuff.</summary>
    const int Ribs = 9;

    readonly Paper paper;
    readonly SKBitmap bitmap;
    readonly SKCanvas canvas;

    /// <param name="paper">What it covers.</param>
    /// <param name="relief">The large folds that everything else is drawn on.</param>
    public Drawing(Paper paper, Relief relief)
    {
        this.paper = paper;
        bitmap = new(
            new SKImageInfo(Paper.Width, paper.Height, SKColorType.Rgba8888, SKAlphaType.Premul)
        );
        canvas = new(bitmap);
        canvas.Clear(SKColors.Transparent);
        relief.Paint(canvas, dark, light);
    }

    /// <summary>Dots for a millimetre.</summary>
    float Scale => paper.Height * 0.98f / (paper.High - paper.Low) / 1000;

    SKPoint At(float x, float y, bool front)
    {
        var at = paper.Place(x / 1000, y / 1000, front) * new Vector2(Paper.Width, paper.Height);
        return new(at.X, at.Y);
    }

    /// <summary>A row of stitches a little inside each cut edge. The turned hem is thick, and throws a soft shade beyond it.</summary>
    public void Edges(
        IReadOnlyCollection<(Vector3 From, Vector3 To, Vector3 Inwards, bool Front)> edges
    )
    {
        foreach (
            var (opacity, width, blur, further) in ((float, float, float, float)[])
                [(0.26f, 7, 2.5f, 1.35f), (0.60f, 1.8f, 0.4f, 1)]
        )
            Lines(
                edges.Select(e =>
                {
                    Vector3 a = (e.From + e.Inwards * further) * 1000,
                        b = (e.To + e.Inwards * further) * 1000;
                    return (At(a.X, a.Y, e.Front), At(b.X, b.Y, e.Front));
                }),
                Line(dark, opacity, width, blur)
            );
    }

    /// <summary>The seam where a sleeve is set in, drawn on both sides of it: there the cloth is drawn together.</summary>
    public void ArmHole(IReadOnlyCollection<(Vector3 From, Vector3 To, bool Front)> seam, Body body)
    {
        SKPoint OnSleeve(Vector3 at)
        {
            var dot = Paper.OnSleeve(body, at);
            return new(dot.X * Paper.Width, dot.Y * paper.Height);
        }
        // In the armpit the picture is stretched when the arm is raised, and a broad shade would be a stain.
        foreach (
            var (opacity, width, blur, to) in ((float, float, float, float)[])
                [(0.26f, 9, 3, 0.062f), (0.46f, 2.2f, 0.5f, 0.078f)]
        )
        {
            var drawn = seam.Where(e => body.ArmPlace(e.From).Along < to).ToList();
            Lines(
                [
                    .. drawn.Select(e =>
                        (
                            At(e.From.X * 1000, e.From.Y * 1000, e.Front),
                            At(e.To.X * 1000, e.To.Y * 1000, e.Front)
                        )
                    ),
                    .. drawn.Select(e => (OnSleeve(e.From), OnSleeve(e.To))),
                ],
                Line(armHole, opacity, width, blur)
            );
        }
    }

    /// <summary>All in one stroke, so that no end is darker where two lines meet.</summary>
    void Lines(IEnumerable<(SKPoint From, SKPoint To)> lines, SKPaint paint)
    {
        using var builder = new SKPathBuilder();
        foreach (var (from, to) in lines)
        {
            builder.MoveTo(from);
            builder.LineTo(to);
        }
        using var path = builder.Detach();
        canvas.DrawPath(path, paint);
        paint.Dispose();
    }

    /// <summary>
    /// The soft shadow along the edge of something that lies on the cloth, and a dark line where the two touch. Both are black, or white cloth
    /// would swallow them as it does folds.
    /// </summary>
    public void Shade(Vector3[] edge)
    {
        foreach (var points in Runs(edge))
        {
            using var path = Through(points, smooth: false);
            foreach (
                var (opacity, width, blur, down) in ((float, float, float, float)[])
                    [(0.30f, 10, 3.4f, 2.5f), (0.36f, 2.6f, 0.8f, 1)]
            )
            {
                using var paint = Line(SKColors.Black, opacity, width, blur);
                canvas.Save();
                canvas.Translate(0, down * Scale);
                canvas.DrawPath(path, paint);
                canvas.Restore();
            }
        }
    }

    public void Add(Crease crease)
    {
        foreach (var points in Runs(crease.Points))
            Fold(points, crease.Wide, crease.Strong, crease.Sharp);
    }

    /// <summary>The stretches of a line that stay on the front or on the back. Both reach over the side, where they meet.</summary>
    IEnumerable<SKPoint[]> Runs(Vector3[] line)
    {
        static bool IsFront(Vector3 at) => at.Z > -0.012f;
        // A closed line begins at a side, or it would be darker where its ends meet.
        if (
            Vector3.Distance(line[0], line[^1]) < 0.0001f
            && Array.FindIndex(line, at => IsFront(at) != IsFront(line[0])) is > 0 and var side
        )
            line = [.. line[(side - 1)..], .. line[1..(side + 1)]];
        for (int from = 0, to; from < line.Length; from = to)
        {
            bool front = IsFront(line[from]);
            to = Array.FindIndex(line, from, at => IsFront(at) != front) is >= 0 and var turn
                ? turn
                : line.Length;
            int first = Math.Max(0, from - 1),
                end = Math.Min(line.Length, to + 1);
            if (to - from > 1)
                yield return [.. line[first..end].Select(p => At(p.X * 1000, p.Y * 1000, front))];
        }
    }

    /// <summary>The seam of a sleeve's hem, and the folds that run into its cuff.</summary>
    public void Add(Sleeve sleeve)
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
        for (int i = 0; i < Ribs && sleeve.Ribbed > 0; i++)
        {
            float angle = (i + 0.5f) * MathF.PI / Ribs;
            Fold(
                [On(sleeve.Length - sleeve.Ribbed, angle), On(sleeve.Length + 0.01f, angle)],
                3,
                0.6f,
                sharp: true
            );
        }
        if (sleeve.Gathered)
            for (int i = 0; i < 6; i++)
            {
                float angle = 0.2f + i * 0.52f,
                    reach = MathF.Min(sleeve.Length * 0.6f, 0.14f + i % 3 * 0.05f);
                Fold([On(sleeve.Length, angle), On(sleeve.Length - reach, angle + 0.1f)], 6, 1.1f);
                Fold([On(-0.04f, angle), On(0.05f + i % 2 * 0.04f, angle)], 5, 0.9f);
            }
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
            float wide =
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
            int[] places = Enumerable.Range(0, steps + 1).ToArray();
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
            bool front in step.Has("front") || step.Has("side") ? (bool[])[true]
            : step.Has("back") ? [false]
            : [true, false]
        )
        foreach (float side in step.Has("single") || step.Has("side") ? (float[])[1] : [1, -1])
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
        float strong = step.Number("strong", 1);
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
