/*
 * Holds a camera's wanted place as an offset from a focus point on the target, and moves the node
 * there late in each frame. InitFollowTarget sets the target and calls Init, which takes the
 * present place as home. Zoom, Rotate and ReturnInitPosition only change the wanted offset,
 * through Reach; OnLateUpdate then does the moving, with or without damping. An obstacle replaces
 * the wanted offset for that frame but never overwrites it, so the camera returns once the way is
 * free.
 */
using System.Numerics;

namespace Hemline;

/// <summary>Keeps a camera near a target and looking at it: it zooms, circles, glides, and steps in front of what is in its way.</summary>
public class KivoSceneObjectFollow : Component
{
    public bool followOnStart = true;
    public KivoFloatRange followDistanceRange = new(10, 20);

    /// <summary>The share of the remaining way that a second would close. Off: it jumps.</summary>
    public KivoOptionalFloatProperty followDumpping = new(4);
    /// <summary>
    /// With no value the horizontal angle is unlimited.
    /// </summary>
    public KivoOptionalFloatRangeProperty horizontalAngleRange = new();
    /// <summary>
    /// Degrees counted from the home position, not from the horizon.
    /// </summary>
    public KivoFloatRange verticalAngleRange = new(-20, 75);
    public KivoOptionalLayerMaskProperty obstructionLayerMask = new(Layers.Room);
    public Action<KivoSceneObjectFollow>? OnMoveEvent;

    bool inited;
    /// <summary>
    /// Both are world-space offsets from the focus: the home that Init found, and the place now
    /// wanted.
    /// </summary>
    Vector3 followInitOffset,
        expectedOffset;
    /// <summary>
    /// Kept by Reach as the length of expectedOffset; Obstacle divides by it to get a direction.
    /// </summary>
    float expectedDistance;
    /// <summary>
    /// Total degrees turned away from home, X horizontal and Y vertical.
    /// </summary>
    Vector2 currRotateAngle;

    public Node? FollowTargetTrans { get; private set; }

    /// <summary>The point that it looks at, in the target's own space.</summary>
    public Vector3 FollowTargetOffset { get; set; }

    protected override void Start()
    {
        if (followOnStart)
            Init();
    }

    public void InitFollowTarget(Node target, Vector3 offset)
    {
        FollowTargetTrans = target;
        FollowTargetOffset = offset;
        // Init refuses to run twice, so a new target has to clear this first.
        inited = false;
        Init();
    }

    /// <summary>Where it stands now is its home, as far as the distances allow.</summary>
    public void Init()
    {
        if (inited || FollowTargetTrans.Live() is not { } target)
            return;
        var focus = Focus(target);
        expectedOffset = Node.WorldPosition - focus;
        // A camera exactly on the focus has no direction to keep, so it is neither moved nor given
        // a distance.
        if (expectedOffset.Length() is > 0 and var length)
        {
            Reach(expectedOffset, followDistanceRange.Clamp(length));
            // Placed at once, without damping, so that following starts within the allowed
            // distances.
            Node.WorldPosition = focus + expectedOffset;
        }
        followInitOffset = expectedOffset;
        currRotateAngle = default;
        inited = true;
    }

    /// <summary>Above 0 goes closer.</summary>
    public void Zoom(float delta) =>
        Reach(expectedOffset, followDistanceRange.Clamp(expectedDistance - delta));

    /// <summary>Moves by degrees, around the target and over it.</summary>
    public void Rotate(float horizontal, float vertical)
    {
        var angle = currRotateAngle + new Vector2(horizontal, vertical);
        angle.X = horizontalAngleRange.Value?.Clamp(angle.X) ?? angle.X;
        angle.Y = verticalAngleRange.Clamp(angle.Y);
        // The clamped angle is stored, so pushing past a limit does not pile up: at 75, +50 stays
        // 75 and a following -10 gives 65.
        currRotateAngle = angle;
        var side = Vector3.Transform(Vector3.UnitX, Node.WorldRotation);
        // The right-hand factor acts first: the offset turns around the world's Y axis, then tilts
        // around the camera's present right.
        var turn =
            Quaternion.CreateFromAxisAngle(side, angle.Y * KivoMath.Degree)
            * Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle.X * KivoMath.Degree);
        // The angles are totals, so they turn the home offset and not the current one; the present
        // zoom is kept.
        Reach(Vector3.Transform(followInitOffset, turn), expectedDistance);
    }

    /// <summary>
    /// Sets only the goal; the camera moves there in later updates, gliding if damping is on.
    /// </summary>
    public void ReturnInitPosition()
    {
        Reach(followInitOffset, followInitOffset.Length());
        currRotateAngle = default;
    }

    protected override void OnLateUpdate()
    {
        if (!inited || FollowTargetTrans.Live() is not { } target)
            return;
        var focus = Focus(target);
        var obstacle = Obstacle(target, focus);
        // The subtraction binds before ??, so without an obstacle the whole left side is null and
        // the wanted offset is used.
        var offset = obstacle - focus ?? expectedOffset;
        if (followDumpping.Used)
        {
            var current = Node.WorldPosition - focus;
            // Already there: this also skips LookAt and OnMoveEvent for the frame.
            if (KivoMath.Approximately(current, offset))
                return;
            // At damping 4 a frame of .02 seconds closes .08 of the way; the cap keeps long frames
            // from overshooting.
            float share = MathF.Min(1, followDumpping.Value * World.Delta);
            // The arc keeps the camera from cutting close past the target while it circles;
            // towards an obstacle's hit point it goes straight.
            offset = obstacle is null
                ? KivoMath.Slerp(current, offset, share)
                : Vector3.Lerp(current, offset, share);
        }
        Node.WorldPosition = focus + offset;
        Node.LookAt(focus);
        OnMoveEvent?.Invoke(this);
    }

    /// <summary>
    /// The full matrix applies, so the offset turns and scales with the target.
    /// </summary>
    Vector3 Focus(Node target) => Vector3.Transform(FollowTargetOffset, target.ToWorld);

    void Reach(Vector3 way, float distance)
    {
        // A zero way has no direction, and normalising it would spread NaN into the position, so
        // the old goal stays.
        if (way != default)
        {
            expectedOffset = Vector3.Normalize(way) * distance;
            expectedDistance = distance;
        }
    }

    /// <summary>
    /// Casts from the focus out to the wanted place, not to where the camera is now, so a gliding
    /// camera already heads for the free spot. A first hit on the target's own node counts as no
    /// obstacle.
    /// </summary>
    Vector3? Obstacle(Node target, Vector3 focus) =>
        obstructionLayerMask.Used
        && expectedDistance > 0
        && Rays.First(
            World,
            new(focus, expectedOffset / expectedDistance),
            expectedDistance,
            obstructionLayerMask.Value
        )
            is { } hit
        && hit.Collider.Node != target
            ? hit.Point
            : null;
}
