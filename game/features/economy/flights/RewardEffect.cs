namespace Hemline;

/// <summary>Shows something that is booked already. Whatever happens to it, it leaves the screen unlocked.</summary>
public abstract class RewardEffect : GameView
{
    const float Farewell = .2f;

    /// <summary>Read at the end, so a caller may still replace it.</summary>
    public Action? onFinish;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    bool blocks;

    public Action? OnFinish
    {
        get => onFinish;
        set => onFinish = value;
    }

    protected bool IsFinished { get; private set; }

    protected bool Blocks
    {
        set => RewardStage.Blocked = blocks = value;
    }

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
        if (blocks)
            Blocks = false;
        var fade = Node.GetOrAdd<Fade>();
        fade.Blocks = false;
        Tween.Alpha(fade, 0, Farewell).Done(Node.Destroy);
        OnFinished();
        onFinish?.Invoke();
    }

    protected virtual void OnFinished() { }

    protected override void OnDestroyed()
    {
        if (blocks)
            RewardStage.Release();
        base.OnDestroyed();
    }
}
