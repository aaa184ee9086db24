using System.Numerics;

namespace Hemline;

/// <summary>Keeps the camera at its distance from a point of the target, looking at it and clear of walls.</summary>
public sealed class HomeCameraFollow : Component
{
    const float There = 1e-4f,
        Sideways = .05f;

    public Action<HomeCameraFollow>? OnMoveEvent;
    public bool followOnStart = true;

    /// <summary>Least and most.</summary>
    public Vector2 followDistanceRange = new(10, 20);
    public Vector2? horizontalAngleRange;

    /// <summary>Share of the way per second; without one the camera jumps.</summary>
    public float? followDumpping = 4;

    /// <summary>Colliders of these layers push the camera in.</summary>
    public Layers? obstructionLayerMask = (Layers)1;

    /// <summary>The point that is looked at, in the target's own space.</summary>
    public Vector3 FollowTargetOffset;

    [Bind]
    Node? m_FollowTargetTrans = null;

    Vector3 m_ExpectedOffset,
        m_FollowInitOffset;
    float m_ExpectedDistance,
        m_CurrRotateAngle;
    bool m_InZoom,
        m_Inited,
        isPushedIn;

    public Node? FollowTargetTrans => m_FollowTargetTrans.Live();

    public float CameraFollowDumpping
    {
        get => followDumpping ?? 0;
        set => followDumpping = followDumpping is null ? null : value;
    }

    Vector3 FollowPoint => Vector3.Transform(FollowTargetOffset, m_FollowTargetTrans!.ToWorld);

    protected override void Start()
    {
        if (followOnStart && !m_Inited)
            InitFollowTarget();
    }

    /// <summary>Follows from where the camera stands and looks now.</summary>
    public void InitFollowTarget()
    {
        if (FollowTargetTrans is null)
            return;
        ReAim();
        var offset = Node.WorldPosition - FollowPoint;
        if (offset != default)
        {
            m_ExpectedDistance = Allowed(offset.Length());
            offset = Vector3.Normalize(offset) * m_ExpectedDistance;
            Node.WorldPosition = FollowPoint + offset;
        }
        m_ExpectedOffset = m_FollowInitOffset = offset;
        m_CurrRotateAngle = 0;
        m_Inited = true;
    }

    /// <summary>Positive: closer.</summary>
    public void Zoom(float delta)
    {
        if (delta == 0 || FollowTargetTrans is null)
            return;
        ReAim();
        float distance = Allowed(m_ExpectedDistance - delta);
        if (distance == m_ExpectedDistance)
            return;
        m_ExpectedOffset = Vector3.Normalize(Node.WorldPosition - FollowPoint) * distance;
        m_ExpectedDistance = distance;
        m_InZoom = true;
    }

    /// <summary>Orbits about the upright axis, by so many degrees more.</summary>
    public void Rotate(float degrees)
    {
        if (FollowTargetTrans is null)
            return;
        ReAim();
        if (!isPushedIn && !m_InZoom && IsThere(Node.WorldPosition - FollowPoint)) // neither a wall nor a glide shortens it for good
            m_ExpectedDistance = Vector3.Distance(Node.WorldPosition, FollowPoint);
        m_CurrRotateAngle += degrees;
        if (horizontalAngleRange is { } range)
            m_CurrRotateAngle = Math.Clamp(m_CurrRotateAngle, range.X, range.Y);
        m_ExpectedOffset =
            Turned(
                Vector3.Normalize(m_FollowInitOffset),
                Vector3.UnitY,
                float.DegreesToRadians(m_CurrRotateAngle)
            ) * m_ExpectedDistance;
        m_InZoom = false;
    }

    /// <summary>Glides back to where it began to follow.</summary>
    public void ReturnInitPosition()
    {
        m_ExpectedOffset = m_FollowInitOffset;
        m_ExpectedDistance = m_FollowInitOffset.Length();
        m_CurrRotateAngle = 0;
    }

    protected override void OnLateUpdate()
    {
        if (!m_Inited || FollowTargetTrans is null)
            return;
        var point = FollowPoint;
        var offset = m_ExpectedOffset;
        if (followDumpping is { } damping)
        {
            var now = Node.WorldPosition - point;
            var goal = ClearOfWalls(point);
            if (IsThere(now, goal))
            {
                m_InZoom = false;
                return;
            }
            float share = MathF.Min(1, damping * World.Delta);
            offset = m_InZoom
                ? Between(now, goal, share)
                : Between(now with { Y = 0 }, goal with { Y = 0 }, share) with
                {
                    Y = goal.Y,
                };
        }
        Node.WorldPosition = point + offset;
        Node.LookAt(point);
        OnMoveEvent?.Invoke(this);
    }

    bool IsThere(Vector3 offset) => IsThere(offset, m_ExpectedOffset);

    static bool IsThere(Vector3 offset, Vector3 goal) =>
        Vector3.LessThanAll(Vector3.Abs(offset - goal), new(There));

    float Allowed(float distance) =>
        Math.Clamp(distance, followDistanceRange.X, followDistanceRange.Y);

    /// <summary>Where the line of sight passes the target's depth. Seen from the side it never does, and the last point stays.</summary>
    void ReAim()
    {
        var (from, way) = (Node.WorldPosition, Node.Forward);
        if (MathF.Abs(way.Z) < Sideways)
            return;
        var point = from + way * (m_FollowTargetTrans!.WorldPosition.Z - from.Z) / way.Z;
        FollowTargetOffset = Vector3.Transform(point, m_FollowTargetTrans.FromWorld);
    }

    Vector3 ClearOfWalls(Vector3 point)
    {
        var hit = obstructionLayerMask is { } walls
            ? Rays.First(
                World,
                new(point, Vector3.Normalize(m_ExpectedOffset)),
                m_ExpectedDistance,
                walls
            )
            : null;
        isPushedIn = hit is { } wall && wall.Collider.Node != m_FollowTargetTrans;
        return isPushedIn ? hit!.Value.Point - point : m_ExpectedOffset;
    }

    /// <summary>Round the point; straight when a wall is in the way.</summary>
    Vector3 Between(Vector3 from, Vector3 to, float share)
    {
        var axis = Vector3.Cross(from, to);
        if (isPushedIn || axis.LengthSquared() < 1e-8f)
            return Vector3.Lerp(from, to, share);
        float angle = MathF.Atan2(axis.Length(), Vector3.Dot(from, to));
        return Turned(Vector3.Normalize(from), Vector3.Normalize(axis), angle * share)
            * float.Lerp(from.Length(), to.Length(), share);
    }

    static Vector3 Turned(Vector3 way, Vector3 axis, float radians) =>
        Vector3.Transform(way, Quaternion.CreateFromAxisAngle(axis, radians));
}
