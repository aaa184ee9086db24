using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>A cloud of small curls: a few shells with a cut-out drawing of curls, each a little larger, the innermost solid.</summary>
public static class CurlyHair
{
    /// <param name="tight">0: a round cloud; else a close cap of this thickness.</param>
    public static void Cloud(HairMesh hair, float tight)
    {
        const float size = 0.130f;
        int shells = hair.Coarse ? 2
            : tight > 0 ? 3
            : 4,
            around = hair.Coarse ? 15 : 31,
            up = hair.Coarse ? 7 : 12;
        for (var shell = 0; shell < shells; shell++)
        {
            var first = hair.Curls.Vertices.Count;
            for (var i = 0; i < around; i++)
            for (var j = 0; j < up; j++)
            {
                float azimuth = -180 + 360f * i / (around - 1),
                    t = j / (up - 1f),
                    elevation = Mix(tight > 0 ? Scalp.HairLine(azimuth) : Low(azimuth), 90, t);
                var direction = Scalp.Direction(azimuth, elevation);
                float skin = (hair.Scalp.On(direction, 0) - Scalp.Centre).Length(),
                    bump = Bumps(direction),
                    outer,
                    edge;
                if (tight > 0)
                {
                    outer =
                        skin
                        + tight * (0.65f + 0.5f * Max(0, direction.Y))
                        + bump * 0.6f
                        - (shells - 1 - shell) * 0.0040f;
                    edge = Pow(Step(-0.02f, 0.30f, t), 0.8f);
                }
                else
                {
                    var rise = direction.Y * 0.030f - direction.Z * 0.010f;
                    outer =
                        rise
                        + Sqrt(rise * rise + size * size)
                        + bump
                        - (shells - 1 - shell) * 0.0055f;
                    edge = Pow(Step(-0.01f, 0.42f, t), 0.55f);
                }
                var normal = Vector3.Normalize(
                    direction + new Vector3(0, -0.5f, 0.2f) * (1 - edge)
                );
                hair.Curls.Add(
                    hair.Corner(
                        Scalp.Centre + direction * Mix(skin + 0.002f + shell * 0.002f, outer, edge),
                        normal,
                        Vector3.Normalize(Vector3.Cross(normal, new(0.3f, 0.9f, 0.2f))),
                        new(azimuth / 60, (elevation + 40) / 50 + shell * 0.37f),
                        Mix(0.30f, 1, shell / (shells - 1f)),
                        solid: shell == 0
                    )
                );
            }
            hair.Curls.Grid(first, around, up);
        }
    }

    /// <summary>A ball of curls on a knot.</summary>
    public static void Puff(HairMesh hair, Vector3 knot, float size)
    {
        int shells = hair.Coarse ? 2 : 3,
            around = hair.Coarse ? 13 : 21,
            up = hair.Coarse ? 7 : 11;
        var centre = hair.Scalp.On(knot, size * 0.62f);
        for (var shell = 0; shell < shells; shell++)
        {
            var first = hair.Curls.Vertices.Count;
            for (var i = 0; i < around; i++)
            for (var j = 0; j < up; j++)
            {
                float azimuth = 360f * i / (around - 1),
                    elevation = Mix(-90, 90, j / (up - 1f));
                var direction = Scalp.Direction(azimuth, elevation);
                hair.Curls.Add(
                    hair.Corner(
                        centre
                            + direction
                                * new Vector3(1.12f, 0.95f, 0.95f)
                                * (size + Bumps(direction) * 1.2f - (shells - 1 - shell) * 0.0055f),
                        direction,
                        Vector3.Normalize(Vector3.Cross(direction, new(0.3f, 0.9f, 0.2f))),
                        new(azimuth / 72, elevation / 60 + shell * 0.37f),
                        Mix(0.30f, 1, shell / (shells - 1f)),
                        solid: shell == 0
                    )
                );
            }
            hair.Curls.Grid(first, around, up);
        }
    }

    /// <summary>The cloud begins at the hair line in front, below the ears behind.</summary>
    static float Low(float azimuth)
    {
        azimuth = Abs(azimuth);
        return azimuth < 60
            ? Mix(27, 15, Step(16, 60, azimuth))
            : Mix(15, -38, Step(58, 92, azimuth)) - 9 * Step(110, 170, azimuth);
    }

    static float Bumps(Vector3 d) =>
        0.0038f * (Sin(d.X * 43 + 1) * Sin(d.Y * 39) + Sin(d.Z * 45 + d.X * 23))
        + 0.0025f * Sin(d.X * 90 + d.Y * 80);
}
