using System.Numerics;
using Engine.Stored;

namespace Engine;

/// <summary>Runs one game: owns its tree, says how long frames last, and hands input in and pictures out.</summary>
public abstract class Host : IDisposable
{
    /// <summary>The one that runs.</summary>
    public static Host Current { get; private set; } = null!;

    protected Host()
    {
        Current = this;
        Input.Reset();
        Views = new Views(Files.Content, static fault => Log.Error(fault, "views"));
        Scenes = new Scenes(World, Views);
        Scenes.Emptied += TakeForm;
        Device.Quit = () => IsOver = true;
    }

    public World World { get; } = new();
    public Views Views { get; }
    public Scenes Scenes { get; }
    public bool IsOver { get; protected set; }

    /// <summary>The window's size in pixels. The game may fill only a part of it.</summary>
    public Vector2 Window { get; protected set; } = new(1366, 768);

    /// <summary>Gives the window another size, as a player would.</summary>
    public virtual void Resize(int width, int height)
    {
        Window = new(width, height);
        Fit();
    }

    /// <summary>The screens take the form that suits the window best. That happens between two scenes, and where a scene can build its screen anew.</summary>
    public void TakeForm()
    {
        Letterbox.Choose(Window);
        Fit();
    }

    /// <summary>Fits the game into the window.</summary>
    protected virtual void Fit()
    {
        if (Scenes.Current is null)
            Letterbox.Choose(Window);
        Device.Screen = Letterbox.Inside(Window);
        Stage.Of(World).Resize((int)Device.Screen.X, (int)Device.Screen.Y);
    }

    /// <summary>The run is over because it could not go on.</summary>
    public bool HasFailed => Failure is not null;

    /// <summary>Why, in words for the player.</summary>
    public string? Failure { get; private set; }

    /// <summary>The window was minimised (true) or came back.</summary>
    public event Action<bool>? Paused;

    /// <summary>Another window is in front (false), or this one again.</summary>
    public event Action<bool>? Focused;

    /// <summary>The last chance to save.</summary>
    public event Action? Quitting;

    /// <summary>Everybody has had that chance.</summary>
    public event Action? Ended;

    /// <summary>The game cannot go on: what it would save from now on is not to be trusted.</summary>
    public event Action? Failed;

    /// <summary>Frames until the game or the player ends it.</summary>
    public void Run()
    {
        while (!IsOver)
            Step();
        End();
    }

    /// <summary>One frame.</summary>
    public abstract void Step();

    internal void Fail(string reason)
    {
        Failure = reason;
        Failed?.Invoke();
    }

    /// <summary>Ends the run as the player would.</summary>
    public void End()
    {
        IsOver = true;
        Quitting?.Invoke();
        Settings.SaveNow();
        Ended?.Invoke();
    }

    /// <summary>A paused game has no frames and no sound. Only real time goes on.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>Listeners hear only changes: a window also reports "restored" when it merely ceases to be maximised.</summary>
    public void Pause(bool paused)
    {
        if (paused == IsPaused)
            return;
        World.Sound.IsResting = IsPaused = paused;
        Paused?.Invoke(paused);
    }

    public void Focus(bool focused) => Focused?.Invoke(focused);

    /// <param name="seconds">How far the game moves on.</param>
    /// <param name="lost">What the clock has counted beyond that.</param>
    protected void Frame(float seconds, double lost = 0)
    {
        World.Rest(IsPaused ? seconds + lost : lost);
        if (IsPaused)
            return;
        Input.Deliver(World);
        Scenes.Step();
        World.Step(seconds);
    }

    public virtual void Dispose() => GC.SuppressFinalize(this);
}
