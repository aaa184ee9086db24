/*
 * Runs the routine from Controller as a task. Start wraps it in an inner task, whose ending goes
 * to InvokeDone; Handle steps through it inside the call, without Starting or a time limit.
 */
using System.Collections;

namespace Hemline;

/// <summary>A task whose work is one routine of its own.</summary>
public abstract class ControllerTask(ITaskFactory? taskFactory = null) : BaseTask
{
    protected float Timeout { get; private set; }

    public event Action Starting = static () => { };

    protected abstract IEnumerator Controller();

    public override ITask Start(float timeout = -1)
    {
        // Timeout and StartTime are set first because the routine may read them.
        Timeout = timeout;
        StartTime = World.RealTime;
        InvokeStarting();
        (taskFactory ?? GameApplication.Instance)
            .FromEnumerableAction(Controller)
            .Start(InvokeDone, timeout);
        return this;
    }

    protected void InvokeStarting()
    {
        State = TaskState.Started;
        Starting();
    }

    public override TaskEnding Handle()
    {
        Controller().RunToEnd();
        InvokeDone(TaskEnding.Done);
        return TaskEnding.Done;
    }
}
