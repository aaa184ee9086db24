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
        var shells = hair.Coarse ? 2 : 3;
        for (var shell = 0; shell < shells; shell++)
        {
            // the outermost makes the outline
            var fine = !hair.Coarse && shell == shells - 1;
            var up =
                hair.Coarse ? 7
                : fine ? 16
                : 10;
            float[] azimuths = fine
                ? [.. Rounder()]
                : [.. Scalp.Round.Where((_, i) => !hair.Coarse || i % 2 == 0)];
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
                    float skin = Skin(hair, direction),
                        outer = Outer(hair, direction, tight);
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
        Tufts(
            hair,
            190,
            tight > 0 ? 0.0085f * curl : 0.0140f,
            direction =>
                Asin(direction.Y) * 180 / PI > Low(Atan2(direction.X, direction.Z) * 180 / PI) + 9
                    ? Scalp.Centre
                        + direction
                            * (Outer(hair, direction, tight) + Bumps(direction) * 0.6f * curl)
                    : null
        );
    }

    static float Skin(HairMesh hair, Vector3 direction) =>
        (hair.Scalp.On(direction, 0) - Scalp.Centre).Length();

    static float Outer(HairMesh hair, Vector3 direction, float tight) =>
        tight > 0
            ? Skin(hair, direction) + tight * (0.65f + 0.5f * Max(0, direction.Y))
            : Halo(direction);

    /// <summary>Single curls that stand out all over, so that the outline is not a ball's.</summary>
    /// <param name="surface">Where the hair ends in a direction; null where there is none.</param>
    static void Tufts(HairMesh hair, int count, float size, Func<Vector3, Vector3?> surface)
    {
        const int rim = 5;
        if (hair.Coarse)
            return;
        for (var i = 0; i < count; i++)
        {
            // evenly over a ball
            float up = 1 - 2 * (i + 0.5f) / count,
                around = i * 2.39996f;
            Vector3 direction =
                new Vector3(Sin(around), 0, Cos(around)) * Sqrt(1 - up * up)
                + new Vector3(0, up, 0);
            if (surface(direction) is not { } at)
                continue;
            var aside = Vector3.Normalize(Vector3.Cross(direction, new(0.3f, 0.9f, 0.2f)));
            aside = Vector3.Transform(
                aside,
                Quaternion.CreateFromAxisAngle(direction, hair.Random(0, PI))
            );
            float own = size * hair.Random(0.8f, 1.2f);
            Vector2 uv = new(hair.Random(), hair.Random());
            int Add(Vector2 off) =>
                hair.Curls.Add(
                    hair.Corner(
                        at + aside * (off.X * own) + direction * ((off.Y - 0.45f) * own),
                        direction,
                        aside,
                        uv + off * (own * 8),
                        0.95f * Hollow(direction)
                    )
                );
            int middle = Add(default),
                last = Add(new(1, 0));
            for (var k = 1; k < rim; k++)
            {
                var (sin, cos) = SinCos(k * PI / (rim - 1));
                var next = Add(new(cos, sin));
                hair.Curls.Triangle(middle, last, next);
                last = next;
            }
        }
    }

    /// <summary>The places round the head, with another one in each wide gap.</summary>
    static IEnumerable<float> Rounder() =>
        Scalp
            .Round.Zip(Scalp.Round[1..])
            .SelectMany(pair =>
                pair.Second - pair.First > 10.5f
                    ? (float[])[pair.First, (pair.First + pair.Second) / 2]
                    : [pair.First]
            )
            .Append(180);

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
        var shells = hair.Coarse ? 2 : 3;
        var centre = hair.Scalp.On(knot, size * 0.62f);
        for (var shell = 0; shell < shells; shell++)
        {
            // the outermost makes the outline; small ones come in pairs
            var (around, up) =
                hair.Coarse ? (13, 7)
                : shell < shells - 1 ? (17, 9)
                : size < 0.06f ? (21, 11)
                : (29, 15);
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
        Tufts(
            hair,
            size < 0.06f ? 70 : 110,
            0.0120f,
            direction =>
                centre
                + direction * new Vector3(1.12f, 0.95f, 0.95f) * (size + Bumps(direction) * 1.2f)
        );
    }

    /// <summary>The hair line without its bends.</summary>
    static float Low(float azimuth) => Mix(27, -48, Step(10, 150, Abs(azimuth)));

    /// <summary>Tufts catch the light, and what lies between them does not.</summary>
    static float Hollow(Vector3 direction) => Math.Clamp(0.90f + Bumps(direction) * 24, 0.72f, 1);

    static float Bumps(Vector3 d) =>
        0.0034f * (Sin(d.X * 15 + 1) * Sin(d.Y * 14) + Sin(d.Z * 17 + d.X * 9))
        + 0.0018f * Sin(d.X * 24 + d.Y * 21 + 2);
}
