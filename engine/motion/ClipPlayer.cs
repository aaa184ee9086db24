namespace Engine;

/// <summary>Plays single clips: forwards, backwards, from anywhere, one after another.</summary>
public sealed class ClipPlayer : Component, IMoving
{
    readonly Queue<ClipState> waiting = new();
    List<ClipState> clips = [];

    [Own]
    Rig? rig;

    [Own]
    ClipState? now;

    /// <summary>The clips' names; the first is the default one.</summary>
    public List<string> Clips
    {
        get => clips.ConvertAll(c => c.Name);
        set
        {
            clips.Clear();
            foreach (string name in value)
                if (ClipData.Load(name) is { } clip)
                    Add(clip, name[(name.LastIndexOf('/') + 1)..]);
        }
    }

    /// <summary>Plays the default clip as soon as it is there.</summary>
    public bool Automatic { get; set; }

    public bool IsPlaying => now is { IsOver: false };

    /// <summary>The default clip for no name, and null for an unknown one.</summary>
    public ClipState? this[string? name] =>
        string.IsNullOrEmpty(name) ? clips.FirstOrDefault() : clips.Find(c => c.Name == name);

    public ClipState Add(ClipData clip, string? name = null)
    {
        clips.RemoveAll(c => c.Name == (name ?? clip.Name));
        var state = new ClipState(clip, name ?? clip.Name);
        clips.Add(state);
        return state;
    }

    /// <summary>Goes on from where the clip's state stands. False when there is no such clip.</summary>
    public bool Play(string? name = null)
    {
        waiting.Clear();
        return Begin(this[name]);
    }

    /// <summary>Plays a clip once all that plays and waits is over.</summary>
    public void Queue(string? name = null)
    {
        if (this[name] is not { } state)
            return;
        if (IsPlaying)
            waiting.Enqueue(state);
        else
            Begin(state);
    }

    public void Stop()
    {
        waiting.Clear();
        now = null;
    }

    /// <summary>Takes the pose that a clip has at its present time, at once.</summary>
    public void Sample(string? name = null)
    {
        if (this[name] is not { } state)
            return;
        Pose(state);
        Node.Above<Bones>()?.Refresh();
    }

    void IMoving.Advance(float seconds)
    {
        if (now is not { } state)
            return;
        state.Advance(seconds, call ??= e => ClipCalls.Make(Node, e));
        Pose(state);
        if (state != now || !state.IsOver)
            return;
        now = null;
        if (waiting.TryDequeue(out var next))
            Begin(next);
    }

    [Own]
    Action<ClipEvent>? call;

    bool Begin(ClipState? state)
    {
        now = state;
        state?.Begin();
        return state is not null;
    }

    void Pose(ClipState state)
    {
        rig ??= new(Node);
        rig.Begin();
        rig.Mix(state.Clip, state.Time, 1, true, false);
        rig.Finish();
    }

    /// <summary>A copy of another player shares its clips, but not how far they are.</summary>
    protected internal override void OnCreated() =>
        clips = clips.ConvertAll(c => new ClipState(c.Clip, c.Name) { Speed = c.Speed });

    protected internal override void OnEnabled()
    {
        World.Motion.Add(this);
        if (Automatic && now is null)
            Play();
    }

    protected internal override void OnDisabled() => World.Motion.Remove(this);
}
