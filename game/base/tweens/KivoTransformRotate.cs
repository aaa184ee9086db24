/*
 * Turns its own node at a steady speed about one main axis, either the node's own or the world's,
 * which is the default.
 */
using System.Numerics;

namespace Hemline;

public sealed class KivoTransformRotate : Component
{
    public enum AroundAxis
    {
        Non,
        X,
        Y,
        Z,
    }

    public enum Space
    {
        World,
        Self,
    }

    /// <summary>Degrees a second.</summary>
    public float speed = 10;
    public AroundAxis axis = AroundAxis.Y;
    public Space relativeTo;

    protected override void OnUpdate()
    {
        if (axis == AroundAxis.Non)
            return;
        var way = Vector3.Zero;
        // Relies on the order of AroundAxis: Y is 2, so index 1 is set, the vector's Y.
        way[(int)axis - 1] = 1;
        var turn = Quaternion.CreateFromAxisAngle(way, speed * World.Delta * KivoMath.Degree);
        // The side of the factor decides the frame: on the right the turn is about the node's own
        // axis, on the left about the world's.
        if (relativeTo == Space.Self)
            Node.Rotation *= turn;
        else
            Node.WorldRotation = turn * Node.WorldRotation;
    }
}
