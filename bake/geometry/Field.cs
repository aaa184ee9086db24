using System.Numerics;

namespace Bake;

/// <summary>How far a point lies from a surface, in metres; below 0 is inside. Must return a number everywhere.</summary>
public delegate float Field(Vector3 at);

/// <summary>Shapes as distances, and what can be asked of any of them.</summary>
public static class Fields
{
    /// <summary>Union whose seam is rounded over the width <paramref name="soft"/>. Two equal surfaces swell by a quarter of it.</summary>
    public static float Join(float a, float b, float soft)
    {
        float near = MathF.Max(soft - MathF.Abs(a - b), 0) / soft;
        return MathF.Min(a, b) - near * near * soft * 0.25f;
    }

    /// <summary>What both have in common, with a rounded edge.</summary>
    public static float Meet(float a, float b, float soft) => -Join(-a, -b, soft);

    /// <summary>A stick with round ends whose radius changes along it.</summary>
    public static float Cone(Vector3 at, Vector3 from, Vector3 to, float radiusFrom, float radiusTo)
    {
        var along = to - from;
        float t = Math.Clamp(Vector3.Dot(at - from, along) / along.LengthSquared(), 0, 1);
        return Vector3.Distance(at, from + along * t) - Mix(radiusFrom, radiusTo, t);
    }

    /// <summary>How far off a line through all these points is.</summary>
    public static float Line(Vector3 at, Vector3[] points)
    {
        float nearest = float.MaxValue;
        for (int i = 1; i < points.Length; i++)
            nearest = MathF.Min(nearest, Cone(at, points[i - 1], points[i], 0, 0));
        return nearest;
    }

    public static float Ellipsoid(Vector3 at, Vector3 centre, Vector3 radii)
    {
        at -= centre;
        float size = (at / radii).Length(),
            slope = (at / (radii * radii)).Length();
        return slope < 1e-6f
            ? -MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z))
            : size * (size - 1) / slope;
    }

    public static float Mix(float a, float b, float t) => a + (b - a) * t;

    /// <summary>A smooth way from <paramref name="b"/> to <paramref name="c"/>, between the place before them and the one after.</summary>
    /// <param name="t">0 at <paramref name="b"/>, 1 at <paramref name="c"/>.</param>
    public static Vector3 Bend(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));

    /// <summary>A place on the smooth line through all points.</summary>
    /// <param name="at">0 is the first point, 1 the second, 1.5 lies between the second and the third.</param>
    /// <param name="closed">The line goes on from the last point to the first.</param>
    public static Vector3 Through(IReadOnlyList<Vector3> points, float at, bool closed = false)
    {
        int count = points.Count,
            i = closed ? (int)at : Math.Min((int)at, count - 2);
        Vector3 Point(int k) => points[closed ? (k + count) % count : Math.Clamp(k, 0, count - 1)];
        return Bend(Point(i - 1), Point(i), Point(i + 1), Point(i + 2), at - i);
    }

    /// <summary>A place on a Bézier curve.</summary>
    public static Vector3 Bezier(Vector3 from, Vector3 leave, Vector3 reach, Vector3 to, float t)
    {
        float s = 1 - t;
        return s * s * s * from + 3 * s * s * t * leave + 3 * s * t * t * reach + t * t * t * to;
    }

    /// <summary>0 up to <paramref name="from"/>, 1 from <paramref name="to"/> on, smooth between; the limits may also descend.</summary>
    public static float Step(float from, float to, float x)
    {
        float t = Math.Clamp((x - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    public static float Bell(float x, float y, float centreX, float centreY, float width)
    {
        x -= centreX;
        y -= centreY;
        return MathF.Exp(-(x * x + y * y) / (2 * width * width));
    }

    public static Vector3 Gradient(this Field field, Vector3 at, float step = 0.001f)
    {
        Vector3 x = new(step, 0, 0),
            y = new(0, step, 0),
            z = new(0, 0, step);
        return new Vector3(
                field(at + x) - field(at - x),
                field(at + y) - field(at - y),
                field(at + z) - field(at - z)
            ) / (2 * step);
    }

    public static Vector3 Normal(this Field field, Vector3 at, float step = 0.001f)
    {
        var slope = field.Gradient(at, step);
        return slope.LengthSquared() < 1e-12f ? Vector3.UnitY : Vector3.Normalize(slope);
    }

    /// <summary>Moves a point onto the surface, but never further than <paramref name="reach"/> in one step.</summary>
    public static Vector3 Project(this Field field, Vector3 at, int steps = 3, float reach = 0.02f)
    {
        for (int i = 0; i < steps; i++)
        {
            var slope = field.Gradient(at);
            float steep = slope.LengthSquared();
            if (steep < 1e-6f)
                break;
            var move = slope * (field(at) / steep);
            float length = move.Length();
            if (length > reach)
                move *= reach / length;
            at -= move;
            if (length < 1e-5f)
                break;
        }
        return at;
    }

    /// <summary>Share of the sky that a point of the surface sees: dark in folds, 1 in the open.</summary>
    public static float Openness(this Field field, Vector3 at, Vector3 normal)
    {
        float hidden = 0,
            share = 1,
            all = 0;
        for (int i = 1; i <= 5; i++)
        {
            float far = 0.008f * i * (1 + i * 0.35f);
            hidden += share * Math.Clamp((far - field(at + normal * far)) / far, 0, 1);
            all += share;
            share *= 0.8f;
        }
        return 1 - 0.85f * hidden / all;
    }
}
