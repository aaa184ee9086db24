namespace Bake.Sounds;

/// <summary>How loud sound is to the ear: deep tones count less, high ones a little more.</summary>
static class Loudness
{
    const int Grain = Mixer.Rate / 1000;

    /// <summary>Decibels of the loudest stretch of so many milliseconds.</summary>
    public static float Loudest(Track track, int stretch)
    {
        double[] grains = Grains(track);
        double sum = 0,
            most = 0;
        for (int i = 0; i < grains.Length; i++)
        {
            sum += grains[i] - (i >= stretch ? grains[i - stretch] : 0);
            most = Math.Max(most, sum);
        }
        return Decibels(most / stretch);
    }

    /// <summary>Decibels of the whole, leaving out what is nearly silent.</summary>
    public static float Whole(Track track)
    {
        double[] stretches = Grains(track).Chunk(400).Select(c => c.Average()).ToArray();
        double gate = stretches.Average() / 10;
        return Decibels(stretches.Where(s => s >= gate).DefaultIfEmpty(0).Average());
    }

    public static float Peak(Track track) =>
        Math.Max(track.Left.Max(MathF.Abs), track.Right.Max(MathF.Abs));

    public static float Decibels(double power) => (float)(10 * Math.Log10(Math.Max(power, 1e-12)));

    /// <summary>What reaches the ear in each millisecond.</summary>
    static double[] Grains(Track track)
    {
        double[] grains = new double[(track.Frames + Grain - 1) / Grain];
        foreach (float[] channel in (float[][])[track.Left, track.Right])
        {
            var head = new Bend(1.53512486, -2.69169619, 1.19839281, -1.69065929, .73248077);
            var ear = new Bend(1, -2, 1, -1.99004745, .99007225);
            for (int g = 0, at = 0; g < grains.Length; g++)
            {
                double sum = 0;
                for (int end = Math.Min(at + Grain, channel.Length); at < end; at++)
                {
                    double heard = ear.Next(head.Next(channel[at]));
                    sum += heard * heard;
                }
                grains[g] += sum / Grain;
            }
        }
        return grains;
    }

    /// <summary>One bend of the ear's curve.</summary>
    struct Bend(double b0, double b1, double b2, double a1, double a2)
    {
        double one,
            two;

        public double Next(double x)
        {
            double y = b0 * x + one;
            one = b1 * x - a1 * y + two;
            two = b2 * x - a2 * y;
            return y;
        }
    }
}
