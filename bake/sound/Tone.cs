namespace Bake.Sounds;

/// <summary>A source of raw sound. The pitch may change from one short block to the next.</summary>
abstract class Tone
{
    protected const float Rate = Mixer.Rate;

    const int Steps = 4096;
    static readonly float[] sine =
    [
        .. Enumerable.Range(0, Steps + 2).Select(i => MathF.Sin(i * MathF.Tau / Steps)),
    ];

    /// <summary>The sine of so many turns, from a table.</summary>
    protected static float Sine(float turns)
    {
        float place = (turns - MathF.Floor(turns)) * Steps;
        int step = (int)place;
        return sine[step] + (sine[step + 1] - sine[step]) * (place - step);
    }

    public abstract void Fill(Span<float> block, float hz, float seconds);
}

/// <summary>Simple waves, their corners rounded so that nothing mirrors down from above the hearing range.</summary>
sealed class Wave(string shape, float phase) : Tone
{
    public override void Fill(Span<float> block, float hz, float seconds)
    {
        float step = hz / Rate;
        for (int i = 0; i < block.Length; i++)
        {
            block[i] = shape switch
            {
                "sine" => Sine(phase),
                "triangle" => 1 - 4 * MathF.Abs(phase - .5f),
                "saw" => 2 * phase - 1 - Corner(phase, step),
                _ => (phase < .5f ? 1 : -1) + Corner(phase, step) - Corner((phase + .5f) % 1, step),
            };
            phase += step;
            phase -= MathF.Floor(phase);
        }
    }

    static float Corner(float phase, float step)
    {
        if (phase < step)
        {
            float t = phase / step;
            return t + t - t * t - 1;
        }
        if (phase > 1 - step)
        {
            float t = (phase - 1) / step;
            return t * t + t + t + 1;
        }
        return 0;
    }
}

/// <summary>A sine whose phase another sine shakes: electric pianos, brass, bells.</summary>
sealed class Shaken(float ratio, Glide index) : Tone
{
    float phase,
        other;

    public override void Fill(Span<float> block, float hz, float seconds)
    {
        float depth = index.At(seconds) / MathF.Tau;
        float slope = (index.At(seconds + block.Length / Rate) / MathF.Tau - depth) / block.Length;
        float step = hz / Rate;
        // Above the hearing range it would mirror down
        if (hz * ratio > Rate * .4f)
            depth = slope = 0;
        for (int i = 0; i < block.Length; i++, depth += slope)
        {
            block[i] = Sine(phase + depth * Sine(other));
            phase += step;
            phase -= MathF.Floor(phase);
            other += step * ratio;
            other -= MathF.Floor(other);
        }
    }
}

sealed class Noise(Random chance) : Tone
{
    uint state = (uint)chance.Next(1, int.MaxValue);

    public override void Fill(Span<float> block, float hz, float seconds)
    {
        foreach (ref var sample in block)
        {
            state ^= state << 13;
            state ^= state >> 17;
            state ^= state << 5;
            sample = state / (float)uint.MaxValue * 2 - 1;
        }
    }
}

/// <summary>Single crackles at random, <c>hz</c> of them a second.</summary>
sealed class Dust(Random chance) : Tone
{
    public override void Fill(Span<float> block, float hz, float seconds)
    {
        block.Clear();
        foreach (ref var sample in block)
            if (chance.NextSingle() < hz / Rate)
                sample = (chance.NextSingle() * 2 - 1) * 8;
    }
}

/// <summary>What a struck bar, bell, glass or box does: each of its own tones rings and dies by itself.</summary>
sealed class Modes : Tone
{
    readonly (float Ratio, float Level, float Fade)[] modes;
    readonly float[] real,
        imaginary;

    public Modes((float Ratio, float Level, float Fade)[] modes, float touch)
    {
        this.modes = modes;
        real = new float[modes.Length];
        // A soft stroke hardly wakes the high ones
        imaginary =
        [
            .. modes.Select(m =>
                m.Level * MathF.Pow(touch, MathF.Log2(MathF.Max(1, m.Ratio)) * .5f)
            ),
        ];
    }

    public override void Fill(Span<float> block, float hz, float seconds)
    {
        block.Clear();
        for (int m = 0; m < modes.Length; m++)
        {
            float turn = MathF.Tau * hz * modes[m].Ratio / Rate;
            if (turn > 2.7f)
                continue;
            float fall = MathF.Exp(-6.9f / (modes[m].Fade * Rate));
            float cos = MathF.Cos(turn) * fall,
                sin = MathF.Sin(turn) * fall,
                x = real[m],
                y = imaginary[m];
            for (int i = 0; i < block.Length; i++)
            {
                (x, y) = (x * cos + y * sin, y * cos - x * sin);
                block[i] += x;
            }
            real[m] = x;
            imaginary[m] = y;
        }
    }
}

/// <summary>
/// A plucked string: the bend that the finger leaves runs to and fro and loses its sharp corners on the way.
/// </summary>
sealed class PluckedString : Tone
{
    readonly float[] line;
    readonly float fall,
        dull,
        tuning;
    int at;
    float smooth,
        lastIn,
        lastOut;

    /// <param name="fade">seconds in which the string falls silent</param>
    /// <param name="bright">the same for its tenth harmonic</param>
    /// <param name="place">where the finger plucks, as a part of the string</param>
    /// <param name="soft">width of the finger, as a part of the string</param>
    public PluckedString(float hz, float fade, float bright, float place, float soft)
    {
        fall = MathF.Exp(-6.9f / (fade * hz));
        dull = Dull(hz, 6.9f / hz * (1 / bright - 1 / fade));
        float length = Rate / hz - dull / (1 - dull);
        int whole = (int)(length - .1f);
        float rest = length - whole;
        tuning = (1 - rest) / (1 + rest);
        line = new float[whole];
        float width = MathF.Max(1.5f, soft * whole);
        // The slope of the bent string, its two corners as round as the finger
        for (int i = 0; i < whole; i++)
            line[i] =
                Step((i - place * whole) / width)
                - Step((i - whole + width) / width)
                - Step((i + width) / width)
                + 1;
        float middle = line.Average();
        for (int i = 0; i < whole; i++)
            line[i] -= middle;
    }

    static float Step(float x) => 1 / (1 + MathF.Exp(-4 * Math.Clamp(x, -9, 9)));

    /// <summary>How much the string's end smooths, so that the tenth harmonic loses so much more on each way.</summary>
    static float Dull(float hz, float loss)
    {
        float turn = MathF.Tau * hz * 10 / Rate;
        float q = 2 * MathF.Max(1e-5f, loss) / (turn * turn);
        return (2 * q + 1 - MathF.Sqrt(4 * q + 1)) / (2 * q);
    }

    public override void Fill(Span<float> block, float hz, float seconds)
    {
        foreach (ref var sample in block)
        {
            sample = line[at];
            smooth = sample + dull * (smooth - sample);
            float next = smooth * fall;
            lastOut = tuning * (next - lastOut) + lastIn;
            lastIn = next;
            line[at] = lastOut;
            at = (at + 1) % line.Length;
        }
    }
}
