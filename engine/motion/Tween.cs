namespace Engine;

/// <summary>
/// A change over time. It begins with the next tween update, ends silently when its target is destroyed, and reads the value
/// that it starts from only when its delay is over.
/// </summary>
public sealed partial class Tween
{
    const double Rounding = 1e-5; // frame times are sums of fractions
    static int ids;

    readonly Thing target;
    readonly float seconds;
    readonly double born,
        bornReal;
    readonly Func<Action<float>> begin;
    Action<float>? step;
    Action? done;
    Ease ease;
    float delay;
    int legs = 1;
    bool unscaled,
        returns;

    Tween(Thing target, float seconds, Func<Action<float>> begin)
    {
        this.target = target;
        this.seconds = seconds;
        this.begin = begin;
        Node = target as Node ?? ((Component)target).Node;
        born = Node.World.Time;
        bornReal = Node.World.RealTime;
    }

    internal Node Node { get; }
    public int Id { get; } = ++ids;
    public bool IsOver { get; private set; }

    public Tween Ease(Ease ease)
    {
        this.ease = ease;
        return this;
    }

    public Tween Delay(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>Goes on while game time stands still.</summary>
    public Tween Unscaled(bool unscaled = true)
    {
        this.unscaled = unscaled;
        return this;
    }

    /// <summary>Runs so many times from its start; -1 is without end.</summary>
    public Tween Loop(int times = -1)
    {
        legs = times;
        returns = false;
        return this;
    }

    /// <summary>Runs to and fro: 2 legs end where it began, -1 is without end.</summary>
    public Tween PingPong(int legs = -1)
    {
        this.legs = legs;
        returns = true;
        return this;
    }

    public Tween Done(Action? action)
    {
        done += action;
        return this;
    }

    /// <summary>Ends it where it stands, or, when <paramref name="finish"/> is set, at its target and with its <see cref="Done"/>.</summary>
    public void Cancel(bool finish = false)
    {
        if (IsOver)
            return;
        IsOver = true;
        if (!finish || target.IsGone)
            return;
        (step ??= begin())(At(1, legs - 1));
        done?.Invoke();
    }

    /// <summary>Ends all tweens and calls of a node and its components, or the one with this number.</summary>
    public static void Cancel(Thing owner, int id = 0, bool finish = false)
    {
        if (owner.IsGone)
            return;
        var node = owner as Node ?? ((Component)owner).Node;
        node.World.Motion.Cancel(node, id, finish);
    }

    internal void Advance()
    {
        if (IsOver)
            return;
        if (target.IsGone)
        {
            IsOver = true;
            return;
        }
        var world = Node.World;
        double past = (unscaled ? world.RealTime - bornReal : world.Time - born) - delay;
        if (past < -Rounding)
            return;
        step ??= begin();
        double run = seconds > 0 ? Math.Max(0, past) / seconds : Math.Max(1, legs);
        if (legs >= 0 && run >= legs - Rounding)
        {
            step(At(1, legs - 1));
            IsOver = true;
            done?.Invoke();
        }
        else
            step(At((float)(run - Math.Floor(run)), (long)run));
    }

    float At(float share, long leg) => ease.At(returns && leg % 2 != 0 ? 1 - share : share);
}
