/*
 * Samples a field on a regular grid, where negative means inside, and builds triangles from its
 * sign changes. Mesh first gives each mixed cell one point, placed by Middle, then joins the four
 * cells round each crossed grid edge through Quad, and last pulls the points onto the field. The
 * cell pass must be finished before the quads, which look up its point numbers in ids. Fields are
 * called from several threads at once.
 */
using System.Numerics;

namespace Bake;

/// <summary>Makes a surface of a field: one point in every cell that the surface crosses, neighbours joined.</summary>
public static class Nets
{
    public static Surface Mesh(Field field, Vector3 from, Vector3 to, float cell) =>
        Mesh(field, from, to, new Vector3(cell));

    public static Surface Mesh(Field field, Vector3 from, Vector3 to, Vector3 cell)
    {
        // The extra two samples carry the grid past the far corner: a length of 1 with cells of
        // 0.3 gives 5 samples, the last at 1.2.
        int nx = (int)((to.X - from.X) / cell.X) + 2,
            ny = (int)((to.Y - from.Y) / cell.Y) + 2,
            nz = (int)((to.Z - from.Z) / cell.Z) + 2;
        int At(int x, int y, int z) => (y * nz + z) * nx + x;

        float[] values = Sample(field, from, cell, nx, ny, nz);
        var surface = new Surface();
        // Holds a point number for each cell, filed under its lowest corner; -1 marks a cell
        // without a point.
        int[] ids = new int[values.Length];
        Array.Fill(ids, -1);
        Span<float> corners = stackalloc float[8];
        for (int y = 0; y < ny - 1; y++)
        for (int z = 0; z < nz - 1; z++)
        for (int x = 0; x < nx - 1; x++)
        {
            int inside = 0;
            for (int i = 0; i < 8; i++)
            {
                // Bit 0 of i steps in x, bit 1 in y and bit 2 in z, so corner 5 is x + 1, z + 1.
                // Middle relies on the same order.
                corners[i] = values[At(x + (i & 1), y + ((i >> 1) & 1), z + (i >> 2))];
                if (corners[i] < 0)
                    inside++;
            }
            if (inside is 0 or 8)
                continue;
            ids[At(x, y, z)] = surface.Points.Count;
            surface.Points.Add(from + (Middle(corners) + new Vector3(x, y, z)) * cell);
        }

        // Starts at 1 because a quad needs the cells before the edge. A surface that reaches the
        // side of the box therefore stays open there.
        for (int y = 1; y < ny - 1; y++)
        for (int z = 1; z < nz - 1; z++)
        for (int x = 1; x < nx - 1; x++)
        {
            bool inside = values[At(x, y, z)] < 0;
            // The four cells are listed round the edge so that the triangles turn
            // counter-clockwise seen from outside; flip reverses them where the edge leads
            // inwards.
            if (inside != values[At(x + 1, y, z)] < 0)
                Quad(
                    surface,
                    ids[At(x, y - 1, z - 1)],
                    ids[At(x, y, z - 1)],
                    ids[At(x, y, z)],
                    ids[At(x, y - 1, z)],
                    !inside
                );
            if (inside != values[At(x, y + 1, z)] < 0)
                Quad(
                    surface,
                    ids[At(x - 1, y, z - 1)],
                    ids[At(x - 1, y, z)],
                    ids[At(x, y, z)],
                    ids[At(x, y, z - 1)],
                    !inside
                );
            if (inside != values[At(x, y, z + 1)] < 0)
                Quad(
                    surface,
                    ids[At(x - 1, y - 1, z)],
                    ids[At(x, y - 1, z)],
                    ids[At(x, y, z)],
                    ids[At(x - 1, y, z)],
                    !inside
                );
        }

        var points = surface.Points.ToArray();
        Parallel.For(0, points.Length, i => points[i] = field.Project(points[i], 2, cell.X * 0.7f));
        surface.Points = [.. points];
        return surface;
    }

    /// <summary>
    /// Far from the surface one look answers for a whole block: a field never changes faster than the way to it, give or take the
    /// flattened ellipsoids, hence the wide margin.
    /// </summary>
    static float[] Sample(Field field, Vector3 from, Vector3 cell, int nx, int ny, int nz)
    {
        const int Block = 4;
        float[] values = new float[nx * ny * nz];
        // For cubic cells of 0.01 this is about 0.076, while the block's farthest sample lies only
        // 0.026 from its middle.
        float far = cell.Length() * Block * 0.5f * 2.2f;
        // Each task fills its own four layers of y, so no two write the same value. The count
        // rounds up: 10 layers make 3 tasks.
        Parallel.For(
            0,
            (ny + Block - 1) / Block,
            block =>
            {
                int y0 = block * Block,
                    y1 = Math.Min(ny, y0 + Block);
                for (int z0 = 0; z0 < nz; z0 += Block)
                for (int x0 = 0; x0 < nx; x0 += Block)
                {
                    float middle = field(
                        from + (new Vector3(x0, y0, z0) + new Vector3((Block - 1) * 0.5f)) * cell
                    );
                    bool same = MathF.Abs(middle) > far;
                    for (int y = y0; y < y1; y++)
                    for (int z = z0; z < Math.Min(nz, z0 + Block); z++)
                    for (int x = x0; x < Math.Min(nx, x0 + Block); x++)
                        values[(y * nz + z) * nx + x] = same
                            ? middle
                            : field(from + new Vector3(x, y, z) * cell);
                }
            }
        );
        return values;
    }

    /// <summary>The mean of the places where the surface crosses a cell's edges.</summary>
    static Vector3 Middle(ReadOnlySpan<float> corners)
    {
        var sum = Vector3.Zero;
        int crossings = 0;
        for (int a = 0; a < 8; a++)
        for (int bit = 1; bit < 8; bit <<= 1)
        {
            // Setting a bit that is already set gives a again, so each of the 12 edges is visited
            // once, from its lower end.
            int b = a | bit;
            if (b == a || corners[a] < 0 == corners[b] < 0)
                continue;
            Vector3 start = new(a & 1, (a >> 1) & 1, a >> 2),
                end = new(b & 1, (b >> 1) & 1, b >> 2);
            // Corners of -1 and 3 give a share of 0.25. The signs differ here, so the divisor
            // cannot be zero.
            sum += Vector3.Lerp(start, end, corners[a] / (corners[a] - corners[b]));
            crossings++;
        }
        return sum / crossings;
    }

    static void Quad(Surface surface, int a, int b, int c, int d, bool flip)
    {
        if (a < 0 || b < 0 || c < 0 || d < 0)
            return;
        if (flip)
            (b, d) = (d, b);
        var points = surface.Points;
        // Cutting along the shorter diagonal avoids long slivers.
        if (
            Vector3.DistanceSquared(points[a], points[c])
            <= Vector3.DistanceSquared(points[b], points[d])
        )
        {
            surface.Triangle(a, b, c);
            surface.Triangle(a, c, d);
        }
        else
        {
            surface.Triangle(a, b, d);
            surface.Triangle(b, c, d);
        }
    }
}
