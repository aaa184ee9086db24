using System.Numerics;

namespace Hemline.Spare;

/// <summary>The way round, seen from above.</summary>
public enum RotateType
{
    Null = 0,
    Clockwise = 1,
    Anticlockwise = 2,
}

public static class HomeCameraTurns
{
    /// <summary>Tells which way a finger went round what the shop's camera follows. The touches count where they meet the floor below it.</summary>
    public static RotateType GetRotateType(
        this HomeCameraController camera,
        Vector2 lastTouch,
        Vector2 touch
    )
    {
        var eye = camera.MainCamera;
        if (eye.Node.Get<HomeCameraFollow>()?.FollowTargetTrans.Live() is not { } target)
            return RotateType.Null;
        var centre = target.WorldPosition;
        Vector3 Way(Vector2 to) => KivoRay.GetWorldPosByY(eye, to, centre.Y) - centre;
        return Vector3.Cross(Way(lastTouch), Way(touch)).Y < 0
            ? RotateType.Clockwise
            : RotateType.Anticlockwise;
    }
}
