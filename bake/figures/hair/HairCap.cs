using System.Numerics;
using static Bake.Fields;

namespace Bake;

/// <summary>The hair that lies closest to the head, under all loose locks: it grows softly out of the hair line and fills the temples. It comes last, or its soft edge would hide what lies behind.</summary>
static class HairCap
{
    const int Rows = 5;

    /// <summary>Further back, locks hide the hair line.</summary>
    const float Seen = 116;

    public static void Grow(HairMesh hair, float begin = 0, float light = 0.82f)
    {
        if (hair.Coarse)
            return;
        float[] azimuths = [.. Scalp.Round.Where(azimuth => MathF.Abs(azimuth) <= Seen)];
        var points = new Vector3[azimuths.Length, Rows];
        for (int i = 0; i < azimuths.Length; i++)
        {
            float azimuth = azimuths[i],
                low = Scalp.HairLine(azimuth),
                aside = Step(0, 50, MathF.Abs(azimuth));
            // At the sides it is combed back over the ear.
            Vector3 root = Scalp.Direction(azimuth, low),
                end = Scalp.Direction(
                    azimuth + MathF.Sign(azimuth) * 46 * aside,
                    low + Mix(38, 30, aside)
                );
            for (int j = 0; j < Rows; j++)
            {
                float t = j / (Rows - 1f);
                points[i, j] = hair.Scalp.On(
                    Scalp.Between(root, end, t),
                    // over the forehead it stays below the parting
                    0.0012f + Mix(0.0006f, 0.0045f, aside) * MathF.Sqrt(t)
                );
            }
        }
        hair.Sheet(points, 3, begin, 0.32f, light);
    }
}
