using System.Globalization;

namespace Bake.Sounds;

/// <summary>What happens to all notes of a patch together: colour, warmth, movement.</summary>
sealed class Desk
{
    readonly List<Action<Track>> steps = [];

    public static bool Knows(string name) =>
        name is "peak" or "cut" or "warm" or "sway" or "chorus" or "echo";

    public void Add(SoundLine line)
    {
        var numbers = new float[4];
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
                "chorus" => track => Chorus(track, a, b),
                _ => track => Echo(track, a, b, c),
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
        var gain = MathF.Pow(10, decibels / 20) - 1;
        foreach (var channel in (float[][])[track.Left, track.Right])
        {
            var part = channel.ToArray();
            new Filter().Run(part, Passes.Band, hz, 1 / MathF.Max(.1f, width));
            for (int i = 0; i < channel.Length; i++)
                channel[i] += part[i] * gain;
        }
    }

    /// <summary>Leaves what lies between two frequencies; 0 leaves that end open.</summary>
    static void Cut(Track track, float from, float to)
    {
        foreach (var channel in (float[][])[track.Left, track.Right])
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
        foreach (var channel in (float[][])[track.Left, track.Right])
        foreach (ref var sample in channel.AsSpan())
        {
            var x = sample * drive;
            sample = (x + .15f * x * x) / (1 + MathF.Abs(x)) / drive * 1.2f;
        }
    }

    /// <summary>The tone walks between left and right: depth, times a second.</summary>
    static void Sway(Track track, float depth, float rate)
    {
        for (int i = 0; i < track.Frames; i++)
        {
            var wave = depth * MathF.Sin((float)(i * (double)rate / Mixer.Rate % 1) * MathF.Tau);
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
            var dry = channel.ToArray();
            for (int i = 0; i < dry.Length; i++)
            {
                var turn = (float)((i * (double)rate / Mixer.Rate + phase) % 1) * MathF.Tau;
                var back = Mixer.Rate * (.013f + .0028f * MathF.Sin(turn));
                var whole = (int)back;
                if (i <= whole)
                    continue;
                var part = back - whole;
                channel[i] =
                    (dry[i] + strength * (dry[i - whole] * (1 - part) + dry[i - whole - 1] * part))
                    / (1 + strength * .5f);
            }
        }
    }

    /// <summary>Answers from the other side: seconds, strength, how much of it comes back again.</summary>
    static void Echo(Track track, float seconds, float strength, float again)
    {
        var back = Track.At(seconds);
        float[] left = new float[track.Frames],
            right = new float[track.Frames];
        for (int i = back; i < track.Frames; i++)
        {
            left[i] = track.Right[i - back] * strength + right[i - back] * again;
            right[i] = track.Left[i - back] * strength + left[i - back] * again;
        }
        for (int i = 0; i < track.Frames; i++)
        {
            track.Left[i] += left[i];
            track.Right[i] += right[i];
        }
    }
}
