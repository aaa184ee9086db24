using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>A cloud of small curls: a few shells with a cut-out drawing of curls, each a little larger, the innermost solid.</summary>
public static class CurlyHair
{
    /// <param name="tight">0: a round cloud; else a close cap of this thickness.</param>
    /// <param name="curl">The size of its curls.</param>
    public static void Cloud(HairMesh hair, float tight, float curl = 1)
    {
        int shells = hair.Coarse ? 2 : 3,
            up = hair.Coarse ? 7 : 16;
        float[] azimuths = [.. Scalp.Round.Where((_, i) => !hair.Coarse || i % 2 == 0)];
        for (var shell = 0; shell < shells; shell++)
        {
            var first = hair.Curls.Vertices.Count;
            var depth = (shells - 1 - shell) * (tight > 0 ? 0.0035f : 0.0060f);
            foreach (var (i, root) in azimuths.Index())
                for (var j = 0; j < up; j++)
                {
                    // Rows lie closer at the hair line, where the cloud swells out of the skin; above it the strands spread evenly.
                    float t = Pow(j / (up - 1f), 1.45f),
                        azimuth = Mix(
                            root,
                            Mix(-180, 180, i / (azimuths.Length - 1f)),
                            Step(0.05f, 0.5f, t)
                        ),
                        elevation = Mix(
                            Mix(Scalp.HairLine(azimuth), Low(azimuth), Step(0, 0.3f, t)),
                            90,
                            t
                        ),
                        swell = Sqrt(1 - Pow(1 - Min(1, t / 0.34f), 2));
                    var direction = Scalp.Direction(azimuth, elevation);
                    float skin = (hair.Scalp.On(direction, 0) - Scalp.Centre).Length(),
                        outer = tight > 0
                            ? skin + tight * (0.65f + 0.5f * Max(0, direction.Y))
                            : Halo(direction);
                    var normal = Vector3.Normalize(
                        direction + new Vector3(0, -0.5f, 0.2f) * (1 - swell)
                    );
                    hair.Curls.Add(
                        hair.Corner(
                            Scalp.Centre
                                + direction
                                    * Mix(
                                        skin + 0.001f + shell * 0.0008f,
                                        outer + Bumps(direction) * 0.6f * curl - depth * curl,
                                        swell * Step(0, 0.07f, t)
                                    ),
                            normal,
                            Vector3.Normalize(Vector3.Cross(normal, new(0.3f, 0.9f, 0.2f))),
                            Flat(azimuth, elevation) * ((tight > 0 ? 1 : 1.15f) / curl)
                                + new Vector2(shell * 0.37f),
                            Mix(0.70f, 1, shell / (shells - 1f)) * Hollow(direction),
                            // Single curls end it at the hair line, not the edge of a cap.
                            solid: shell == 0 && (j > 1 || hair.Coarse)
                        )
                    );
                }
            hair.Curls.Grid(first, azimuths.Length, up);
        }
    }

    /// <summary>The radius of a ball that sits a little above and behind the middle of the skull.</summary>
    static float Halo(Vector3 direction)
    {
        const float size = 0.120f;
        var rise = direction.Y * 0.030f - direction.Z * 0.014f;
        return rise + Sqrt(rise * rise + size * size);
    }

    /// <summary>The drawing of curls lies round the crown without a seam.</summary>
    static Vector2 Flat(float azimuth, float elevation) =>
        new Vector2(Sin(azimuth * PI / 180), Cos(azimuth * PI / 180)) * ((90 - elevation) / 62);

    /// <summary>A ball of curls on a knot.</summary>
    public static void Puff(HairMesh hair, Vector3 knot, float size)
    {
        int shells = hair.Coarse ? 2 : 3,
            // small ones come in pairs
            around = hair.Coarse ? 13
            : size < 0.06f ? 20
            : 25,
            up = hair.Coarse ? 7
            : size < 0.06f ? 11
            : 13;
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
                        Mix(0.60f, 1, shell / (shells - 1f)) * Hollow(direction),
                        solid: shell == 0
                    )
                );
            }
            hair.Curls.Grid(first, around, up);
        }
    }

    /// <summary>The hair line without its bends.</summary>
    static float Low(float azimuth) => Mix(27, -48, Step(10, 150, Abs(azimuth)));

    /// <summary>Tufts catch the light, and what lies between them does not.</summary>
    static float Hollow(Vector3 direction) => Math.Clamp(0.90f + Bumps(direction) * 24, 0.72f, 1);

    static float Bumps(Vector3 d) =>
        0.0034f * (Sin(d.X * 15 + 1) * Sin(d.Y * 14) + Sin(d.Z * 17 + d.X * 9))
        + 0.0018f * Sin(d.X * 24 + d.Y * 21 + 2);
}
