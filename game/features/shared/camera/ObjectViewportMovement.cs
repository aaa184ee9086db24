using System.Numerics;

namespace Hemline;

/// <summary>
/// Moves its node in the node's own axes as a camera pans over a scene: the ranges hold where it began, and widen with the angle of view
/// as it goes forward.
/// </summary>
public sealed class ObjectViewportMovement : Component
{
    /// <summary>Closer than this it has arrived, so that the room stands still again.</summary>
    const float There = 1e-4f;

    /// <summary>Least and most; each always holds 0.</summary>
    public Vector2 XRange = new(-2, 2),
        YRange = new(-.5f, .5f),
        ZRange = new(0, 4);

    /// <summary>Across and up, in degrees.</summary>
    public Vector2 FieldOfView = new(40, 30);

    /// <summary>Share of the way per second; without one it jumps.</summary>
    public float? MoveDumpping = 8;

    Vector2 viewRangeTan,
        viewDistance;
    float viewOriginDistance;
    Vector3 viewOrigin,
        currOffset,
        targetPos;
    bool inited;

    public void Init()
    {
        XRange = AroundZero(XRange);
        YRange = AroundZero(YRange);
        ZRange = AroundZero(ZRange);
        var centre = new Vector2(XRange.X + XRange.Y, YRange.X + YRange.Y) / 2;
        var half = Vector2.DegreesToRadians(FieldOfView) / 2;
        viewRangeTan = new(MathF.Tan(half.X), MathF.Tan(half.Y));
        viewDistance = new Vector2(XRange.Y - XRange.X, YRange.Y - YRange.X) / 2 / viewRangeTan;
        viewOriginDistance = MathF.Max(viewDistance.X, viewDistance.Y);
        viewOrigin = Vector3.Transform(new Vector3(centre, -viewOriginDistance), Node.ToWorld);
        ZRange.X = MathF.Max(ZRange.X, -viewOriginDistance);
        currOffset = new(-centre, 0);
        targetPos = Node.WorldPosition;
        inited = true;
    }

    public void MoveX(float delta) => Aim(Clamp(currOffset + Vector3.UnitX * delta));

    public void MoveY(float delta) => Aim(Clamp(currOffset + Vector3.UnitY * delta));

    /// <summary>The offsets across keep their share of the view.</summary>
    public void MoveZ(float delta)
    {
        float last = currOffset.Z,
            z = Math.Clamp(last + delta, ZRange.X, ZRange.Y);
        float Grown(float distance) =>
            MathF.Abs(distance + last) < 1e-6f ? 0 : (distance + z) / (distance + last);
        Aim(new(currOffset.X * Grown(viewDistance.X), currOffset.Y * Grown(viewDistance.Y), z));
    }

    public void MoveTo(Vector3 position) => Aim(OffsetOf(position));

    /// <summary>The nearest place that it may go to.</summary>
    public Vector3 ClampPosition(Vector3 position) => PlaceOf(OffsetOf(position));

    protected override void OnEnabled()
    {
        targetPos = Node.WorldPosition;
        if (inited)
            currOffset = OffsetOf(targetPos);
    }

    protected override void OnUpdate()
    {
        var at = Node.WorldPosition;
        if (MoveDumpping is not { } damping || at == targetPos)
            return;
        Node.WorldPosition =
            Vector3.Distance(at, targetPos) < There
                ? targetPos
                : Vector3.Lerp(at, targetPos, MathF.Min(1, damping * World.Delta));
    }

    void Aim(Vector3 offset)
    {
        currOffset = offset;
        targetPos = PlaceOf(offset);
        if (MoveDumpping is null)
            Node.WorldPosition = targetPos;
    }

    Vector3 Clamp(Vector3 offset)
    {
        float z = Math.Clamp(offset.Z, ZRange.X, ZRange.Y);
        var most = Vector2.Max(default, (viewDistance + new Vector2(z)) * viewRangeTan);
        return new(Vector2.Clamp(new(offset.X, offset.Y), -most, most), z);
    }

    Vector3 OffsetOf(Vector3 position) =>
        Clamp(
            Vector3.Transform(position - viewOrigin, Quaternion.Inverse(Node.WorldRotation))
                - Vector3.UnitZ * viewOriginDistance
        );

    Vector3 PlaceOf(Vector3 offset) =>
        viewOrigin
        + Vector3.Transform(offset + Vector3.UnitZ * viewOriginDistance, Node.WorldRotation);

    static Vector2 AroundZero(Vector2 range) =>
        new(MathF.Min(0, MathF.Min(range.X, range.Y)), MathF.Max(0, MathF.Max(range.X, range.Y)));
}
