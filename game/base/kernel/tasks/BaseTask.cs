/*
 * Holds the state and the ending that tasks have in common, and leaves the work to derived
 * classes. They set State when they start and report through InvokeDone, which lets only the first
 * ending through to Done.
 */
namespace Hemline;

public abstract class BaseTask : ITask
{
    public TaskState State { get; protected set; }
    public double StartTime { get; protected set; }
    public string Name { get; set; } = "";
    public virtual float Progress { get; protected set; }
    public bool IsDone => State == TaskState.Done;

    public event Action<TaskEnding> Done = static _ => { };

    public ITask Start(Action<TaskEnding> resultHandler, float timeout = -1)
    {
        // Subscribed before the start, so that a task that ends at once is still heard.
        Done += resultHandler;
        return Start(timeout);
    }

    public abstract ITask Start(float timeout = -1);

    public abstract void Cancel();

    public void Cancel(Action<TaskEnding> resultHandler)
    {
        Done += resultHandler;
        Cancel();
    }

    public abstract TaskEnding Handle();

    /// <summary>The first ending counts; whoever waits is told once.</summary>
    protected virtual void InvokeDone(TaskEnding ending)
    {
        if (IsDone)
            return;
        // Set before the handlers run, so they see a finished task, and an ending reported from
        // inside one is ignored.
        State = TaskState.Done;
        Done(ending);
    }

    protected static World World => Host.Current.World;
}
