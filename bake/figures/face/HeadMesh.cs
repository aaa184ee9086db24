using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>The skin of the head with open eyes and a cut mouth: one mesh for every face and mood.</summary>
public sealed class HeadMesh : FacePart
{
    /// <summary>The square of the face that is painted, in millimetres, and the height of its middle in face space.</summary>
    public const float PaintedSize = 165,
        PaintedMiddle = 10;

    readonly record struct Point(Vector3 Rest, Hold Hold, Vector3 Turned);

    readonly Body body;
    Point[] points = [];

    /// <summary>Vertices at the same place, doubled for the sake of paint or lips, share one normal.</summary>
    int[] groups = [];
    int groupCount;

    HeadMesh(Body body, Draft draft)
        : base(draft) => this.body = body;

    public static HeadMesh Make(Body body, FigureDetail detail)
    {
        Field skin = at => body.Whole(at);
        float seam = body.NeckSeam;
        Vector3 low = new(-0.11f, seam - 0.02f, -0.13f),
            high = new(0.11f, 1.81f + body.Rise, 0.13f);
        var surface = Nets.Mesh(skin, low, high, 0.003f).Keep(at => at.Y - seam);
        surface = surface.Keep(at => FaceLines.EyeOpening(body.Head.ToFace(at)) / 1000);
        surface = CutMouth(surface, body.Head);
        surface = Thinning.To(surface, detail.Head, at => Detail(body, at), 200);

        var head = new HeadMesh(
            body,
            Draft.From("Head", "", surface, skin, new(body), step: 0.0009f)
        );
        head.SoftenNoseRoot(skin);
        head.LightenNoseBase();
        head.PaintScalp(detail == FigureDetail.Near ? 0.08f : 0);
        head.Draft.Append(Ears.Make(body, detail == FigureDetail.Near));
        head.FindHolds();
        head.TurnEdgesIn();
        head.LayOut();
        head.Group();
        return head;
    }

    /// <summary>Between the brows forehead and nose meet in a narrow fold. Few corners lie there, and lamps would draw it as a shelf.</summary>
    void SoftenNoseRoot(Field skin) =>
        Draft.Vertices = Draft.Vertices.ConvertAll(vertex =>
        {
            var face = body.Head.ToFace(vertex.Place);
            float share =
                Fields.Step(20, 12, Abs(face.X))
                * Fields.Step(34, 44, face.Y)
                * Fields.Step(74, 64, face.Y)
                * Fields.Step(45, 55, face.Z);
            return share > 0
                ? vertex with
                {
                    Normal = Vector3.Normalize(
                        Vector3.Lerp(vertex.Normal, skin.Normal(vertex.Place, 0.009f), share)
                    ),
                }
                : vertex;
        });

    /// <summary>
    /// Lamps would draw the nose's underside as a dark patch with the corners of its few triangles. So it takes light much as the lip below
    /// does, and its shade is painted.
    /// </summary>
    void LightenNoseBase() =>
        Draft.Vertices = Draft.Vertices.ConvertAll(vertex =>
        {
            var face = body.Head.ToFace(vertex.Place);
            float share =
                0.7f // all of it would leave no nose
                * Fields.Step(18, 12, Abs(face.X))
                * Fields.Step(-9, -1, face.Y)
                * Fields.Step(19, 11, face.Y)
                * Fields.Step(55, 65, face.Z);
            if (share <= 0)
                return vertex;
            var ahead = vertex.Normal;
            ahead.X *= 0.5f;
            ahead.Y = Max(ahead.Y, -0.2f);
            ahead.Z = Max(ahead.Z, 0.5f);
            return vertex with
            {
                Normal = Vector3.Normalize(Vector3.Lerp(vertex.Normal, ahead, share)),
                Colour = Draft.Lit(vertex.Colour, (uint)(225 * share)),
            };
        });

    /// <summary>
    /// Inside the hair line the skin takes the colour of the hair by degrees. Over the middle of the head, where hair parts, it stays a little lighter.
    /// </summary>
    /// <param name="light">How much of its own colour it has there. None in a crowd, where it can come through the rough hair.</param>
    void PaintScalp(float light) =>
        Draft.Vertices = Draft.Vertices.ConvertAll(vertex =>
        {
            var direction = Vector3.Normalize(body.Head.ToHead(vertex.Place) - Scalp.Centre);
            float inside = Scalp.Inside(direction),
                parts = Fields.Step(0.65f, 0.40f, Abs(direction.X));
            return vertex with
            {
                Colour = Draft.Colour(
                    (vertex.Colour & 255) / 255f,
                    1,
                    Max(1 - Fields.Step(-7, 8, inside), light * parts)
                ),
            };
        });

    /// <summary>Eyes and lips are looked at, the jaw is seen against what lies behind, and the hair line fades from corner to corner.</summary>
    static float Detail(Body body, Vector3 at)
    {
        var face = body.Head.ToFace(at);
        float x = Abs(face.X),
            underHair = Scalp.Inside(body, at);
        if (underHair > 14)
            return 0.15f;
        if (x < 30 && face.Y is > -42 and < 0 && face.Z > 45)
            return 20;
        if (
            (x < 17 && face.Y is > -5 and < 30)
            || (x < 62 && face.Y is > 15 and < 62 && face.Z > 15)
        )
            return 8;
        if (underHair > -8)
            return 5;
        if (face.Y is > -72 and < 5 && face.Z > -25 && (x > 30 || face.Y < -42))
            return 4.5f;
        return face.Z < 15 ? 1 : 3;
    }

    /// <summary>Two rows of vertices on one line, so that the lips can part.</summary>
    static Surface CutMouth(Surface surface, Head head)
    {
        const float depth = 7.5f;
        static float AboveLine(Vector3 face) => face.Y - FaceLines.Mouth(face.X);
        static bool Near(Vector3 face) => face.Z > 45 && Abs(face.X) < FaceLines.MouthWidth;

        surface = surface.Seam(at =>
        {
            var face = head.ToFace(at);
            float above = AboveLine(face);
            return (Near(face) && above is < 0 and > -7 ? above : Max(0.4f, Abs(above))) / 1000;
        });
        var doubles = new Dictionary<int, int>();
        for (int i = 0; i < surface.Corners.Count; i += 3)
        {
            var corners = surface.Corners;
            var middle = head.ToFace(
                (
                    surface.Points[corners[i]]
                    + surface.Points[corners[i + 1]]
                    + surface.Points[corners[i + 2]]
                ) / 3
            );
            if (!Near(middle) || AboveLine(middle) is > 0 or < -depth)
                continue;
            for (int k = i; k < i + 3; k++)
            {
                var at = surface.Points[corners[k]];
                var face = head.ToFace(at);
                if (Abs(AboveLine(face)) > 0.25f || Abs(face.X) > FaceLines.MouthWidth - 0.25f)
                    continue;
                if (!doubles.TryGetValue(corners[k], out int twin))
                {
                    twin = doubles[corners[k]] = surface.Points.Count;
                    surface.Points.Add(at);
                }
                corners[k] = twin;
            }
        }
        return surface;
    }

    /// <summary>A vertex belongs to the side of the mouth on which its triangles lie.</summary>
    void FindHolds()
    {
        var rest = Draft.Vertices.ConvertAll(v => body.Head.ToFace(v.Place));
        float[] above = new float[rest.Count];
        var triangles = Draft.Triangles;
        for (int i = 0; i < triangles.Count; i += 3)
        {
            var middle = (rest[triangles[i]] + rest[triangles[i + 1]] + rest[triangles[i + 2]]) / 3;
            float side =
                middle.Y
                - FaceLines.Mouth(
                    Math.Clamp(middle.X, -FaceLines.MouthWidth, FaceLines.MouthWidth)
                );
            for (int k = i; k < i + 3; k++)
                above[triangles[k]] += side;
        }
        points =
        [
            .. rest.Select(
                (at, i) => new Point(at, above[i] > 0 ? Hold.AboveMouth : Hold.BelowMouth, default)
            ),
        ];
    }

    /// <summary>Lids and lips have a thickness: their edges turn inwards, the lips' in two steps.</summary>
    void TurnEdgesIn()
    {
        var all = points.ToList();
        Dictionary<int, int> first = [],
            second = [];
        int Turned(int of, bool deep)
        {
            var known = deep ? second : first;
            if (known.TryGetValue(of, out int twin))
                return twin;
            var point = points[of];
            all.Add(
                point with
                {
                    Turned = point.Rest.Y > 5 ? LidEdge(point.Rest) : LipEdge(point, deep),
                }
            );
            return known[of] = Draft.Add(TurnedVertex(Draft.Vertices[of], point, deep));
        }
        foreach (var (from, to, _) in Surface.OpenEdges(Draft.Triangles))
        {
            var at = points[from].Rest;
            if (at.Z < 30 || at.Y < -55)
                continue;
            int a = Turned(from, false),
                b = Turned(to, false);
            Draft.Triangle(from, a, to);
            Draft.Triangle(to, a, b);
            if (at.Y > 5)
                continue;
            int c = Turned(from, true),
                d = Turned(to, true);
            Draft.Triangle(a, c, b);
            Draft.Triangle(b, c, d);
        }
        points = [.. all];
    }

    static Vector3 ToEye(Vector3 at) =>
        Vector3.Normalize(new(Sign(at.X) * FaceLines.EyeX - at.X, FaceLines.EyeY - at.Y, 0));

    /// <summary>It reaches into the ball, wide open eyes too: from the side one would look past its end into the head.</summary>
    static Vector3 LidEdge(Vector3 at) =>
        (ToEye(at) * 0.19f - Vector3.UnitZ) * (at.Z - Eye.Front(at.X, at.Y, 0) + 4.5f);

    static Vector3 LipEdge(Point point, bool deep)
    {
        float x = point.Rest.X;
        int up = point.Hold == Hold.AboveMouth ? 1 : -1;
        float middle = 1 - Pow(Min(1, Abs(x) / FaceLines.MouthWidth), 4);
        // the outer rows overlap, or teeth would flash through a closed mouth
        return deep
            ? new(-x * 0.12f, up * 4.5f * middle, -7)
            : new(-x * 0.05f, up * -0.7f * middle, -2.6f);
    }

    static Vertex TurnedVertex(Vertex vertex, Point point, bool deep)
    {
        if (point.Rest.Y > 5)
        {
            vertex.Normal = Vector3.Normalize((ToEye(point.Rest) + vertex.Normal) * 0.7f);
            vertex.Colour = Draft.Colour(0.9f, 0.4f);
        }
        else
        {
            vertex.Normal = Vector3.Normalize(new(0, point.Hold == Hold.AboveMouth ? -1 : 1, 0.5f));
            vertex.Colour = Draft.Colour(deep ? 0.25f : 0.62f);
        }
        return vertex;
    }

    /// <summary>
    /// Paint lies flat on the face, seen from the front. Triangles that reach round the back take a plain spot of it, so the vertices
    /// between them and the others are doubled.
    /// </summary>
    void LayOut()
    {
        var plain = new Vector2(0.015f, 0.02f);
        var vertices = new List<Vertex>();
        var placed = new List<Point>();
        var known = new Dictionary<(int, bool), int>();
        var triangles = Draft.Triangles;
        for (int i = 0; i < triangles.Count; i += 3)
        {
            bool back = false;
            for (int k = i; k < i + 3; k++)
                back |= points[triangles[k]].Rest is { Z: < 10 } or { Y: < -67 };
            for (int k = i; k < i + 3; k++)
            {
                int old = triangles[k];
                if (!known.TryGetValue((old, back), out int id))
                {
                    id = known[(old, back)] = vertices.Count;
                    vertices.Add(
                        Draft.Vertices[old] with
                        {
                            Uv = back ? plain : Painted(points[old].Rest),
                        }
                    );
                    placed.Add(points[old]);
                }
                triangles[k] = id;
            }
        }
        Draft.Vertices = vertices;
        points = [.. placed];
    }

    static Vector2 Painted(Vector3 face) =>
        Vector2.Clamp(
            new(0.5f + face.X / PaintedSize, 0.5f - (face.Y - PaintedMiddle) / PaintedSize),
            new(0.015f, 0.01f),
            new(0.985f, 0.99f)
        );

    void Group()
    {
        var known = new Dictionary<(int, int, int, Hold, bool), int>();
        groups = new int[points.Length];
        for (int i = 0; i < groups.Length; i++)
        {
            var (at, hold, turned) = points[i];
            var key = (
                (int)Round(at.X * 50),
                (int)Round(at.Y * 50),
                (int)Round(at.Z * 50),
                hold,
                turned != default
            );
            if (!known.TryGetValue(key, out int group))
                known[key] = group = known.Count;
            groups[i] = group;
        }
        groupCount = known.Count;
    }

    protected override Vector3[] Places(FaceState face) =>
        Array.ConvertAll(
            points,
            p => body.Head.FromFace(FaceMotion.Move(p.Rest, p.Hold, face) + p.Turned)
        );

    protected override Vector3[] NormalChange(Vector3[] rest, Vector3[] moved)
    {
        Vector3[] from = Normals(rest),
            change = Normals(moved);
        for (int i = 0; i < change.Length; i++)
            change[i] -= from[i];
        change = Smooth(Smooth(change));
        return Array.ConvertAll(groups, g => change[g]);
    }

    Vector3[] Normals(Vector3[] places)
    {
        var normals = new Vector3[groupCount];
        var t = Draft.Triangles;
        for (int i = 0; i < t.Count; i += 3)
        {
            var normal = Vector3.Cross(
                places[t[i + 1]] - places[t[i]],
                places[t[i + 2]] - places[t[i]]
            );
            for (int k = i; k < i + 3; k++)
                normals[groups[t[k]]] += normal;
        }
        return Array.ConvertAll(
            normals,
            n => n.LengthSquared() > 1e-20f ? Vector3.Normalize(n) : default
        );
    }

    Vector3[] Smooth(Vector3[] values)
    {
        var sums = new Vector3[groupCount];
        int[] counts = new int[groupCount];
        var t = Draft.Triangles;
        for (int i = 0; i < t.Count; i += 3)
        {
            int a = groups[t[i]],
                b = groups[t[i + 1]],
                c = groups[t[i + 2]];
            var sum = values[a] + values[b] + values[c];
            foreach (int group in (ReadOnlySpan<int>)[a, b, c])
            {
                sums[group] += sum;
                counts[group] += 3;
            }
        }
        return [.. sums.Select((sum, i) => sum / Max(1, counts[i]))];
    }
}
