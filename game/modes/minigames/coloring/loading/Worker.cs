namespace Hemline;

/// <summary>A job on a thread of its own. Its results may be read once it has <see cref="Stopped"/>.</summary>
public abstract class Worker
{
    volatile bool stopping,
        stopped;

    /// <summary>Why the job failed; null while all is well.</summary>
    public string? error;

    /// <summary>How far the job is, for a job that tells.</summary>
    public volatile float progress;

    /// <summary>Runs on the job's thread, as the last thing there.</summary>
    public Action? OnStopped;

    public bool Stopping => stopping;

    public bool Stopped => stopped;

    /// <summary>Called again and again, until somebody calls <see cref="Stop"/>.</summary>
    protected abstract void DoWork();

    protected abstract void Begin();

    public void StartWorker() => new Thread(Run) { IsBackground = true }.Start();

    public void Stop() => stopping = true;

    public void Run()
    {
        try
        {
            Begin();
            while (!Stopping)
                DoWork();
        }
        catch (Exception fault)
        {
            error = $"{fault.Message}\n{fault.StackTrace}";
        }
        stopped = true;
        OnStopped?.Invoke();
    }
}
