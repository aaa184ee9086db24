namespace Engine;

/// <summary>An answer to a signal: made for one dispatch, injected, run, and forgotten unless it retains itself.</summary>
public abstract class Command
{
    internal Action? Released;
    internal Action<Exception>? Failed;

    internal bool IsRetained { get; private set; }

    internal bool HasFailed { get; private set; }

    public abstract void Execute();

    /// <summary>A sequence waits until the command releases itself.</summary>
    public void Retain() => IsRetained = true;

    public void Release()
    {
        if (!IsRetained)
            return;
        IsRetained = false;
        Released?.Invoke();
    }

    /// <summary>Ends the sequence of a retained command that cannot go on.</summary>
    protected void Fail(Exception fault)
    {
        IsRetained = false;
        HasFailed = true;
        Failed?.Invoke(fault);
    }
}
