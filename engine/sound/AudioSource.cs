namespace Engine;

/// <summary>Plays one clip at a time from a node. It falls silent when the node is hidden.</summary>
public sealed class AudioSource : Component, ISounding
{
    Voice? voice,
        spent;
    float volume = 1;
    bool loop,
        mute,
        paused;

    public AudioClip? Clip;

    /// <summary>"Main" or "Music".</summary>
    public string Group = "Main";
    public bool PlayOnStart;

    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            Apply();
        }
    }

    public bool Loop
    {
        get => loop;
        set
        {
            loop = value;
            Apply();
        }
    }

    public bool Mute
    {
        get => mute;
        set
        {
            mute = value;
            Apply();
        }
    }

    /// <summary>False while paused.</summary>
    public bool IsPlaying => voice is { IsOver: false, Paused: false };

    /// <summary>Game seconds since the clip began.</summary>
    public double Played => voice?.Played ?? 0;

    /// <summary>Goes on where it was paused; else begins anew, also when the clip is still playing.</summary>
    public void Play()
    {
        if (paused && voice is { IsOver: false } && voice.Clip == Clip)
        {
            Resume();
            return;
        }
        var earlier = spent;
        Stop();
        if (Clip is null || !Node.Shown)
            return;
        var mixer = World.Sound;
        voice = mixer.Play(Clip, mixer.Group(Group), mute ? 0 : volume, loop, earlier);
    }

    public void Pause()
    {
        paused |= IsPlaying;
        Apply();
    }

    /// <summary>Goes on where it was paused. A source that was not paused stays as it is.</summary>
    public void Resume()
    {
        paused = false;
        Apply();
    }

    public void Stop()
    {
        if (voice is not null)
            World.Sound.Stop(voice);
        spent = loop ? null : voice; // a loop's recording is long, and would stay in memory
        voice = null;
        paused = false;
    }

    protected internal override void Start()
    {
        if (PlayOnStart)
            Play();
    }

    protected internal override void OnDisabled() => Stop();

    void Apply()
    {
        if (voice is null)
            return;
        voice.Volume = mute ? 0 : volume;
        voice.Loops = loop;
        voice.Paused = paused;
    }
}
