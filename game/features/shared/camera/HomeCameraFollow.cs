using System.Numerics;

namespace Hemline;

/// <summary>Follows the shop's stage from wherever the camera was put, without a jump.</summary>
public sealed class HomeCameraFollow : KivoSceneObjectFollow
{
    /// <summary>A line of sight this flat runs along the stage and never crosses it.</summary>
    const float Sideways = .05f;

    [Bind]
    Node m_FollowTargetTrans = null!;

    public float CameraFollowDumpping
    {
        get => followDumpping.Value;
        set => followDumpping.Value = value;
    }

    /// <summary>The point to follow is where the line of sight passes the target's depth.</summary>
    public void InitFollowTarget()
    {
        var (from, way, target) = (Node.WorldPosition, Node.Forward, m_FollowTargetTrans);
        InitFollowTarget(
            target,
            MathF.Abs(way.Z) < Sideways
                ? FollowTargetOffset
                : Vector3.Transform(
                    from + way * (target.WorldPosition.Z - from.Z) / way.Z,
                    target.FromWorld
                )
        );
    }
}
