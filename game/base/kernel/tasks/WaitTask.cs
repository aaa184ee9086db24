/*
 * Waits out the seconds, then the frames, in a routine started by Start, and reports Done. With
 * neither above zero it is done at the first step. Handle skips the waiting and reports Done at
 * once.
 */
using System.Collections;

namespace Hemline;

/// <summary>Lets game seconds and then frames pass. It cannot be cancelled and knows no time limit.</summary>
public sealed class WaitTask(IRoutineFactory routineFactory, float time, int frames) : BaseTask
{
    /// <summary>
    /// Measures real seconds and leaves the frames out, so it can show 1 while frames are still to
    /// pass. Half a second into a wait of 2 gives .25; without seconds it is 1, which also avoids
    /// dividing by zero.
    /// </summary>
    public override float Progress =>
        time > 0 ? Math.Min((float)(World.RealTime - StartTime) / time, 1) : 1;

    public override ITask Start(float timeout = -1)
    {
        State = TaskState.Started;
        StartTime = World.RealTime;
        routineFactory.StartRoutine(Steps);
        return this;
    }

    public override void Cancel() { }

    public override TaskEnding Handle()
    {
        InvokeDone(TaskEnding.Done);
        return TaskEnding.Done;
    }

    IEnumerator Steps()
    {
        if (time > 0)
            yield return Wait.Seconds(time);
        for (int i = 0; i < frames; i++)
            yield return null;
        InvokeDone(TaskEnding.Done);
    }
}
