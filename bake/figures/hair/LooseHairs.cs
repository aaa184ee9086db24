using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>A few hairs before the ear that were too short to be tied. They keep so close to the skin that they never show as wires.</summary>
static class LooseHairs
{
    /// <param name="lengths">One for each hair, from the temple to the ear.</param>
    public static void Grow(HairMesh hair, int side, params float[] lengths)
    {
        foreach (var (i, length) in lengths.Index())
            Grow(hair, side, i, length);
    }

    static void Grow(HairMesh hair, int side, int number, float length)
    {
        var root = hair.Scalp.On(Scalp.Direction(side * (63 + 3 * number), 0), 0.002f);
        var path = new System.Numerics.Vector3[13];
        for (int j = 0; j < path.Length; j++)
        {
            float t = j / (path.Length - 1f);
            path[j] = new(
                root.X + side * (0.004f * Sin(PI * t) - 0.020f * t * t),
                root.Y - length * t,
                root.Z - 0.007f * Sin(PI * (0.85f + 0.15f * number) * t) + 0.010f * t * t
            );
        }
        hair.Beside(path, 1, 0.0014f, 0.0020f);
        hair.Strand(
            path,
            t => 0.0024f * (1 - 0.5f * t),
            t => 0.62f * Step(0, 0.25f, t) * Step(1.05f, 0.2f, t)
        );
    }
}
