/*
 * Turns a few measured cross-sections into a signed distance that is negative inside the tube. The
 * constructor converts the rows to metres and resamples them once through Hermite into a table of
 * evenly spaced heights. Distance then reads a section from the table through At, measures
 * outwards in that slice, and lets Fields.Meet combine the result with the two flat ends. Nothing
 * changes after construction.
 */
namespace Bake;

/// <summary>
/// An upright tube given by its cross-sections: the main tool for bodies, sleeves and skirts. Between the rows it runs smoothly.
/// </summary>
public sealed class Loft
{
    const int Samples = 256,
        Values = 5;

    readonly float bottom,
        top,
        cap;
    readonly float[] table = new float[(Samples + 1) * Values];

    /// <summary>
    /// Rows in millimetres: height, centre x, centre z, half width, half depth, and roundness (2, an ellipse, when left out; more is
    /// boxier). <paramref name="cap"/> rounds the closed ends.
    /// </summary>
    public Loft(float cap, params float[][] rows)
    {
        this.cap = cap / 1000;
        // Sorting lets rows come in any order, but at least two are needed and their heights must
        // differ, since Hermite divides by the gap.
        float[][] sorted = rows.OrderBy(r => r[0])
            .Select(r =>
                new[]
                {
                    r[0] / 1000,
                    r[1] / 1000,
                    r[2] / 1000,
                    r[3] / 1000,
                    r[4] / 1000,
                    r.Length > 5 ? r[5] : 2,
                }
            )
            .ToArray();
        bottom = sorted[0][0];
        top = sorted[^1][0];
        for (int i = 0; i <= Samples; i++)
        {
            float y = bottom + (top - bottom) * i / Samples;
            int row = 0;
            while (row < sorted.Length - 2 && y > sorted[row + 1][0])
                row++;
            for (int value = 0; value < Values; value++)
                table[i * Values + value] = Hermite(sorted, row, y, value + 1);
        }
    }

    static float Hermite(float[][] rows, int row, float y, int value)
    {
        float[] a = rows[row],
            b = rows[row + 1];
        float height = b[0] - a[0],
            t = (y - a[0]) / height,
            straight = (b[value] - a[value]) / height;
        // The slope at an inner row is taken across both its neighbours, so the spans above and
        // below it agree and no kink shows; the end rows use their own span's straight slope.
        float before =
            row == 0 ? straight : (b[value] - rows[row - 1][value]) / (b[0] - rows[row - 1][0]);
        float after =
            row == rows.Length - 2
                ? straight
                : (rows[row + 2][value] - a[value]) / (rows[row + 2][0] - a[0]);
        float t2 = t * t,
            t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a[value]
            + (t3 - 2 * t2 + t) * height * before
            + (-2 * t3 + 3 * t2) * b[value]
            + (t3 - t2) * height * after;
    }

    public readonly record struct Section(
        float X,
        float Z,
        float HalfWidth,
        float HalfDepth,
        float Roundness
    );

    public Section At(float y)
    {
        float f = Math.Clamp((y - bottom) / (top - bottom), 0, 1) * Samples;
        // At the very top f is 256, so i is held at 255 and the fraction becomes 1, which keeps
        // the next sample inside the table.
        int i = Math.Min(Samples - 1, (int)f);
        f -= i;
        int o = i * Values;
        float Value(int v) => table[o + v] + (table[o + v + Values] - table[o + v]) * f;
        return new(Value(0), Value(1), Value(2), Value(3), Value(4));
    }

    /// <summary>Distance to the tube; <paramref name="grow"/> widens it on all sides.</summary>
    public float Distance(float x, float y, float z, float grow = 0)
    {
        var at = At(y);
        x = MathF.Abs(x - at.X);
        z = MathF.Abs(z - at.Z);
        float wide = at.HalfWidth + grow,
            deep = at.HalfDepth + grow,
            inner = -0.9f * MathF.Min(wide, deep),
            length = MathF.Sqrt(x * x + z * z),
            side = inner;
        // On the axis the ray below has no direction and would give 0 / 0, so side keeps its floor
        // there.
        if (length >= 1e-5f)
        {
            float u = x / wide,
                w = z / deep,
                n = at.Roundness;
            float size =
                n < 2.02f
                    ? MathF.Sqrt(u * u + w * w)
                    : MathF.Pow(MathF.Pow(u, n) + MathF.Pow(w, n), 1 / n);
            // Dividing length by size gives the outline's radius along this ray. With half width
            // 0.1, a point 0.2 out along x has size 2 and side 0.1. Off the main axes this
            // overstates the shortest distance.
            side = MathF.Max(length - length / size, inner);
        }
        float end = MathF.Abs(y - (bottom + top) / 2) - (top - bottom) / 2;
        return Fields.Meet(side, end - grow, cap);
    }
}
