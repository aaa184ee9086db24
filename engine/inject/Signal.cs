/*
 * Dispatch runs synchronously: it hands the values to the bound commands as payloads tagged with
 * their types, then calls the listeners in the order they were added. An exception from one
 * listener is logged and the next is still called. The three signal classes differ only in how
 * many values they carry.
 */
namespace Engine;

/// <summary>Something that happened, told at once to everybody who listens. One class for each kind of event.</summary>
public abstract class SignalBase
{
    /// <summary>Commands hear of a dispatch before the listeners do.</summary>
    internal Action<Payload[]>? Commands;
}

public class Signal : SignalBase
{
    readonly Listeners<Action> listeners = new();

    public void AddListener(Action call) => listeners.Add(call, false);

    /// <summary>
    /// The listener is taken off just before its call, so a dispatch from inside it does not call
    /// it again.
    /// </summary>
    public void AddOnce(Action call) => listeners.Add(call, true);

    public void RemoveListener(Action call) => listeners.Remove(call);

    public void Dispatch()
    {
        Commands?.Invoke([]);
        foreach (var listener in listeners)
            try
            {
                listener.Call();
            }
            catch (Exception e)
            {
                Listeners<Action>.Report(this, e);
            }
    }
}

public class Signal<T> : SignalBase
{
    readonly Listeners<Action<T>> listeners = new();

    public void AddListener(Action<T> call) => listeners.Add(call, false);

    public void AddOnce(Action<T> call) => listeners.Add(call, true);

    public void RemoveListener(Action<T> call) => listeners.Remove(call);

    public void Dispatch(T value)
    {
        // Tagged with the declared type, not the value's own: a command receives it only by asking
        // for exactly T, not for a base or derived type.
        Commands?.Invoke([new(typeof(T), value)]);
        foreach (var listener in listeners)
            try
            {
                listener.Call(value);
            }
            catch (Exception e)
            {
                Listeners<Action<T>>.Report(this, e);
            }
    }
}

public class Signal<T, U> : SignalBase
{
    readonly Listeners<Action<T, U>> listeners = new();

    public void AddListener(Action<T, U> call) => listeners.Add(call, false);

    public void AddOnce(Action<T, U> call) => listeners.Add(call, true);

    public void RemoveListener(Action<T, U> call) => listeners.Remove(call);

    public void Dispatch(T first, U second)
    {
        // Payload.Take returns the first match, so with two values of one type, say 3 and 7 as
        // int, each int a command asks for is 3.
        Commands?.Invoke([new(typeof(T), first), new(typeof(U), second)]);
        foreach (var listener in listeners)
            try
            {
                listener.Call(first, second);
            }
            catch (Exception e)
            {
                Listeners<Action<T, U>>.Report(this, e);
            }
    }
}
