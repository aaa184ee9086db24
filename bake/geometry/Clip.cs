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

    static Surface Cut(Surface surface, Field field, bool both)
    {
        float[] values = new float[surface.Points.Count];
        Parallel.For(
            0,
            values.Length,
            i =>
            {
                float value = field(surface.Points[i]);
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
            t =
                low
                + (high - low) * Math.Clamp(valueFrom / (valueFrom - valueTo + 1e-12f), 0.1f, 0.9f);
        }
        return Vector3.Lerp(from, to, t);
    }
}
