/*
 * Runs enumerators as routines that belong to a component and pause at what they yield. Begin
 * takes the first step inside the call if the node is shown; after that World.Step calls Run twice
 * a frame, and each routine that IsDue lets through steps on to its next wait. Stopping only marks
 * a routine as over. Run closes and drops the marked ones at its end, so routines may be stopped
 * while the list is being walked.
 */
using System.Collections;

namespace Engine;

/// <summary>Something that takes a while. A routine that yields it goes on once it is done.</summary>
public interface IPending
{
    bool IsDone { get; }
}

/// <summary>What a routine may wait for. Anything else that it yields, null included, means the next frame.</summary>
public abstract class Wait
{
    public static readonly Wait FrameEnd = new EndOfFrame();

    public static Wait Seconds(double game) => new For { Game = game };

    public static Wait RealSeconds(double real) => new For { Real = real };

    /// <summary>
    /// The count is used up in the object itself, so each wait needs its own. Both 0 and 1 pass at
    /// the first check.
    /// </summary>
    public static Wait Frames(int count) => new Count { Left = count };

    public static Wait Until(Func<bool> test) => new Test { Passed = test };

    internal sealed class EndOfFrame : Wait;

    internal sealed class For : Wait
    {
        public double Game,
            Real;
    }

    internal sealed class Count : Wait
    {
        public int Left;
    }

    internal sealed class Test : Wait
    {
        public required Func<bool> Passed;
    }
}

public sealed class Routine
{
    /// <summary>
    /// The top one runs; those below wait for it to finish.
    /// </summary>
    readonly Stack<IEnumerator> steps = new();
    readonly Component owner;
    readonly string? name;
    /// <summary>
    /// Node.Hidden as it was at the start; once the node's value differs, the routine is over.
    /// </summary>
    readonly int hidden;
    object? waits;
    double due;
    int waitedSince;
    bool over;

    internal Routine(Component owner, IEnumerator first, string? name)
    {
        this.owner = owner;
        this.name = name;
        hidden = owner.Node.Hidden;
        steps.Push(first);
    }

    public bool IsOver => over || owner.IsGone || owner.Node.Hidden != hidden;

    public void Stop() => over = true;

    internal bool Is(Component of, string? named) =>
        ReferenceEquals(owner, of) && (named is null || named == name);

    internal void Step(int pass)
    {
        // Keeps IsDue from letting the routine step twice in one pass.
        waitedSince = pass;
        try
        {
            while (!IsOver)
            {
                if (!steps.Peek().MoveNext())
                {
                    (steps.Pop() as IDisposable)?.Dispose();
                    if (steps.Count == 0)
                    {
                        over = true;
                        return;
                    }
                    // The outer enumerator goes on at once, without waiting for a frame.
                    continue;
                }
                waits = steps.Peek().Current;
                if (waits is IEnumerator inner)
                {
                    steps.Push(inner);
                    continue;
                } // its first step runs at once
                var world = owner.World;
                // The clock is chosen by Game > 0, here and in IsDue alike. Seconds(0) therefore
                // falls to the real clock with nothing to wait for, and is due in the next
                // ordinary pass.
                if (waits is Wait.For f)
                    due = f.Game > 0 ? world.Time + f.Game : world.RealTime + f.Real;
                return;
            }
        }
        catch (Exception e)
        {
            // Only this routine ends; its enumerators are disposed when Run next sweeps the list.
            over = true;
            owner.World.Log($"{owner.GetType().Name} on {owner.Node.Name}: {e}");
        }
    }

    /// <summary>The routine's node is hidden, but will be back.</summary>
    bool Rests()
    {
        if (owner.Node.Shown)
            return false;
        // Asking also decides: a hidden node that is not resting ends the routine for good.
        over = !owner.Node.IsResting;
        return true;
    }

    /// <summary>
    /// The order of the tests matters, since a Count goes down when it is asked. It must not do so
    /// at the frame's end or while the node rests. Timed waits do run on during a rest, because due
    /// is a fixed moment. A Routine that was stopped or failed releases its waiter too.
    /// </summary>
    internal bool IsDue(int pass, bool frameEnd) =>
        waitedSince < pass
        && !Rests()
        && frameEnd == waits is Wait.EndOfFrame
        && waits switch
        {
            Wait.For f => (f.Game > 0 ? owner.World.Time : owner.World.RealTime) >= due - 1e-6,
            Wait.Test t => t.Passed(),
            Wait.Count c => --c.Left <= 0,
            Routine other => other.IsOver,
            IPending pending => pending.IsDone,
            _ => true,
        };

    internal void Close()
    {
        while (steps.TryPop(out var s))
            (s as IDisposable)?.Dispose();
    } // runs the finally blocks of what was cut short
}

public sealed class Routines
{
    readonly List<Routine> all = [];
    int pass;

    public int Count => all.Count;

    internal Routine Begin(Component owner, IEnumerator steps, string? name)
    {
        var routine = new Routine(owner, steps, name);
        if (owner.Node.IsResting)
        {
            // No step is taken yet; with nothing to wait for, the first one comes in an ordinary
            // pass once the node is shown.
            all.Add(routine);
            return routine;
        }
        if (!owner.Node.Shown)
        {
            owner.World.Log(
                $"{owner.GetType().Name} on {owner.Node.Name}: no routine starts on a hidden node"
            );
            routine.Stop();
            return routine;
        }
        // Listed before its first step, so that a Stop by owner made within that step finds it.
        all.Add(routine);
        routine.Step(pass);
        return routine;
    }

    internal void Stop(Component owner, string? name)
    {
        foreach (var routine in all)
            if (routine.Is(owner, name))
                routine.Stop();
    }

    internal void Run(bool frameEnd)
    {
        pass++;
        // The count is taken beforehand, so routines begun by these steps wait for a later pass.
        for (int i = 0, n = all.Count; i < n; i++)
            if (!all[i].IsOver && all[i].IsDue(pass, frameEnd))
                all[i].Step(pass);
        // Moves the living ones forward in their order: of a, b, c with b over, c takes b's place
        // and one entry is cut off the end.
        int kept = 0;
        for (int i = 0; i < all.Count; i++)
            if (all[i].IsOver)
                all[i].Close();
            else
                all[kept++] = all[i];
        all.RemoveRange(kept, all.Count - kept);
    }
}
