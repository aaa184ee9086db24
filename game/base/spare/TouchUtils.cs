using System.Numerics;

namespace Hemline.Spare;

public static class TouchUtils
{
    public static bool IsTouchingUI() => UiEvents.AnythingAt(Input.Position);

    /// <summary>Where the pointer is on the plane z = 0.</summary>
    public static Vector3 TouchPointToWorldPoint(Camera contentCamera) =>
        contentCamera.FromScreen(
            new(Input.Position, MathF.Abs(contentCamera.Node.WorldPosition.Z))
        );
}

public static class GeomUtils
{
    /// <summary>Brings an angle between -360 and 360, both included.</summary>
    public static float ClampDegrees(float angle) =>
        angle
        - MathF.CopySign(360 * MathF.Max(0, MathF.Ceiling(MathF.Abs(angle) / 360) - 1), angle);
}
