/*
 * Forwards routines to the game application, which runs them, so that a service can start one
 * without being a component; stopping goes through the handle, and a null handle is ignored.
 */
using System.Collections;

namespace Hemline;

/// <summary>Runs routines for services, which are no components.</summary>
public interface IRoutineRunner
{
    Routine StartRoutine(IEnumerator routine);
    void StopRoutine(Routine? handle);
}

public sealed class RoutineRunner(GameApplication application) : IRoutineRunner
{
    public Routine StartRoutine(IEnumerator routine) => application.StartRoutine(routine);

    public void StopRoutine(Routine? handle) => handle?.Stop();
}
