using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>The hair that lies closest to the head, under all loose locks: it grows softly out of the hair line and fills the temples.</summary>
static class HairCap
{
    /// <summary>Further back, locks hide the hair line: behind the ear, or from the temple on where they hang over it.</summary>
    const float Seen = 105,
        Temple = 43;

    /// <summary>So many degrees to each side of a parting its hair still lies flat, and none of this may come through it.</summary>
    const float Parted = 16;

    /// <param name="tucked">The sides on which the ear is free: 1 is the figure's left, -1 her right.</param>
    /// <param name="parting">The azimuth of a parting that begins at the forehead.</param>
    public static void Grow(HairMesh hair, int[] tucked, float? parting)
    {
        if (hair.Coarse)
            return;
        float[] middle = parting is { } line ? [line] : [],
            azimuths = Scalp
                .Round.Where(azimuth =>
                    Abs(azimuth) <= (tucked.Contains(Sign(azimuth)) ? Seen : Temple)
                    && !middle.Any(near => Abs(azimuth - near) < 2)
                )
                .Concat(middle)
                .Order()
                .ToArray();
        Grow(hair, azimuths, parting);
    }

    /// <summary>Only what grows before the ears. Hair that is drawn back begins over it.</summary>
    public static void Sideburns(HairMesh hair)
    {
        if (!hair.Coarse)
            foreach (int side in (int[])[1, -1])
                Grow(
                    hair,
                    [.. Scalp.Round.Where(azimuth => azimuth * side is > 49 and < 84)],
                    null,
                    under: true
                );
    }

    /// <param name="under">Other hair begins over it.</param>
    static void Grow(HairMesh hair, float[] azimuths, float? parting, bool under = false)
    {
        float Beside(float azimuth, float from, float to) =>
            parting is { } at ? Step(from, to, Abs(azimuth - at)) : 1;
        // beside a fringe one would look into the hair that stands off the head there
        float OverEar(float azimuth) => parting is null ? 0.007f * Step(70, 83, Abs(azimuth)) : 0;
        float Aside(float azimuth) => Step(0, 50, Abs(azimuth)) * Beside(azimuth, 0, 20);
        var flow = new Flow(
            azimuths.Select(azimuth =>
            {
                float low = Scalp.HairLine(azimuth),
                    aside = Aside(azimuth);
                var root = Scalp.Direction(azimuth, low);
                // at the sides it is combed back over the ear
                var end = Scalp.Direction(
                    azimuth + Sign(azimuth) * (under ? 20 : 46) * aside,
                    low + Mix(5, under ? 24 : 30, aside)
                );
                return Flow.Evenly(7)
                    .Select(t =>
                        hair.Scalp.On(
                            Scalp.Between(root, end, t),
                            // over the forehead it stays below the parting
                            under
                                ? 0.0009f
                                : 0.0012f
                                    + Mix(0.0006f, 0.0028f, aside) * Sqrt(t)
                                    + OverEar(azimuth) * Step(0, 0.6f, t)
                        )
                    )
                    .ToArray();
            }),
            12
        );
        flow.Volume(
            hair,
            Flow.Evenly(azimuths.Length),
            Flow.Evenly(under ? 4 : 5),
            3,
            (g, t) =>
            {
                float azimuth = azimuths[(int)Round(g * (azimuths.Length - 1))];
                // over the forehead it lies on the locks, and passes into them
                return (
                    under ? 0.80f
                    : parting is null ? Mix(0.66f, 0.75f, Step(40, 60, Abs(azimuth)))
                    : 0.66f,
                    Beside(azimuth, Parted, 2 * Parted)
                        * Step(-0.05f, 0.30f, t)
                        * Mix(Step(1, 0.4f, t), 1, Aside(azimuth))
                );
            },
            error: 0
        );
    }
}
