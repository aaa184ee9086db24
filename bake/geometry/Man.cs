/*
 * Gives the measurements of the male body and the field of its trunk. The lofts take millimetres,
 * while the joints and the shapes in TorsoDistance are in metres. Rigging reads the joints and
 * TorsoDistance to share skin and cloth among the bones, so moving a joint also moves the bends.
 */
using System.Numerics;
using static Bake.Fields;

namespace Bake;

sealed class Man : Body
{
    public override string Name => "man";
    public override Loft Torso { get; } =
        new(
            20,
            [860, 0, -4, 120, 75, 2.1f],
            [900, 0, -6, 146, 93, 2.2f],
            [950, 0, -7, 160, 102, 2.2f],
            [1000, 0, -4, 158, 100, 2.2f],
            [1060, 0, 0, 149, 95, 2.25f],
            [1120, 0, 2, 141, 91.5f, 2.3f],
            [1180, 0, 1, 141, 92, 2.3f],
            [1250, 0, 0, 151, 98, 2.4f],
            [1320, 0, -2, 164, 104, 2.45f],
            [1380, 0, -6, 170, 101, 2.45f],
            [1425, 0, -12, 164, 88, 2.3f],
            [1465, 0, -18, 128, 69, 2.1f],
            [1500, 0, -20, 80, 56],
            [1530, 0, -16, 56, 53]
        );
    /// <summary>
    /// One leg only, centred 72 to 93 mm out on the positive x side. Its top at 1040 overlaps the
    /// trunk, which starts at 860.
    /// </summary>
    public override Loft Leg { get; } =
        new(
            20,
            [30, 88, -12, 29, 33],
            [85, 88, -11, 30, 36],
            [135, 88, -12, 30, 35],
            [210, 89, -15, 38, 42],
            [290, 90.5f, -21, 49, 54],
            [360, 91.5f, -22, 54, 59],
            [430, 91.5f, -18, 52, 57],
            [490, 91, -8, 49, 53],
            [540, 90.5f, 0, 50, 55],
            [600, 91, 1, 56, 61],
            [690, 92, 1, 67, 73],
            [790, 93, -1, 76, 84],
            [880, 92, -4, 82, 91],
            [950, 86, -6, 78, 91],
            [990, 80, -5, 62, 72],
            [1040, 72, -3, 36, 42]
        );
    /// <summary>
    /// These heights run along the arm, not up from the floor: ElbowAt and WristAt, 290 and 550 mm,
    /// fall within them.
    /// </summary>
    public override Loft Arm { get; } =
        new(
            15,
            [-48, -6, 0, 12, 14],
            [-32, -3, 0, 35, 37],
            [-8, 0, 0, 45, 47],
            [30, 2, 0, 49, 52.5f],
            [80, 2, 1, 46.5f, 52],
            [150, 0, 3, 41.5f, 48],
            [225, 0, 1, 38, 42.5f],
            [285, 0, -1, 36, 39],
            [340, 0, 2, 38.5f, 42],
            [400, 0, 3, 34.5f, 38.5f],
            [480, 0, 1, 25, 29.5f],
            [545, 0, 0, 20.5f, 26.5f],
            [575, 0, 0, 20, 26.5f]
        );
    public override Head Head { get; } = new(rise: 0.052f, size: 1.04f, male: true);
    public override Hand Hand { get; } = new(1.14f);
    /// <summary>
    /// The first argument repeats Ankle, so change both together.
    /// </summary>
    public override Foot Foot { get; } = new(new(0.088f, 0.085f, -0.011f), 1.16f);

    public override Vector3 Shoulder => new(0.177f, 1.452f, -0.014f);
    /// <summary>
    /// Points outwards and down, about 24 degrees from the vertical; normalising removes the
    /// rounding in the typed numbers.
    /// </summary>
    public override Vector3 ArmAxis { get; } = Vector3.Normalize(new(0.40f, -0.9165f, 0));
    public override float ElbowAt => 0.290f;
    public override float WristAt => 0.550f;
    public override Vector3 Thigh => new(0.090f, 0.965f, -0.004f);
    /// <summary>
    /// On bare legs Rigging spreads the bend 0.045 to each side of this height, from 0.495 to
    /// 0.585.
    /// </summary>
    public override Vector3 Knee => new(0.0905f, 0.540f, 0);
    public override Vector3 Ankle => new(0.088f, 0.085f, -0.011f);
    protected override float NeckRadius => 0.053f;

    public override float TorsoDistance(Vector3 at)
    {
        // Folding x onto the positive side makes each shape below count for both halves of the
        // body. The vector is a copy, so the caller's point stays as it was.
        at.X = MathF.Abs(at.X);
        float torso = Torso.Distance(at.X, at.Y, at.Z);
        torso = Join(
            torso,
            Ellipsoid(at, new(0.076f, 1.356f, 0.056f), new(0.078f, 0.056f, 0.042f)),
            0.035f
        );
        torso = Join(
            torso,
            Ellipsoid(at, new(0.069f, 0.940f, -0.054f), new(0.074f, 0.072f, 0.056f)),
            0.035f
        );
        torso = Join(
            torso,
            Cone(at, new(0.024f, 1.502f, -0.026f), new(0.167f, 1.458f, -0.016f), 0.048f, 0.040f),
            0.040f
        );
        // A thin ridge in front, joined last and with a smaller blend value than the fuller shapes
        // before it.
        float collarBone = Cone(
            at,
            new(0.020f, 1.470f, 0.038f),
            new(0.160f, 1.480f, 0.006f),
            0.009f,
            0.008f
        );
        return Join(torso, collarBone, 0.016f);
    }
}
