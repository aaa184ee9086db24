/*
 * Queues callbacks until a value or an exception arrives, then runs them inside the call that
 * settles the promise. Then and Fail wrap their callback in a check of the fault, and Settle
 * queues it or runs it at once. End stores the outcome and works off the queue. The plain Promise
 * forwards all of this to a Promise of bool.
 */
namespace Engine;

/// <summary>An answer that comes later. It is settled once; who asks afterwards is called back at once.</summary>
public sealed class Promise
{
    readonly Promise<bool> inner = new();

    public bool IsSettled => inner.IsSettled;

    public static Promise Resolved()
    {
        var promise = new Promise();
        promise.Resolve();
        return promise;
    }

    public Promise Then(Action call)
    {
        inner.Then(_ => call());
        return this;
    }

    public Promise Fail(Action<Exception> call)
    {
        inner.Fail(call);
        return this;
    }

    public void Resolve() => inner.Resolve(true);

    public void Reject(Exception fault) => inner.Reject(fault);
}

/// <inheritdoc cref="Promise"/>
public sealed class Promise<T>
{
    readonly List<Action> waiting = [];
    T? value;
    Exception? fault;

    public bool IsSettled { get; private set; }

    public static Promise<T> Resolved(T value)
    {
        var promise = new Promise<T>();
        promise.Resolve(value);
        return promise;
    }

    /// <summary>Calls run in the order in which they were added.</summary>
    public Promise<T> Then(Action<T> call) =>
        Settle(() =>
        {
            if (fault is null)
                call(value!);
        });

    public Promise<T> Fail(Action<Exception> call) =>
        Settle(() =>
        {
            if (fault is not null)
                call(fault);
        });

    public void Resolve(T value) => End(value, null);

    public void Reject(Exception fault) => End(default, fault);

    Promise<T> Settle(Action call)
    {
        if (IsSettled)
            Run(call);
        else
            waiting.Add(call);
        return this;
    }

    void End(T? value, Exception? fault)
    {
        // The first outcome wins: Resolve(1) followed by Reject(e) keeps the value 1, and no Fail
        // callback runs.
        if (IsSettled)
            return;
        // Set before the callbacks run: one that calls Then here runs its own at once, where
        // adding to the list would break the loop.
        IsSettled = true;
        this.value = value;
        this.fault = fault;
        foreach (var call in waiting)
            Run(call);
        waiting.Clear();
    }

    /// <summary>
    /// A callback that throws neither stops those after it nor reaches whoever settles the promise.
    /// </summary>
    static void Run(Action call)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            Log.Error($"An answer to a promise failed: {e}");
        }
    }
}
