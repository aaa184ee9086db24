using System.Collections;

namespace Hemline;

/// <summary>Starts routines that belong to nobody else. What it returns can be yielded by another routine.</summary>
public interface IRoutineFactory
{
    Routine StartRoutine(Func<IEnumerator> serialAction);
    Routine StartRoutine(IEnumerableAction action);

    /// <summary>Makes a routine that is over when both are.</summary>
    Routine Concat(Routine first, Routine second);

    /// <summary>Starts the task and is over when the task is.</summary>
    Routine StartWait(ITask task, float timeout = -1);

    /// <summary>Makes a routine that is over when the task is done, which somebody else starts.</summary>
    Routine Wait(ITask task);

    /// <param name="timeout">Real seconds after which it is over all the same.</param>
    Routine Wait(ITask task, float timeout);
}

public class RoutineFactory : FrameDispatcher, IRoutineFactory
{
    static RoutineFactory? instance;

    /// <summary>One that is always there and survives scenes.</summary>
    public static RoutineFactory Instance
    {
        get
        {
            if (instance.Live() is { } known && known.World == Host.Current.World)
                return known;
            var node = new Node(Host.Current.World, Host.Current.World.Kept)
            {
                Name = nameof(RoutineFactory),
            };
            return instance = node.Add<RoutineFactory>();
        }
    }

    // Only the application and the scenes dispatch; a plain factory needs no loop.
    protected override void OnCreated() { }

    public Routine StartRoutine(Func<IEnumerator> serialAction) => StartRoutine(serialAction());

    public Routine StartRoutine(IEnumerableAction action) => StartRoutine(action.Run());

    public Routine Concat(Routine first, Routine second)
    {
        return StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return first;
            yield return second;
        }
    }

    public Routine StartWait(ITask task, float timeout = -1)
    {
        bool done = false;
        var waiting = StartRoutine(EnumerableAction.WaitFor(() => done));
        task.Start(_ => done = true, timeout);
        return waiting;
    }

    public Routine Wait(ITask task) => StartRoutine(EnumerableAction.WaitFor(() => task.IsDone));

    public Routine Wait(ITask task, float timeout)
    {
        double deadline = World.RealTime + timeout;
        return StartRoutine(
            EnumerableAction.WaitFor(() => task.IsDone || World.RealTime >= deadline)
        );
    }
}
