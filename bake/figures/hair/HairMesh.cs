using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>Hair in the making, all of it hanging on the head's bones. Places are in head space.</summary>
public sealed class HairMesh(Body body, bool coarse = false)
{
    /// <summary>The colour that the table of dyes calls the hair's own.</summary>
    const string Own = "_Color=#E89745";

    uint seed = 1;

    public Body Body => body;

    /// <summary>The hair is for crowds: closed volumes without locks.</summary>
    public bool Coarse => coarse;
    public Scalp Scalp { get; } = new(body);

    /// <summary>Long strands.</summary>
    public Draft Strands { get; } = new("Hair", $"hair _MainTex=textures/hair/strands.png {Own}");

    /// <summary>Clouds of small curls.</summary>
    public Draft Curls { get; } = new("Curls", Curly(0.012f));

    /// <summary>How much small curls shine. In a cloud they hardly do.</summary>
    public float CurlGloss
    {
        set => Curls.Material = Curly(value);
    }

    static string Curly(float gloss) =>
        $"hair _MainTex=textures/hair/curls.png _Gloss={gloss} {Own}";

    /// <summary>Joints of the chain at the back where hair does not simply hang, such as a ponytail's.</summary>
    public (Vector3 Upper, Vector3 Lower)? Chain { get; set; }

    /// <summary>Ears that it hides, with what hangs from them.</summary>
    public List<Bone> Over { get; } = [];

    /// <summary>A fringe hides where the parting would be.</summary>
    public bool Fringed { get; init; }

    /// <summary>How far the volume stands off the skull, for what lies on it.</summary>
    public float Volume { get; set; } = 0.018f;

    /// <summary>How much wider than an egg it stays towards the crown, as seen from the front.</summary>
    public float Full { get; set; }

    /// <summary>A place on the round head of hair.</summary>
    public Vector3 Dome(Vector3 direction, float lift, float share, float volume) =>
        Scalp.Dome(direction, lift, share, volume, Full);

    public float Random()
    {
        seed = seed * 1103515245 + 12345;
        return ((seed >> 8) & 0xFFFF) / 65535f;
    }

    public float Random(float from, float to) => Mix(from, to, Random());

    /// <summary>The way out of the head: from its middle above, from its upright axis below.</summary>
    public static Vector3 Outwards(Vector3 at) =>
        at - new Vector3(0, Mix(at.Y, Scalp.Centre.Y, Step(1.56f, 1.70f, at.Y)), Scalp.Centre.Z);

    /// <summary>From the middle of the skull to the outermost of the strands that are there so far; 0 where there are none.</summary>
    public float Reach(Vector3 direction)
    {
        float far = 0;
        var centre = body.Head.FromHead(Scalp.Centre);
        foreach (int[] corners in Strands.Triangles.Chunk(3))
        {
            Vector3 a = Strands.Vertices[corners[0]].Place - centre,
                b = Strands.Vertices[corners[1]].Place - centre,
                c = Strands.Vertices[corners[2]].Place - centre;
            // the corners' shares of the place that the direction meets
            float ofA = Vector3.Dot(direction, Vector3.Cross(b, c)),
                ofB = Vector3.Dot(direction, Vector3.Cross(c, a)),
                ofC = Vector3.Dot(direction, Vector3.Cross(a, b)),
                all = ofA + ofB + ofC;
            if (Abs(all) > 1e-12f && Min(ofA / all, Min(ofB / all, ofC / all)) >= 0)
                far = Max(far, Vector3.Dot(direction, (a * ofA + b * ofB + c * ofC) / all));
        }
        return far / body.Head.Size;
    }

    /// <summary>A few loose hairs.</summary>
    /// <param name="thick">How many of them are there: 1 all, 0 none.</param>
    public void Strand(Vector3[] path, Func<float, float> halfWidth, Func<float, float> thick)
    {
        if (coarse)
            return;
        int first = Strands.Vertices.Count;
        float strand = Random(0, 3);
        for (int j = 0; j < path.Length; j++)
        {
            float t = j / (path.Length - 1f);
            Vector3 along = Vector3.Normalize(
                    path[Math.Min(path.Length - 1, j + 1)] - path[Math.Max(0, j - 1)]
                ),
                outwards = Vector3.Normalize(Outwards(path[j])),
                across = Vector3.Normalize(Vector3.Cross(outwards, along));
            for (int k = -1; k <= 1; k += 2)
                Strands.Add(
                    Corner(
                        path[j] + across * (k * halfWidth(t)),
                        outwards,
                        along,
                        new(strand + 0.03f * k, Mix(0.14f, 0.86f, t)),
                        0.95f,
                        thick: thick(t)
                    )
                );
        }
        Strands.Grid(first, path.Length, 2);
    }

    /// <summary>The place at this share of a path.</summary>
    public static Vector3 Along(Vector3[] path, float t)
    {
        float f = Math.Clamp(t, 0, 1) * (path.Length - 1);
        int i = Math.Min(path.Length - 2, (int)f);
        return Vector3.Lerp(path[i], path[i + 1], f - i);
    }

    /// <summary>Every fifth place of a path, its first and last among them.</summary>
    Vector3[] Fewer(Vector3[] path)
    {
        if (!coarse)
            return path;
        int count = Math.Max(4, path.Length / 5);
        return
        [
            .. Enumerable.Range(0, count).Select(i => path[i * (path.Length - 1) / (count - 1)]),
        ];
    }

    /// <summary>A round strand of a plait.</summary>
    /// <param name="room">How far a place lies outside what is wound with it: what they cover is left out, and creases are dark.</param>
    public void Tube(
        Vector3[] path,
        Func<float, float> radius,
        int sides,
        float error,
        Func<Vector3, float> room
    )
    {
        (path, sides) = (Fewer(path), coarse ? 3 : sides);
        int first = Strands.Vertices.Count,
            from = Strands.Triangles.Count;
        float strand = Random();
        var covered = new List<bool>();
        for (int j = 0; j < path.Length; j++)
        {
            float t = j / (path.Length - 1f),
                size = radius(t);
            var along = Vector3.Normalize(
                path[Math.Min(path.Length - 1, j + 1)] - path[Math.Max(0, j - 1)]
            );
            var across = Vector3.Normalize(Vector3.Cross(along, new(0.1f, 0.05f, 1)));
            var other = Vector3.Cross(along, across);
            for (int i = 0; i <= sides; i++)
            {
                var (sin, cos) = SinCos(i / (float)sides * Tau);
                var normal = across * cos + other * sin;
                var at = path[j] + normal * size;
                float free = room(at) / size;
                covered.Add(free < -0.12f);
                Strands.Add(
                    Corner(
                        at,
                        normal,
                        along,
                        new(strand + 0.4f * i / sides, 0.1f + 0.75f * t),
                        Mix(0.22f, 1, Step(-0.15f, 0.85f, free))
                    )
                );
            }
        }
        SparseGrid(first, path.Length, sides + 1, error);
        if (coarse)
            return;
        Keep(from, corner => corner, corners => !corners.All(corner => covered[corner - first]));
    }

    /// <summary>Leaves out some of the triangles that were added last.</summary>
    /// <param name="from">Where those begin.</param>
    /// <param name="stead">The corner that takes a corner's place.</param>
    void Keep(int from, Func<int, int> stead, Func<int[], bool> kept)
    {
        int[] left =
        [
            .. Strands.Triangles.Skip(from).Select(stead).Chunk(3).Where(kept).SelectMany(t => t),
        ];
        Strands.Triangles.RemoveRange(from, Strands.Triangles.Count - from);
        Strands.Triangles.AddRange(left);
    }

    /// <summary>Joins a grid of corners of strands, where each column keeps only the corners that its own shape needs: a short one among long ones needs few.</summary>
    /// <param name="error">How far the others may lie from the line between those.</param>
    /// <param name="whole">So many rows keep all corners: hair grows dense and takes its light there, which no shape tells.</param>
    public void SparseGrid(int first, int rows, int columns, float error, int whole = 1)
    {
        int from = Strands.Triangles.Count;
        Strands.Grid(first, rows, columns);
        int[] stead = new int[rows * columns];
        for (int column = 0; column < columns; column++)
        {
            int Corner(int row) => first + row * columns + column;
            // what fades at its edge does so within one row
            int[] kept =
            [
                .. Enumerable.Range(0, whole),
                .. Sparse
                    .Lines(
                        rows - 1 - whole,
                        1,
                        (j, _) => Strands.Vertices[Corner(j + whole)].Place,
                        error
                    )
                    .Select(j => j + whole),
                rows - 1,
            ];
            for (int row = 0; row < rows; row++)
                stead[row * columns + column] = Corner(kept.Last(k => k <= row));
        }
        Keep(
            from,
            corner => stead[corner - first],
            t => t[0] != t[1] && t[1] != t[2] && t[2] != t[0]
        );
    }

    /// <summary>
    /// Joins a grid of corners of strands. One side of it is the outside all the way: judged by itself, a triangle that is seen edge-on may turn
    /// over, and be a bright patch.
    /// </summary>
    /// <param name="smooth">So many rows do with every other column: nothing stands out there.</param>
    public void SmoothGrid(int first, int rows, int columns, int smooth)
    {
        int Corner(int row, int column) =>
            first
            + row * columns
            + (
                row >= smooth || column % 2 == 0 ? column
                : column < columns / 2 || columns == 3 ? column - 1
                : column + 1
            );
        var joined = new List<int[]>();
        for (int row = 0; row < rows - 1; row++)
        for (int column = 0; column < columns - 1; column++)
        {
            int a = Corner(row, column),
                b = Corner(row, column + 1),
                c = Corner(row + 1, column),
                d = Corner(row + 1, column + 1);
            joined.AddRange(
                (
                    (int[][])
                        [
                            [a, c, b],
                            [c, d, b],
                        ]
                ).Where(t => t.Distinct().Count() == 3)
            );
        }
        float outside = joined.Sum(t =>
        {
            var (a, b, c) = (
                Strands.Vertices[t[0]],
                Strands.Vertices[t[1]],
                Strands.Vertices[t[2]]
            );
            return Vector3.Dot(
                Vector3.Cross(b.Place - a.Place, c.Place - a.Place),
                a.Normal + b.Normal + c.Normal
            );
        });
        foreach (int[] t in joined)
            if (outside > 0)
                Strands.Triangle(t[0], t[1], t[2]);
            else
                Strands.Triangle(t[0], t[2], t[1]);
    }

    /// <param name="gaps">One sees through between its curls.</param>
    /// <param name="thick">How many of its strands are there: 1 all, 0 none.</param>
    /// <param name="upright">It stands up from the hair, and shows at the outline only.</param>
    public Vertex Corner(
        Vector3 at,
        Vector3 normal,
        Vector3 along,
        Vector2 uv,
        float light,
        bool gaps = false,
        float thick = 1,
        bool upright = false
    )
    {
        var place = body.Head.FromHead(at);
        var (bones, weights) = Bones(place).Pack();
        return new()
        {
            Place = place,
            Normal = normal,
            Tangent = along,
            Uv = uv,
            Colour = Draft.Colour(
                light,
                gaps ? 1
                    : upright ? 0.3f
                    : 0,
                thick
            ),
            Bones = bones,
            Weights = weights,
        };
    }

    /// <summary>Head, then the upper and the lower bone of the nearest chain: left, right or back.</summary>
    BoneShares Bones(Vector3 at)
    {
        var shares = new BoneShares();
        if (Chain is var (upper, lower))
        {
            // what hangs close to the nape is as loose as what stands off it
            float hangs = Step(-0.02f, 0.07f, upper.Z - at.Z + 0.5f * Max(0, upper.Y - at.Y)),
                end = Step(lower.Y + 0.12f, lower.Y - 0.14f, at.Y);
            shares[Bone.Head] = 1 - hangs;
            shares[Bone.HairB] = hangs * (1 - end);
            shares[Bone.HairB2] = hangs * end;
            return shares;
        }
        float high = at.Y - body.Rise,
            loose = 1 - Step(1.53f, 1.62f, high),
            tips = 1 - Step(1.40f, 1.50f, high),
            back = Step(0.02f, -0.05f, at.Z),
            // a lock before the throat does not follow the one on the other side
            middle = Mix(0.03f, 0.006f, Step(0, 0.04f, at.Z)),
            left = Step(-middle, middle, at.X);
        shares[Bone.Head] = 1 - loose;
        foreach (
            var (bone, share) in ((Bone, float)[])
                [
                    (Bone.HairL, (1 - back) * left),
                    (Bone.HairR, (1 - back) * (1 - left)),
                    (Bone.HairB, back),
                ]
        )
        {
            shares[bone] = share * loose * (1 - tips);
            shares[bone + 1] = share * loose * tips;
        }
        return shares;
    }

    public static void Smooth(Vector3[] path, int from)
    {
        for (int round = 0; round < 4; round++)
        {
            var before = (Vector3[])path.Clone();
            for (int j = from; j < path.Length - 1; j++)
                path[j] = Vector3.Lerp(before[j], (before[j - 1] + before[j + 1]) / 2, 0.5f);
        }
    }

    /// <summary>Keeps a path between these distances from the cheeks and the neck, and evens it out.</summary>
    public void Beside(Vector3[] path, int from, float least, float most = float.MaxValue)
    {
        Outside(path, from, least, most);
        Smooth(path, Math.Max(1, from - 1));
    }

    /// <summary>Keeps a path between these distances from the cheeks and the neck.</summary>
    public void Outside(Vector3[] path, int from, float least, float most = float.MaxValue)
    {
        for (int j = from; j < path.Length; j++)
        {
            var at = body.Head.FromHead(path[j]);
            float near = body.Head.Distance(at),
                off = Math.Clamp(near, least, most) - near;
            if (off == 0)
                continue;
            Field field = body.Head.Distance;
            path[j] = body.Head.ToHead(at + Vector3.Normalize(field.Gradient(at, 0.002f)) * off);
        }
    }

    /// <summary>Lays the lower part of a path on the body, and smooths it along the strand.</summary>
    public void Settle(Vector3[] path, float gap, int from)
    {
        // clothes do not follow a bust into its hollows
        Field trunk = at => Join(body.Draped(at, 0.095f), body.ArmDistance(at), 0.024f);
        for (int round = 0; round < 5; round++)
        {
            for (int j = from; j < path.Length; j++)
            {
                var at = body.Head.FromHead(path[j]);
                if (at.Y >= 1.53f + body.Rise)
                    continue;
                for (int k = 0; k < 2; k++)
                {
                    float distance = trunk(at) - gap;
                    if (distance < 0)
                        at -=
                            Vector3.Normalize(
                                trunk.Gradient(at, 0.003f)
                                    + new Vector3(0, 0, path[j].Z > -0.01f ? 0.3f : -0.3f)
                            ) * distance;
                }
                path[j] = body.Head.ToHead(at);
            }
            if (round == 4)
                return;
            var before = (Vector3[])path.Clone();
            for (int j = Math.Max(1, from - 2); j < path.Length - 1; j++)
                path[j] = Vector3.Lerp(before[j], (before[j - 1] + before[j + 1]) / 2, 0.45f);
        }
    }
}
