using System.Collections;

namespace Hemline;

/// <summary>Something that loads step by step, once a frame. A routine waits for it by yielding it. It never throws: it ends with an error.</summary>
public abstract class LoadRequest : IEnumerator
{
    Action<LoadRequest>? completed;

    public bool IsDone { get; private set; }
    public string Error { get; protected set; } = "";
    public bool HasError => Error != "";
    public float Progress => IsDone ? 1 : RequestProgress;

    /// <summary>Whoever comes late is told at once.</summary>
    public event Action<LoadRequest> OnCompleted
    {
        add
        {
            if (IsDone)
                value(this);
            else
                completed += value;
        }
        remove => completed -= value;
    }

    protected abstract float RequestProgress { get; }

    /// <summary>True when there is nothing left to wait for.</summary>
    protected abstract bool LoadTick();

    /// <summary>Takes the result; false when there is none.</summary>
    protected abstract bool LoadFinish();

    public bool MoveNext()
    {
        if (IsDone || !LoadTick())
            return !IsDone;
        IsDone = true;
        if (!LoadFinish() && !HasError)
            Error = "load finish [failed].";
        completed?.Invoke(this);
        return false;
    }

    object? IEnumerator.Current => null;

    void IEnumerator.Reset() { }
}

/// <summary>One request after another, for each item of a list. Failures are collected and do not stop the others.</summary>
/// <param name="provide">Null for an item that has nothing to load.</param>
public sealed class GroupLoadRequest<T>(IReadOnlyList<T> items, Func<T, LoadRequest?> provide)
    : LoadRequest
{
    LoadRequest? current;
    int index = -1;

    protected override float RequestProgress =>
        items.Count == 0 ? 1 : (Math.Max(index, 0) + (current?.Progress ?? 0)) / items.Count;

    protected override bool LoadTick()
    {
        if (current is null)
        {
            while (current is null && ++index < items.Count)
                current = provide(items[index]);
            return current is null;
        }
        if (current.MoveNext())
            return false;
        if (current.HasError)
            Error += $"{index}: error [{current.Error}].\n";
        current = null;
        return false;
    }

    protected override bool LoadFinish() => true;
}
