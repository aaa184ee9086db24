using System.Collections;

namespace Hemline;

/// <summary>Waits for something that the engine is doing. It cannot be cancelled.</summary>
public sealed class AsyncOperationTask(Func<IPending> operation) : ControllerTask
{
    IPending? pending;

    protected override IEnumerator Controller()
    {
        pending ??= operation();
        do
        {
            if (Timeout >= 0 && World.RealTime - StartTime >= Timeout)
            {
                InvokeDone(TaskEnding.Timeout);
                yield break;
            }
            yield return null;
        } while (!pending.IsDone);
    }

    public override void Cancel() { }

    /// <summary>Asks only once, for operations that end without frames passing.</summary>
    public override TaskEnding Handle()
    {
        pending ??= operation();
        return pending.IsDone ? TaskEnding.Done : TaskEnding.Timeout;
    }
}
