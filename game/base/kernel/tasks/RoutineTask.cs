/*
 * Drives one action through a routine and ends as Done, Timeout, Cancelled or Exception. Start
 * hands Control to the routine factory; Control takes a step through Advance, then looks at the
 * deadline and the cancel flag before it yields. The result travels separately, through the
 * action's ResultSet, and is stored before listeners hear of it. Handle is the other way in: it
 * runs the action inside the call and reports no ending.
 */
using System.Collections;

namespace Hemline;

/// <summary>Steps an action frame by frame, with a time limit, and turns a failure of the action into an ending.</summary>
public class RoutineTask<TResult> : BaseTask, ITask<TResult>
{
    readonly IRoutineFactory routineFactory;
    readonly IEnumerableAction<TResult> action;
    int iterations;
    bool cancelRequested;

    public RoutineTask(IRoutineFactory routineFactory, IEnumerableAction<TResult> action)
    {
        this.routineFactory = routineFactory;
        this.action = action;
        Name = action.Name;
        action.ResultSet += result =>
        {
            Result = result;
            InvokeResultSet();
        };
    }

    public TResult? Result { get; protected set; }
    public event Action<TResult?> ResultSet = static _ => { };
    public override float Progress => action.EstimateProgress(iterations);
    public double DoneTime { get; private set; }
    public double WorkTime => DoneTime - StartTime;
    public ExceptionHandling ExceptionHandling { get; init; }

    public override ITask Start(float timeout = -1)
    {
        State = TaskState.Started;
        // Control's deadline is reckoned from StartTime, so this comes first. Started at 12 with a
        // timeout of 5, the task has until 17 in game seconds; a timeout of 0 or less means no
        // limit.
        StartTime = World.Time;
        routineFactory.StartRoutine(() =>
            Control(timeout > 0 ? StartTime + timeout : double.MaxValue)
        );
        return this;
    }

    /// <summary>Tells the listeners of the result, also of one that an heir has found by itself.</summary>
    protected void InvokeResultSet() => ResultSet(Result);

    /// <summary>The request is seen after the action's next step.</summary>
    public override void Cancel() => cancelRequested = true;

    IEnumerator Control(double deadline)
    {
        // Nested routines are stepped here too: a failure inside them must not leave the task without an end.
        var steps = new Stack<IEnumerator>();
        while (true)
        {
            // C# allows no yield return inside a try that has a catch, so the step is taken here
            // and its value is yielded further down.
            try
            {
                if (iterations++ == 0)
                    steps.Push(action.Run());
                if (!Advance(steps))
                    break;
            }
            catch (Exception fault) when (ExceptionHandling != ExceptionHandling.Raise)
            {
                CoreLogger.Write(
                    ExceptionHandling == ExceptionHandling.Ignore
                        ? CoreLogger.Severity.Notice
                        : CoreLogger.Severity.Error,
                    LoggerModules.Tasks,
                    $"exception raised by task [{Name}] during iteration #{iterations}: {fault}"
                );
                InvokeDone(TaskEnding.Exception);
                yield break;
            }
            // An action that finishes in this step has already left the loop and counts as Done,
            // even past the deadline. When both conditions hold, Timeout wins over Cancelled.
            if (World.Time > deadline || cancelRequested)
            {
                InvokeDone(World.Time > deadline ? TaskEnding.Timeout : TaskEnding.Cancelled);
                yield break;
            }
            yield return steps.Peek().Current;
        }
        InvokeDone(TaskEnding.Done);
    }

    /// <summary>
    /// Steps the innermost enumerator until one yields something that is no enumerator; false means
    /// the stack has run empty. Entering a nested routine or returning from it costs no frame.
    /// </summary>
    static bool Advance(Stack<IEnumerator> steps)
    {
        while (steps.TryPeek(out var top))
            if (!top.MoveNext())
                steps.Pop();
            else if (top.Current is IEnumerator inner)
                steps.Push(inner);
            else
                return true;
        return false;
    }

    protected override void InvokeDone(TaskEnding ending)
    {
        DoneTime = World.Time;
        base.InvokeDone(ending);
    }

    /// <summary>
    /// Both times are real seconds here, while Start counts game seconds, so the unit of WorkTime
    /// depends on how the task was run.
    /// </summary>
    public override TaskEnding Handle()
    {
        StartTime = World.RealTime;
        action.Run().RunToEnd();
        DoneTime = World.RealTime;
        return TaskEnding.Done;
    }

    public override string ToString() => $"[Task: Routine={Name}, State={State}]";
}
