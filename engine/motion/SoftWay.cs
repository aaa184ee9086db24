using System.Numerics;

namespace Engine;

/// <summary>Follows a way that may change at once, but itself neither sets out nor stops with a jerk. A new one begins where it should be.</summary>
struct SoftWay
{
    /// <summary>It is nearly there after a third of a second.</summary>
    const float Quick = 15;

    Vector3 now,
        speed;
    bool hasBegun;

    public Vector3 Follow(Vector3 to, float seconds)
    {
        if (!hasBegun)
            (now, hasBegun) = (to, true);
        // a spring that never swings over, however long the frame is
        Vector3 off = now - to,
            pull = (speed + off * Quick) * seconds;
        float left = MathF.Exp(-Quick * seconds);
        speed = (speed - pull * Quick) * left;
        return now = to + (off + pull) * left;
    }
}
