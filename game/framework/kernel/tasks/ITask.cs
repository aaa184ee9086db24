namespace Hemline;

public enum TaskState
{
    Ready,
    Started,
    Paused,
    Done,
}

/// <summary>How a task ended. Only <see cref="Done"/> is a success.</summary>
public enum TaskEnding
{
    Cancelled,
    Timeout,
    Done,
    Exception,
}

public static class TaskEndingExtensions
{
    public static bool IsOk(this TaskEnding ending) => ending == TaskEnding.Done;
}

/// <summary>Work over one or more frames that reports once how it ended. A routine may yield it to wait for its end.</summary>
public interface ITask : IPending
{
    TaskState State { get; }
    double StartTime { get; }
    string Name { get; set; }
    float Progress { get; }

    event Action<TaskEnding> Done;

    /// <param name="timeout">In seconds; -1 for no limit.</param>
    ITask Start(Action<TaskEnding> resultHandler, float timeout = -1);
    ITask Start(float timeout = -1);

    void Cancel();
    void Cancel(Action<TaskEnding> resultHandler);

    /// <summary>Runs the task to its end inside the call, without waiting for what its steps wait for.</summary>
    TaskEnding Handle();
}

public interface ITask<out TResult> : ITask
{
    TResult? Result { get; }
    event Action<TResult?> ResultSet;
}
