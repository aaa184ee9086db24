using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>
/// Both sleeves of a garment. They grow out of the trunk over the shoulder and are parted from it below the armpit, however wide both
/// are. From there on they are rings round the arm, which bend cleanly and end in a round hem.
/// </summary>
/// <param name="body">Whose arms.</param>
/// <param name="grow">The distance to the arm along the way from the shoulder.</param>
/// <param name="length">Where they end on that way.</param>
public sealed class Sleeve(Body body, Curve grow, float length)
{
    /// <summary>Corners of a ring.</summary>
    public const int Around = 14;

    /// <summary>On this part of the way from the shoulder, sleeve and trunk come apart.</summary>
    const float Joined = 0.055f,
        Parted = 0.105f;

    const float FirstRing = 0.118f;

    /// <summary>How far the cloth stands in and out about the elbow.</summary>
    const float Heap = 0.0032f;

    /// <summary>The share of a wide sleeve's room that it fills there by standing out: the heavier the cloth, the larger its folds.</summary>
    const float Heavy = 0.30f;

    /// <summary>A man's arm is round where it leaves the shoulder: so much more room his sleeves have there.</summary>
    static readonly Curve muscle = new([(0, 0), (0.030f, 0.005f), (0.080f, 0)]);

    public float Length => length;

    /// <summary>Where a sleeve begins that leaves the shoulder bare; 0 for one that is set in.</summary>
    public float From { get; init; }

    /// <summary>How widely the seam on the shoulder is rounded.</summary>
    public float Soft { get; init; }

    /// <summary>Gathered into its cuff, with folds that run along the arm.</summary>
    public bool Gathered { get; init; }

    /// <summary>How long its knitted cuff is.</summary>
    public float Ribbed { get; init; }

    /// <summary>Where the part begins that is made of rings; a short sleeve has none.</summary>
    public float RingsFrom =>
        From > 0 ? From
        : length > FirstRing + 0.008f ? FirstRing
        : 9;

    public float Distance(Vector3 at)
    {
        var (along, side, front) = body.ArmPlace(at);
        float round = body == Body.Man ? muscle[along] : 0;
        return body.Arm.Distance(side, along, front, grow[along] + round);
    }

    /// <summary>Trunk and sleeves as one shape, with a cleft between them that is <paramref name="gap"/> wide.</summary>
    public float SetIn(Vector3 at, float trunk, float gap)
    {
        float along = body.ArmPlace(at).Along,
            sleeve = Distance(at);
        return Join(
            Apart(trunk, sleeve, along, gap),
            Apart(sleeve, trunk, along, gap),
            From > 0 ? 0.001f : Mix(Soft, 0.001f, Step(0.04f, Parted, along))
        );
    }

    /// <summary>The sleeves' share of that shape.</summary>
    public float Alone(Vector3 at, float trunk, float gap) =>
        Apart(Distance(at), trunk, body.ArmPlace(at).Along, gap);

    static float Apart(float own, float other, float along, float gap) =>
        Meet(own, Mix(-0.05f, gap / 2, Step(Joined, Parted, along)) + (own - other) / 2, 0.004f);

    /// <summary>The point of the left sleeve so far along, at this angle from its outer side to the front.</summary>
    public Vector3 Point(Field alone, float along, float angle, float lift = 0)
    {
        var (sin, cos) = SinCos(angle);
        return alone.Leave(
            body.Shoulder + body.ArmAxis * along,
            body.FromHand(new(cos, 0, sin)),
            lift
        );
    }

    /// <summary>Large folds: from the armpit over the upper arm, in the crook of the arm, and heaped on the wrist.</summary>
    internal void Drape(Relief relief)
    {
        float end = length * 1000,
            elbow = body.ElbowAt * 1000;
        // Knitwear gives way instead of creasing: sharp folds would look like dirt on it.
        float soft = Ribbed > 0 ? 0.4f : 1;
        void Fold(float wide, float strong, params ReadOnlySpan<(float Angle, float Along)> points)
        {
            var line = new Vector2[points.Length];
            for (int i = 0; i < line.Length; i++)
                line[i] = new(points[i].Angle, points[i].Along);
            relief.FoldSleeve(line, wide, strong * soft);
        }
        Fold(36, 0.9f, (2.9f, 62), (2, 88), (1, 120), (0.3f, 135));
        if (length < body.ElbowAt + 0.05f)
            return;
        // out of the crook round either side of the arm, apart from each other on the way; no two alike
        void Crook(float side, float wide, float strong, float from, float to) =>
            Fold(
                wide,
                strong,
                (side - 1.6f, elbow + from),
                (side - 0.8f, elbow + Mix(from, to, 0.7f)),
                (side, elbow + to),
                (side + 0.8f, elbow + Mix(from, to, 0.7f)),
                (side + 1.6f, elbow + from)
            );
        Crook(0, 24, 0.9f, -30, -68);
        Crook(0, 17, 1.2f, -7, -17);
        Crook(0, 21, 1.3f, 10, 21);
        Crook(0, 26, 0.9f, 30, 66);
        Crook(PI, 22, 1.1f, -14, -40);
        Crook(PI, 18, 1.3f, 2, 6);
        Crook(PI, 25, 1.1f, 22, 48);
        // and slantwise over the forearm, which faces whoever looks at somebody on the phone
        Fold(26, 1.4f, (0.1f, elbow + 24), (1, elbow + 36), (2, elbow + 62), (3, elbow + 74));
        Fold(22, 1.2f, (3, elbow + 24), (2, elbow + 20), (1, elbow - 2), (0.1f, elbow - 10));
        if (length < body.WristAt - 0.05f)
            return;
        Fold(34, 1, (3.1f, end - 104), (1.8f, end - 84), (0.2f, end - 96));
    }

    /// <summary>Adds the rings to a surface that ends where they begin.</summary>
    public void AddRings(Surface surface, Field alone, bool far)
    {
        if (RingsFrom > length)
            return;
        int around = far ? Around / 2 : Around;
        var border = surface.Border();
        foreach (int side in (int[])[1, -1])
        {
            var above = border
                .Where(i => IsOnFirstRing(surface.Points[i], side, alone))
                .OrderBy(i => body.ArmAngle(surface.Points[i]))
                .ToList();
            foreach (float along in Stations(far).Skip(From > 0 ? 0 : 1))
            {
                float near = Step(0.055f, 0.040f, Abs(along - body.ElbowAt));
                var ring = Enumerable
                    .Range(0, around)
                    .Select(i => Rigging.CloserBehind(i * Tau / around, near))
                    .Select(angle => Point(alone, along, angle, Slack(along, angle)));
                above = surface.Ring(above, ring, body, side);
            }
        }
    }

    /// <summary>Cloth heaps up above and below the elbow, mostly in its crook: the rings that bend there stand out in turn.</summary>
    float Slack(float along, float angle)
    {
        if (length < body.ElbowAt + 0.05f)
            return 0;
        float off = (along - body.ElbowAt) / Rigging.Elbow,
            fold = -Cos(off * 0.7f * Tau);
        return Abs(off) > 1.1f
            ? 0
            : (fold > 0 ? Max(Heap, grow[along] * Heavy) : Heap)
                * fold
                * (1 - off * off * 0.6f)
                * (0.65f + 0.35f * Cos(angle - 0.7f * PI));
    }

    bool IsOnFirstRing(Vector3 at, int side, Field alone) =>
        From == 0
        && at.X * side > 0
        && Abs(body.ArmPlace(at).Along - FirstRing) < 0.0015f
        && alone(at) < 0.004f;

    /// <summary>The places of the rings: those that the shape needs, and those that the elbow needs to bend.</summary>
    IEnumerable<float> Stations(bool far)
    {
        // so near that each takes an equal part of the bend on the outside; the middle one makes the crook
        float[] bend =
            far ? [-1, 0, 1]
            : body == Body.Man ? [-1.5f, -1, -0.6f, -0.3f, 0, 0.3f, 0.6f, 1, 1.5f] // he has triangles to spare
            : [-0.78f, -0.32f, 0, 0.32f, 0.78f];
        float[] stops =
        [
            RingsFrom,
            .. bend.Select(t => body.ElbowAt + t * Rigging.Elbow)
                .Where(at => at > RingsFrom + 0.01f && at < length - 0.01f),
            length,
        ];
        yield return RingsFrom;
        foreach (var (from, to) in stops.Zip(stops[1..]))
        {
            const int steps = 20;
            float At(int i) => Mix(from, to, i / (float)steps);
            Vector3 Outline(int i, int _) =>
                new(At(i) / 3, body.Arm.At(At(i)).HalfWidth + grow[At(i)], 0);
            foreach (int i in Sparse.Lines(steps + 1, 1, Outline, far ? 0.008f : 0.0014f).Skip(1))
                yield return At(i);
        }
    }
}
