/*
 * Finds where rays hit boxes, capsules and posed meshes. Enabling a collider lists it in its
 * world's scenery, and disabling it takes it out. Each shape's Cast brings the ray into local
 * space, searches there, and divides the local distance by the scale that came with the ray to get
 * a world distance. Found then applies the length limit and builds the hit. MeshCollider passes
 * its posed vertices between its private steps through one field, so its casts must not overlap.
 */
using System.Numerics;

namespace Engine;

/// <summary>A shape that rays hit.</summary>
public abstract class Collider : Component
{
    /// <summary>Where the ray enters, if it does within that length.</summary>
    public abstract Hit? Cast(Ray ray, float length = float.PositiveInfinity);

    protected internal override void OnEnabled() => Scenery.Of(World).Colliders.Add(this);

    protected internal override void OnDisabled() => Scenery.Of(World).Colliders.Remove(this);

    /// <summary>
    /// Both limits count as hits; a distance below zero or beyond the length gives null. The normal
    /// may come in any length, since it is normalised here.
    /// </summary>
    private protected Hit? Found(
        Ray ray,
        float distance,
        Vector3 normal,
        float length,
        Vector2 uv = default,
        Vector2 uv2 = default
    ) =>
        distance >= 0 && distance <= length
            ? new(this, ray.At(distance), Vector3.Normalize(normal), distance, uv, uv2)
            : null;
}

/// <summary>A box in the node's own space. Without a size it covers a canvas node's rectangle.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Centre { get; set; }
    /// <summary>
    /// While this is zero and the node has a box, Centre is ignored too: a rectangle 100 by 40 with
    /// pivot 0 0 gets the centre 50 20 and reaches 1 to the front and back.
    /// </summary>
    public Vector3 Size { get; set; }

    public override Hit? Cast(Ray ray, float length = float.PositiveInfinity)
    {
        var (centre, half) = (Centre, Size / 2);
        if (Size == default && Node.Box is { } box)
            (centre, half) = (
                new((new Vector2(.5f) - box.Pivot) * box.Size, 0),
                new(box.Size / 2, 1)
            );
        var (local, scale) = ray.In(Node.FromWorld);
        float enter = 0,
            leave = float.PositiveInfinity;
        // Stays in use when the ray starts inside: no side then raises enter above 0, and the hit
        // lies at the start, facing back along the ray.
        var normal = -local.Way;
        for (int axis = 0; axis < 3; axis++)
        {
            float from = local.From[axis] - centre[axis],
                way = local.Way[axis];
            // Parallel to this pair of sides the division below would fail, so the ray either
            // misses at once or is not limited by this axis.
            if (MathF.Abs(way) < 1e-9f)
            {
                if (MathF.Abs(from) > half[axis])
                    return null;
                continue;
            }
            // With half 1, from -3 and way 1 the ray enters at 2 and leaves at 4. The latest entry
            // and the earliest exit over the three axes bound the stretch inside.
            float near = (-MathF.Sign(way) * half[axis] - from) / way;
            if (near > enter)
            {
                enter = near;
                normal = default;
                normal[axis] = -MathF.Sign(way);
            }
            leave = MathF.Min(leave, (MathF.Sign(way) * half[axis] - from) / way);
        }
        // A box behind the ray has a negative leave, which is less than the 0 that enter starts
        // with, so it is missed too.
        return enter > leave
            ? null
            : Found(ray, enter / scale, Vector3.TransformNormal(normal, Node.ToWorld), length);
    }
}

/// <summary>An upright capsule in the node's own space.</summary>
public sealed class CapsuleCollider : Collider
{
    public Vector3 Centre { get; set; }
    public float Radius { get; set; } = .5f;

    /// <summary>The length from end to end, the round ends included.</summary>
    public float Height { get; set; } = 2;

    public override Hit? Cast(Ray ray, float length = float.PositiveInfinity)
    {
        var (local, scale) = ray.In(Node.FromWorld);
        // Half the straight part: height 2 and radius .5 leave .5. A height below twice the radius
        // gives 0, and the shape is a ball.
        float half = MathF.Max(0, Height / 2 - Radius);
        var from = local.From - Centre;
        float best = float.PositiveInfinity;

        // the side: a circle seen from above
        var (a, b) = (new Vector2(from.X, from.Z), new Vector2(local.Way.X, local.Way.Z));
        // A miss makes side infinite, and the height test then fails, also for a level ray, where
        // 0 times infinity is NaN.
        if (
            Enter(b.LengthSquared(), Vector2.Dot(a, b), a.LengthSquared() - Radius * Radius)
                is var side
            && MathF.Abs(from.Y + local.Way.Y * side) <= half
        )
            best = side;
        foreach (float end in (ReadOnlySpan<float>)[-half, half])
        {
            var to = from - new Vector3(0, end, 0);
            best = MathF.Min(
                best,
                Enter(1, Vector3.Dot(to, local.Way), to.LengthSquared() - Radius * Radius)
            );
        }
        if (float.IsPositiveInfinity(best))
            return null;
        var point = from + local.Way * best;
        // Points away from the nearest place on the middle line, which suits the side and both
        // round ends alike.
        var normal = point - new Vector3(0, Math.Clamp(point.Y, -half, half), 0);
        return Found(ray, best / scale, Vector3.TransformNormal(normal, Node.ToWorld), length);
    }

    /// <summary>The first solution of a·t² + 2b·t + c = 0 that lies ahead.</summary>
    static float Enter(float a, float b, float c)
    {
        // From 3 away, straight at a ball of radius 1: b is -3 and c is 8, so root is 1 and t is
        // 2.
        float root = b * b - a * c;
        if (a < 1e-9f || root < 0)
            return float.PositiveInfinity;
        float t = (-b - MathF.Sqrt(root)) / a;
        return t >= 0 ? t
            : c < 0 ? 0 // from inside
            : float.PositiveInfinity;
    }
}

/// <summary>The exact surface of the models on its node, as they are posed now.</summary>
public sealed class MeshCollider : Collider
{
    /// <summary>
    /// Scratch space that only grows, so it may be longer than the current part's vertices; go by
    /// the part's own indices, not by its length.
    /// </summary>
    [Own]
    Vector3[] posed = [];

    /// <summary>When this is set, rays meet only this one mesh.</summary>
    public ModelPart? Only { get; set; }

    public override Hit? Cast(Ray ray, float length = float.PositiveInfinity)
    {
        Hit? first = null;
        // The nearest hit so far becomes the length limit, so a later part replaces it only if it
        // is no farther away.
        foreach (var component in Node.Components)
            if (component is Model { Enabled: true } model)
                foreach (var part in model.PartList)
                    first =
                        part.Shown && (Only ?? part) == part
                            ? Cast(part, ray, first?.Distance ?? length) ?? first
                            : first;
        return first;
    }

    Hit? Cast(ModelPart part, Ray ray, float length)
    {
        var world = part.ToWorld;
        // A part whose matrix cannot be inverted, for instance one scaled to nothing, is not hit.
        if (!Matrix4x4.Invert(world, out var back))
            return null;
        var (local, scale) = ray.In(back);
        if (!Cast(part, local, out float distance, out int corner, out var shares))
            return null;
        var v = part.Seen;
        int[] t = part.Data.Triangles;
        var (a, b, c) = (t[corner], t[corner + 1], t[corner + 2]);
        var normal = Vector3.Cross(posed[b] - posed[a], posed[c] - posed[a]);
        // Triangles are hit from both sides, so the normal is turned to face the ray.
        if (Vector3.Dot(normal, local.Way) > 0)
            normal = -normal;
        var uv = v[a].Uv * shares.X + v[b].Uv * shares.Y + v[c].Uv * shares.Z;
        var uv2 = v[a].Uv2 * shares.X + v[b].Uv2 * shares.Y + v[c].Uv2 * shares.Z;
        return Found(
            ray,
            distance / scale,
            Vector3.TransformNormal(normal, world),
            length,
            new(uv.X, 1 - uv.Y),
            new(uv2.X, 1 - uv2.Y)
        );
    }

    /// <summary>
    /// Poses the whole part, then tries each triangle that is not hidden. The corner is the index
    /// in Triangles where the nearest one begins, or -1 for none; shares are the weights of its
    /// three corners, used to blend their uvs.
    /// </summary>
    bool Cast(ModelPart part, Ray ray, out float distance, out int corner, out Vector3 shares)
    {
        var vertices = part.Mixed();
        if (posed.Length < vertices.Length)
            posed = new Vector3[vertices.Length];
        for (int i = 0; i < vertices.Length; i++)
            posed[i] = ModelPart.Posed(vertices[i], part.Bones?.Matrices);
        (distance, corner, shares) = (float.PositiveInfinity, -1, default);
        int[] triangles = part.Data.Triangles;
        for (int i = 0; i < triangles.Length; i += 3)
        {
            // Hidden has one flag for each triangle: index 6 belongs to flag 2.
            if (part.Hidden is { } hidden && hidden[i / 3])
                continue;
            var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            if (
                ray.Meets(posed[a], posed[b], posed[c], out float far, out var here)
                && far < distance
            )
                (distance, corner, shares) = (far, i, here);
        }
        return corner >= 0;
    }
}
