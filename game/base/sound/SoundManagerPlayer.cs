namespace Hemline;

/// <summary>Holds the audio sources of both layers and uses them again. Its first source is the music's: screens fade it by this node's name.</summary>
public sealed class SoundManagerPlayer : Component
{
    readonly List<SoundManagerClip> music = [],
        main = [];
    readonly List<SoundManagerClip> timed = [];

    protected override void OnCreated() => music.Add(Make(SoundLayer.Music));

    public List<SoundManagerClip> On(SoundLayer layer) => layer == SoundLayer.Music ? music : main;

    public SoundManagerClip Play(string path, SoundLayer layer, bool looping)
    {
        // A sound that is heard already begins anew instead of sounding twice.
        var clip =
            On(layer).Find(c => c.Path == path && c.IsBusy)
            ?? On(layer).Find(static c => !c.IsBusy);
        if (clip is null)
            On(layer).Add(clip = Make(layer));
        timed.Remove(clip); // the end that was set for an earlier loop is not this sound's
        clip.Play(path, looping);
        return clip;
    }

    public SoundManagerClip PlayTimed(string path, SoundLayer layer, float seconds)
    {
        var clip = timed.Find(c => c.Path == path && c.IsBusy);
        if (clip is null)
            timed.Add(clip = Play(path, layer, true));
        clip.PlayUntil = World.Time + seconds;
        return clip;
    }

    protected override void OnUpdate()
    {
        for (int i = timed.Count - 1; i >= 0; i--)
        {
            var clip = timed[i];
            if (clip.IsPaused || clip.IsBusy && World.Time < clip.PlayUntil)
                continue;
            timed.RemoveAt(i);
            clip.Stop();
        }
    }

    SoundManagerClip Make(SoundLayer layer)
    {
        var source = Node.Add<AudioSource>();
        source.Group = layer.ToString();
        Log.Plain($"SetAudioGroup to: {source.Group}");
        return new(source);
    }
}

/// <summary>One source and what it plays.</summary>
public sealed class SoundManagerClip(AudioSource source)
{
    public AudioSource Source => source;
    public string Path { get; private set; } = "";
    public bool IsPaused { get; private set; }
    public bool IsBusy => IsPaused || source.IsPlaying;

    /// <summary>Game time at which a timed loop ends.</summary>
    public double PlayUntil { get; set; }

    public void Play(string path, bool looping)
    {
        Stop();
        Path = path;
        source.Clip = Resources.Load<AudioClip>(path);
        source.Loop = looping;
        source.Play();
    }

    /// <summary>Ends the clip and its pause: what was stopped must not come back with its layer.</summary>
    public void Stop()
    {
        IsPaused = false;
        source.Stop();
    }

    public void Pause()
    {
        if (!source.IsPlaying)
            return;
        IsPaused = true;
        source.Pause();
    }

    public void Resume()
    {
        if (!IsPaused)
            return;
        IsPaused = false;
        source.Play();
    }
}
