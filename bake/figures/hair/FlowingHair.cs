using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>Hair that leaves a parting, lies over the head and falls: a closed volume, locks that break it up, and loose strands. Lengths in metres.</summary>
public sealed record FlowingHair
{
    public float Part { get; init; }
    public float Front { get; init; } = 1.36f;
    public float Back { get; init; } = 1.34f;
    public float Volume { get; init; } = 0.020f;
    public float Wave { get; init; }
    public float Turns { get; init; } = 40;

    /// <summary>Corkscrew curls of this radius.</summary>
    public float Spiral { get; init; }
    public float Flip { get; init; }
    public float Face { get; init; } = 60;
    public int[] Tucked { get; init; } = [];

    /// <summary>A fringe lies over the parting's begin.</summary>
    public bool Fringed { get; init; }

    const int Guides = 15,
        Above = 18;

    bool IsLong => Front < 1.5f;

    /// <summary>0 for a blunt cut above the shoulders, 1 for tips that thin out over the chest.</summary>
    float Tips => Step(1.50f, 1.42f, Front);

    public void Grow(HairMesh hair)
    {
        hair.Volume = Volume;
        Vector3[][] ways =
        [
            .. Enumerable
                .Range(0, 2 * Guides - 1)
                .Select(i =>
                    i < Guides
                        ? Way(hair, 1, i / (Guides - 1f))
                        : Way(hair, -1, (2 * Guides - 2 - i) / (Guides - 1f))
                ),
        ];
        var flow = new Flow(ways, calm: IsLong ? 2 : 0);
        if (hair.Coarse)
        {
            flow.Volume(
                hair,
                [.. Enumerable.Range(0, 25).Select(i => i / 24f)],
                [.. Enumerable.Range(0, 15).Select(j => j / 14f)],
                4,
                (g, t) => (Root(g, t), t < 1 ? 1 : 0.3f),
                0.001f,
                0.004f
            );
            return;
        }
        if (Spiral > 0)
            Corkscrews(hair, flow, new(ways.Select(way => way[..(Above + (IsLong ? 3 : 4))])));
        else
            Layers(hair, flow);
        HairCap.Grow(hair, 0.02f, 0.66f);
        foreach (int side in Tucked)
            for (int i = 0; i < 2; i++)
                Tendril(hair, side, i);
    }

    /// <summary>From 0 beside the face to 1 behind, on both sides of the head.</summary>
    static float Aside(float g) => 1 - Abs(2 * g - 1);

    /// <summary>Locks beside the face are narrower than those behind.</summary>
    static float Finer(float x)
    {
        float u = Pow(Aside(x), 1.3f);
        return x < 0.5f ? u / 2 : 1 - u / 2;
    }

    /// <summary>Roots are dark where the hair parts.</summary>
    float Root(float g, float t) =>
        Fringed ? 1 : Mix(0.60f, 1, Step(0, 0.16f, t + 0.3f * Step(0.4f, 0.6f, Aside(g))));

    void Layers(HairMesh hair, Flow flow)
    {
        // so much of the way the ends take to thin out
        float ends = Mix(0.032f, 0.09f, Tips);
        var triangles = hair.Strands.Triangles;
        int front = flow.Locks(
            hair,
            IsLong ? 18 : 22,
            IsLong ? 36 : 24,
            4,
            (g, t) =>
                (
                    Root(g, t) * Mix(0.90f, 1, Step(0.3f, 0.9f, t)),
                    Step(1, 1 - ends, t)
                        * Mix(0.15f, 1, Max(Step(-0.005f, 0.035f, Aside(g)), Step(0.25f, 0.40f, t)))
                        * (Fringed ? 1 : Step(-0.03f, 0.04f, t + Step(0.3f, 0.5f, Aside(g))))
                ),
            IsLong ? 0.0030f : 0.0022f,
            0.30f * Tips,
            Mix(0.010f, 0.05f, Tips),
            g => 0.24f - Aside(g),
            ends,
            Wave > 5e-3f ? 0.0012f : 0.0005f,
            Finer
        );
        // what is seen between the locks, and from the front behind the neck: it hides the locks behind it, and is seen through those before it
        int from = triangles.Count;
        flow.Volume(
            hair,
            [.. Enumerable.Range(0, 19).Select(i => Mix(0.12f, 0.88f, i / 18f))],
            [
                .. Enumerable
                    .Range(0, 11)
                    .Select(j => Mix(0.25f, Tips > 0.3f ? 0.97f : 1 - 0.6f * ends, j / 10f)),
            ],
            4,
            (g, t) => (0.66f, Tips > 0.3f ? Step(0.99f, 0.80f, t) : 1),
            -0.0045f,
            0.0016f
        );
        var lining = triangles.GetRange(from, triangles.Count - from);
        triangles.RemoveRange(from, lining.Count);
        triangles.InsertRange(front, lining);
    }

    /// <summary>A smooth cap to the height of the ears, out of which round curls hang.</summary>
    void Corkscrews(HairMesh hair, Flow flow, Flow cap)
    {
        const int count = 17;
        foreach (int i in Enumerable.Range(0, count).OrderBy(i => -Aside((i + 0.5f) / count)))
            Ringlet(hair, flow, Finer((i + hair.Random(0.38f, 0.62f)) / count));
        cap.Locks(
            hair,
            16,
            18,
            4,
            (g, t) => (Root(g, t * 0.5f), Step(1, 0.80f, t)),
            0.0022f,
            0.6f,
            0.05f,
            g => -Aside(g),
            0.20f,
            0.0012f
        );
        // dark hair behind the curls: last, so that its soft end hides none of them
        flow.Volume(
            hair,
            [.. Enumerable.Range(0, 13).Select(i => Mix(0.10f, 0.90f, i / 12f))],
            [.. Enumerable.Range(0, 7).Select(j => Mix(IsLong ? 0.30f : 0.45f, 0.97f, j / 6f))],
            4,
            (g, t) => (0.50f, Step(0.97f, 0.75f, t)),
            -0.010f,
            0.003f
        );
    }

    /// <summary>A flat lock wound to a round curl: its turns lie close, and the groove between them is dark.</summary>
    void Ringlet(HairMesh hair, Flow flow, float g)
    {
        const int turn = 6; // corners of one turn
        float pitch = IsLong ? 0.050f : 0.042f;
        float begin = 0.15f;
        while (begin < 0.8f && flow.At(g, begin).Y > 1.662f)
            begin += 0.01f;
        float end = hair.Random(0.94f, 1.05f),
            start = hair.Random(0, Tau),
            own = hair.Random(0.85f, 1.15f),
            tone = hair.Random(0.90f, 1),
            strand = hair.Random(0, 3),
            fall = Vector3.Distance(flow.At(g, begin), flow.At(g, end));
        int rows = (int)(fall / pitch * turn) + 1;
        int first = hair.Strands.Vertices.Count;
        for (int j = 0; j < rows; j++)
        {
            float s = j / (rows - 1f),
                t = Mix(begin, end, s),
                angle = start + (g < 0.5f ? 1 : -1) * j * Tau / turn,
                far = own * Spiral * Step(-0.05f, 0.25f, s) * (1 - 0.45f * s * s);
            Vector3 along = flow.Along(g, t),
                normal = flow.Normal(g, t),
                across = Vector3.Normalize(Vector3.Cross(along, normal));
            var (sin, cos) = SinCos(angle);
            var away = normal * cos + across * sin;
            var way = Vector3.Normalize(
                along * 0.5f + (across * cos - normal * sin) * (g < 0.5f ? 1 : -1)
            );
            for (int k = -1; k <= 1; k++)
                hair.Strands.Add(
                    hair.Corner(
                        flow.At(g, t)
                            - normal * (0.003f * (1 - s))
                            + away * (far * (k == 0 ? 1 : 0.80f))
                            + along * (k * 0.56f * pitch * (1 - 0.5f * s * s)),
                        Vector3.Normalize(away + along * (k * 0.7f)),
                        way,
                        new(strand + 0.12f * (k + 1), Mix(0.14f, 0.86f, s)),
                        // what looks inwards is dark
                        tone * (k == 0 ? 1 : 0.62f) * Mix(0.62f, 1, Step(-1, 0.3f, cos)),
                        thick: Step(-0.02f, 0.10f, s) * Step(1.02f, 0.90f, s)
                    )
                );
        }
        hair.Strands.Grid(first, rows, 3);
    }

    /// <summary>A few hairs that were too short to go behind the ear.</summary>
    static void Tendril(HairMesh hair, int side, int number)
    {
        const int rows = 13;
        float length = number switch
        {
            0 => 0.074f,
            1 => 0.060f,
            _ => 0.042f,
        };
        var root = hair.Scalp.On(Scalp.Direction(side * (58 + 2 * number), 2), 0.004f);
        var path = new Vector3[rows];
        for (int j = 0; j < rows; j++)
        {
            float t = j / (rows - 1f);
            path[j] = new(
                root.X + side * 0.005f * Sin(PI * t),
                root.Y - length * t,
                root.Z - 0.007f * Sin(PI * (0.85f + 0.15f * number) * t) + 0.010f * t * t
            );
        }
        Beside(hair, path, 0.0024f, 2);
        hair.Strand(
            path,
            t => 0.0014f * (1 - 0.5f * t),
            t => Mix(0.85f, 0.6f, t) * Step(0, 0.2f, t) * Step(1, 0.5f, t)
        );
    }

    Vector3[] Way(HairMesh hair, int side, float u)
    {
        bool tucked = Tucked.Contains(side);
        var path = new List<Vector3>();
        for (int j = 0; j < Above; j++)
            path.Add(OverHead(hair, side, u, j / (Above - 1f), tucked));
        var end = path[^1];
        float tip = Mix(Front, Back, Step(0, 0.55f, u));
        int fall = IsLong ? 24 : 12;
        for (int j = 1; j <= fall; j++)
            path.Add(Falling(end, side, u, tucked, tip, j / (float)fall));
        var way = path.ToArray();
        if (IsLong)
            hair.Settle(way, 0.019f, Above);
        Smooth(way);
        Beside(hair, way);
        Curl(way, side, u);
        return way;
    }

    /// <summary>The lowest way at the side of the head, by azimuth and elevation: along the hair line, and over the ear.</summary>
    static readonly Vector3[] behindEar = Ways(
        (0, 27.5f),
        (22, 24.5f),
        (36, 17),
        (48, 8),
        (62, 1),
        (78, -3),
        (94, -4),
        (108, -12),
        (118, -24)
    );

    static Vector3[] Ways(params (float Azimuth, float Elevation)[] places) =>
        [.. places.Select(p => Scalp.Direction(p.Azimuth, p.Elevation))];

    Vector3 Border(int side, float t, bool tucked)
    {
        var at = HairMesh.Along(
            tucked ? behindEar : Ways((0, 27.5f), (20, 24.5f), (34, 18), (46, 8), (Face, -8)),
            t
        );
        at.X *= side;
        return Vector3.Normalize(at);
    }

    Vector3 OverHead(HairMesh hair, int side, float u, float t, bool tucked)
    {
        float alongPart = Mix(27.5f, 106, Min(1, u / 0.55f)) * PI / 180;
        float offset = Part * (1 - Step(0.25f, 0.8f, u));
        var root = Vector3.Normalize(
            new Vector3(
                // a line of skin shows between both sides
                offset * 8
                    + side * 0.007f * Step(0.36f, 0.14f, u),
                Sin(alongPart),
                Cos(alongPart)
            )
        );
        var ear = Scalp.Direction(
            side * Mix(tucked ? 118 : Face, 180, Pow(u, 0.9f)),
            Mix(tucked ? -24 : -8, -18, Step(0, 0.5f, u))
        );
        var border = Border(side, t, tucked);
        // the border begins at the parting, wherever that lies
        border = Vector3.Normalize(Vector3.Lerp(root, border, Step(0, 0.35f, t)));
        var way = Vector3.Normalize(
            Vector3.Lerp(Scalp.Between(root, ear, t), border, 1 - Step(0, 0.34f, u))
        );
        float valley = Fringed
                ? 1
                : Max(1 - Pow(1 - Min(1, t / 0.30f), 2.2f), 0.8f * Step(0.18f, 0.55f, u)),
            rim = 1 - Pow(1 - Min(1, u / (Fringed ? 0.40f : 0.24f)), 2),
            loose = (tucked ? 0.7f : 0.5f * Step(0, 0.3f, u)) * Step(tucked ? 0.86f : 0.45f, 1, t);
        // it lies closer where it is combed over the ear
        if (tucked)
            rim = Mix(rim, Step(0, 0.45f, u), Step(0.25f, 0.65f, t));
        return hair.Scalp.Dome(
            way,
            0.0007f
                + 0.0035f * Step(0, 0.2f, Min(t, u * 2))
                + 0.006f * Step(0.3f, 0.7f, t) * Step(1, 0.8f, t) * (tucked ? 1 - rim : 0),
            valley * Max(rim, loose),
            Volume
        );
    }

    /// <summary>Down from the height of the ears, in the round of a clean outline.</summary>
    Vector3 Falling(Vector3 from, int side, float u, bool tucked, float tip, float t)
    {
        float y = Mix(from.Y, tip, t),
            drop = from.Y - y;
        var away = Vector2.Normalize(new(from.X, from.Z + 0.010f));
        float first = new Vector2(from.X, from.Z + 0.010f).Length(),
            round = 1 / (away / new Vector2(0.070f + Volume, 0.094f + Volume)).Length(),
            far = Mix(
                first,
                round
                    * (tucked ? (IsLong || Fringed ? 1.03f : 0.95f) - 0.07f * Step(0, 0.5f, u) : 1),
                Step(0, 0.035f, drop)
            );
        far -=
            Step(0, 0.13f, drop) * (IsLong ? 0.004f : Mix(0.004f, 0.028f, Step(0.45f, 0.95f, u)));
        far += Flip * t * t;
        // beside the face it turns in to the cheek, and hides the ear
        if (!tucked)
            far -= 0.027f * Pow(1 - Min(1, u / 0.24f), 1.4f) * Step(0, 0.03f, drop);
        var at = new Vector3(away.X * far, y, away.Y * far - 0.010f);
        if (!IsLong)
            return at;
        // over the shoulder, or behind it
        float front = tucked ? 0 : Step(0.40f, 0.22f, u),
            late = Step(0.08f, 0.20f, drop);
        at.Z += Mix(-0.045f * Step(0.75f, 0.3f, u), 0.045f, front) * late;
        at.X -= side * front * 0.018f * Step(0.12f, 0.32f, drop);
        at.X *= 1 - (1 - front) * (0.04f * Step(0, 0.10f, drop) + 0.10f * Step(0.12f, 0.34f, drop));
        return at;
    }

    static void Smooth(Vector3[] path, int from = 3)
    {
        for (int round = 0; round < 4; round++)
        {
            var before = (Vector3[])path.Clone();
            for (int j = from; j < path.Length - 1; j++)
                path[j] = Vector3.Lerp(before[j], (before[j - 1] + before[j + 1]) / 2, 0.5f);
        }
    }

    /// <summary>Out of the cheeks and the neck.</summary>
    static void Beside(HairMesh hair, Vector3[] path, float gap = 0.0035f, int from = Above - 3)
    {
        var head = hair.Body.Head;
        for (int j = from; j < path.Length; j++)
        {
            var at = head.FromHead(path[j]);
            float near = head.Distance(at);
            if (near >= gap)
                continue;
            Field field = head.Distance;
            path[j] = head.ToHead(
                at + Vector3.Normalize(field.Gradient(at, 0.002f)) * (gap - near)
            );
        }
        Smooth(path, Math.Max(1, from - 1));
    }

    /// <summary>Waves begin at the height of the ears, with a swing outwards.</summary>
    void Curl(Vector3[] path, int side, float u)
    {
        if (Wave <= 0)
            return;
        float length = 0f;
        for (int j = 1; j < Above; j++)
            length -= Vector3.Distance(path[j], path[j - 1]);
        for (int j = 1; j < path.Length; j++)
        {
            length += Vector3.Distance(path[j], path[j - 1]);
            float grown = Wave * Step(-0.05f, 0.07f, length);
            if (grown <= 0)
                continue;
            var away = Vector3.Normalize(HairMesh.Outwards(path[j]));
            var across = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, away));
            var (sin, cos) = SinCos(length * Turns + u * 3.4f);
            path[j] +=
                away * (grown * sin) + across * (side * grown * 0.8f * cos * Step(1, 0.75f, u));
        }
    }
}
