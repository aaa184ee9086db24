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

/// <summary>What a task does when its action throws.</summary>
public enum ExceptionHandling
{
    ReportAsError,

    /// <summary>The task ends all the same, with a notice in the log.</summary>
    Ignore,

    /// <summary>The fault ends its routine, and nobody is told.</summary>
    Raise,
}

public static class TaskStateExtensions
{
    public static bool IsRunning(this TaskState state) =>
        state is TaskState.Started or TaskState.Paused;

    public static bool IsDone(this TaskState state) => state == TaskState.Done;
}

public interface IProgress
{
    float Progress { get; }
}

public static class TaskEndingExtensions
{
    public static bool IsOk(this TaskEnding ending) => ending == TaskEnding.Done;
}

/// <summary>Work over one or more frames that reports once how it ended. A routine may yield it to wait for its end.</summary>
public interface ITask : IPending, IProgress
{
    TaskState State { get; }
    double StartTime { get; }
    string Name { get; set; }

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
