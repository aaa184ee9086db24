/*
 * Starts the given tasks in order from one routine and waits for each to report an ending, which
 * it does not look at. Its time limit is in real seconds and covers the whole series; the single
 * tasks are started without a limit. Handle runs them inside the call instead.
 */
using System.Collections;

namespace Hemline;

/// <summary>Other tasks, one after another, whatever their endings. A frame passes after each.</summary>
public sealed class SerializedTask : BaseTask
{
    readonly IRoutineFactory routineFactory;
    readonly IEnumerable<ITask> tasks;
    bool cancelRequested;

    public SerializedTask(IRoutineFactory routineFactory, IEnumerable<ITask> tasks)
    {
        this.routineFactory = routineFactory;
        this.tasks = tasks;
        Name = "serialized task";
    }

    public override ITask Start(float timeout = -1)
    {
        StartTime = World.RealTime;
        State = TaskState.Started;
        routineFactory.StartRoutine(() =>
            Steps(timeout > 0 ? StartTime + timeout : double.MaxValue)
        );
        return this;
    }

    public override void Cancel() => cancelRequested = true;

    IEnumerator Steps(double deadline)
    {
        foreach (var task in tasks)
        {
            bool done = false;
            task.Start(_ => done = true);
            while (!done)
            {
                // Looked at only while a task is unfinished. The request is passed on to that
                // task, but its ending is not awaited, and later tasks are not started. Cancelled
                // wins over Timeout when both hold.
                if (cancelRequested || World.RealTime > deadline)
                {
                    task.Cancel();
                    InvokeDone(cancelRequested ? TaskEnding.Cancelled : TaskEnding.Timeout);
                    yield break;
                }
                yield return null;
            }
            yield return null;
        }
        InvokeDone(TaskEnding.Done);
    }

    public override TaskEnding Handle()
    {
        foreach (var task in tasks)
            task.Handle();
        InvokeDone(TaskEnding.Done);
        return TaskEnding.Done;
    }
}
