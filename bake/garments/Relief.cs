using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using static System.MathF;

namespace Bake;

/// <summary>
/// Large soft folds on a piece's drawing. They are added up as heights, and only then lit, from the upper left: so folds that meet run
/// into each other as cloth does. All lengths are in millimetres.
/// </summary>
/// <param name="paper">What it lies on.</param>
/// <param name="side">How far beside the middle front and back meet, for each height. Folds fade out before, as the other half has none to go on with.</param>
sealed class Relief(Paper paper, Func<float, float> side)
{
    /// <summary>Part of the picture: a place on it in dots, and the dots for a millimetre.</summary>
    readonly record struct Sheet(int From, int To, Vector2 Origin, Vector2 Scale)
    {
        public Vector2 Dot(Vector2 at) => Origin + at * Scale;
    }

    /// <summary>So high is a fold for its width.</summary>
    const float Steep = 0.26f;

    /// <summary>A fold is slack on the lit side and falls off on the other; one that hangs straight down is round on both.</summary>
    const float Slack = 0.62f,
        Fall = 0.36f;

    /// <summary>How much of the light on a fold is painted; the rest comes from all sides.</summary>
    const float Painted = 0.80f;

    /// <summary>Even the deepest fold keeps most of its light: darker ones look like stains.</summary>
    const float Deepest = 0.38f;

    /// <summary>So far from the side, as an angle round the trunk, a fold begins to fade.</summary>
    const float Fading = 0.65f;

    /// <summary>Half round an arm.</summary>
    const float HalfArm = 125;

    readonly float[] heights = new float[Paper.Width * paper.Height];
    bool isFlat = true;

    static int Column(float share) => (int)(Paper.Width * share);

    Sheet Side(bool front)
    {
        float down = 0.98f * paper.Height / (paper.High - paper.Low) / 1000;
        float across = Paper.Panel * Paper.Width / paper.HalfWidth / 2000;
        return new(
            front ? 0 : Column(Paper.Panel),
            Column(Paper.Panel * (front ? 1 : 2)),
            new(
                Paper.Panel * Paper.Width * (front ? 0.5f : 1.5f),
                0.99f * paper.Height + paper.Low * 1000 * down
            ),
            new(across, -down)
        );
    }

    Sheet Arm()
    {
        var size = new Vector2(Paper.Width, paper.Height);
        Vector2 start = Paper.OnSleeve(0, 0) * size,
            end = Paper.OnSleeve(0.5f, PI) * size;
        return new(
            Column(2 * Paper.Panel),
            Paper.Width,
            start,
            (end - start) / new Vector2(HalfArm, 500)
        );
    }

    /// <summary>A fold on the front or on the back.</summary>
    public void Fold(bool front, Vector2[] points, float wide, float strong) =>
        Fold(Side(front), points, wide, strong, front ? -1 : 1);

    /// <summary>A fold on the sleeves: points are the angle from the outer side to the front, and the way from the shoulder.</summary>
    public void FoldSleeve(Vector2[] points, float wide, float strong) =>
        Fold(
            Arm(),
            [.. points.Select(p => new Vector2(p.X / PI * HalfArm, p.Y))],
            wide,
            strong,
            0,
            -1
        );

    void Fold(Sheet sheet, Vector2[] points, float wide, float strong, float left, float up = 1)
    {
        isFlat = false;
        var line = Smooth(points);
        var chord = Vector2.Normalize(line[^1] - line[0]);
        var lit = new Vector2(-chord.Y, chord.X);
        float under = Fields.Mix(Slack, Fall, Abs(chord.X));
        int turned = Vector2.Dot(lit, new(0.5f * left, up)) < 0 ? -1 : 1;
        Vector2 low = line.Aggregate(Vector2.Min) - new Vector2(1.5f * wide),
            high = line.Aggregate(Vector2.Max) + new Vector2(1.5f * wide),
            a = sheet.Dot(low),
            b = sheet.Dot(high);
        int top = Math.Max(0, (int)Min(a.Y, b.Y)),
            bottom = Math.Min(paper.Height - 1, (int)Max(a.Y, b.Y)),
            from = Math.Max(sheet.From, (int)a.X),
            to = Math.Min(sheet.To - 1, (int)b.X);
        for (int y = top; y <= bottom; y++)
        for (int x = from; x <= to; x++)
        {
            var at = (new Vector2(x + 0.5f, y + 0.5f) - sheet.Origin) / sheet.Scale;
            var (along, beside) = Nearest(line, at);
            if (along is <= 0 or >= 1)
                continue;
            // It begins narrow where the cloth is held, and runs out widely.
            float across = beside * turned / (wide * Fields.Mix(0.7f, 1.15f, along));
            float ends = Fields.Step(0, 0.36f, along) * Fields.Step(1, 0.55f, along);
            float ridge = Exp(-across * across / (across > 0 ? Slack * Slack : under * under));
            float valley = across + under + 0.59f;
            heights[y * Paper.Width + x] +=
                strong * Steep * wide * ends * (ridge - 0.35f * Exp(-valley * valley * 7));
        }
    }

    /// <summary>The way along a line, from 0 to 1, and the distance to its left.</summary>
    static (float Along, float Beside) Nearest(Vector2[] line, Vector2 at)
    {
        float nearest = float.MaxValue,
            along = 0,
            turn = 0;
        for (int i = 1; i < line.Length; i++)
        {
            Vector2 way = line[i] - line[i - 1],
                off = at - line[i - 1];
            float share = Vector2.Dot(off, way) / way.LengthSquared();
            share =
                share < 0 ? 0
                : share > 1 ? 1
                : share;
            float distance = (off - way * share).LengthSquared();
            if (distance >= nearest)
                continue;
            (nearest, along, turn) = (distance, i - 1 + share, way.X * off.Y - way.Y * off.X);
        }
        return (along / (line.Length - 1), turn < 0 ? -Sqrt(nearest) : Sqrt(nearest));
    }

    static Vector2[] Smooth(Vector2[] points)
    {
        const int parts = 4;
        var flat = Array.ConvertAll(points, point => point.AsVector3());
        return
        [
            .. Enumerable
                .Range(0, parts * (points.Length - 1) + 1)
                .Select(i => Fields.Through(flat, i / (float)parts).AsVector2()),
        ];
    }

    /// <summary>Paints the light and shade of all folds.</summary>
    public void Paint(SKCanvas canvas, SKColor dark, SKColor light)
    {
        if (isFlat)
            return;
        using var bitmap = new SKBitmap(
            new SKImageInfo(Paper.Width, paper.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul)
        );
        var dots = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        // The window stands to the left, above, in front.
        foreach (
            var (sheet, left) in new[] { (Side(true), 0.52f), (Side(false), -0.52f), (Arm(), 0) }
        )
            for (int y = 1; y < paper.Height - 1; y++)
            {
                float end = left == 0 ? 0 : side((y + 0.5f - sheet.Origin.Y) / sheet.Scale.Y);
                for (int x = sheet.From + 1; x < sheet.To - 1; x++)
                {
                    int at = y * Paper.Width + x;
                    float across = Abs(x + 0.5f - sheet.Origin.X) / sheet.Scale.X,
                        shown = left == 0
                            ? 1
                            : Fields.Step(0.05f, Fading, Acos(Min(1, across / end)));
                    float slopeX = (heights[at + 1] - heights[at - 1]) / 2 * sheet.Scale.X,
                        slopeDown =
                            (heights[at + Paper.Width] - heights[at - Paper.Width])
                            / 2
                            * Abs(sheet.Scale.Y),
                        lit =
                            (1 + slopeX * left + slopeDown * 0.95f)
                            / Sqrt(1 + slopeX * slopeX + slopeDown * slopeDown),
                        change = Painted * (lit - 1) + 0.012f * heights[at];
                    if (change < 0)
                        change = Deepest * (Exp(change / Deepest) - 1);
                    var colour = change < 0 ? dark : light;
                    float opacity =
                        shown * Math.Clamp(Abs(change) / Abs(colour.Red / 127.5f - 1), 0, 1);
                    dots[at] =
                        colour.Red
                        | (uint)colour.Green << 8
                        | (uint)colour.Blue << 16
                        | (uint)(opacity * 255) << 24;
                }
            }
        canvas.DrawBitmap(bitmap, 0, 0, SKSamplingOptions.Default);
    }
}
