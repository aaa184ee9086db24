/*
 * Queues callbacks and runs them from a routine that starts when the component is created. Post
 * only puts a callback into news; each frame DispatchLoop moves entries from there to posted,
 * lowers their delays and runs those that reach zero. Send skips all this and calls at once, so a
 * fault reaches its caller, while faults of posted callbacks are logged.
 */
using System.Collections;

namespace Hemline;

public interface IDispatcher
{
    /// <summary>Runs the callback in one of the next frames.</summary>
    void Post(Action callback, int minFrameDelay = 1);

    /// <summary>Runs the callback now.</summary>
    void Send(Action callback);
}

/// <summary>Runs posted callbacks frame by frame.</summary>
public class FrameDispatcher : Component, IDispatcher
{
    /// <summary>
    /// Kept apart from posted, so that a callback can post another while the loop goes through
    /// posted; the new one is taken up in a later frame.
    /// </summary>
    readonly Queue<(Action Call, int Delay)> news = new();
    readonly List<(Action Call, int Delay)> posted = [];

    /// <summary>Most callbacks taken up in one frame; -1 for all.</summary>
    public int actionsPerIteration = -1;

    public void Post(Action callback, int minFrameDelay = 1) =>
        news.Enqueue((callback, Math.Max(1, minFrameDelay)));

    public void Send(Action callback) => callback();

    protected override void OnCreated() => StartDispatching();

    /// <summary>
    /// To be called once: a second loop over the same lists would lower each delay twice a frame.
    /// </summary>
    protected void StartDispatching() => StartRoutine(DispatchLoop());

    IEnumerator DispatchLoop()
    {
        CoreLogger.LogDebug(LoggerModules.Tasks, $"dispatcher {Node.Name} starting up!");
        while (true)
        {
            for (
                int i = 0;
                news.Count > 0 && (actionsPerIteration < 0 || i < actionsPerIteration);
                i++
            )
                posted.Add(news.Dequeue());
            for (int i = 0; i < posted.Count; i++)
            {
                // A delay of 3 becomes 2, 1 and 0, so the callback runs in the third frame,
                // counting the one that took it up.
                posted[i] = (posted[i].Call, posted[i].Delay - 1);
                if (posted[i].Delay == 0)
                    Run(posted[i].Call);
            }
            // Removed after the loop, so that the indexes above stay valid.
            posted.RemoveAll(static p => p.Delay == 0);
            yield return null;
        }
    }

    static void Run(Action callback)
    {
        // A fault that got out would end DispatchLoop, and no later callback would run.
        try
        {
            callback();
        }
        catch (Exception fault)
        {
            CoreLogger.LogError(
                LoggerModules.Tasks,
                $"Error in Dispatcher Action: {fault.Message}\n Stack Trace:{fault.StackTrace}"
            );
        }
    }

    protected override void OnDestroyed() =>
        CoreLogger.LogDebug(LoggerModules.Tasks, $"dispatcher {Node.Name} going down");
}
