using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>The hair that lies closest to the head, under all loose locks: it grows softly out of the hair line and fills the temples.</summary>
static class HairCap
{
    /// <summary>Further back, locks hide the hair line: behind the ear, or from the temple on where they hang over it.</summary>
    const float Seen = 105,
        Temple = 43;

    /// <param name="tucked">The sides on which the ear is free: 1 is the figure's left, -1 her right.</param>
    public static void Grow(HairMesh hair, params int[] tucked)
    {
        if (hair.Coarse)
            return;
        float[] azimuths =
        [
            .. Scalp.Round.Where(azimuth =>
                Abs(azimuth) <= (tucked.Contains(Sign(azimuth)) ? Seen : Temple)
            ),
        ];
        var flow = new Flow(
            azimuths.Select(azimuth =>
            {
                float low = Scalp.HairLine(azimuth),
                    aside = Step(0, 50, Abs(azimuth));
                var root = Scalp.Direction(azimuth, low);
                // at the sides it is combed back over the ear
                var end = Scalp.Direction(
                    azimuth + Sign(azimuth) * 46 * aside,
                    low + Mix(3, 30, aside)
                );
                return Flow.Evenly(7)
                    .Select(t =>
                        hair.Scalp.On(
                            Scalp.Between(root, end, t),
                            // over the forehead it stays below the parting
                            0.0012f + Mix(0.0006f, 0.0028f, aside) * Sqrt(t)
                        )
                    )
                    .ToArray();
            }),
            12
        );
        flow.Volume(
            hair,
            Flow.Evenly(azimuths.Length),
            Flow.Evenly(5),
            3,
            (g, t) => (0.66f, Step(-0.05f, 0.30f, t)),
            error: 0
        );
    }
}
