using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// The skin round both elbows, made of rings that share the bend. All corners of a ring move alike, so the outline of a folded arm is
/// smooth from every side; between corners strewn at will the point of the elbow would have teeth.
/// </summary>
sealed class ElbowSkin(Body body, Field skin, Rigging rigging, bool near)
{
    readonly int around = near ? 16 : 7;

    /// <summary>Their places in the bend. There is one where the elbow points, and its neighbours are near enough to round it.</summary>
    readonly float[] rings = near ? [-0.40f, -0.13f, 0, 0.13f, 0.40f] : [-0.4f, 0.4f];

    /// <summary>About as many triangles as both elbows take.</summary>
    public int Triangles => 4 * around * (rings.Length + 1);

    /// <summary>Negative on the skin that the rings take the place of.</summary>
    public float Beside(Vector3 at) => Abs(at.X) > 0.2f ? Abs(rigging.Bend(at)) - 1 : 1;

    /// <summary>Closes the gaps of a trunk that was cut there.</summary>
    public void AddTo(Surface trunk)
    {
        var border = trunk.Border();
        foreach (int side in (int[])[1, -1])
        {
            List<int> Edge(int end) =>
                [
                    .. border
                        .Where(i =>
                            trunk.Points[i].X * side > 0.2f
                            && Abs(rigging.Bend(trunk.Points[i]) - end) < 0.1f
                        )
                        .OrderBy(i => body.ArmAngle(trunk.Points[i])),
                ];
            List<int> above = Edge(-1),
                below = Edge(1);
            foreach (float bend in rings)
                above = trunk.Ring(above, Ring(bend), body, side);
            trunk.Zip(above, below, body.ArmAngle, side < 0);
        }
    }

    IEnumerable<Vector3> Ring(float bend) =>
        Enumerable
            .Range(0, around)
            .Select(i => Point(bend, Rigging.CloserBehind((i + 0.5f) * Tau / around)));

    /// <summary>A point of the left arm, at this angle from its outer side to the front.</summary>
    Vector3 Point(float bend, float angle)
    {
        var (sin, cos) = SinCos(angle);
        float thick = body.Arm.At(body.ElbowAt).HalfWidth,
            along = body.ElbowAt + bend * rigging.Soft(sin * thick);
        return skin.Project(body.Shoulder + body.FromHand(new(thick * cos, along, thick * sin)));
    }
}
