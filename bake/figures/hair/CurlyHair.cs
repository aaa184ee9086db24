using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>A cloud of small curls: a few shells with a cut-out drawing of curls, each a little larger, the innermost solid.</summary>
public static class CurlyHair
{
    /// <param name="tight">0: a round cloud; else a close cap of this thickness.</param>
    /// <param name="curl">The size of its curls.</param>
    /// <param name="fade">How much shorter and thinner a close cap is at the sides and the nape than on top.</param>
    public static void Cloud(HairMesh hair, float tight, float curl = 1, float fade = 0)
    {
        if (fade > 0)
            hair.CurlGloss = 0.11f;
        // one closed volume, so that no light comes through it, and curls on it that begin one by one at the hair line
        Shell(hair.Coarse ? 7 : 17, gaps: false);
        if (!hair.Coarse)
            Shell(14, gaps: true);
        void Shell(int up, bool gaps)
        {
            float lift = gaps ? 0.0015f : -0.0015f;
            float[] azimuths = hair.Coarse
                ? [.. Scalp.Round.Where((_, i) => i % 2 == 0)]
                : [.. Scalp.Round];
            int first = hair.Curls.Vertices.Count;
            foreach (var (i, root) in azimuths.Index())
                for (int j = 0; j < up; j++)
                {
                    // rows lie closer at the hair line, where the cloud swells out of the skin
                    float t = Pow(j / (up - 1f), 1.45f),
                        even = Mix(-180, 180, i / (azimuths.Length - 1f));
                    var (direction, far, turn) = Place(
                        hair,
                        root,
                        even,
                        t,
                        tight,
                        curl,
                        lift,
                        fade
                    );
                    var normal = Facing(direction, t, tight);
                    hair.Curls.Add(
                        hair.Corner(
                            Scalp.Centre + direction * far,
                            normal,
                            Along(normal, fade),
                            turn * ((tight > 0 ? 1 : 1.15f) / curl) + new Vector2(lift * 60),
                            (gaps ? 1 : Mix(0.87f, 0.67f, fade * Step(0.05f, 0.25f, t)))
                                * Low(t)
                                * Mix(0.84f, 1, Long(direction, fade))
                                * Hollow(direction, tight),
                            gaps,
                            // single curls begin it at the hair line, not the edge of a cap
                            gaps
                                ? Step(-0.01f, tight > 0 ? 0.20f : 0.10f, t) * Mix(1, 0.68f, fade)
                                : Step(-0.02f, tight > 0 ? 0.12f : 0.035f, t)
                        )
                    );
                }
            hair.Curls.Grid(first, azimuths.Length, up);
        }
        if (hair.Coarse)
            return;
        float high = (tight > 0 ? 0.005f : 0.0085f) * curl;
        Fins(hair, 30, 18, high, curl, (turn, t) => At(Mix(-180, 180, turn), t), fade);
        // upright ones are not seen where it ends below, from ear to ear: there they lie
        if (tight == 0)
            Fins(
                hair,
                6,
                30,
                0.7f * high,
                curl,
                (turn, along) =>
                {
                    float azimuth = Mix(75, 285, along);
                    return At(azimuth > 180 ? azimuth - 360 : azimuth, Mix(0.07f, 0.25f, turn));
                }
            );
        Spot At(float azimuth, float t)
        {
            var (direction, far, _) = Place(hair, azimuth, azimuth, t, tight, curl, 0, fade);
            return new(
                Scalp.Centre + direction * far,
                direction,
                Facing(direction, t, tight),
                Low(t) * Hollow(direction, tight),
                // where the cloud draws back to the ear, one would see through between them and it
                tight > 0
                    ? Long(direction, fade)
                    : Mix(0.3f, 1, AroundEar(direction))
            );
        }
    }

    /// <summary>A place of the surface on which upright curls stand: they are lit as it is, or they would be pale streaks in its shade.</summary>
    /// <param name="Height">The share of their height that they have there.</param>
    readonly record struct Spot(
        Vector3 At,
        Vector3 Out,
        Vector3 Normal,
        float Light,
        float Height = 1
    );

    /// <summary>Curls lie every way. Cropped ones are brushed down from the crown, and have their light on top.</summary>
    static Vector3 Along(Vector3 normal, float fade) =>
        Vector3.Normalize(
            fade > 0
                ? Vector3.Normalize(normal * (normal.Y + 1e-4f) - Vector3.UnitY) - 1.5f * normal
                : Vector3.Cross(normal, new(0.3f, 0.9f, 0.2f))
        );

    /// <summary>It looks down where it ends, as a ball does.</summary>
    static Vector3 Facing(Vector3 direction, float t, float tight) =>
        Vector3.Normalize(direction + new Vector3(0, -0.5f, 0.2f) * (1 - Swell(t, tight)));

    /// <summary>Less light gets to the hair line than above it.</summary>
    static float Low(float t) => Mix(0.80f, 1, Step(0, 0.3f, t));

    /// <summary>It stands back from the ears, or would cut them in two. 0 on them, 1 everywhere else.</summary>
    static float AroundEar(Vector3 direction)
    {
        var ear = Scalp.Direction(97, -25);
        var aside = direction with { X = Abs(direction.X) };
        return Step(13, 30, Acos(Math.Clamp(Vector3.Dot(aside, ear), -1, 1)) * 180 / PI);
    }

    /// <summary>A cloud stands up at the hair line; a close cap grows out of the skin by degrees.</summary>
    static float Swell(float t, float tight)
    {
        float share = 1 - Pow(1 - Min(1, t / 0.34f), 2);
        return tight > 0 ? share : Sqrt(share);
    }

    /// <summary>A place of the cloud, from the hair line (t is 0) to the crown; above it the ways spread evenly.</summary>
    static (Vector3 Direction, float Far, Vector2 Turn) Place(
        HairMesh hair,
        float root,
        float even,
        float t,
        float tight,
        float curl,
        float lift,
        float fade
    )
    {
        float azimuth = Mix(root, even, Step(0.05f, 0.5f, t));
        float elevation = Mix(
            Mix(
                Scalp.HairLine(azimuth) + 1.4f * fade * Sin(azimuth * PI / 12),
                Scalp.Low(azimuth),
                Step(0, 0.3f, t)
            ),
            90,
            t
        );
        var direction = Scalp.Direction(azimuth, elevation);
        float far = Mix(
            Skin(hair, direction) + 0.001f + 0.1f * Max(0, lift),
            Outer(hair, direction, tight * Long(direction, fade))
                + ((tight > 0 ? 0.2f : 0.6f) * Bumps(direction) + lift) * curl,
            Swell(t, tight) * Step(0, 0.07f, t) * (tight > 0 ? 1 : AroundEar(direction))
        );
        return (direction, far, Flat(azimuth, elevation));
    }

    /// <summary>
    /// Upright strips from below to the top. Edge on they are not seen; those at the outline show single curls against what is behind.
    /// </summary>
    /// <param name="high">How far they stand out.</param>
    /// <param name="place">Where the surface is at a share of the way round and one of the way up, and which way it looks.</param>
    static void Fins(
        HairMesh hair,
        int count,
        int rows,
        float high,
        float curl,
        Func<float, float, Spot> place,
        float fade = 0
    )
    {
        const float grain = 9, // the drawing of curls on a metre
            alone = 0.84f; // without the dark between them, curls would be paler than the surface
        for (int i = 0; i < count; i++)
        {
            float turn = (i + 0.5f) / count,
                from = hair.Random(),
                length = 0;
            int first = hair.Curls.Vertices.Count;
            Vector3? before = null;
            for (int j = 0; j < rows; j++)
            {
                float t = Mix(0.10f, 0.985f, j / (rows - 1f));
                var (at, away, normal, light, height) = place(turn, t);
                length += before is { } last ? Vector3.Distance(at, last) : 0;
                before = at;
                float edge =
                    high
                    * height
                    * hair.Random(0.8f, 1.2f)
                    * Step(0.04f, 0.18f, t)
                    * Step(1.15f, 0.8f, t);
                foreach (float lift in (float[])[-0.004f, edge])
                    hair.Curls.Add(
                        hair.Corner(
                            at + away * lift,
                            normal,
                            Along(normal, fade),
                            new Vector2(from + length * grain, lift * grain) / curl
                                + new Vector2(0, i * 0.37f),
                            alone * light,
                            thick: lift < 0 ? 1 : 0.08f,
                            upright: true
                        )
                    );
            }
            hair.Curls.Grid(first, rows, 2);
        }
    }

    static float Skin(HairMesh hair, Vector3 direction) =>
        (hair.Scalp.On(direction, 0) - Scalp.Centre).Length();

    static float Outer(HairMesh hair, Vector3 direction, float tight) =>
        tight > 0
            ? Skin(hair, direction) + tight * (0.65f + 0.5f * Max(0, direction.Y))
            : Halo(direction);

    /// <summary>The share of its length that cropped hair has here: all on top and over the forehead, little at the sides and the nape.</summary>
    static float Long(Vector3 direction, float fade) =>
        Mix(1, Mix(0.15f, 1, Step(0.15f, 0.80f, direction.Y + 0.35f * Max(0, direction.Z))), fade);

    /// <summary>The radius of a ball that sits a little above and behind the middle of the skull.</summary>
    static float Halo(Vector3 direction)
    {
        const float size = 0.120f;
        float rise = direction.Y * 0.030f - direction.Z * 0.014f;
        return rise + Sqrt(rise * rise + size * size);
    }

    /// <summary>The drawing of curls lies round the crown without a seam.</summary>
    static Vector2 Flat(float azimuth, float elevation) =>
        new Vector2(Sin(azimuth * PI / 180), Cos(azimuth * PI / 180)) * ((90 - elevation) / 62);

    /// <summary>A ball of curls on a knot: closed, with a layer of single curls and fins, as a cloud is.</summary>
    public static void Puff(HairMesh hair, Vector3 knot, float size)
    {
        var centre = hair.Scalp.On(knot, size * 0.62f);
        Vector3 At(Vector3 direction, float lift) =>
            centre
            + direction
                * new Vector3(1.12f, 0.95f, 0.95f)
                * (size + Bumps(direction) * 0.3f + lift);
        var (around, up) =
            hair.Coarse ? (13, 7)
            : size < 0.06f ? (19, 10)
            : (23, 12);
        for (int layer = 0; layer < (hair.Coarse ? 1 : 2); layer++)
        {
            int first = hair.Curls.Vertices.Count;
            for (int i = 0; i < around; i++)
            for (int j = 0; j < up; j++)
            {
                float azimuth = 360f * i / (around - 1),
                    elevation = Mix(-90, 90, j / (up - 1f));
                var direction = Scalp.Direction(azimuth, elevation);
                hair.Curls.Add(
                    hair.Corner(
                        At(direction, layer * 0.003f - 0.0015f),
                        direction,
                        Along(direction, 0),
                        new(azimuth / 72, elevation / 60 + layer * 0.37f),
                        Mix(0.78f, 1, layer) * Below(elevation),
                        gaps: layer == 1
                    )
                );
            }
            hair.Curls.Grid(first, around, up);
        }
        if (hair.Coarse)
            return;
        const float high = 0.0075f;
        Fins(
            hair,
            size < 0.06f ? 16 : 24,
            size < 0.06f ? 12 : 15,
            high,
            1,
            (turn, t) => On(Mix(-180, 180, turn), Mix(-80, 90, t))
        );
        // the upright ones meet below, and leave a smooth end
        Fins(hair, 4, 20, high, 1, (turn, along) => On(410 * along, Mix(-86, -58, turn)));
        Spot On(float azimuth, float elevation)
        {
            var direction = Scalp.Direction(azimuth, elevation);
            return new(At(direction, 0), direction, direction, Below(elevation));
        }
        static float Below(float elevation) => Mix(0.80f, 1, Step(-80, 10, elevation));
    }

    /// <summary>
    /// Tufts catch the light, and what lies between them does not. A close cap has hardly any: a hollow would be a dark wedge in it.
    /// </summary>
    static float Hollow(Vector3 direction, float tight) =>
        Math.Clamp(0.94f + Bumps(direction) * (tight > 0 ? 4 : 14), 0.84f, 1);

    static float Bumps(Vector3 d) =>
        0.0034f * (Sin(d.X * 15 + 1) * Sin(d.Y * 14) + Sin(d.Z * 17 + d.X * 9))
        + 0.0018f * Sin(d.X * 24 + d.Y * 21 + 2);
}
