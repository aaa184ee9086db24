using Engine.Stored;

namespace Engine;

/// <summary>A list of any length beside a <see cref="Scroll"/>: rows exist only while they show, and serve again further on.</summary>
public sealed class LoopList : Component
{
    const float Spare = 60; // rows are ready so far outside the window

    sealed class Row(Node node, string view)
    {
        public readonly Node Node = node;
        public readonly string View = view;
    }

    readonly SortedList<int, Row> shown = [];
    readonly List<Row> idle = [];
    readonly List<int> leaving = [];
    float[] heights = [];
    Func<int, Node?>? provider;
    Row? fresh;
    float firstHeight = 100;

    /// <summary>Rows are taken to be so high until they have shown once; 0: as the first one.</summary>
    public float RowHeight;
    public float Gap;

    public int Count => heights.Length;
    public float ViewHeight => Node.Size.Y;

    Scroll Scroll => Node.Get<Scroll>()!;

    Node Content
    {
        get
        {
            if (Scroll.Content is { } there)
                return there;
            var made = new Node(World, Node) { Name = "content", Box = new() };
            made.Box.Cling("top wide");
            made.Box.Height = 0;
            return made;
        }
    }

    /// <summary>The provider answers each asked index with a row from <see cref="New"/>, or with null for none.</summary>
    public void Begin(int count, Func<int, Node?> rows)
    {
        provider = rows;
        Clear();
        SetCount(count);
        Scroll.Place = default;
    }

    /// <summary>Later rows come or go; what shows stays where it is.</summary>
    public void SetCount(int count)
    {
        int before = heights.Length;
        Array.Resize(ref heights, count);
        for (int i = before; i < count; i++)
            heights[i] = float.NaN;
        Retire(index => index >= count);
        Arrange();
    }

    /// <summary>A row of a view: one that is no longer shown, or a new one. To be filled completely.</summary>
    public Node New(string view)
    {
        int found = idle.FindIndex(row => row.View == view);
        if (found >= 0)
        {
            fresh = idle[found];
            idle.RemoveAt(found);
            fresh.Node.Active = true;
        }
        else
            fresh = new(
                Views.Main.Create(view, Content)
                    ?? throw new InvalidOperationException($"no view '{view}'"),
                view
            );
        return fresh.Node;
    }

    /// <summary>All rows that show are made anew.</summary>
    public void Refresh()
    {
        Retire(static _ => true);
        Arrange();
    }

    public Node? RowAt(int index) => shown.TryGetValue(index, out var row) ? row.Node.Live() : null;

    /// <summary>Which row a node is or belongs to; -1 for none.</summary>
    public int IndexOf(Node node)
    {
        foreach (var (index, row) in shown)
            if (node.IsBelow(row.Node))
                return index;
        return -1;
    }

    /// <summary>The whole row lies inside the window, and not only ready beside it.</summary>
    public bool IsInSight(int index)
    {
        float top = Top(index) - Scroll.At.Y;
        return RowAt(index) is not null && top >= 0 && top + HeightOf(index) <= ViewHeight;
    }

    /// <summary>Brings the upper edge of a row so far below the upper edge of the window, or as near as the list's end allows.</summary>
    public void MoveTo(int index, float offset = 0)
    {
        Scroll.Stop();
        for (int pass = 0; pass < 2; pass++) // the second time, the rows that show are measured
        {
            Scroll.At = Scroll.At with
            {
                Y = Math.Clamp(Top(index) - offset, 0, MathF.Max(0, Total - ViewHeight)),
            };
            Arrange();
        }
    }

    /// <summary>Makes room after a row has become higher or lower.</summary>
    public void Remeasure(int index)
    {
        if (RowAt(index) is not { } row)
            return;
        heights[index] = row.Size.Y;
        Arrange();
    }

    float HeightOf(int index) =>
        !float.IsNaN(heights[index]) ? heights[index]
        : RowHeight > 0 ? RowHeight
        : firstHeight;

    float Top(int index)
    {
        float top = 0;
        for (int i = 0; i < index && i < heights.Length; i++)
            top += HeightOf(i) + Gap;
        return top;
    }

    float Total => MathF.Max(0, Top(heights.Length) - Gap);

    void Clear()
    {
        Retire(static _ => true);
        heights = [];
    }

    void Retire(Predicate<int> leaves)
    {
        leaving.Clear();
        foreach (int index in shown.Keys)
            if (leaves(index))
                leaving.Add(index);
        foreach (int index in leaving)
            Retire(index);
    }

    void Retire(int index)
    {
        var row = shown[index];
        shown.Remove(index);
        if (row.Node.IsGone)
            return;
        row.Node.Active = false;
        idle.Add(row);
    }

    protected internal override void OnLateUpdate() => Arrange();

    void Arrange()
    {
        if (provider is null)
            return;
        float first = Scroll.At.Y,
            last = first + ViewHeight + Spare,
            top = 0,
            grown = 0;
        Content.Box!.Height = Total;
        for (int i = 0; i < heights.Length; i++)
        {
            float guess = HeightOf(i);
            bool shows = top + guess >= first - Spare && top <= last;
            if (shows && !shown.ContainsKey(i))
            {
                Show(i);
                if (top + guess <= first)
                    grown += HeightOf(i) - guess;
            }
            else if (!shows && shown.ContainsKey(i))
                Retire(i);
            if (RowAt(i) is { } row)
                row.Box!.Offset.Y = -top;
            top += HeightOf(i) + Gap;
        }
        Content.Box!.Height = Total;
        if (grown != 0)
            Scroll.Follow(grown);
    }

    void Show(int index)
    {
        fresh = null;
        if (provider!(index) is not { } node || fresh is null)
        {
            heights[index] = 0;
            return;
        }
        shown[index] = fresh;
        var box = node.Box!;
        box.From.Y = box.To.Y = box.Hold.Y = 1;
        if (float.IsNaN(heights[0]) || index == 0)
            firstHeight = node.Size.Y;
        heights[index] = node.Size.Y;
    }
}
