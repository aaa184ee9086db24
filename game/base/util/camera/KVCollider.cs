/*
 * Turns a point on the screen, in the viewport or on a canvas into a ray and reports which
 * colliders it meets. Some methods cast against one given collider, others search the camera's
 * whole world through Rays. Where no camera is given, the main camera is used, and without one the
 * answer is null, zero, false or an empty list. The position, component and yes-or-no methods
 * build on the same hits.
 */
using System.Numerics;

namespace Hemline;

/// <summary>What lies under a finger in the room, behind the canvases.</summary>
public static class KVCollider
{
    /// <summary>
    /// Lengths of rays in world units; which of the two a method uses decides how deep into the
    /// room it reaches.
    /// </summary>
    const float Far = 1000,
        Near = 100;

    /// <summary>The first thing that the main camera sees at the finger.</summary>
    public static Hit? GetTouchHit() =>
        KivoMainController.MainCamera is { } camera
            ? Rays.First(camera.World, camera.RayThrough(Input.Position))
            : null;

    /// <param name="viewport">0.5 0.5 is the middle of the screen.</param>
    public static Hit? GetTouchHit(Vector2 viewport) =>
        KivoMainController.MainCamera is { } camera
            ? Rays.First(camera.World, KivoRay.RayByViewPort(camera, viewport))
            : null;

    /// <summary>
    /// Reaches 100 units, while the overload that takes a camera reaches 1000: a collider 500 away
    /// is found only by that one.
    /// </summary>
    public static Hit? GetColliderHit(Collider collider, Vector2 screen) =>
        KivoMainController.MainCamera is { } camera
            ? collider.Cast(camera.RayThrough(screen), Near)
            : null;

    public static Hit? GetColliderHit(Camera camera, Collider collider, Vector2 screen) =>
        collider.Cast(camera.RayThrough(screen), Far);

    /// <summary>
    /// Without a screen point it tests the current input position.
    /// </summary>
    public static bool IsTouchCollider(Camera camera, Collider collider, Vector2? screen = null) =>
        GetColliderHit(camera, collider, screen ?? Input.Position) is not null;

    /// <summary>Zero for a miss.</summary>
    public static Vector3 GetColliderPos(Collider collider, Vector2 screen) =>
        GetColliderHit(collider, screen)?.Point ?? default;

    /// <summary>
    /// A hit exactly at the world's origin gives the same zero as a miss; GetColliderHit tells them
    /// apart.
    /// </summary>
    public static Vector3 GetColliderPos(Camera camera, Collider collider, Vector2 screen) =>
        GetColliderHit(camera, collider, screen)?.Point ?? default;

    /// <summary>
    /// Goes through IsTouchCollider, so it reaches 1000 units with the main camera too.
    /// </summary>
    public static bool GetHitEnable(Collider collider, Vector2 screen, Camera? camera = null) =>
        (camera ?? KivoMainController.MainCamera) is { } eye
        && IsTouchCollider(eye, collider, screen);

    /// <param name="point">On a canvas, in world units.</param>
    public static bool IsTouchUICollider(Collider collider, Vector3 point) =>
        collider.Cast(new(point - Vector3.UnitZ * Near, Vector3.UnitZ), 2 * Near) is not null;

    public static List<Hit> GetHitList(Vector2 screen) =>
        KivoMainController.MainCamera is { } camera ? Hits(camera, screen) : [];

    /// <summary>
    /// Looks for T on the hit collider's own node only, and keeps the whole hit rather than the
    /// component.
    /// </summary>
    public static List<Hit> GetHitList<T>(Vector2 screen)
        where T : class =>
        GetHitList(screen).FindAll(static hit => hit.Collider.Node.Get<T>() is not null);

    /// <summary>The component of the first thing that is hit.</summary>
    public static T? GetComponent<T>(Camera camera, Vector2 screen)
        where T : class =>
        Rays.First(camera.World, camera.RayThrough(screen), Near)?.Collider.Node.Get<T>();

    /// <summary>
    /// Hits whose node has no T give null, which OfType drops, so the list can be shorter than the
    /// list of hits.
    /// </summary>
    public static List<T> GetComponents<T>(Camera camera, Vector2 screen)
        where T : class =>
        [.. Hits(camera, screen).Select(static hit => hit.Collider.Node.Get<T>()).OfType<T>()];

    /// <summary>
    /// Shared by the list methods, so that they search to the same depth.
    /// </summary>
    static List<Hit> Hits(Camera camera, Vector2 screen) =>
        Rays.All(camera.World, camera.RayThrough(screen), Far);
}
