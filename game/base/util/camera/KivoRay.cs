/*
 * Builds rays from a screen point, a viewport point or a world point, and casts them into the
 * current world. The Raycast variants first make their ray with the matching RayBy method, then
 * hand it to Raycast with a distance and a layer mask. Other methods compute where a ray crosses a
 * coordinate plane, test it against a box without any collider, or carry a point from one camera's
 * view to another's.
 */
using System.Numerics;

namespace Hemline;

/// <summary>Rays from a camera. No camera means the main one; no distance means as far as it sees.</summary>
public static class KivoRay
{
    /// <summary>
    /// Every bit except bit 2, so layers are searched unless they carry the value 4.
    /// </summary>
    const Layers Solid = ~(Layers)(1 << 2);

    /// <summary>
    /// The one place where a missing camera is replaced; it throws when there is no main camera
    /// either.
    /// </summary>
    static Camera Or(Camera? camera) =>
        camera ?? KivoMainController.MainCamera ?? throw new InvalidOperationException("no camera");

    public static Ray RayByScreenPos(Camera? camera, Vector2 screenPos) =>
        Or(camera).RayThrough(screenPos);

    public static Ray RayByViewPort(Camera? camera, Vector2 viewPort)
    {
        // The viewport is a share of the camera's own pixel area, which need not start at 0: from
        // (100, 0) and size (800, 600), the middle is (500, 300).
        var (from, size) = Or(camera).Pixels;
        return RayByScreenPos(camera, from + viewPort * size);
    }

    public static Ray RayByWorldPos(Camera? camera, Vector3 worldPos)
    {
        var from = Or(camera).Node.WorldPosition;
        // The point must differ from the camera's position, or there is no direction to normalise
        // and the result is NaN.
        return new(from, Vector3.Normalize(worldPos - from));
    }

    /// <summary>
    /// Searches the host's current world, whatever world the camera belongs to, and without limit
    /// unless a distance is given.
    /// </summary>
    public static Hit? Raycast(
        Ray ray,
        float maxDistance = float.PositiveInfinity,
        Layers layerMask = Solid
    ) => Rays.First(Host.Current.World, ray, maxDistance, layerMask);

    /// <summary>
    /// An omitted distance becomes the camera's Far, not the infinity that Raycast itself defaults
    /// to.
    /// </summary>
    public static Hit? RaycastByScreenPos(
        Camera? camera,
        Vector2 screenPos,
        float? maxDistance = null,
        Layers layerMask = Solid
    ) => Raycast(RayByScreenPos(camera, screenPos), maxDistance ?? Or(camera).Far, layerMask);

    public static Hit? RaycastByViewPort(
        Camera? camera,
        Vector2 viewPort,
        float? maxDistance = null,
        Layers layerMask = Solid
    ) => Raycast(RayByViewPort(camera, viewPort), maxDistance ?? Or(camera).Far, layerMask);

    public static Hit? RaycastByWorldPos(
        Camera? camera,
        Vector3 worldPos,
        float? maxDistance = null,
        Layers layerMask = Solid
    ) => Raycast(RayByWorldPos(camera, worldPos), maxDistance ?? Or(camera).Far, layerMask);

    // Where a ray reaches a coordinate of the world.

    public static Vector3 GetWorldPosByX(Ray ray, float x) => ray.At((x - ray.From.X) / ray.Way.X);

    /// <summary>
    /// The distance along the ray is the gap divided by the speed on that axis: from 10 down to 0
    /// at -.5 gives 20. A negative result lies behind the start, and a ray parallel to the plane
    /// divides by zero.
    /// </summary>
    public static Vector3 GetWorldPosByY(Ray ray, float y) => ray.At((y - ray.From.Y) / ray.Way.Y);

    public static Vector3 GetWorldPosByZ(Ray ray, float z) => ray.At((z - ray.From.Z) / ray.Way.Z);

    public static Vector3 GetWorldPosByX(Camera? camera, Vector2 screenPos, float x) =>
        GetWorldPosByX(RayByScreenPos(camera, screenPos), x);

    public static Vector3 GetWorldPosByY(Camera? camera, Vector2 screenPos, float y) =>
        GetWorldPosByY(RayByScreenPos(camera, screenPos), y);

    public static Vector3 GetWorldPosByZ(Camera? camera, Vector2 screenPos, float z) =>
        GetWorldPosByZ(RayByScreenPos(camera, screenPos), z);

    /// <summary>The box goes along with the target, but neither turns nor grows with it.</summary>
    public static bool IsRayInTargetBounds(Ray ray, Node target, Vector3 centre, Vector3 size)
    {
        // Only the centre passes through the target's matrix; the size is used as given, along the
        // world's axes.
        var to = Vector3.Transform(centre, target.ToWorld) - ray.From;
        // Distances along the ray to the two faces on each axis. A zero component of Way gives
        // infinities when the start is not level with a face.
        var (a, b) = ((to - size / 2) / ray.Way, (to + size / 2) / ray.Way);
        // A ray with a negative component meets the upper face first, so the two have to be
        // sorted.
        var (enter, leave) = (Vector3.Min(a, b), Vector3.Max(a, b));
        // The ray is inside once it has entered on all three axes and left on none: entering at 2,
        // 3, -1 and leaving at 5, 6, 4 hits, since 3 <= 4. The 0 rules out boxes behind the start,
        // while a start inside the box still counts.
        return MathF.Max(MathF.Max(enter.X, enter.Y), MathF.Max(enter.Z, 0))
            <= MathF.Min(MathF.Min(leave.X, leave.Y), leave.Z);
    }

    /// <summary>What the second camera sees where the first one sees the point.</summary>
    public static Vector3 ConvertCameraPos(Vector3 fromPos, Camera fromCamera, Camera toCamera) =>
        toCamera.FromScreen(fromCamera.ToScreen(fromPos));
}
