/*
 * Wraps routines as repeatable actions and combines them. Made asks its function for a fresh
 * routine on each run, passes the steps on and raises ResultSet after the last one; Plain is the
 * same with a result that is always null. The joining methods take functions instead of running
 * routines, so that what they return can be run again too. Nothing here starts by itself: whoever
 * steps the routine drives it.
 */
using System.Collections;

namespace Hemline;

/// <summary>A routine that can be run again, with a name, a guess at its number of steps, and a result.</summary>
public interface IEnumerableAction<out TResult>
{
    string Name { get; }
    event Action<TResult?> ResultSet;
    IEnumerator Run();

    /// <param name="handler">It hears the result, and that of every later run.</param>
    IEnumerator Run(Action<TResult?> handler)
    {
        // Nothing unsubscribes the handler, so passing the same one on two runs makes it hear the
        // second result twice.
        ResultSet += handler;
        return Run();
    }

    float EstimateProgress(int iteration);
}

public interface IEnumerableAction : IEnumerableAction<object>;

/// <summary>Makes actions, and joins routines: one after another, side by side, one call a frame.</summary>
public static class EnumerableAction
{
    class Made<TResult>(Func<IEnumerator> routine, Func<TResult?> result, int estimate, string name)
        : IEnumerableAction<TResult>
    {
        public string Name => name;
        public event Action<TResult?> ResultSet = static _ => { };

        public IEnumerator Run() => Steps(routine());

        IEnumerator Steps(IEnumerator steps)
        {
            // Current is passed on, so whoever drives the routine still sees what each step wants
            // to wait for.
            while (steps.MoveNext())
                yield return steps.Current;
            // Reached only when the routine runs to its end; the result is fetched at that moment,
            // not when the action is made.
            ResultSet(result());
        }

        /// <summary>
        /// With an estimate of 4, iteration 1 gives 0.25 and iteration 5 gives 1.25, as nothing
        /// caps it. With the default estimate it stays close to 0.
        /// </summary>
        public float EstimateProgress(int iteration) => (float)iteration / estimate;
    }

    sealed class Plain(Func<IEnumerator> routine, int estimate, string name)
        : Made<object>(routine, static () => null, estimate, name),
            IEnumerableAction;

    public static readonly IEnumerableAction Null = Create(NullAction, 1, "NullAction");

    public static IEnumerableAction Create(Action callback) => Create(() => WrapAction(callback));

    public static IEnumerableAction Create(Func<bool> predicate) =>
        Create(() => WaitFor(predicate));

    public static IEnumerableAction Create(
        Func<IEnumerator> routine,
        int estimate = int.MaxValue,
        string name = ""
    ) => new Plain(routine, estimate, name);

    public static IEnumerableAction<T> Create<T>(
        Func<IEnumerator> routine,
        Func<T?> result,
        int estimate
    ) => Create(routine, result, estimate, "<unkonwn>");

    public static IEnumerableAction<T> Create<T>(
        Func<IEnumerator> routine,
        Func<T?> result,
        int estimate = int.MaxValue,
        string name = ""
    ) => new Made<T>(routine, result, estimate, name);

    /// <summary>Waits, looking once a frame, until the test holds or the game seconds are over.</summary>
    public static IEnumerator WaitFor(Func<bool> test, float timeout = -1)
    {
        // Worked out at the first step, not when WaitFor is called. At time 10 a timeout of 3
        // gives 13; a negative one gives no limit. The caller is not told whether the test or the
        // time ended the wait.
        double end = timeout < 0 ? double.MaxValue : Host.Current.World.Time + timeout;
        while (Host.Current.World.Time <= end && !test())
            yield return null;
    }

    /// <summary>All steps at once, without waiting for what they ask.</summary>
    public static void RunToEnd(this IEnumerator steps)
    {
        // What the steps yield is dropped, also a nested routine, which is then not run. The steps
        // must be able to end without a frame passing, or the call does not return.
        while (steps.MoveNext()) { }
    }

    public static IEnumerator WrapAction(Action callback)
    {
        callback();
        yield break;
    }

    public static IEnumerator NullAction()
    {
        yield break;
    }

    public static IEnumerator FromActions(IEnumerable<Action> callbacks)
    {
        foreach (var callback in callbacks)
        {
            callback();
            // Also waits after the last callback, so three callbacks take three yields.
            yield return null;
        }
    }

    public static Func<IEnumerator> Serialize(IEnumerable<Func<IEnumerator>> routines)
    {
        return Steps;

        IEnumerator Steps()
        {
            // A routine is made only when the one before it has ended, so it can build on what
            // that one did.
            foreach (var routine in routines)
                for (var steps = routine(); steps.MoveNext(); )
                    yield return steps.Current;
        }
    }

    /// <summary>
    /// Goes through Run of each action, so each still raises its own ResultSet when its turn ends.
    /// </summary>
    public static IEnumerableAction Serialize(IEnumerable<IEnumerableAction> actions) =>
        Create(Serialize(actions.Select(a => (Func<IEnumerator>)a.Run)));

    public static Func<IEnumerator> Concat(Func<IEnumerator> first, Func<IEnumerator> second) =>
        Serialize([first, second]);

    public static IEnumerableAction Concat(IEnumerableAction first, IEnumerableAction second) =>
        Serialize([first, second]);

    public static Func<IEnumerator> ParallelizeExpanded(IEnumerable<Func<IEnumerator>> routines) =>
        Parallelize(routines);

    /// <summary>One step each a frame, whatever a step asks to wait for.</summary>
    public static Func<IEnumerator> Parallelize(IEnumerable<Func<IEnumerator>> routines)
    {
        return Steps;

        IEnumerator Steps()
        {
            // Makes all routines anew on each run; the list has to be fixed, since ended ones are
            // removed from it.
            var running = routines.Select(r => r()).ToList();
            do
            {
                // The test itself does the work: it moves each routine one step, in order, and
                // drops those that have ended.
                running.RemoveAll(static r => !r.MoveNext());
                // Yields at least once, even without routines. Two routines with one and three
                // yields take four: the longer one is found to have ended on the fourth round.
                yield return null;
            } while (running.Count > 0);
        }
    }
}
