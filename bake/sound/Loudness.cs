namespace Bake.Sounds;

/// <summary>How loud sound is to the ear: deep tones count less, high ones a little more.</summary>
static class Loudness
{
    /// <summary>Decibels of the loudest stretch of so many seconds.</summary>
    public static float Loudest(Track track, float stretch)
    {
        var energy = Energy(track);
        var length = Track.At(stretch);
        double sum = 0,
            most = 0;
        for (int i = 0; i < energy.Length; i++)
        {
            sum += energy[i] - (i >= length ? energy[i - length] : 0);
            most = Math.Max(most, sum);
        }
        return Decibels(most / length);
    }

    /// <summary>Decibels of the whole, leaving out what is nearly silent.</summary>
    public static float Whole(Track track)
    {
        var energy = Energy(track);
        var length = Track.At(.4);
        var stretches = energy.Chunk(length).Select(c => c.Average(e => (double)e)).ToArray();
        var gate = stretches.Average() / 10;
        return Decibels(stretches.Where(s => s >= gate).DefaultIfEmpty(0).Average());
    }

    public static float Peak(Track track) => track.Left.Concat(track.Right).Max(MathF.Abs);

    public static float Decibels(double power) => (float)(10 * Math.Log10(Math.Max(power, 1e-12)));

    static float[] Energy(Track track)
    {
        var sum = new float[track.Frames];
        foreach (var channel in (float[][])[track.Left, track.Right])
        {
            var heard = channel.ToArray();
            Run(heard, 1.53512486f, -2.69169619f, 1.19839281f, -1.69065929f, .73248077f);
            Run(heard, 1, -2, 1, -1.99004745f, .99007225f);
            for (int i = 0; i < heard.Length; i++)
                sum[i] += heard[i] * heard[i];
        }
        return sum;
    }

    static void Run(float[] samples, double b0, double b1, double b2, double a1, double a2)
    {
        double x1 = 0,
            x2 = 0,
            y1 = 0,
            y2 = 0;
        foreach (ref var sample in samples.AsSpan())
        {
            var y = b0 * sample + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, sample, y1, y);
            sample = (float)y;
        }
    }
}
