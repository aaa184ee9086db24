namespace Hemline.Spare;

/// <summary>Keeps objects alive for their owner, so that others need to hold them only weakly.</summary>
public interface IRetainer
{
    void Retain(object kept);
}

public interface IRetainer<in T>
{
    void Retain(T kept);
}

public class Retainer : IRetainer
{
    readonly HashSet<object> objects = [];

    public void Retain(object kept) => objects.Add(kept);
}

public sealed class Retainer<T> : Retainer, IRetainer<T>
    where T : notnull
{
    public void Retain(T kept) => base.Retain(kept);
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
            {
                CoreLogger.LogInfo($"calling delegate {held}");
                call(held);
            }
    }
}

/// <summary>Calls a callback that may not be there.</summary>
public static class ActionExtensions
{
    public static void SafeFire(this Action? callback) => callback?.Invoke();

    public static void SafeFire<T>(this Action<T>? callback, T value) => callback?.Invoke(value);

    public static void SafeFire<T, U>(this Action<T, U>? callback, T first, U second) =>
        callback?.Invoke(first, second);

    public static void SafeFire<T, U, V>(
        this Action<T, U, V>? callback,
        T first,
        U second,
        V third
    ) => callback?.Invoke(first, second, third);
}
