using System.Numerics;

namespace Engine;

/// <summary>A line from a place into a direction of length 1.</summary>
public readonly record struct Ray(Vector3 From, Vector3 Way)
{
    public Vector3 At(float distance) => From + Way * distance;

    /// <summary>Whether a triangle lies ahead: how far off, and the shares of its corners there.</summary>
    public bool Meets(Vector3 a, Vector3 b, Vector3 c, out float distance, out Vector3 shares)
    {
        (distance, shares) = (0, default);
        b -= a;
        c -= a;
        var across = Vector3.Cross(Way, c);
        float area = Vector3.Dot(b, across);
        if (MathF.Abs(area) < 1e-12f)
            return false;
        var to = From - a;
        float u = Vector3.Dot(to, across) / area;
        if (u is < 0 or > 1)
            return false;
        var over = Vector3.Cross(to, b);
        float v = Vector3.Dot(Way, over) / area;
        if (v < 0 || u + v > 1)
            return false;
        distance = Vector3.Dot(c, over) / area;
        shares = new(1 - u - v, u, v);
        return distance >= 0;
    }

    /// <summary>The same ray seen from another space, and how much longer lengths are there.</summary>
    internal (Ray Ray, float Scale) In(Matrix4x4 space)
    {
        var way = Vector3.TransformNormal(Way, space);
        float scale = way.Length();
        return (new(Vector3.Transform(From, space), way / MathF.Max(scale, 1e-12f)), scale);
    }
}

/// <param name="Uv">Where on the texture, counted from its lower left corner as pixels are.</param>
public readonly record struct Hit(
    Collider Collider,
    Vector3 Point,
    Vector3 Normal,
    float Distance,
    Vector2 Uv = default,
    Vector2 Uv2 = default
);

public static class Rays
{
    /// <summary>The nearest thing in a ray's way.</summary>
    public static Hit? First(
        World world,
        Ray ray,
        float length = float.PositiveInfinity,
        Layers sees = Layers.All
    )
    {
        Hit? first = null;
        foreach (var collider in Scenery.Of(world).Colliders)
            if (
                sees.Sees(collider.Node) && collider.Cast(ray, first?.Distance ?? length) is { } hit
            )
                first = hit;
        return first;
    }

    /// <summary>Everything in a ray's way, the nearest first.</summary>
    public static List<Hit> All(
        World world,
        Ray ray,
        float length = float.PositiveInfinity,
        Layers sees = Layers.All
    )
    {
        var hits = new List<Hit>();
        foreach (var collider in Scenery.Of(world).Colliders)
            if (sees.Sees(collider.Node) && collider.Cast(ray, length) is { } hit)
                hits.Add(hit);
        hits.Sort((a, b) => a.Distance.CompareTo(b.Distance));
        return hits;
    }
}
