/*
 * Builds the meshes of wires, beads, pearls and lathe work for a Sewing. Tube and Bead let Worn
 * place their points, so one call may make two copies; Turned expects points already placed, and
 * Pearl sits straight on the solid. Each adds its corners in a fixed order and then works out
 * triangle indices from that order, so both loops must change together. Tube, Bead and Pearl send
 * their triangles through Outwards, since a mirrored copy reverses the winding.
 */
using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>Wire and beads. Without a number of sides, each gets as many as its size needs.</summary>
static class Smithing
{
    /// <summary>Points of a thing in its own space, as they lie on the body: once, or on both sides.</summary>
    public static IEnumerable<Vector3[]> Worn(this Sewing sewing, Vector3[] points)
    {
        // Without an anchor the points already are in body space and go back as the same array.
        if (sewing.Cloth.Anchor is not { } anchor)
        {
            yield return points;
            yield break;
        }
        var placed = Array.ConvertAll(points, p => anchor.Place(p));
        yield return placed;
        // Mirrored after placing, across the body's middle plane, so the copy is a true mirror
        // image and not a second placement.
        if (anchor.Both)
            yield return Array.ConvertAll(placed, p => p with { X = -p.X });
    }

    public static void Tube(
        this Sewing sewing,
        Vector3[] line,
        float radius,
        bool closed,
        Thread thread,
        int sides = 0
    )
    {
        if (sewing.Far && radius < 0.001f)
            return;
        // smooth light hides the corners of a thin wire
        sides = sewing.Sides(
            sides > 0 ? sides
            : radius < 0.003f ? 3
            : 4
        );
        // Gives the polygon the circumference of the circle: three sides widen the radius by about
        // 1.21, four by about 1.11. The choice of sides above uses the radius as given, the
        // tolerance below the widened one.
        radius *= PI / (sides * Sin(PI / sides)); // as wide as a round one, on average
        // A closed line gets its first point again at the end, so that the thinning sees the
        // closing stretch too. The repeat is dropped afterwards, because the loops below wrap
        // round by themselves.
        var whole = closed ? [.. line, line[0]] : line;
        int[] bends = Sparse.Lines(
            whole.Length,
            1,
            (i, _) => whole[i],
            sewing.Far ? 0.006f
                : sewing.Polished ? 0.0001f
                : Max(0.0004f, radius * 0.2f)
        );
        line = [.. bends.SkipLast(closed ? 1 : 0).Select(i => whole[i])];
        foreach (var points in sewing.Worn(line))
        {
            int count = points.Length,
                first = sewing.On(thread).Vertices.Count;
            var side = Vector3.Zero;
            for (int j = 0; j < count; j++)
            {
                // The direction runs from the point before to the point after, so a ring stands
                // midway in a bend; at the ends of an open line the point itself replaces the
                // missing neighbour.
                var next = points[closed ? (j + 1) % count : Math.Min(count - 1, j + 1)];
                var along = Vector3.Normalize(
                    next - points[closed ? (j + count - 1) % count : Math.Max(0, j - 1)]
                );
                // The first ring takes a helper axis that is not nearly parallel to the line, or
                // the cross product could vanish. Later rings keep the side before, less its part
                // along the line, so the wire does not twist from ring to ring.
                side =
                    side == Vector3.Zero
                        ? Vector3.Cross(along, Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY)
                        : side - along * Vector3.Dot(side, along);
                side = Vector3.Normalize(side);
                var up = Vector3.Cross(along, side);
                // One corner more than there are sides: the last lies on the first but carries its
                // own texture place, so the pattern does not run backwards at the seam.
                for (int i = 0; i <= sides; i++)
                {
                    var (sin, cos) = SinCos(i * Tau / sides);
                    var away = side * cos + up * sin;
                    sewing.Corner(
                        thread,
                        points[j] + away * radius,
                        away,
                        new(i * 0.002f, j * 0.004f),
                        1,
                        points[j]
                    );
                }
            }
            var draft = sewing.On(thread);
            for (int j = 0; j < (closed ? count : count - 1); j++)
            for (int i = 0; i < sides; i++)
            {
                // Each ring holds sides + 1 corners. On a closed line of 10 points the last ring,
                // j = 9, joins ring 0; an open line stops one ring earlier and never wraps.
                int a = first + j * (sides + 1) + i,
                    b = first + (j + 1) % count * (sides + 1) + i;
                Outwards(draft, a, a + 1, b);
                Outwards(draft, a + 1, b + 1, b);
            }
        }
    }

    public static void Bead(
        this Sewing sewing,
        Vector3 middle,
        Vector3 radii,
        Thread thread,
        int sides = 0,
        Rigging? bones = null
    )
    {
        // The limit is for the length of all three radii together: a ball of 0.006 measures 0.0104
        // and asks for 6 sides, one of 0.007 measures 0.0121 and asks for 8.
        sides = sewing.Sides(
            sides > 0 ? sides
            : radii.Length() < 0.012f ? 6
            : 8
        );
        int rows = Math.Max(2, sides / 2);
        foreach (
            var worn in sewing.Worn([
                middle,
                middle + Vector3.UnitX,
                middle + Vector3.UnitY,
                middle + Vector3.UnitZ,
            ])
        )
        {
            // The placed unit steps give back the thing's axes, with the anchor's turn, size and
            // mirroring in them.
            Vector3 x = worn[1] - worn[0],
                y = worn[2] - worn[0],
                z = worn[3] - worn[0];
            int first = sewing.On(thread).Vertices.Count;
            for (int j = 0; j <= rows; j++)
            for (int i = 0; i <= sides; i++)
            {
                var (sin, cos) = SinCos(i * Tau / sides);
                // Runs from the lower pole at j = 0 to the upper at j = rows; at both, a whole row
                // of corners shares one point.
                var (high, wide) = SinCos((j / (float)rows - 0.5f) * PI);
                // Dividing by the radii gives the true normal of an ellipsoid, which leans towards
                // its flatter side. No radius may be zero.
                Vector3 way = new(wide * sin, high, wide * cos),
                    at = way * radii,
                    normal = way / radii;
                sewing.Corner(
                    thread,
                    worn[0] + x * at.X + y * at.Y + z * at.Z,
                    Vector3.Normalize(x * normal.X + y * normal.Y + z * normal.Z),
                    new(i * 0.003f, j * 0.003f),
                    1,
                    worn[0],
                    bones: bones
                );
            }
            var draft = sewing.On(thread);
            for (int j = 0; j < rows; j++)
            for (int i = 0; i < sides; i++)
            {
                int a = first + j * (sides + 1) + i,
                    b = a + sides + 1;
                // At the poles one triangle of each square has no area and is left out: 6 sides
                // and 3 rows make 24 triangles.
                if (j > 0)
                    Outwards(draft, a, a + 1, b);
                if (j < rows - 1)
                    Outwards(draft, a + 1, b + 1, b);
            }
        }
    }

    /// <summary>A grid of points, row after row, which close to a ring.</summary>
    public static void Turned(
        this Sewing sewing,
        Vector3[] points,
        int rows,
        int columns,
        Thread thread
    )
    {
        int first = sewing.On(thread).Vertices.Count;
        for (int i = 0; i < rows; i++)
        for (int j = 0; j < columns; j++)
        {
            Vector3 Near(int row, int column) => points[row * columns + column];
            // The last row must repeat the first, so both ends skip the repeat: of 17 rows, row 0
            // and row 16 both look at rows 1 and 15, get the same normal and show no seam.
            Vector3 round = Near(i == rows - 1 ? 1 : i + 1, j) - Near(i == 0 ? rows - 2 : i - 1, j),
                along = Near(i, Math.Min(columns - 1, j + 1)) - Near(i, Math.Max(0, j - 1));
            var normal = Vector3.Normalize(Vector3.Cross(round, along));
            sewing.Corner(
                thread,
                Near(i, j),
                normal,
                new(i * 0.004f, j * 0.004f),
                1,
                Near(i, j) - normal * 0.001f
            );
        }
        sewing.On(thread).Grid(first, rows, columns);
    }

    /// <summary>A bead that lies on something: some corners round its top, as many below its middle, and no underside.</summary>
    public static void Pearl(this Sewing sewing, Vector3 middle, float radius, Thread thread)
    {
        int around = sewing.Sides(5);
        var up = sewing.Solid.Normal(middle, 0.002f);
        var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, up));
        var other = Vector3.Cross(up, side);
        int Put(Vector3 way) =>
            sewing.Corner(
                thread,
                middle + way * radius * 1.08f,
                way,
                new Vector2(1 + Vector3.Dot(way, side), 1 + Vector3.Dot(way, other)) * 0.007f,
                1,
                middle
            );
        int top = Put(up);
        // Even corners lie above the middle, odd ones below, in one zigzag round the pearl; with 5
        // around there are 10, 36 degrees apart.
        for (int i = 0; i < 2 * around; i++)
        {
            var (sin, cos) = SinCos(i * PI / around);
            Put(Vector3.Normalize(side * cos + other * sin + up * (i % 2 == 0 ? 0.45f : -0.4f)));
        }
        int Ring(int i) => top + 1 + i % (2 * around);
        for (int i = 0; i < 2 * around; i++)
        {
            // Three corners in a row make the zigzag band, and each even one also closes the cap
            // to the next even one: 10 + 5 triangles for 5 around.
            Outwards(sewing.On(thread), Ring(i), Ring(i + 1), Ring(i + 2));
            if (i % 2 == 0)
                Outwards(sewing.On(thread), top, Ring(i), Ring(i + 2));
        }
    }

    /// <summary>Turns the triangle so that it faces as its normals do.</summary>
    public static void Outwards(Draft draft, int a, int b, int c)
    {
        Vertex p = draft.Vertices[a],
            q = draft.Vertices[b],
            r = draft.Vertices[c];
        // A negative product means that the winding faces against the summed normals, so two
        // corners swap; at zero the given order stays. All three corners must already be in this
        // draft.
        if (
            Vector3.Dot(
                Vector3.Cross(q.Place - p.Place, r.Place - p.Place),
                p.Normal + q.Normal + r.Normal
            ) < 0
        )
            (b, c) = (c, b);
        draft.Triangle(a, b, c);
    }
}
