namespace Hemline;

/// <summary>What happens to the application as a whole.</summary>
public sealed class ApplicationEvents
{
    public event Action GainedFocus = static () => { };
    public event Action LostFocus = static () => { };
    public event Action Paused = static () => { };

    /// <summary>Carries the seconds of the pause.</summary>
    public event Action<float> Resumed = static _ => { };
    public event Action Quit = static () => { };

    /// <summary>Carries the number of the loaded scene.</summary>
    public event Action<int> LevelLoaded = static _ => { };

    internal void RaiseFocus(bool gained) => (gained ? GainedFocus : LostFocus)();

    internal void RaisePaused() => Paused();

    internal void RaiseResumed(float seconds) => Resumed(seconds);

    internal void RaiseQuit() => Quit();

    internal void RaiseLevelLoaded(int number) => LevelLoaded(number);
}
