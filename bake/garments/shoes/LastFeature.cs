namespace Bake;

/// <summary>
/// "last 72 platform=5 grow=3.6": a shoe whose heel is so high, so thick below the ball, so far from the foot. "cell" makes it finer.
/// In a flat one the hollow of the arch is filled.
/// </summary>
sealed class LastFeature : Feature
{
    public override string Word => "last";

    public override void Add(Cloth cloth, Step step)
    {
        var last = new Last(
            cloth.Body,
            step.Length(0),
            step.Length("platform", 5),
            step.Length("grow", 3.6f)
        );
        cloth.Last = last;
        cloth.Layer = 0;
        cloth.Cell = new(step.Length("cell", 4.8f));
        bool flat = last.Heel <= 0;
        cloth.Start(p => Fields.Join(flat ? last.Upper(p) : last.Foot(p), last.Welt(p), 0.010f));
        cloth.Cut(p => p.Y - last.Floor - step.Length("rise", 3));
        cloth.Reach(last.Floor, 0.10f);
    }
}

/// <summary>"toe 83 6 6": how far the front reaches past the ball, half its width and half its height there.</summary>
sealed class ToeFeature : Feature
{
    public override string Word => "toe";

    public override void Add(Cloth cloth, Step step)
    {
        var last = cloth.Last ?? throw step.Fault("a toe needs a last");
        var ball = last.Ball;
        float length = step.Length(0),
            tip = step.Length(1),
            high = step.Length(2),
            wide = step.Length("wide", 35.5f),
            full = step.Number("full", 1.7f);
        last.Toe = (length, wide, tip, full);
        cloth.Join(
            p =>
            {
                p = p with { X = MathF.Abs(p.X) } - ball;
                float t = Math.Clamp((p.Z + 0.005f) / length, 0, 1),
                    // the last bit is round, as seen from above and from the side
                    nose = Math.Clamp((p.Z - length + tip) / tip, 0, 0.985f),
                    round = MathF.Sqrt(1 - nose * nose),
                    halfWidth = Fields.Mix(wide, tip, MathF.Pow(t, full)) * round,
                    halfHeight = Fields.Mix(0.0175f, high, t) * MathF.Sqrt(round),
                    x = (p.X - 0.002f * (1 - t)) / halfWidth,
                    y = (p.Y + (0.021f - high * 0.98f) * t) / halfHeight,
                    side = (MathF.Sqrt(x * x + y * y) - 1) * MathF.Min(halfHeight, halfWidth);
                return MathF.Max(MathF.Max(side, p.Z - length), -0.014f - p.Z);
            },
            0.012f
        );
    }
}

/// <summary>"quarter 95 34": raises the back round the ankle to this height, so thick; "tongue=85" the front too.</summary>
sealed class QuarterFeature : Feature
{
    public override string Word => "quarter";

    public override void Add(Cloth cloth, Step step)
    {
        float height = step.Length(0),
            thick = step.Length(1),
            tongue = step.Length("tongue", 0),
            size = cloth.Body.Foot.Size,
            x = cloth.Body.Ankle.X;
        cloth.Join(
            p =>
                Fields.Cone(
                    Right(p),
                    new(x, height, -0.012f),
                    new(x, 0.050f, 0.010f),
                    thick * size,
                    thick * size
                ),
            0.020f
        );
        if (tongue > 0)
            cloth.Join(
                p =>
                    Fields.Cone(
                        Right(p),
                        new(x, tongue, 0.022f * size),
                        new(x, 0.050f, 0.085f * size),
                        0.024f * size,
                        0.026f * size
                    ),
                0.020f
            );
        cloth.Reach(0, height + 0.02f);
    }

    static System.Numerics.Vector3 Right(System.Numerics.Vector3 p) =>
        p with
        {
            X = MathF.Abs(p.X),
        };
}

/// <summary>"shaft 160 8": a boot's leg up to this height, at this distance.</summary>
sealed class ShaftFeature : Feature
{
    public override string Word => "shaft";

    public override void Add(Cloth cloth, Step step)
    {
        var body = cloth.Body;
        float height = step.Length(0),
            grow = step.Length(1),
            loose = step.Length("loose", 0);
        cloth.Join(
            p => body.LegDistance(p, grow + loose * Fields.Step(height - 0.12f, height, p.Y)),
            0.022f
        );
        cloth.Cut(p => height + step.Number("lean", 0.10f) * p.Z - p.Y);
        cloth.Reach(0, height + 0.02f);
    }
}

/// <summary>
/// "mouth 100 -46 30": where a shoe is open: from so far before the ankle, its sides ending so high from the ankle, the back so much
/// higher. "backless" runs in one line from there down to the sole, and leaves the heel bare.
/// </summary>
sealed class MouthFeature : Feature
{
    public override string Word => "mouth";

    public override void Add(Cloth cloth, Step step)
    {
        var last = cloth.Last ?? throw step.Fault("a mouth needs a last");
        float vamp = step.Length(0),
            side = step.Length(1),
            back = step.Length(2),
            bow = step.Number("bow", 9);
        const float instep = -0.030f,
            sole = -0.075f,
            open = 0.020f;
        float slant = (vamp - open) / (instep - sole);
        cloth.Cut(p =>
        {
            p = last.Seen(p);
            if (step.Has("backless"))
                return p.Z - open - slant * (p.Y - sole) + bow * p.X * p.X;
            float behind = Math.Clamp((0.040f - p.Z) / 0.080f, 0, 1),
                edge = side + back * MathF.Pow(behind, 1.8f) - p.Y,
                front = p.Z - vamp + bow * p.X * p.X;
            return Fields.Meet(MathF.Min(edge, 0.05f), MathF.Min(front, 0.05f), 0.014f);
        });
    }
}
