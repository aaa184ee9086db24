using System.Numerics;
using static System.MathF;

namespace Bake;

public enum Thread
{
    /// <summary>The garment's own cloth.</summary>
    Cloth,

    /// <summary>The second colour of the piece.</summary>
    Trim,
    Metal,
}

/// <summary>Sews things onto a garment that stands: each follows the cloth below it, and its bones.</summary>
public sealed class Sewing(Cloth cloth, Draft main, Draft metal, bool far = false)
{
    /// <summary>So far may a sheet leave its true form to save corners: less than anything lies above its cloth.</summary>
    const float Unseen = 0.0011f;

    /// <summary>The same at the neck, which is seen from nearer than any other edge.</summary>
    public const float UnseenNear = 0.0004f;

    /// <summary>Nearer than this to its form, a corner is of the cloth itself.</summary>
    const float Sewn = 0.005f;

    /// <summary>Bands below this width show no thickness, and a crowd goes without them.</summary>
    const float Narrow = 0.008f;

    readonly Rigging rigging = cloth.Rigging();

    public Cloth Cloth => cloth;
    public bool Far => far;

    public bool Polished { get; init; }

    /// <summary>Rounds have fewer corners when nobody comes near.</summary>
    public int Sides(int near) =>
        far ? Math.Max(3, near / 2)
        : Polished ? near * 2
        : near;

    public Field Solid => cloth.Bed ?? cloth.Solid;

    public static Thread ThreadOf(Step step, Thread otherwise = Thread.Cloth) =>
        step.Has("trim") ? Thread.Trim
        : step.Has("metal") ? Thread.Metal
        : step.Has("cloth") ? Thread.Cloth
        : otherwise;

    public Draft On(Thread thread) => thread == Thread.Metal ? metal : main;

    /// <summary>The edges of what lies on the cloth with a thickness. The drawing shades the cloth along them.</summary>
    public List<Vector3[]> Outlines { get; } = [];

    /// <summary>Folds to be drawn.</summary>
    public List<Crease> Creases { get; } = [];

    /// <summary>The point of the trunk at this height and angle from the front, found from inside, so that arms beside it do not count.</summary>
    public Vector3 Round(float angle, float height, float lift = 0)
    {
        var (sin, cos) = SinCos(angle);
        return (cloth.Bed ?? cloth.Trunk).Leave(new(0, height, -0.005f), new(sin, 0, cos), lift);
    }

    /// <summary>The point of the cloth that is seen straight before or behind this one; beside the trunk, the nearest.</summary>
    public Vector3 Facing(Vector3 at, float lift = 0)
    {
        var inside = at with { Z = -0.01f };
        return cloth.Last is null && cloth.Trunk(inside) < 0
            ? cloth.Trunk.Leave(inside, Vector3.UnitZ * Sign(at.Z), lift)
            : Solid.Onto(at, lift);
    }

    /// <summary>
    /// Where a thing that is sewn round the neck ends inside it: in the skin, which gives way under cloth, but a coat leaves room for another
    /// collar.
    /// </summary>
    public Vector3 Inside(Vector3 at) =>
        cloth.Layer > 2 ? Solid.Onto(at, -0.0072f) : ((Field)cloth.Body.Trunk).Onto(at, -0.009f);

    /// <summary>Leaves out the cloth that lies hidden here: a coat presses it and what hides it into one, and it would break through.</summary>
    public void CutAway(Predicate<Vector3> isHidden)
    {
        bool[] gone =
        [
            .. main.Vertices.Select(corner => isHidden(corner.Place) && Solid(corner.Place) < Sewn),
        ];
        main.Triangles =
        [
            .. main
                .Triangles.Chunk(3)
                .Where(corners => !Array.TrueForAll(corners, corner => gone[corner]))
                .SelectMany(corners => corners),
        ];
    }

    /// <param name="middle">Of the bead or wire that it belongs to, which moves as one.</param>
    public int Corner(
        Thread thread,
        Vector3 at,
        Vector3 normal,
        Vector2 uv,
        float light = 0.97f,
        Vector3? middle = null,
        bool woven = false,
        Rigging? bones = null
    )
    {
        var (moving, weights) = (
            cloth.Anchor is { } anchor ? anchor.Shares(at) : (bones ?? rigging).At(middle ?? at)
        ).Pack();
        return On(thread)
            .Add(
                new()
                {
                    Place = at,
                    Normal = normal,
                    Tangent = cloth.LiesOver ? at - (middle ?? at) : Vector3.UnitY,
                    Uv = uv,
                    Uv2 = Charts.Plain,
                    Colour = Draft.Colour(light, thread == Thread.Trim ? 0 : 1, woven ? 0 : 1),
                    Bones = moving,
                    Weights = weights,
                }
            );
    }

    /// <summary>A grid of points as a sheet of cloth whose outer border, all but its first edge, shows its thickness.</summary>
    /// <param name="outwards">Which way a point of it faces, where it does not lie on the cloth.</param>
    /// <param name="light">How much light its folds let in at each point.</param>
    /// <param name="woven">Of the piece's own cloth, though in another colour; belts and straps are smooth.</param>
    /// <param name="unseen">So far it may leave its true form to save corners.</param>
    /// <param name="bones">What moves it, where that is not what moves the cloth.</param>
    public void Sheet(
        Vector3[,] points,
        Thread thread,
        float thickness,
        Func<Vector3, Vector3>? outwards = null,
        float[,]? light = null,
        bool woven = true,
        float unseen = Unseen,
        Rigging? bones = null
    )
    {
        if (far)
            light = null;
        if (far)
            (points, thickness) = (Coarse(points), 0);
        var (rows, columns) = Sparse.Grid(points, unseen);
        var draft = On(thread);
        int first = draft.Vertices.Count;
        var normals = Normals(points, outwards ?? (at => Solid.Gradient(at, 0.002f)));
        // Measured along the first edge: the others curl, and would drag the pattern askew. But a flounce widens, and its pattern with it.
        float wider = Length(points, points.GetLength(1) / 2) / Length(points, 0);
        var (across, above) = (0f, 0);
        foreach (int row in rows)
        {
            across += Vector3.Distance(points[row, 0], points[above, 0]) * wider;
            above = row;
            var (along, before) = (0f, 0);
            foreach (int column in columns)
            {
                along += Vector3.Distance(points[row, column], points[row, before]);
                before = column;
                Corner(
                    thread,
                    points[row, column],
                    normals[row, column],
                    new(across, along),
                    light?[row, column] ?? 0.97f,
                    woven: woven,
                    bones: bones
                );
            }
        }
        int triangles = draft.Triangles.Count;
        draft.Grid(first, rows.Length, columns.Length);
        if (thickness > 0)
            Edge(draft, first, triangles, rows.Length, columns.Length, thickness);
    }

    static float Length(Vector3[,] points, int column) =>
        1e-6f
        + Enumerable
            .Range(1, points.GetLength(0) - 1)
            .Sum(row => Vector3.Distance(points[row, column], points[row - 1, column]));

    /// <summary>Every other point, and always the last.</summary>
    static Vector3[,] Coarse(Vector3[,] points)
    {
        static int[] Half(int count) =>
            [.. Enumerable.Range(0, count).Where(i => i % 2 == 0 || i == count - 1)];
        int[] rows = Half(points.GetLength(0)),
            columns = Half(points.GetLength(1));
        var coarse = new Vector3[rows.Length, columns.Length];
        for (int i = 0; i < rows.Length; i++)
        for (int j = 0; j < columns.Length; j++)
            coarse[i, j] = points[rows[i], columns[j]];
        return coarse;
    }

    /// <summary>What was sewn on since then carries the piece's drawing too, as if it had been drawn on afterwards.</summary>
    public void Draw(Thread thread, int since, bool front)
    {
        var vertices = On(thread).Vertices;
        for (int i = since; i < vertices.Count; i++)
            vertices[i] = vertices[i] with
            {
                Uv2 = cloth.Paper.Place(vertices[i].Place.X, vertices[i].Place.Y, front),
            };
    }

    Vector3[,] Normals(Vector3[,] points, Func<Vector3, Vector3> outwards)
    {
        float facing = 0;
        int rows = points.GetLength(0),
            columns = points.GetLength(1);
        var normals = new Vector3[rows, columns];
        for (int i = 0; i < rows; i++)
        for (int j = 0; j < columns; j++)
        {
            var down = points[Math.Min(rows - 1, i + 1), j] - points[Math.Max(0, i - 1), j];
            var along = points[i, Math.Min(columns - 1, j + 1)] - points[i, Math.Max(0, j - 1)];
            var normal = Vector3.Cross(down, along);
            normal =
                normal.LengthSquared() < 1e-14f
                    ? Solid.Normal(points[i, j], 0.002f)
                    : Vector3.Normalize(normal);
            normals[i, j] = normal;
            facing += Vector3.Dot(normal, outwards(points[i, j]));
        }
        // All of a sheet faces one way, also where it curls under.
        for (int i = 0; i < rows && facing < 0; i++)
        for (int j = 0; j < columns; j++)
            normals[i, j] = -normals[i, j];
        return normals;
    }

    /// <summary>
    /// The side of a sheet's border, from its face down to the cloth below, darkest where the two touch. A sheet that closes round the body
    /// has no ends.
    /// </summary>
    /// <param name="sheet">Where the sheet's triangles begin.</param>
    void Edge(Draft draft, int first, int sheet, int rows, int columns, float thickness)
    {
        Vector3 At(int corner) => draft.Vertices[corner].Place;
        bool isClosed = Vector3.Distance(At(first), At(first + (rows - 1) * columns)) < 0.0001f;
        var loop = new List<int>();
        for (int j = 0; j < columns - 1 && !isClosed; j++)
            loop.Add(first + j);
        for (int i = 0; i < rows; i++)
            loop.Add(first + i * columns + columns - 1);
        for (int j = columns - 2; j >= 0 && !isClosed; j--)
            loop.Add(first + (rows - 1) * columns + j);
        Outlines.Add([.. loop.Select(At)]);
        if (isClosed)
            Outlines.Add([.. Enumerable.Range(0, rows).Select(i => At(first + i * columns))]);

        // The side must face as the sheet does, or it would be drawn as dark as a lining. Single corners of the sheet may curl under.
        var ways = Surface.Sides(draft.Triangles).Skip(sheet).ToHashSet();
        bool isForwards = loop.Zip(loop.Skip(1)).Count(ways.Contains) * 2 > loop.Count;
        Vector3 Place(int i) => draft.Vertices[loop[Math.Clamp(i, 0, loop.Count - 1)]].Place;
        for (int i = 0; i < loop.Count; i++)
        {
            var vertex = draft.Vertices[loop[i]];
            var face = vertex.Normal;
            var away = Vector3.Cross(Place(i + 1) - Place(i - 1), face);
            if (away.LengthSquared() > 1e-12f)
                vertex.Normal = Vector3.Normalize(
                    Vector3.Normalize(isForwards ? away : -away) + face * 2f
                );
            vertex.Colour = vertex.Colour & 0xFFFFFF00 | 200;
            int upper = draft.Add(vertex);
            vertex.Place -= face * thickness;
            vertex.Colour = vertex.Colour & 0xFFFFFF00 | 140;
            draft.Add(vertex);
            if (i == 0 || MeetsItsMirror(Place(i - 1), Place(i)))
                continue;
            var (from, to) = isForwards ? (upper - 2, upper) : (upper, upper - 2);
            draft.Triangle(from, from + 1, to);
            draft.Triangle(to, from + 1, to + 1);
        }
    }

    /// <summary>Two halves of a collar are one at the nape, and show no side there.</summary>
    static bool MeetsItsMirror(Vector3 from, Vector3 to) => Abs(from.X) + Abs(to.X) < 0.0005f;

    /// <summary>A band along a line that is laid on the cloth, or on another bed that moves with these bones.</summary>
    public void Band(
        IReadOnlyList<Vector3> line,
        float width,
        float lift,
        Thread thread,
        bool laid = false,
        Field? bed = null,
        Rigging? bones = null
    )
    {
        if (far && width < Narrow)
            return;
        bed ??= Solid;
        var points = new Vector3[line.Count, 2];
        for (int i = 0; i < line.Count; i++)
        {
            var at = laid ? line[i] : bed.Onto(line[i], lift);
            var along = line[Math.Min(line.Count - 1, i + 1)] - line[Math.Max(0, i - 1)];
            var side =
                Vector3.Normalize(Vector3.Cross(along, bed.Normal(at, 0.002f))) * (width / 2);
            points[i, 0] = bed.Onto(at - side, lift);
            points[i, 1] = bed.Onto(at + side, lift);
        }
        Sheet(
            points,
            thread,
            width < Narrow ? 0 : lift + 0.0008f,
            woven: false,
            unseen: far || bones is null ? Unseen : UnseenNear,
            bones: bones
        );
    }

    /// <summary>A round button, stud or stone on the cloth.</summary>
    public void Button(Vector3 near, float radius, float high, Thread thread)
    {
        if (far)
            return;
        int corners = radius < 0.0052f ? 7 : 10;
        bool flat = high < 0.004f; // the light alone rounds it
        var middle = Solid.Onto(near, 0.0022f);
        var normal = Solid.Normal(middle, 0.002f);
        var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, normal));
        var up = Vector3.Cross(normal, side);
        int Put(Vector3 at, Vector3 facing, float light) =>
            Corner(
                thread,
                at,
                Vector3.Normalize(facing),
                default,
                light,
                middle + normal * (high / 2)
            );
        int centre = Put(middle + normal * high, normal, 1);
        for (int i = 0; i < corners; i++)
        {
            var (sin, cos) = SinCos(i * Tau / corners);
            var away = side * cos + up * sin;
            if (flat)
                Put(middle + away * radius, normal + away * 0.7f, 0.85f);
            else
            {
                Put(
                    middle + away * radius * 0.8f + normal * (high * 0.9f),
                    normal + away * 0.25f,
                    1
                );
                Put(middle + away * radius - normal * 0.002f, normal * 0.4f + away, 0.7f);
            }
        }
        var draft = On(thread);
        int rings = flat ? 1 : 2;
        for (int i = 0; i < corners; i++)
        {
            int a = centre + 1 + rings * i,
                b = centre + 1 + rings * ((i + 1) % corners);
            draft.Triangle(centre, a, b);
            if (flat)
                continue;
            draft.Triangle(a, a + 1, b);
            draft.Triangle(b, a + 1, b + 1);
        }
    }
}

static class Laying
{
    /// <summary>Where a way out of a shape reaches this height above it.</summary>
    public static Vector3 Leave(this Field field, Vector3 from, Vector3 way, float lift)
    {
        float inside = 0.005f,
            outside = 0.005f;
        while (outside < 0.7f && field(from + way * outside) < lift)
            (inside, outside) = (outside, outside + 0.012f);
        for (int i = 0; i < 8; i++)
        {
            float middle = (inside + outside) / 2;
            if (field(from + way * middle) < lift)
                inside = middle;
            else
                outside = middle;
        }
        return from + way * outside;
    }

    /// <summary>Moves a point to this height above the surface, however far away it starts.</summary>
    public static Vector3 Onto(this Field field, Vector3 at, float lift)
    {
        for (int i = 0; i < 5; i++)
        {
            var slope = field.Gradient(at, 0.002f);
            float steep = slope.LengthSquared();
            if (steep < 1e-5f)
                break;
            at -= slope * ((field(at) - lift) / steep);
        }
        return at;
    }
}
