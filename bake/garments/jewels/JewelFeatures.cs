using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>"at lobe", "at face", "at wrist", "at hand": where the thing hangs. Its steps are given in its own space.</summary>
sealed class AtFeature : Feature
{
    public override string Word => "at";

    public override void Add(Cloth cloth, Step step) =>
        cloth.Anchor =
            Anchor.Of(step.Text(0), cloth.Body)
            ?? throw step.Fault($"nothing hangs at '{step.Text(0)}'");
}

/// <summary>"tube 1.4" and rows of points: wire through them. "closed", "pair" for a second one on the other side.</summary>
sealed class TubeFeature : Feature
{
    public override string Word => "tube";

    public override void Add(Cloth cloth, Step step)
    {
        float radius = step.Length(0);
        var thread = Sewing.ThreadOf(step);
        int parts = step.Many("parts", 12, 1);
        if (step.Rows.Count < 2)
            throw step.Fault("a tube needs at least two points");
        cloth.Finish.Add(sewing =>
        {
            var line = BandFeature
                .Line(
                    [.. step.Rows.Select(r => (float[])[r[0], r[1], r.Length > 2 ? r[2] : 0])],
                    parts
                )
                .ToArray();
            foreach (int side in step.Has("pair") ? (ReadOnlySpan<int>)[1, -1] : [1])
                sewing.Tube(
                    [.. line.Select(p => p with { X = p.X * side })],
                    radius,
                    false,
                    thread,
                    (int)step.Number("sides", 0)
                );
        });
    }
}

/// <summary>"hoop 0 -14 0 15 1.4": a ring about this middle, so wide, so thick. It hangs facing the "side", "front" or "up"; "high" flattens it.</summary>
sealed class HoopFeature : Feature
{
    public override string Word => "hoop";

    public override void Add(Cloth cloth, Step step)
    {
        var middle = new Vector3(step.Length(0), step.Length(1), step.Length(2));
        float radius = step.Length(3),
            high = step.Length("high", step.Number(3)),
            wire = step.Length(4);
        string facing = step.Text("faces", "side");
        var thread = Sewing.ThreadOf(step);
        int near = step.Many("parts", 20, 3);
        cloth.Finish.Add(sewing =>
        {
            int parts = sewing.Polished ? near * 2 : near;
            sewing.Tube(
                [
                    .. Enumerable
                        .Range(0, parts)
                        .Select(i =>
                        {
                            var (sin, cos) = SinCos(i * Tau / parts);
                            return middle
                                + facing switch
                                {
                                    "front" => new Vector3(sin * radius, cos * high, 0),
                                    "up" => new Vector3(sin * radius, 0, cos * high),
                                    _ => new Vector3(0, cos * high, sin * radius),
                                };
                        }),
                ],
                wire,
                true,
                thread,
                (int)step.Number("sides", 0)
            );
        });
    }
}

/// <summary>
/// "ring 19 23.5" and rows of height and distance: turned on a lathe round the wrist, half so wide and so deep. Rows that go up outside and
/// down inside give it a thickness.
/// </summary>
sealed class RingFeature : Feature
{
    public override string Word => "ring";

    public override void Add(Cloth cloth, Step step)
    {
        float wide = step.Length(0),
            deep = step.Length(1);
        int parts = step.Many("parts", 16, 3);
        if (step.Rows.Count < 2 || step.Rows.Any(row => row.Length < 2))
            throw step.Fault("a ring needs at least two rows of height and distance");
        var thread = Sewing.ThreadOf(step);
        cloth.Finish.Add(sewing =>
        {
            int around = sewing.Sides(parts);
            var points = new Vector3[around + 1, step.Rows.Count];
            for (int i = 0; i <= around; i++)
            for (int j = 0; j < step.Rows.Count; j++)
            {
                var (sin, cos) = SinCos(i * Tau / around);
                float height = step.Rows[j][0] / 1000,
                    away = step.Rows[j][1] / 1000;
                points[i, j] = new(sin * (wide + away), height, cos * (deep + away));
            }
            foreach (var placed in sewing.Worn([.. points.Cast<Vector3>()]))
                sewing.Turned(placed, around + 1, step.Rows.Count, thread);
        });
    }
}

/// <summary>"bead 0 -22 0 5 7.5": a ball at this place; a second and third radius make it long or flat. "pair" for two.</summary>
sealed class BeadFeature : Feature
{
    public override string Word => "bead";

    public override void Add(Cloth cloth, Step step)
    {
        var middle = new Vector3(step.Length(0), step.Length(1), step.Length(2));
        float radius = step.Length(3);
        var radii = new Vector3(
            radius,
            step.Length(4, step.Number(3)),
            step.Length(5, step.Number(3))
        );
        var thread = Sewing.ThreadOf(step);
        cloth.Finish.Add(sewing =>
        {
            sewing.Bead(middle, radii, thread, (int)step.Number("sides", 0));
            if (step.Has("pair"))
                sewing.Bead(
                    middle with
                    {
                        X = -middle.X,
                    },
                    radii,
                    thread,
                    (int)step.Number("sides", 0)
                );
        });
    }
}

/// <summary>"lens 1.4" and rows of the outline round one eye: glass in the second colour, framed by wire.</summary>
sealed class LensFeature : Feature
{
    public override string Word => "lens";

    public override void Add(Cloth cloth, Step step)
    {
        float wire = step.Length(0);
        float round = step.Number("round", 1),
            z = step.Length("from", 93.5f);
        if (step.Rows.Count < 3)
            throw step.Fault("a lens needs at least three points");
        cloth.Finish.Add(sewing =>
        {
            var outline = Outline(step.Rows, round == 0 || sewing.Far ? 1 : 3);
            foreach (int side in (ReadOnlySpan<int>)[1, -1])
            {
                // Glasses follow the face round to the side.
                Vector3 Bent(Vector2 p) =>
                    new(side * p.X, p.Y, z - 6.5f * Pow(Max(0, p.X - 0.008f), 2));
                var points = outline.Select(Bent).ToArray();
                if (!sewing.Far)
                    sewing.Tube(points, wire, true, Thread.Cloth);
                var middle = Bent(
                    outline.Aggregate(Vector2.Zero, (a, b) => a + b) / outline.Length
                );
                var worn = sewing.Worn([middle + Vector3.UnitZ * 0.001f, .. points]).First();
                int first = sewing.Corner(Thread.Trim, worn[0], Vector3.UnitZ, default, 1);
                foreach (var point in worn.Skip(1))
                    sewing.Corner(
                        Thread.Trim,
                        point,
                        Vector3.Normalize(new((point - worn[0]).X * 4, (point - worn[0]).Y * 4, 1)),
                        default,
                        1
                    );
                for (int i = 0; i < points.Length; i++)
                {
                    int a = first + 1 + i,
                        b = first + 1 + (i + 1) % points.Length;
                    if (side > 0)
                        sewing.On(Thread.Trim).Triangle(first, b, a);
                    else
                        sewing.On(Thread.Trim).Triangle(first, a, b);
                }
            }
        });
    }

    /// <summary>A closed line through the points: smooth, or straight from one to the next.</summary>
    static Vector2[] Outline(List<float[]> rows, int between)
    {
        var points = rows.Select(r => new Vector3(r[0], r[1], 0) / 1000).ToArray();
        return
        [
            .. Enumerable
                .Range(0, points.Length * between)
                .Select(i => Fields.Through(points, i / (float)between, closed: true).AsVector2()),
        ];
    }
}

/// <summary>
/// "necklace 62 70": lies on the skin, half so wide, hanging down so far in front. "pearls=44" of the size "big" would fill it, else it is a chain; "band"
/// makes it flat and so high.
/// </summary>
sealed class NecklaceFeature : Feature
{
    public override string Word => "necklace";

    public override void Add(Cloth cloth, Step step)
    {
        float width = step.Length(0),
            drop = step.Length(1),
            big = step.Length("big", 4.2f),
            band = step.Length("band", 0),
            high = step.Length("up", 0);
        int pearls = step.Many("pearls", 0, 3),
            count = pearls > 0 ? pearls : 48;
        var thread = Sewing.ThreadOf(step);
        var body = cloth.Body;
        Field skin = body.Trunk;
        cloth.Bed = skin;
        cloth.Finish.Add(sewing =>
        {
            float root = 1.452f + (body.Shoulder.Y - 1.402f) + high,
                lift = pearls > 0 ? big * 0.8f : 0.0016f;
            var line = new Vector3[count];
            for (int i = 0; i < count; i++)
            {
                var (sin, cos) = SinCos(i * Tau / count);
                var at = new Vector3(
                    sin * width,
                    root - (cos > 0 ? drop * cos * cos : 0.006f) + 0.004f,
                    cos > 0 ? 0.10f * cos : 0.085f * cos - 0.02f
                );
                line[i] = skin.Onto(at, lift);
            }
            line = Even(line, skin, lift);
            if (band > 0)
                sewing.Band([.. line, line[0]], band, 0.002f, thread);
            else if (pearls > 0)
                String(sewing, line, big, thread);
            else
                sewing.Tube(line, step.Length("thick", 1.2f), true, thread);
        });
    }

    /// <summary>Pearls as far as the shoulders, on a cord that goes on round the nape. A crowd sees one cord.</summary>
    static void String(Sewing sewing, Vector3[] line, float big, Thread thread)
    {
        int last = Array.FindIndex(line, at => at.Z < -0.004f);
        Vector3[] front = [.. line[^last..], .. line[..(last + 1)]];
        if (sewing.Far)
        {
            sewing.Tube(front, big * 0.7f, false, thread);
            return;
        }
        foreach (var at in front)
            sewing.Pearl(at, big, thread);
        sewing.Tube([.. line.Where((_, i) => i % 2 == 0)], 0.0013f, true, Thread.Metal);
    }

    /// <summary>The same loop with equal ways between its points, and no kink where front and back meet.</summary>
    static Vector3[] Even(Vector3[] line, Field skin, float lift)
    {
        int count = line.Length;
        for (int round = 0; round < 12; round++)
        {
            var moved = new Vector3[count];
            for (int i = 0; i < count; i++)
                moved[i] = skin.Onto(
                    line[i] * 0.4f + (line[(i + 1) % count] + line[(i + count - 1) % count]) * 0.3f,
                    lift
                );
            line = moved;
        }
        return [.. Flow.Even([.. line, line[0]], count)[..count].Select(at => skin.Onto(at, lift))];
    }
}
