/*
 * Turns plain shapes into the vertices and triangles of drafts, which callers get by material
 * through Of. A shape notes how many vertices its draft has, appends its own and joins them by
 * index from that number on, so nothing else may add to the draft meanwhile. Corner applies the
 * current Place at once, and Put does the same for finished meshes; Place must therefore be set
 * before a shape and moves nothing that is already built. Box is made of sheets and Ball of a
 * lathe, so they follow the rules of those.
 */
using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>Builds furniture from a few plain shapes. All that has one colour becomes one mesh.</summary>
/// <param name="grain">Where light is kept in corners, large faces get some in between, this far apart.</param>
sealed class Carpenter(float grain = .22f)
{
    const float Bevel = .006f;

    readonly List<Draft> drafts = [];

    /// <summary>What becomes of normals, which lean the other way where shapes are stretched.</summary>
    Matrix4x4 facing = Matrix4x4.Identity;

    /// <summary>Where and how turned the next shapes stand.</summary>
    public Matrix4x4 Place
    {
        get;
        set
        {
            field = value;
            // The transposed inverse keeps normals at right angles to their faces. Stretched to
            // twice its width, a slope along (1, -1, 0) runs along (2, -1, 0), and its normal (1,
            // 1, 0) becomes (.5, 1, 0). A matrix without an inverse is used as it is.
            facing = Matrix4x4.Invert(value, out var back) ? Matrix4x4.Transpose(back) : value;
        }
    } = Matrix4x4.Identity;

    /// <summary>
    /// Each sheet reads it anew, so it can change between shapes. It must be above 0, as lengths
    /// are divided by it.
    /// </summary>
    public float Grain { get; set; } = grain;

    public IReadOnlyList<Draft> Drafts => drafts;

    public Draft Of(string material)
    {
        // The whole text must match, so the same settings in another order make another draft. The
        // name is the first word with the number of drafts so far, such as cloth0.
        var draft = drafts.Find(d => d.Material == material);
        if (draft is null)
            drafts.Add(draft = new(material.Split(' ')[0] + drafts.Count, material));
        return draft;
    }

    /// <summary>
    /// This doesn't look for a draft of the same material; Of goes on returning the first that
    /// matches.
    /// </summary>
    public void Add(Draft draft) => drafts.Add(draft);

    /// <summary>
    /// The normal may have any length but 0, which has no direction.
    /// </summary>
    public int Corner(Draft draft, Vector3 at, Vector3 normal, Vector2 uv) =>
        draft.Add(
            new()
            {
                Place = Vector3.Transform(at, Place),
                Normal = Vector3.Normalize(Vector3.TransformNormal(normal, facing)),
                Tangent = Vector3.UnitY,
                Uv = uv,
                Colour = uint.MaxValue,
            }
        );

    /// <summary>A flat piece from one corner along two edges. Tiled textures go by metres, others cover it once.</summary>
    public void Sheet(
        Draft draft,
        Vector3 corner,
        Vector3 right,
        Vector3 up,
        bool tiles = false,
        bool round = false
    )
    {
        // The order of the edges decides which way the sheet looks: x and y give +z, and swapping
        // them turns it over.
        var normal = Vector3.Normalize(Vector3.Cross(right, up));
        var (columns, rows) = (Cuts(right.Length(), round), Cuts(up.Length(), round));
        int first = draft.Vertices.Count;
        foreach (float v in rows)
        foreach (float u in columns)
        {
            var bent = normal;
            // Normals on the border lean outwards by half their length, about 27 degrees, while
            // those inside stay straight.
            if (round)
                bent += .5f * (Vector3.Normalize(right) * Rim(u) + Vector3.Normalize(up) * Rim(v));
            var uv = tiles ? new Vector2(u * right.Length(), -v * up.Length()) : new(u, 1 - v);
            Corner(draft, corner + right * u + up * v, bent, uv);
        }
        draft.Grid(first, rows.Length, columns.Length);

        static float Rim(float at) =>
            at == 0 ? -1
            : at == 1 ? 1
            : 0;
    }

    float[] Cuts(float length, bool round)
    {
        // With a grain of .22, a length of .5 gives three parts. If round, .006 / .5 = .012 adds
        // cuts at .012 and .988, which keep the bent normals to a narrow rim. At .024 or less the
        // two rims would take up half the length or more, so they are left out.
        int parts = Math.Max(1, (int)Ceiling(length / Grain));
        var even = Enumerable.Range(0, parts + 1).Select(i => i / (float)parts);
        float rim = Bevel / length;
        return round && rim < .25f ? [.. even.Append(rim).Append(1 - rim).Order()] : [.. even];
    }

    /// <summary>Four corners round a face that looks to +z.</summary>
    public void Quad(
        Draft draft,
        Vector3 a,
        Vector3 b,
        Vector3 c,
        Vector3 d,
        Func<Vector3, Vector2> uv
    )
    {
        Triangle(draft, a, b, c, uv);
        // A caller may pass a again as d to get a single triangle.
        if (d != a)
            Triangle(draft, a, c, d, uv);
    }

    public void Triangle(Draft draft, Vector3 a, Vector3 b, Vector3 c, Func<Vector3, Vector2> uv)
    {
        // The normal follows from the order of the corners, which run against the clock as seen
        // from the front. Its length is twice the area; below 1e-7 the triangle is dropped, as it
        // has hardly any direction.
        var across = Vector3.Cross(b - a, c - a);
        if (across.LengthSquared() < 1e-14f)
            return;
        int first = draft.Vertices.Count;
        // Each triangle has corners of its own, so faces stay flat in the light. The uv function
        // gets positions from before Place.
        foreach (var at in (ReadOnlySpan<Vector3>)[a, b, c])
            Corner(draft, at, across, uv(at));
        draft.Triangle(first, first + 1, first + 2);
    }

    /// <summary>Between two short edges, with a normal at each.</summary>
    public void Strip(
        Draft draft,
        Vector3 a,
        Vector3 b,
        Vector3 c,
        Vector3 d,
        Vector3 first,
        Vector3 second
    )
    {
        // Grid takes the corners in rows: a and b, then c and d. Neighbouring strips look smooth
        // where they are given the same normal at their common edge.
        int from = draft.Vertices.Count;
        Corner(draft, a, first, default);
        Corner(draft, b, first, new(1, 0));
        Corner(draft, c, second, new(0, 1));
        Corner(draft, d, second, new(1, 1));
        draft.Grid(from, 2, 2);
    }

    /// <summary>Edges catch the light as if they were rounded.</summary>
    public void Box(Draft draft, Vector3 centre, Vector3 size)
    {
        foreach (
            var (x, y) in (ReadOnlySpan<(Vector3, Vector3)>)
                [
                    (Vector3.UnitX, Vector3.UnitY),
                    (-Vector3.UnitX, Vector3.UnitY),
                    (Vector3.UnitZ, Vector3.UnitY),
                    (-Vector3.UnitZ, Vector3.UnitY),
                    (Vector3.UnitX, Vector3.UnitZ),
                    (Vector3.UnitX, -Vector3.UnitZ),
                ]
        )
        {
            var away = Vector3.Cross(x, y);
            // Abs keeps the measures positive for axes that point backwards; otherwise two minus
            // signs would cancel and spoil the direction. With a size of (2, 1, .5), the first
            // face is 2 by 1 and starts at (-1, -.5, .25) from the centre.
            var (right, up) = (
                x * Vector3.Dot(Vector3.Abs(x), size),
                y * Vector3.Dot(Vector3.Abs(y), size)
            );
            Sheet(
                draft,
                centre + away * Vector3.Dot(Vector3.Abs(away), size) / 2 - right / 2 - up / 2,
                right,
                up,
                true,
                true
            );
        }
    }

    /// <summary>Rows of radius and height, turned about an upright axis. Sharp bends stay sharp.</summary>
    public void Lathe(Draft draft, Vector3 foot, IReadOnlyList<Vector2> profile, int sides = 36)
    {
        for (int row = 0; row < profile.Count - 1; row++)
        {
            var way = Way(row);
            // Each row of the profile gets two rings of its own, so that a sharp bend can have a
            // different normal on either side.
            int first = draft.Vertices.Count;
            for (int end = 0; end < 2; end++)
            {
                // The lower ring looks to the row before and the upper one to the row after; at
                // the ends of the profile a row is its own neighbour. Bends of less than about 53
                // degrees, whose cosine is .6, get the mean of both directions.
                int next = Math.Clamp(row + (end == 0 ? -1 : 1), 0, profile.Count - 2);
                var bent =
                    Vector2.Dot(way, Way(next)) > .6f ? Vector2.Normalize(way + Way(next)) : way;
                var (radius, height) = (profile[row + end].X, profile[row + end].Y);
                // The first corner of a ring is repeated at its end, because the texture needs
                // both 0 and 1 there.
                for (int i = 0; i <= sides; i++)
                {
                    var (sin, cos) = SinCos(i * Tau / sides);
                    // The normal is the direction of the profile turned by a quarter: rising, (0,
                    // 1), it looks outwards, and running inwards, (-1, 0), it looks up. Profiles
                    // must therefore go from the foot to the top.
                    Corner(
                        draft,
                        foot + new Vector3(sin * radius, height, cos * radius),
                        new Vector3(sin * bent.Y, -bent.X, cos * bent.Y),
                        new(i / (float)sides, row + end)
                    );
                }
            }
            draft.Grid(first, 2, sides + 1);
        }

        // The small addition gives two equal points a direction, where there would be a division
        // by zero.
        Vector2 Way(int row) =>
            Vector2.Normalize(profile[row + 1] - profile[row] + new Vector2(0, 1e-6f));
    }

    public void Ball(Draft draft, Vector3 centre, float radius, int sides = 22)
    {
        int rings = sides / 2 + 1;
        // The profile goes from the lower pole to the upper, as Lathe needs. The 1e-5 keeps the
        // radius above 0 at the poles, where a rounded cosine can fall just below it.
        var profile = Enumerable
            .Range(0, rings + 1)
            .Select(i => SinCos((i / (float)rings - .5f) * PI))
            .Select(way => new Vector2(way.Cos * radius + 1e-5f, way.Sin * radius));
        Lathe(draft, centre, [.. profile], sides);
    }

    /// <summary>A round stick through points; a long way round its bends with <paramref name="smooth"/>.</summary>
    public void Tube(
        Draft draft,
        IReadOnlyList<Vector3> points,
        float radius,
        bool smooth = false,
        int sides = 10
    )
    {
        if (smooth)
            points =
            [
                .. Enumerable
                    .Range(0, 6 * (points.Count - 1) + 1)
                    .Select(i => Fields.Through(points, i / 6f)),
            ];
        var side = Vector3.Zero;
        int first = draft.Vertices.Count;
        for (int i = 0; i < points.Count; i++)
        {
            // The way goes from the point before to the point after, so a bend gets a direction
            // between its two arms. At the ends the point itself stands in for the missing one. If
            // the two coincide, there is no direction to be had.
            var way = Vector3.Normalize(
                points[Math.Min(i + 1, points.Count - 1)] - points[Math.Max(i - 1, 0)]
            );
            // Only the first ring chooses its side. For a nearly upright tube the helper is x, as
            // the cross product with y would come close to 0.
            if (side == Vector3.Zero)
                side = Vector3.Cross(way, Abs(way.Y) > .9f ? Vector3.UnitX : Vector3.UnitY);
            // Later rings carry the side on and take out only what runs along the tube, which
            // keeps the rings from twisting against each other.
            side = Vector3.Normalize(side - way * Vector3.Dot(side, way));
            var other = Vector3.Cross(way, side);
            for (int k = 0; k <= sides; k++)
            {
                var (sin, cos) = SinCos(k * Tau / sides);
                var away = side * cos + other * sin;
                Corner(draft, points[i] + away * radius, away, new(k / (float)sides, i));
            }
        }
        draft.Grid(first, points.Count, sides + 1);
    }

    /// <summary>Upholstery: boxes with round edges, grown together.</summary>
    public void Soft(
        Draft draft,
        IReadOnlyList<(Vector3 Centre, Vector3 Size, float Round)> boxes,
        float join,
        float cell,
        int triangles
    )
    {
        Field body = at =>
        {
            // More than 8 means that no box has counted yet, so the first is taken as it is and
            // the next ones are joined to it.
            float distance = 9;
            foreach (var (centre, size, round) in boxes)
            {
                // Rounding leaves the outer size as it is. For a cube of 1 with Round .1, a point
                // .6 from the centre along x has q.X = .2 and lies .2 - .1 = .1 outside.
                var q = Vector3.Abs(at - centre) - size / 2 + new Vector3(round);
                float box =
                    Vector3.Max(q, Vector3.Zero).Length() + Min(0, Max(q.X, Max(q.Y, q.Z))) - round;
                distance = distance > 8 ? box : Fields.Join(distance, box, join);
            }
            return distance;
        };
        // Two spare cells on each side leave room for the surface to close within the grid. An
        // empty list of boxes fails here.
        Vector3 low =
                boxes.Select(b => b.Centre - b.Size / 2).Aggregate(Vector3.Min)
                - new Vector3(cell * 2),
            high =
                boxes.Select(b => b.Centre + b.Size / 2).Aggregate(Vector3.Max)
                + new Vector3(cell * 2);
        var surface = Thinning.To(Nets.Mesh(body, low, high, cell), triangles);
        int first = draft.Vertices.Count;
        // Normals come from the field and not from the triangles, so they keep to the round shape
        // even where the net has been thinned.
        foreach (var point in surface.Points)
            Corner(draft, point, body.Normal(point, .004f), new(point.X + point.Z, -point.Y));
        draft.Triangles.AddRange(surface.Corners.Select(corner => corner + first));
    }

    /// <summary>A long leaf that bends under its own weight.</summary>
    public void Leaf(
        Draft draft,
        Vector3 root,
        Vector3 way,
        float length,
        float width,
        float weight = .11f
    )
    {
        const int Parts = 9;
        way = Vector3.Normalize(way);
        // The leaf bends only in an upright plane, so one side serves for its whole length. A way
        // straight up or down would leave no side.
        var side = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitY));
        int first = draft.Vertices.Count;
        for (int i = 0; i <= Parts; i++)
        {
            // This is measured from the rib to the edge: about a fifth of width at the root, all
            // of it near the middle and .002 at the tip. Max is needed because the sine of a
            // rounded PI can fall below 0, for which Pow gives no number.
            float t = i / (float)Parts,
                half = width * Pow(Max(0, Sin(PI * Min(1, .04f + t * .96f))), .75f) + .002f;
            var normal = Vector3.Normalize(Vector3.Cross(side, way));
            if (normal.Y < 0)
                normal = -normal;
            for (int s = -1; s <= 1; s++)
                Corner(
                    draft,
                    root + side * s * half - normal * (s == 0 ? .010f : 0),
                    normal + side * s * .35f,
                    new(s * .5f + .5f, t)
                );
            // Nine equal steps make up the length. Each takes weight off the direction's height,
            // so a level leaf at .11 points about 6 degrees down after the first.
            root += way * length / Parts;
            way = Vector3.Normalize(way - new Vector3(0, weight, 0));
        }
        draft.Grid(first, Parts + 1, 3);
    }

    /// <summary>A finished mesh, such as a dress, put into the room.</summary>
    public void Put(MeshData mesh, Matrix4x4 how)
    {
        var draft = Of(mesh.Material);
        int first = draft.Vertices.Count;
        // The mesh is moved by how first and by Place after that. Its vertices don't go through
        // Corner, since they keep their own texture places and colours; only bones and weights are
        // emptied.
        var place = how * Place;
        if (!Matrix4x4.Invert(place, out var back))
            return;
        foreach (var corner in mesh.Vertices)
            draft.Add(
                corner with
                {
                    Place = Vector3.Transform(corner.Place, place),
                    Normal = Vector3.Normalize(
                        Vector3.TransformNormal(corner.Normal, Matrix4x4.Transpose(back))
                    ),
                    Bones = 0,
                    Weights = 0,
                }
            );
        draft.Triangles.AddRange(mesh.Triangles.Select(corner => corner + first));
    }
}
