/*
 * Turns tests, pending operations, enumerators and groups of tasks into tasks that share one
 * interface. Most of the work ends in a RoutineTask, and the factory passes itself along as the
 * one that will run the routine. Nothing runs until somebody calls Start or Handle on what is
 * returned.
 */
using System.Collections;

namespace Hemline;

/// <summary>Makes tasks; none of them is started yet.</summary>
public interface ITaskFactory
{
    /// <summary>Waits until the test holds.</summary>
    ITask FromPredicate(Func<bool> poller, string name = "");
    ITask FromAsyncOperation(Func<IPending> operation);
    ITask FromAsyncOperation(IPending operation);
    ITask NullTask { get; }
    ITask GetWaiter(float time, int frames);
    ITask Serialize(IEnumerable<ITask> tasks);
    ITask Parallelize(IReadOnlyCollection<ITask> tasks);
    ITask FromEnumerableAction(Func<IEnumerator> routine);
    ITask<TResult> FromEnumerableAction<TResult>(IEnumerableAction<TResult> action);
}

public class TaskFactory : RoutineFactory, ITaskFactory
{
    /// <summary>
    /// Copied into a task when FromEnumerableAction makes it, so a later change does not reach
    /// tasks that exist already.
    /// </summary>
    public ExceptionHandling exceptionHandling;

    /// <summary>
    /// TaskQueue overrides this to put the task in its queue, which therefore also happens to a
    /// NullTask taken from a queue.
    /// </summary>
    public virtual ITask FromPredicate(Func<bool> poller, string name = "") =>
        FromEnumerableAction(
            EnumerableAction.Create(() => EnumerableAction.WaitFor(poller), int.MaxValue, name)
        );

    public ITask FromAsyncOperation(Func<IPending> operation) => new AsyncOperationTask(operation);

    public ITask FromAsyncOperation(IPending operation) => new AsyncOperationTask(() => operation);

    public ITask NullTask => FromPredicate(static () => true, "NullTask");

    public ITask GetWaiter(float time, int frames) => new WaitTask(this, time, frames);

    public ITask Serialize(IEnumerable<ITask> tasks) => new SerializedTask(this, tasks);

    /// <summary>
    /// Starts the whole group in one step and is over when as many endings have come as there are
    /// tasks, whatever those endings are. An empty collection is done at the first step. Cancelling
    /// the returned task does not cancel the members.
    /// </summary>
    public ITask Parallelize(IReadOnlyCollection<ITask> tasks)
    {
        return FromEnumerableAction(
            EnumerableAction.Create(Steps, tasks.Count, $"parallelization of {tasks.Count} tasks")
        );

        IEnumerator Steps()
        {
            int finished = 0;
            foreach (var task in tasks)
                task.Start(_ => finished++);
            while (finished < tasks.Count)
                yield return null;
        }
    }

    public ITask FromEnumerableAction(Func<IEnumerator> routine) =>
        FromEnumerableAction(EnumerableAction.Create(routine));

    public ITask<TResult> FromEnumerableAction<TResult>(IEnumerableAction<TResult> action) =>
        new RoutineTask<TResult>(this, action) { ExceptionHandling = exceptionHandling };
}
