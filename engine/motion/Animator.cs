namespace Engine;

/// <summary>
/// Plays the states of a controller, one in each layer. Higher layers change only what their clips know, such as the shape of a face.
/// Moves on whether anybody sees it or not.
/// </summary>
public sealed class Animator : Component, IMoving
{
    readonly List<List<Playing>> layers = [];
    Dictionary<string, ClipData> replaced = [];

    [Own]
    Rig? rig;
    ControllerData? data;
    string controller = "";

    public float Speed { get; set; } = 1;

    /// <summary>A state has begun; on which layer.</summary>
    public event Action<StateData, int>? Began;

    /// <summary>A state that does not loop has come to its end.</summary>
    public event Action<StateData, int>? Ended;

    /// <summary>The controller's name. One that cannot be loaded changes nothing.</summary>
    public string Controller
    {
        get => controller;
        set
        {
            if (value == "")
                Data = null;
            else if (ControllerData.Load(value) is { } loaded)
                Data = loaded;
            else
                return;
            controller = value;
        }
    }

    public ControllerData? Data
    {
        get => data;
        set
        {
            data = value;
            controller = value?.Name ?? "";
            replaced = [];
            layers.Clear();
            rig?.ForgetLost();
            if (value is { Start: not "" })
                Play(value.Start);
        }
    }

    /// <summary>What plays in a layer, or null.</summary>
    public Playing? Now(int layer = 0) =>
        layer < layers.Count && layers[layer].Count > 0 ? layers[layer][^1] : null;

    /// <summary>The clip of a state, or null. With those that were put in its place.</summary>
    public ClipData? Clip(string state) =>
        replaced.TryGetValue(state, out var other) ? other
        : data?.Find(state) is { } known
            ? ClipData.Load(
                known.Clip.StartsWith("body/") ? Body + known.Clip["body".Length..] : known.Clip
            )
        : null;

    /// <summary>Dummies stand as women do.</summary>
    string Body => Node.Above<Bones>()?.Body == "man" ? "man" : "woman";

    /// <summary>Another clip for a state of this animator.</summary>
    public void Replace(string state, ClipData clip) => replaced = new(replaced) { [state] = clip };

    public IReadOnlyDictionary<string, ClipData> Replaced => replaced;

    /// <summary>Plays a state at once, from a share of its length. False when there is no such state.</summary>
    public bool Play(string state, int layer = 0, float from = 0) => Fade(state, 0, layer, from);

    /// <summary>Plays a state at once, from a time in seconds.</summary>
    public bool PlayFrom(string state, float seconds, int layer = 0) =>
        Clip(state) is { } clip
        && Fade(state, 0, layer, clip.Length > 0 ? seconds / clip.Length : 0);

    /// <summary>Mixes the new state in over some seconds.</summary>
    public bool Fade(string state, float seconds, int layer = 0, float from = 0)
    {
        if (Clip(state) is not { } clip)
        {
            Log.Error($"{controller} has no state '{state}'", "motion");
            return false;
        }
        while (layers.Count <= layer)
            layers.Add([]);
        var playing = new Playing(data?.Find(state) ?? new(state, clip.Name), clip, from, seconds);
        if (seconds <= 0)
            layers[layer].Clear();
        layers[layer].Add(playing);
        Began?.Invoke(playing.State, layer);
        return true;
    }

    /// <summary>Does what the controller says about "open", "closePanel" and the like.</summary>
    public void Trigger(string name)
    {
        if (data?.On(name) is { } state)
            Play(state);
        else
            Log.Warning($"'{controller}' on {Node.Name} does nothing on '{name}'", "motion");
    }

    /// <summary>Moves on and takes the pose at once. 0 seconds: the pose of right now.</summary>
    public void Update(float seconds)
    {
        ((IMoving)this).Advance(seconds);
        Node.Above<Bones>()?.Refresh();
    }

    void IMoving.Advance(float seconds)
    {
        for (int i = 0; i < layers.Count; i++)
        for (int k = layers[i].Count - 1; k >= 0; k--)
            if (k < layers[i].Count)
                Advance(layers[i][k], i, seconds);
        Pose();
    }

    void Advance(Playing playing, int layer, float seconds)
    {
        bool was = playing.IsOver;
        playing.Speed = Speed * playing.State.Speed;
        playing.Advance(seconds, call ??= e => ClipCalls.Make(Node, e));
        if (playing != Now(layer)) // an event has begun another one
            return;
        if (playing.Weight >= 1 && layers[layer].Count > 1)
            layers[layer].RemoveRange(0, layers[layer].Count - 1);
        if (was || !playing.IsOver)
            return;
        if (playing.State.Next is { Length: > 0 } next)
            Play(next, layer);
        Ended?.Invoke(playing.State, layer);
    }

    [Own]
    Action<ClipEvent>? call;

    void Pose()
    {
        rig ??= new(Node);
        rig.Begin();
        for (int i = 0; i < layers.Count; i++)
            foreach (var playing in layers[i])
            {
                rig.Mix(
                    playing.Clip,
                    playing.Time,
                    playing.Weight,
                    i == 0,
                    playing.IsOver && playing.Shown
                );
                playing.Shown = true;
            }
        rig.Finish();
    }

    protected internal override void OnCreated()
    {
        if (layers.Count == 0 && data is { Start: not "" }) // a copy of another animator
            Play(data.Start);
    }

    protected internal override void OnEnabled() => World.Motion.Add(this);

    protected internal override void OnDisabled() => World.Motion.Remove(this);
}
