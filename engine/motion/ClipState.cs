namespace Engine;

/// <summary>A clip on its way, and where it stands.</summary>
public class ClipState(ClipData clip, string name)
{
    const float Rounding = 1e-4f;
    float time,
        called = -1; // events up to this time have been called
    private protected bool fresh; // it began within this frame

    public ClipData Clip => clip;
    public string Name => name;
    public float Length => clip.Length;

    /// <summary>How fast the clip runs. Below 0 it runs backwards, without events.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>In seconds, within the present round.</summary>
    public float Time
    {
        get => time;
        set
        {
            time = value;
            called = value - Rounding;
        }
    }

    /// <summary>0 at the clip's start, 1 at its end; above 1 in the second round.</summary>
    public float Share
    {
        get => Length > 0 ? Rounds + time / Length : 1;
        set
        {
            Rounds = clip.Loops ? (int)value : 0;
            Time = (value - Rounds) * Length;
        }
    }

    public int Rounds { get; private set; }

    /// <summary>How often it runs; 0: as the clip itself says.</summary>
    public int Times { get; set; }

    bool GoesOn => Times > 0 ? Math.Abs(Rounds) < Times - 1 : clip.Loops;
    public bool IsOver { get; private set; }

    /// <summary>Begins where the clip stands, or at its start once it has ended.</summary>
    internal void Begin()
    {
        if (Speed >= 0 && time >= Length)
            Time = 0;
        else if (Speed < 0 && time <= 0)
            Time = Length;
        if (IsOver)
            Rounds = 0;
        IsOver = false;
        fresh = true;
    }

    internal virtual void Advance(float seconds, Action<ClipEvent> call)
    {
        if (fresh)
        {
            fresh = false;
            seconds = 0;
        }
        if (IsOver)
            return;
        time += seconds * Speed;
        while (Length > 0 && GoesOn && (time >= Length || time < 0))
        {
            if (time >= Length)
                Call(Length, call);
            called = -1;
            Rounds += time < 0 ? -1 : 1;
            time += time < 0 ? Length : -Length;
        }
        if (!GoesOn && (Speed > 0 && time >= Length - Rounding || Speed < 0 && time <= Rounding))
        {
            time = Speed > 0 ? Length : 0;
            IsOver = true;
        }
        if (Speed > 0)
            Call(time, call);
    }

    void Call(float until, Action<ClipEvent> call)
    {
        float from = called;
        called = until;
        foreach (var one in clip.Events)
            if (one.Time > from && one.Time <= until)
                call(one);
    }
}

/// <summary>A state of a controller while it plays.</summary>
public sealed class Playing : ClipState
{
    readonly float fade;
    float faded;

    internal Playing(StateData state, ClipData clip, float share, float fade)
        : base(clip, state.Name)
    {
        State = state;
        Share = share;
        this.fade = fade;
        Begin();
    }

    public StateData State { get; }

    /// <summary>How far it has replaced what played before.</summary>
    internal float Weight => fade > 0 ? Math.Min(1, faded / fade) : 1;
    internal bool Shown;

    internal override void Advance(float seconds, Action<ClipEvent> call)
    {
        if (!fresh)
            faded += seconds;
        base.Advance(seconds, call);
    }
}
