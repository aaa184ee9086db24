/*
 * Holds tasks in order of arrival and runs them from a single endless routine. Start or
 * ManualStart launches Loop, which takes the next task and yields Run; Run starts it and polls
 * IsDone before Loop goes on. Enqueue, FromPredicate and Parallelize with a test put their task in
 * the queue, while tasks from the other inherited methods, NullTask excepted, must be started by
 * the caller. HandleAll empties the queue without the routine.
 */
using System.Collections;

namespace Hemline;

public interface ITaskQueue : ITaskFactory
{
    bool Active { get; set; }

    /// <summary>Waiting and running tasks.</summary>
    int Count { get; }
    event Action QueueEmpty;

    /// <summary>Runs all that wait inside the call. They report no ending.</summary>
    void HandleAll();
    ITask Enqueue(Action callback, string name = "");
    ITask Enqueue(Func<IEnumerator> routine, string name = "");
    ITask Enqueue(IEnumerableAction action);

    /// <summary>A task that waits for the test; the queue waits with it.</summary>
    ITask Parallelize(Func<bool> poller, float timeout = -1, string name = "");
}

/// <summary>Runs tasks strictly one after another: the next starts when the one before it has ended, however it ended.</summary>
public class TaskQueue : TaskFactory, ITaskQueue
{
    readonly Queue<(ITask Task, float Timeout)> tasks = new();
    ITask? current;
    bool running;

    /// <summary>Begin when the component starts.</summary>
    public bool autoStart = true;

    /// <summary>While off, every task waits one frame before it starts.</summary>
    public bool Active { get; set; } = true;
    /// <summary>
    /// The running task has already left the queue, so it is added here: two waiting and one
    /// running make 3.
    /// </summary>
    public int Count => tasks.Count + (current is null ? 0 : 1);
    public event Action QueueEmpty = static () => { };

    protected override void Start()
    {
        if (autoStart)
            ManualStart();
    }

    /// <summary>
    /// Needed when autoStart is off. The flag keeps a second call from launching a second Loop,
    /// which would run tasks side by side.
    /// </summary>
    public virtual void ManualStart()
    {
        if (running)
        {
            CoreLogger.LogNotice(
                Node.Name,
                "TaskQueue.ManualStart called when queue already handling!"
            );
            return;
        }
        running = true;
        StartRoutine(Loop());
    }

    public ITask Enqueue(Action callback, string name = "") =>
        Enqueue(() => EnumerableAction.WrapAction(callback), name);

    public ITask Enqueue(Func<IEnumerator> routine, string name = "") =>
        Enqueue(EnumerableAction.Create(routine, 1, name));

    public ITask Enqueue(IEnumerableAction action) => Add(action, -1);

    public ITask Parallelize(Func<bool> poller, float timeout = -1, string name = "") =>
        Add(EnumerableAction.Create(() => EnumerableAction.WaitFor(poller), 1, name), timeout);

    public override ITask FromPredicate(Func<bool> poller, string name = "") =>
        Parallelize(poller, -1, name);

    /// <summary>
    /// The returned task is for watching or cancelling; the queue starts it. One cancelled while it
    /// waits still takes its first step when its turn comes.
    /// </summary>
    ITask Add(IEnumerableAction action, float timeout)
    {
        var task = new RoutineTask<object>(this, action);
        tasks.Enqueue((task, timeout));
        return task;
    }

    /// <summary>
    /// Time limits are ignored and a task already running is left alone. Tasks that are added
    /// during the call are handled too, and QueueEmpty is raised even if nothing was waiting.
    /// </summary>
    public void HandleAll()
    {
        while (tasks.TryDequeue(out var next))
            next.Task.Handle();
        QueueEmpty();
    }

    IEnumerator Loop()
    {
        while (true)
        {
            if (!Active)
                yield return null;
            if (!tasks.TryDequeue(out var next))
            {
                // Raised again on every pass that finds nothing waiting, not just when the last
                // task ends, so listeners must bear repeats. The yield after it keeps an empty
                // queue from looping forever within one frame.
                QueueEmpty();
                yield return null;
                continue;
            }
            yield return Run(next.Task, next.Timeout);
        }
    }

    IEnumerator Run(ITask task, float timeout)
    {
        current = task;
        CoreLogger.LogInfo(Node.Name, $"starting task...{current.Name}");
        current.Start(
            ending =>
                CoreLogger.LogInfo(
                    Node.Name,
                    $"done with task {task.Name}, result: {ending}, time: {World.Time}"
                ),
            timeout
        );
        // The listener above just logs; this poll is what holds back the next task.
        while (!current.IsDone)
            yield return null;

        current = null;
    }
}
