namespace Hemline;

/// <summary>Keeps objects alive for their owner, so that others need to hold them only weakly.</summary>
public interface IRetainer
{
    void Retain(object kept);
}

public class Retainer : IRetainer
{
    readonly HashSet<object> objects = [];

    public void Retain(object kept) => objects.Add(kept);
}

/// <summary>Listeners that go when nobody else holds them.</summary>
public sealed class WeakDelegateEvent<T>
    where T : Delegate
{
    readonly List<WeakReference<T>> callbacks = [];

    public void Add(T callback) => callbacks.Add(new(callback));

    public void Remove(T callback) =>
        callbacks.RemoveAll(c => c.TryGetTarget(out var held) && held.Equals(callback));

    /// <param name="call">Gives one listener its arguments.</param>
    public void Invoke(Action<T> call)
    {
        callbacks.RemoveAll(static c => !c.TryGetTarget(out _));
        foreach (var callback in callbacks.ToArray())
            if (callback.TryGetTarget(out var held))
                call(held);
    }
}

public sealed class StopwatchObject
{
    public readonly System.Diagnostics.Stopwatch stopwatch = new();
    public string? id;
}
