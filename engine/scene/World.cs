using System.Diagnostics;

namespace Engine;

/// <summary>The tree and its frame. The host decides how much time a frame lasts, so a run can be repeated exactly.</summary>
public sealed partial class World
{
    readonly List<Component?> updates = [],
        lates = [];
    internal readonly Queue<Component> Starting = new();
    internal readonly List<Node> Doomed = [];

    public World()
    {
        Root = new(this, null) { Name = "root" };
        Kept = new(this, Root) { Name = "kept" };
    }

    public Node Root { get; }

    /// <summary>Holds what outlives scenes.</summary>
    public Node Kept { get; }
    public Routines Routines { get; } = new();
    public int Frame { get; private set; }
    public double Time { get; private set; }

    /// <summary>Seconds since the start by the clock, with pauses and the whole of every long frame.</summary>
    public double RealTime { get; private set; }
    public Mixer Sound { get; } = new();
    public float Delta { get; private set; }
    public float TimeScale = 1;
    public Action<string> Log = fault => Engine.Log.Error(fault);
    public Action? Layout,
        Draw;

    /// <summary>What the last frame took before it was drawn, in milliseconds.</summary>
    public (double Update, double Layout) Times { get; private set; }

    static double Passed(long from, long to) =>
        Stopwatch.GetElapsedTime(from, to).TotalMilliseconds;

    /// <summary>Real time passes in which the game stands still.</summary>
    public void Rest(double seconds) => RealTime += seconds;

    public void Step(float seconds)
    {
        long start = Stopwatch.GetTimestamp();
        Frame++;
        RealTime += seconds;
        Time += Delta = seconds * TimeScale;
        Sound.Advance(Delta);
        RunStarts();
        Run(updates, static c => c.OnUpdate(), static (c, slot) => c.UpdateSlot = slot);
        Routines.Run(frameEnd: false);
        Motion.Advance();
        RunStarts(); // what this frame created is never drawn unstarted
        Run(lates, static c => c.OnLateUpdate(), static (c, slot) => c.LateSlot = slot);
        Motion.Pose();
        long updated = Stopwatch.GetTimestamp();
        Layout?.Invoke();
        Times = (Passed(start, updated), Passed(updated, Stopwatch.GetTimestamp()));
        Draw?.Invoke();
        Routines.Run(frameEnd: true);
        if (Doomed.Count == 0)
            return;
        for (int i = 0; i < Doomed.Count; i++)
            Doomed[i].Bury();
        foreach (var gone in Doomed)
            gone.Scatter();
        Doomed.Clear();
        Kind.ForgetTheGone();
    }

    /// <summary>The first component of a class or interface that is switched on, in the order of the tree.</summary>
    public T? First<T>(bool hidden = false)
        where T : class => Root.FirstBelow<T>(hidden);

    /// <summary>The first active node with this name.</summary>
    public Node? Find(string name) => Find(Root, name, static (node, name) => node.Name == name);

    public Node? FindTag(string tag) => Find(Root, tag, static (node, tag) => node.Tag == tag);

    /// <summary>Finds a node without making garbage, since some ask in every frame.</summary>
    static Node? Find(Node node, string word, Func<Node, string, bool> fits)
    {
        if (!node.Active)
            return null;
        if (fits(node, word))
            return node;
        foreach (var child in node.Children)
            if (Find(child, word, fits) is { } found)
                return found;
        return null;
    }

    /// <summary>Also called before a scene is loaded, so that its objects find all earlier ones started.</summary>
    public void RunStarts()
    {
        while (Starting.TryDequeue(out var next))
            next.StartNow();
    }

    internal void Guard(Component c, Action<Component> hook)
    {
        try
        {
            hook(c);
        }
        catch (Exception e)
        {
            Log($"{c.GetType().Name} on {c.Node.Name}: {e}");
        }
    }

    internal void Listen(Component c)
    {
        var kind = Kind.Of(c.GetType());
        if (kind.Updates && c.UpdateSlot < 0)
        {
            c.UpdateSlot = updates.Count;
            updates.Add(c);
        }
        if (kind.LateUpdates && c.LateSlot < 0)
        {
            c.LateSlot = lates.Count;
            lates.Add(c);
        }
    }

    internal void Unlisten(Component c)
    {
        if (c.UpdateSlot >= 0)
            updates[c.UpdateSlot] = null;
        if (c.LateSlot >= 0)
            lates[c.LateSlot] = null;
        c.UpdateSlot = c.LateSlot = -1;
    }

    void Run(List<Component?> list, Action<Component> hook, Action<Component, int> place)
    {
        for (int i = 0, n = list.Count; i < n; i++)
            if (list[i] is { } c)
                Guard(c, hook);
        int kept = 0;
        for (int i = 0; i < list.Count; i++)
            if (list[i] is { } c)
            {
                place(c, kept);
                list[kept++] = c;
            }
        list.RemoveRange(kept, list.Count - kept);
    }
}
