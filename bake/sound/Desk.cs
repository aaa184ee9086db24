/*
 * Holds the chain of effects of a patch and applies it to a whole track in place. Add turns a line
 * of text into a step, and Run performs the steps in the order they were added, each hearing what
 * the one before left. Filters and delay lines are made anew within each effect, so nothing
 * carries over from one track to the next.
 */
using System.Globalization;

namespace Bake.Sounds;

/// <summary>What happens to all notes of a patch together: colour, warmth, movement.</summary>
sealed class Desk
{
    readonly List<Action<Track>> steps = [];

    /// <summary>
    /// Add turns any name it has no case for into a chorus, so names are to be checked here first.
    /// </summary>
    public static bool Knows(string name) =>
        name is "peak" or "cut" or "warm" or "sway" or "chorus";

    public void Add(TextLine line)
    {
        // Numbers left out stay 0. A word that is no number is reported and counts as 0, and the
        // step is still added.
        float[] numbers = new float[4];
        for (int i = 1; i < Math.Min(line.Words.Length, 5); i++)
            if (
                !float.TryParse(
                    line.Words[i],
                    NumberStyles.Float,
                    CultureInfo.InvariantCulture,
                    out numbers[i - 1]
                )
            )
                line.Report($"'{line.Words[i]}' is no number");
        var (a, b, c) = (numbers[0], numbers[1], numbers[2]);
        steps.Add(
            line.Name switch
            {
                "peak" => track => Peak(track, a, b, c),
                "cut" => track => Cut(track, a, b),
                "warm" => track => Warm(track, a),
                "sway" => track => Sway(track, a, b),
                _ => track => Chorus(track, a, b),
            }
        );
    }

    public void Run(Track track)
    {
        foreach (var step in steps)
            step(track);
    }

    /// <summary>Lifts or lowers a region: hertz, decibels, width as a part of the frequency.</summary>
    static void Peak(Track track, float hz, float decibels, float width)
    {
        // The filtered region is added on top of the sound, hence the 1 taken off: 6 decibels give
        // about 1, 0 give 0, and -6 give about -0.5, which subtracts.
        float gain = MathF.Pow(10, decibels / 20) - 1;
        Span<float> part = stackalloc float[256];
        foreach (float[] channel in (float[][])[track.Left, track.Right])
        {
            // One filter runs through all blocks of a channel, so that it goes on where the last
            // block ended.
            var filter = new Filter();
            for (int at = 0; at < channel.Length; at += part.Length)
            {
                var block = channel.AsSpan(at, Math.Min(part.Length, channel.Length - at));
                block.CopyTo(part);
                filter.Run(part[..block.Length], Passes.Band, hz, 1 / MathF.Max(.1f, width));
                for (int i = 0; i < block.Length; i++)
                    block[i] += part[i] * gain;
            }
        }
    }

    /// <summary>Leaves what lies between two frequencies; 0 leaves that end open.</summary>
    static void Cut(Track track, float from, float to)
    {
        foreach (float[] channel in (float[][])[track.Left, track.Right])
        {
            if (from > 0)
                new Filter().Run(channel, Passes.High, from);
            if (to > 0)
                new Filter().Run(channel, Passes.Low, to);
        }
    }

    /// <summary>Rounds the peaks as an old amplifier does.</summary>
    static void Warm(Track track, float drive)
    {
        foreach (float[] channel in (float[][])[track.Left, track.Right])
        foreach (ref var sample in channel.AsSpan())
        {
            // The square bends the two halves unequally: with drive 2, a sample of 0.5 becomes
            // 0.345 and -0.5 becomes -0.255. Drive must not be 0, as it is divided by.
            float x = sample * drive;
            sample = (x + .15f * x * x) / (1 + MathF.Abs(x)) / drive * 1.2f;
        }
    }

    /// <summary>The tone walks between left and right: depth, times a second.</summary>
    static void Sway(Track track, float depth, float rate)
    {
        for (int i = 0; i < track.Frames; i++)
        {
            // The turn is reduced to its fraction as a double, so the sine stays exact late in a
            // long track.
            float wave = depth * MathF.Sin((float)(i * (double)rate / Mixer.Rate % 1) * MathF.Tau);
            track.Left[i] *= 1 + wave;
            track.Right[i] *= 1 - wave;
        }
    }

    /// <summary>A second player, a little early and a little late in turn: strength, times a second.</summary>
    static void Chorus(Track track, float strength, float rate)
    {
        Wobble(track.Left, 0);
        Wobble(track.Right, .25f);

        void Wobble(float[] channel, float phase)
        {
            // The ring must hold the longest delay, 0.0158 seconds, and one sample more. Its
            // length is a power of two so that & 1023 wraps, also for places before the start,
            // which are still silent.
            float[] past = new float[1024];
            float back = Back(0),
                step = 0;
            for (int i = 0; i < channel.Length; i++, back += step)
            {
                // The sine is worked out once in 64 samples, and the delay moves in a straight
                // line towards it without a jump.
                if (i % 64 == 0)
                    step = (Back(i + 64) - back) / 64;
                // Stored before the channel is overwritten, so the second player repeats the plain
                // sound and not its own echo.
                past[i & 1023] = channel[i];
                int whole = (int)back;
                float part = back - whole;
                // A delay of 600.25 takes 0.75 of the sample 600 back and 0.25 of the one 601
                // back.
                float second =
                    past[(i - whole) & 1023] * (1 - part) + past[(i - whole - 1) & 1023] * part;
                channel[i] = (channel[i] + strength * second) / (1 + strength * .5f);
            }

            float Back(int i) =>
                Mixer.Rate
                * (
                    .013f
                    + .0028f
                        * MathF.Sin(
                            (float)((i * (double)rate / Mixer.Rate + phase) % 1) * MathF.Tau
                        )
                );
        }
    }
}
