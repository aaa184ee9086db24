/*
 * Sorts the given points, gives each a slope, and answers every lookup with a cubic between the
 * two neighbours of x; at least one point is needed.
 */
namespace Bake;

/// <summary>A smooth line through points; level beyond both ends. It never swings past the values it was given.</summary>
public sealed class Curve
{
    readonly (float X, float Y)[] points;
    readonly float[] slopes;

    public Curve(IEnumerable<(float X, float Y)> given)
    {
        points = [.. given.OrderBy(p => p.X)];
        slopes = new float[points.Length];
        for (int i = 1; i < points.Length - 1; i++)
        {
            float before = Slope(i - 1),
                after = Slope(i);
            // The harmonic mean leans to the flatter side: slopes 1 and 3 give 1.5, not 2. At a
            // peak, a valley or a flat stretch it is 0, as at both ends.
            slopes[i] = before * after <= 0 ? 0 : 2 * before * after / (before + after);
        }
    }

    float Slope(int i) =>
        (points[i + 1].Y - points[i].Y) / MathF.Max(points[i + 1].X - points[i].X, 1e-6f);

    public float From => points[0].X;
    public float To => points[^1].X;

    public float this[float x]
    {
        get
        {
            // Written as a negation so that NaN ends here too. Past both checks x lies strictly
            // inside, so the search stops and h is above zero even where points share an X.
            if (!(x > From))
                return points[0].Y;
            if (x >= To)
                return points[^1].Y;
            int i = 0;
            while (x > points[i + 1].X)
                i++;
            var (a, b) = (points[i], points[i + 1]);
            float h = b.X - a.X,
                t = (x - a.X) / h,
                t2 = t * t,
                t3 = t2 * t;
            return (2 * t3 - 3 * t2 + 1) * a.Y
                + (t3 - 2 * t2 + t) * h * slopes[i]
                + (-2 * t3 + 3 * t2) * b.Y
                + (t3 - t2) * h * slopes[i + 1];
        }
    }
}
