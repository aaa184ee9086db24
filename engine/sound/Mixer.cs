namespace Engine;

/// <summary>
/// All that sounds at the moment. The game's thread plays and stops; the device's thread, where there is one, calls <see cref="Mix"/>.
/// </summary>
public sealed class Mixer
{
    public const int Rate = 48_000;

    readonly List<Voice> playing = [];
    readonly List<Voice> heard = [];

    public AudioGroup Main { get; } = new("Main");
    public AudioGroup Music { get; } = new("Music");

    /// <summary>Without a device nothing is kept for it.</summary>
    public bool HasDevice { get; set; }

    /// <summary>The device gets silence, and every sound keeps its place.</summary>
    public bool IsResting { get; set; }
    public int Playing => playing.Count;

    /// <summary>What the device has not finished yet.</summary>
    internal int Heard
    {
        get
        {
            lock (heard)
                return heard.Count;
        }
    }

    public AudioGroup Group(string name) => name == Music.Name ? Music : Main;

    /// <param name="spent">A stopped voice that nobody else holds. It begins anew where it can, so that quick repeats make no garbage.</param>
    public Voice Play(
        AudioClip clip,
        AudioGroup group,
        float volume = 1,
        bool loops = false,
        Voice? spent = null
    )
    {
        lock (heard)
        {
            bool isFree = spent?.Clip == clip && spent.Group == group && !heard.Contains(spent);
            var voice = isFree ? spent! : new(clip, group);
            voice.Begin(volume, loops);
            playing.Add(voice);
            if (HasDevice)
                heard.Add(voice);
            return voice;
        }
    }

    public void Stop(Voice voice)
    {
        voice.Stopped = true;
        playing.Remove(voice);
    }

    /// <summary>Called once a frame, with the game time that has passed.</summary>
    public void Advance(double seconds)
    {
        for (int i = playing.Count - 1; i >= 0; i--)
        {
            var voice = playing[i];
            if (!voice.Paused)
                voice.Played += seconds;
            if (voice.IsOver)
                playing.RemoveAt(i);
        }
    }

    /// <summary>Fills the device's buffer, left and right in turn.</summary>
    public void Mix(Span<float> stereo)
    {
        stereo.Clear();
        if (IsResting)
            return;
        lock (heard)
            for (int i = heard.Count - 1; i >= 0; i--)
                if (!heard[i].Mix(stereo))
                    heard.RemoveAt(i);
        foreach (ref var sample in stereo)
            sample = Soften(sample);
    }

    /// <summary>Many sounds at once bend towards the limit instead of breaking at it.</summary>
    static float Soften(float sample)
    {
        const float straight = .8f;
        float over = MathF.Abs(sample) - straight;
        return over <= 0
            ? sample
            : MathF.CopySign(straight + (1 - straight) * over / (over + 1 - straight), sample);
    }
}
