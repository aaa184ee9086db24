/*
 * Splits the triangles that a field's zero line crosses, so that the line runs along mesh edges,
 * and drops the negative side unless both are wanted. Keep, Seam and BentSeam end in Cut, which
 * sorts triangles by the signs of their corners and asks Crossing where new corners go. BentSeam
 * runs Divide first, because Cut would miss a line that enters and leaves through the same edge.
 * The field is called from several threads at once.
 */
using System.Numerics;

namespace Bake;

/// <summary>Cuts a surface exactly along the line where a second field is 0: hems, seams, the mouth.</summary>
public static class Clip
{
    const float Nothing = 2e-4f;

    /// <summary>Keeps what lies where <paramref name="keep"/> is positive.</summary>
    public static Surface Keep(this Surface surface, Field keep) => Cut(surface, keep, false);

    /// <summary>Keeps both sides, so that the line runs along edges of the mesh.</summary>
    public static Surface Seam(this Surface surface, Field line) => Cut(surface, line, true);

    /// <summary>The same for a line that may be bent more than the mesh is fine.</summary>
    public static Surface BentSeam(this Surface surface, Field line) =>
        Cut(Divide(surface, line), line, true, 0.0005f);

    /// <summary>Divides the edges that a bent line crosses twice: both their ends lie on one side of it.</summary>
    static Surface Divide(Surface surface, Field line)
    {
        var result = new Surface { Points = [.. surface.Points] };
        float[] values = [.. surface.Points.AsParallel().AsOrdered().Select(p => line(p))];
        var middles = new Dictionary<(int, int), int>();

        // Gives the corner to put into this edge, or -1 for none. Both answers are remembered, so
        // that neighbouring triangles get the same corner and no gap opens.
        int Middle(int a, int b)
        {
            var edge = Surface.Edge(a, b);
            if (middles.TryGetValue(edge, out int known))
                return known;
            Vector3 from = result.Points[edge.Item1],
                to = result.Points[edge.Item2];
            // Edges with an added corner are not divided again, which ends the recursion in Add.
            // This relies on Edge putting the larger index second.
            if (edge.Item2 >= values.Length || values[a] > 0 != values[b] > 0)
                return middles[edge] = -1;
            // Times side, a value is positive where both ends lie, so the smallest sample reaches
            // furthest across. With ends at -0.003 and a sample at 0.001 the product is -0.001,
            // enough to divide.
            int side = values[a] > 0 ? 1 : -1;
            var furthest = Enumerable
                .Range(1, 11)
                .Select(i => Vector3.Lerp(from, to, i / 12f))
                .MinBy(at => side * line(at));
            if (side * line(furthest) > -Nothing)
                return middles[edge] = -1;
            result.Points.Add(furthest);
            return middles[edge] = result.Points.Count - 1;
        }

        void Add(int a, int b, int c)
        {
            for (int i = 0; i < 3; i++, (a, b, c) = (b, c, a))
                if (Middle(a, b) is >= 0 and var middle)
                {
                    Add(a, middle, c);
                    Add(middle, b, c);
                    return;
                }
            result.Triangle(a, b, c);
        }

        for (int i = 0; i < surface.Corners.Count; i += 3)
            Add(surface.Corners[i], surface.Corners[i + 1], surface.Corners[i + 2]);
        return result;
    }

    /// <param name="exact">Where the line leaves its chord through a triangle by more than this, it gets a corner in between.</param>
    static Surface Cut(Surface surface, Field field, bool both, float exact = float.MaxValue)
    {
        float[] values = new float[surface.Points.Count];
        Parallel.For(
            0,
            values.Length,
            i =>
            {
                float value = field(surface.Points[i]);
                // No corner may count as lying on the line: 0.00005 becomes 0.0002, -0.00005
                // becomes -0.0002, and 0 goes to the positive side. A cut edge then has ends of
                // opposite sign, as Crossing needs.
                values[i] =
                    MathF.Abs(value) >= Nothing ? value
                    : value < 0 ? -Nothing
                    : Nothing;
            }
        );
        var result = new Surface();
        int[] kept = new int[values.Length];
        Array.Fill(kept, -1);
        var cuts = new Dictionary<(int, int), int>();

        int Old(int point)
        {
            if (kept[point] < 0)
            {
                kept[point] = result.Points.Count;
                result.Points.Add(surface.Points[point]);
            }
            return kept[point];
        }

        // Both triangles at an edge share its one cut, or the mesh would tear along the line.
        int New(int a, int b)
        {
            var edge = Surface.Edge(a, b);
            if (!cuts.TryGetValue(edge, out int point))
            {
                point = cuts[edge] = result.Points.Count;
                result.Points.Add(
                    Crossing(
                        field,
                        surface.Points[edge.Item1],
                        surface.Points[edge.Item2],
                        values[edge.Item1],
                        values[edge.Item2]
                    )
                );
            }
            return point;
        }

        for (int i = 0; i < surface.Corners.Count; i += 3)
        {
            int a = surface.Corners[i],
                b = surface.Corners[i + 1],
                c = surface.Corners[i + 2];
            int inside =
                (values[a] > 0 ? 1 : 0) + (values[b] > 0 ? 1 : 0) + (values[c] > 0 ? 1 : 0);
            if (inside == 0 && !both)
                continue;
            if (inside is 0 or 3)
            {
                result.Triangle(Old(a), Old(b), Old(c));
                continue;
            }
            // turn the triangle until the corner that stands alone is its first
            while (values[a] > 0 != (inside == 1))
                (a, b, c) = (b, c, a);
            int ab = New(a, b),
                ac = New(a, c);
            if (
                exact < float.MaxValue
                && MathF.Abs(field((result.Points[ab] + result.Points[ac]) / 2)) > exact
            )
            {
                // The extra corner is sought between the lone corner and the middle of the
                // opposite side. If both have the same sign, the straight cut below is used
                // instead.
                Vector3 from = surface.Points[a],
                    to = (surface.Points[b] + surface.Points[c]) / 2;
                float beyond = field(to);
                if (values[a] > 0 != beyond > 0)
                {
                    int middle = result.Points.Count;
                    result.Points.Add(Crossing(field, from, to, values[a], beyond));
                    // Two triangles on the lone corner's side, three beyond it. Both sides are
                    // written, so exact belongs together with both.
                    result.Triangle(Old(a), ab, middle);
                    result.Triangle(Old(a), middle, ac);
                    result.Triangle(ab, Old(b), middle);
                    result.Triangle(Old(b), Old(c), middle);
                    result.Triangle(Old(c), ac, middle);
                    continue;
                }
            }
            // The tip at the lone corner is the positive part when inside is 1, the four-cornered
            // rest when it is 2.
            if (inside == 1 || both)
                result.Triangle(Old(a), ab, ac);
            if (inside == 2 || both)
            {
                result.Triangle(ab, Old(b), Old(c));
                result.Triangle(ab, Old(c), ac);
            }
        }
        return result;
    }

    /// <summary>
    /// Guesses the zero as if the field ran straight between the end values, then narrows the range
    /// with six real samples. Values of 0.003 and -0.001 give a first t of 0.75.
    /// </summary>
    static Vector3 Crossing(Field field, Vector3 from, Vector3 to, float valueFrom, float valueTo)
    {
        float low = 0,
            high = 1,
            t = valueFrom / (valueFrom - valueTo);
        for (int i = 0; i < 6; i++)
        {
            float value = field(Vector3.Lerp(from, to, t));
            if (value < 0 == valueFrom < 0)
                (low, valueFrom) = (t, value);
            else
                (high, valueTo) = (t, value);
            // Kept a tenth of the range away from both ends, so that it shrinks each time even
            // where the guess would stick to one end.
            t =
                low
                + (high - low) * Math.Clamp(valueFrom / (valueFrom - valueTo + 1e-12f), 0.1f, 0.9f);
        }
        return Vector3.Lerp(from, to, t);
    }
}
