using System.Numerics;

namespace Hemline;

/// <summary>What lies under a finger in the room, behind the canvases.</summary>
public static class KVCollider
{
    const float Far = 1000,
        Near = 100;

    /// <summary>The first thing that the main camera sees at the finger.</summary>
    public static Hit? GetTouchHit() =>
        KivoMainController.MainCamera is { } camera
            ? Rays.First(camera.World, camera.RayThrough(Input.Position))
            : null;

    public static Hit? GetColliderHit(Collider collider, Vector2 screen) =>
        KivoMainController.MainCamera is { } camera
            ? collider.Cast(camera.RayThrough(screen), Near)
            : null;

    public static Hit? GetColliderHit(Camera camera, Collider collider, Vector2 screen) =>
        collider.Cast(camera.RayThrough(screen), Far);

    public static bool IsTouchCollider(Camera camera, Collider collider, Vector2? screen = null) =>
        GetColliderHit(camera, collider, screen ?? Input.Position) is not null;
}
