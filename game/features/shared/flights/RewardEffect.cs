namespace Hemline;

/// <summary>An effect shows a reward that is booked already. However it ends, it leaves the screen unlocked.</summary>
public abstract class RewardEffect : GameView
{
    /// <summary>An effect that is over fades for so many seconds.</summary>
    public const float Farewell = .2f;

    /// <summary>This action runs when the effect is over. A caller may replace it until then.</summary>
    public Action? onFinish;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    IDisposable? hold;

    public Action? OnFinish
    {
        get => onFinish;
        set => onFinish = value;
    }

    protected bool IsFinished { get; private set; }

    /// <summary>While it is set, the effect holds the screen.</summary>
    protected bool Blocks
    {
        set
        {
            hold?.Dispose();
            hold = value ? TouchLock.Hold(this) : null;
        }
    }

    /// <summary>The player need not wait for its end.</summary>
    public void LetGo() => Blocks = false;

    /// <summary>Without its view there is nothing to show, and what follows the effect follows at once.</summary>
    protected static T Make<T>(string template, Node? parent, Action? finished, Action<T> setUp)
        where T : RewardEffect
    {
        if (RewardStage.Create<T>(template, parent) is not { } effect)
        {
            Log.Error($"no effect '{template}'");
            finished?.Invoke();
            return null!;
        }
        effect.onFinish = finished;
        setUp(effect);
        return effect;
    }

    protected void Finish()
    {
        if (IsFinished)
            return;
        IsFinished = true;
        Blocks = false;
        var fade = Node.GetOrAdd<Fade>();
        fade.Blocks = false;
        Tween.Alpha(fade, 0, Farewell).Done(Node.Destroy);
        OnFinished();
        onFinish?.Invoke();
    }

    protected virtual void OnFinished() { }
}
