namespace Engine;

/// <summary>
/// Who listens, in the order in which they came. Walking allocates nothing; who leaves during a walk is not called any more,
/// who comes during it waits for the next.
/// </summary>
sealed class Listeners<T>
    where T : Delegate
{
    Listener[] all = [];

    internal sealed class Listener(T call, bool once)
    {
        public readonly T Call = call;
        public readonly bool Once = once;
        public bool Left;
    }

    /// <summary>Adding the same method twice changes nothing.</summary>
    public void Add(T call, bool once)
    {
        if (!Array.Exists(all, l => l.Call == call))
            all = [.. all, new(call, once)];
    }

    public void Remove(T call)
    {
        if (Array.Find(all, l => l.Call == call) is { } listener)
            Leave(listener);
    }

    void Leave(Listener listener)
    {
        listener.Left = true;
        all = Array.FindAll(all, l => !l.Left);
    }

    public static void Report(SignalBase signal, Exception fault) =>
        Log.Error($"{signal.GetType().Name}: a listener failed: {fault}");

    public Walk GetEnumerator() => new(this);

    public struct Walk(Listeners<T> listeners)
    {
        readonly Listener[] all = listeners.all;
        int at = -1;

        public readonly Listener Current => all[at];

        public bool MoveNext()
        {
            while (++at < all.Length)
                if (!all[at].Left)
                {
                    // Whoever was destroyed without saying goodbye hears nothing either.
                    bool isGone = all[at].Call.Target is Thing { IsGone: true };
                    if (isGone || all[at].Once)
                        listeners.Leave(all[at]);
                    if (!isGone)
                        return true;
                }
            return false;
        }
    }
}
