/*
 * Holds the measures of one body and turns them into distances. Lofts describe torso, leg and arm,
 * and the joints are given as points for the side with positive X. TorsoDistance starts from the
 * Torso loft and joins further shapes to it one by one, while Draped joins a bridge to
 * TrunkWithoutArms. Both take the absolute X, so one set of numbers serves both sides.
 */
using System.Numerics;
using static Bake.Fields;

namespace Bake;

/// <summary>The body that wears the whole wardrobe. Other builds are the same one with scaled bones.</summary>
sealed class Woman : Body
{
    public override string Name => "woman";
    /// <summary>
    /// Built once per body, since TorsoDistance asks it at each point. Rows go up by their first
    /// number, in thousandths of the unit of the joints below.
    /// </summary>
    public override Loft Torso { get; } =
        new(
            20,
            [845, 0, -6, 30, 40],
            [880, 0, -8, 100, 75],
            [920, 0, -10, 140, 92, 2.1f],
            [960, 0, -9, 150, 95, 2.1f],
            [1005, 0, -5, 144, 89, 2.1f],
            [1050, 0, -1, 129, 80, 2.1f],
            [1095, 0, 2, 113, 71.5f, 2.1f],
            [1140, 0, 1, 104.5f, 68, 2.1f],
            [1200, 0, -2, 113, 73.5f, 2.1f],
            [1250, 0, -5, 122, 78.5f, 2.1f],
            [1300, 0, -9, 128, 79, 2.15f],
            [1350, 0, -14, 129, 72, 2.2f],
            [1395, 0, -18, 113, 59, 2.1f],
            [1430, 0, -20, 76, 48],
            [1460, 0, -18, 48, 43]
        );
    /// <summary>
    /// Reaches up to 1060 while Torso begins at 845, so the two overlap. The row at 520 has 74.5
    /// where Knee has 0.0745: move them together.
    /// </summary>
    public override Loft Leg { get; } =
        new(
            20,
            [30, 68, -10, 20.5f, 26],
            [85, 68, -9, 21, 27.5f],
            [130, 68.5f, -10, 21.5f, 26],
            [200, 69.5f, -13, 27.5f, 32],
            [280, 71, -18, 37.5f, 43],
            [350, 72, -20, 43, 49],
            [410, 73, -17, 42, 47.5f],
            [470, 74, -8, 38.5f, 43],
            [520, 74.5f, -1, 39.5f, 44.5f],
            [570, 76, 0, 43, 48.5f],
            [660, 78.5f, 0, 55, 61],
            [760, 80.5f, -2, 68, 74.5f],
            [850, 81.5f, -5, 77, 86.5f],
            [920, 82, -8, 78, 89],
            [970, 79, -8, 69, 78],
            [1010, 72, -6, 51, 58],
            [1060, 62, -4, 28, 32]
        );
    public override Loft Arm { get; } =
        new(
            15,
            [-28, -10, 0, 8, 10],
            [-17, -7, 0, 22, 24],
            [0, -3, 0, 31.5f, 34],
            [26, 1, 0, 36.5f, 39],
            [65, 2.5f, 0, 35.5f, 39],
            [140, 0, 1, 31.2f, 35.5f],
            [210, 0, 0, 27.5f, 31],
            [265, 0, -1, 26.5f, 28.5f],
            [315, 0, 1, 27.5f, 30],
            [370, 0, 2, 24.5f, 27.5f],
            [440, 0, 1, 18.5f, 22],
            [500, 0, 0, 15.5f, 20.5f],
            [530, 0, 0, 15, 21]
        );
    public override Head Head { get; } = new(rise: -0.020f, size: 1.12f, male: false);
    public override Hand Hand { get; } = new(1);
    /// <summary>
    /// The same point as Ankle; change both.
    /// </summary>
    public override Foot Foot { get; } = new(new(0.068f, 0.085f, -0.010f), 1);

    public override Vector3 Shoulder => new(0.141f, 1.402f, -0.016f);
    /// <summary>
    /// Outward and down, about 25 degrees from the vertical.
    /// </summary>
    public override Vector3 ArmAxis { get; } = Vector3.Normalize(new(0.42f, -0.907f, 0));
    public override float ElbowAt => 0.268f;
    public override float WristAt => 0.505f;
    public override Vector3 Thigh => new(0.082f, 0.945f, -0.005f);
    public override Vector3 Knee => new(0.0745f, 0.520f, 0);
    public override Vector3 Ankle => new(0.068f, 0.085f, -0.010f);
    protected override float NeckRadius => 0.037f;

    public override float Draped(Vector3 at, float fall)
    {
        const float apex = 1.274f;
        // Between the two centres X is held at 0.058, which closes the gap: 0.02 and -0.03 both
        // measure as 0.058, while 0.07 stays.
        var across = at with { X = MathF.Max(MathF.Abs(at.X), 0.058f) };
        // Above the apex the height is fixed; below it a greater fall makes the bridge reach
        // further down.
        float high = at.Y > apex ? 0.095f : fall;
        float bridge = Ellipsoid(across, new(0.058f, apex, 0.030f), new(0.060f, high, 0.070f));
        return Join(TrunkWithoutArms(at), bridge, 0.008f);
    }

    public override float TorsoDistance(Vector3 at)
    {
        // Changes only the method's own copy, and mirrors all shapes below.
        at.X = MathF.Abs(at.X);
        float torso = Torso.Distance(at.X, at.Y, at.Z);
        torso = Join(
            torso,
            Ellipsoid(at, new(0.060f, 1.272f, 0.052f), new(0.053f, 0.052f, 0.048f)),
            0.024f
        );
        torso = Join(
            torso,
            Ellipsoid(at, new(0.056f, 1.305f, 0.036f), new(0.046f, 0.058f, 0.036f)),
            0.030f
        );
        torso = Join(
            torso,
            Ellipsoid(at, new(0.070f, 0.920f, -0.056f), new(0.074f, 0.074f, 0.058f)),
            0.035f
        );
        // Runs from beside the neck outward and down, ending 0.011 short of Shoulder in X.
        torso = Join(
            torso,
            Cone(at, new(0.020f, 1.440f, -0.024f), new(0.130f, 1.397f, -0.018f), 0.036f, 0.027f),
            0.030f
        );
        float collarBone = Cone(
            at,
            new(0.016f, 1.413f, 0.023f),
            new(0.126f, 1.411f, 0),
            0.008f,
            0.007f
        );
        // Joined last and with the smallest number of all the joins here, 0.014.
        return Join(torso, collarBone, 0.014f);
    }
}
