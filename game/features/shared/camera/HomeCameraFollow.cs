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

    public void InitFollowTarget() => InitFollowTarget(m_FollowTargetTrans, Aim());

    /// <summary>Above 0 goes closer to what the camera looks at now.</summary>
    public new void Zoom(float delta)
    {
        if (delta == 0)
            return;
        FollowTargetOffset = Aim();
        base.Zoom(delta);
    }

    /// <summary>The point to follow is where the line of sight passes the target's depth.</summary>
    Vector3 Aim()
    {
        var (from, way, target) = (Node.WorldPosition, Node.Forward, m_FollowTargetTrans);
        return MathF.Abs(way.Z) < Sideways
            ? FollowTargetOffset
            : Vector3.Transform(
                from + way * (target.WorldPosition.Z - from.Z) / way.Z,
                target.FromWorld
            );
    }
}
