namespace Engine;

/// <summary>One channel of samples at the mixer's rate. The bake resamples, so nothing else has to.</summary>
public sealed class Clip(float[] samples)
{
    public readonly float[] Samples = samples;
    public double Seconds => Samples.Length / (double)Mixer.Rate;
}

/// <summary>A sound being played. What the game asks (is it over?) follows game time, so it is the same with and without a device.</summary>
public sealed class Voice(Clip clip)
{
    public readonly Clip Clip = clip;
    public float Volume = 1;
    public bool Loops,
        Paused;
    public double Played { get; internal set; } // game seconds
    public bool IsOver => !Loops && Played >= Clip.Seconds;
    internal int Cursor; // samples handed to the device
}

/// <summary>Adds up to stereo. The device's thread calls Mix, the game's thread everything else; tests call both.</summary>
public sealed class Mixer
{
    public const int Rate = 48_000;
    readonly List<Voice> voices = [];

    public Voice Play(Clip clip, float volume = 1, bool loops = false)
    {
        var voice = new Voice(clip) { Volume = volume, Loops = loops };
        lock (voices)
            voices.Add(voice);
        return voice;
    }

    public void Stop(Voice voice)
    {
        lock (voices)
            voices.Remove(voice);
    }

    /// <summary>Once a frame.</summary>
    public void Advance(float seconds)
    {
        lock (voices)
            for (int i = voices.Count - 1; i >= 0; i--)
            {
                if (!voices[i].Paused)
                    voices[i].Played += seconds;
                if (voices[i].IsOver)
                    voices.RemoveAt(i);
            }
    }

    public void Mix(Span<float> stereo)
    {
        stereo.Clear();
        lock (voices)
            foreach (var v in voices)
            {
                if (v.Paused)
                    continue;
                for (int at = 0; at < stereo.Length; )
                {
                    int count = Math.Min(
                        v.Clip.Samples.Length - v.Cursor,
                        (stereo.Length - at) / 2
                    );
                    Add(
                        v.Clip.Samples.AsSpan(v.Cursor, count),
                        stereo.Slice(at, count * 2),
                        v.Volume
                    );
                    at += count * 2;
                    v.Cursor += count;
                    if (v.Cursor < v.Clip.Samples.Length)
                        continue;
                    if (!v.Loops)
                        break;
                    v.Cursor = 0;
                }
            }
        for (int i = 0; i < stereo.Length; i++)
            stereo[i] = Math.Clamp(stereo[i], -1, 1);
    }

    static void Add(ReadOnlySpan<float> from, Span<float> to, float volume)
    {
        for (int i = 0; i < from.Length; i++)
        {
            float s = from[i] * volume;
            to[i * 2] += s;
            to[i * 2 + 1] += s;
        }
    }
}
