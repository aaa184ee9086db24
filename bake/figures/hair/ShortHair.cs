using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>Short at the sides, with longer locks on top.</summary>
public sealed record ShortHair
{
    /// <summary>How far the locks on top lie to the side, and how high they stand.</summary>
    public float Sweep { get; init; }
    public float Up { get; init; }
    public float Wave { get; init; }

    public void Grow(HairMesh hair)
    {
        Sides(hair);
        for (var row = 4; row >= 0; row--)
        for (var i = 0; i < 11; i++)
            Top(hair, row, i / 10f);
        for (var row = 0; row < 2; row++)
        for (var i = 0; i < 11; i++)
            Crown(hair, row, 180 + (i - 5) * 19 + row * 9);
    }

    static void Sides(HairMesh hair)
    {
        const int rows = 7;
        var points = new Vector3[Scalp.Round.Length, rows];
        foreach (var (i, azimuth) in Scalp.Round.Index())
        {
            var low = Scalp.HairLine(azimuth);
            Vector3 root = Scalp.Direction(azimuth, low),
                crown = Scalp.Direction(azimuth, 80);
            for (var j = 0; j < rows; j++)
            {
                var t = j / (rows - 1f);
                points[i, j] = hair.Scalp.On(
                    Scalp.Between(root, crown, t),
                    0.0014f + 0.0065f * Sqrt(Min(1, t / 0.6f))
                );
            }
        }
        hair.Sheet(points, 3, 0, 0.8f);
    }

    void Top(HairMesh hair, int row, float u)
    {
        var azimuth = Mix(-62, 62, u) + hair.Random(-4, 4);
        var elevation =
            Max(16, Scalp.HairLine(azimuth)) + 5 + row * 15 - 3 * Pow(Abs(azimuth) / 60, 2);
        var root = Scalp.Direction(azimuth, Min(88, elevation));
        var own = hair.Random();
        var to = Vector3.Normalize(
            root + new Vector3(Sweep * 0.75f, 0.30f * Up, -0.55f * Up - 0.10f)
        );
        var height =
            (0.012f + 0.020f * Up * (row < 2 ? 1 : 0.6f))
            * (1 - 0.55f * Pow(Abs(u * 2 - 1), 3))
            * (0.75f + 0.5f * own);
        var path = new Vector3[7];
        for (var j = 0; j < path.Length; j++)
        {
            var t = j / 6f;
            path[j] = hair.Scalp.On(
                Scalp.Between(root, to, t),
                0.004f + height * Sin(PI * Min(1, 0.03f + t * 0.84f))
            );
            if (Wave > 0)
                path[j] +=
                    new Vector3(Wave * Sin(t * 7 + own * 6), Wave * 0.6f * Cos(t * 7 + own * 6), 0)
                    * t;
        }
        hair.Add(Short(path, 0.0125f, 0.0050f));
    }

    /// <summary>Down the back of the head, ending close to it.</summary>
    void Crown(HairMesh hair, int row, float azimuth)
    {
        Vector3 root = Scalp.Direction(azimuth, row == 0 ? 74 : 52),
            end = Scalp.Direction(azimuth + hair.Random(-7, 7) + Sweep * 6, row == 0 ? 28 : 2);
        var path = new Vector3[7];
        for (var j = 0; j < path.Length; j++)
        {
            var t = j / 6f;
            path[j] = hair.Scalp.On(
                Scalp.Between(root, end, t),
                0.0085f + 0.007f * Sin(PI * t * 0.8f) * (row == 0 ? 1 : 0.5f) - 0.004f * t
            );
        }
        hair.Add(Short(path, 0.0175f, 0.0040f));
    }

    static Tress Short(Vector3[] path, float width, float arch) =>
        new(path, t => width * (0.65f + 0.35f * Step(0, 0.3f, t)) * (1 - 0.85f * t * t * t))
        {
            Arch = arch,
            Root = 0.035f,
            Tip = 0.93f,
        };
}
