namespace Hemline;

public enum WrapMode
{
    /// <summary>One pass, then back to the start at once.</summary>
    Once = 1,
    Loop = 2,
    PingPong = 4,

    /// <summary>One pass, and it stays there.</summary>
    ClampForever = 8,
}

/// <summary>A motion between two values that a view puts on a part. Left alone it goes to and fro while the part is shown.</summary>
public abstract class KivoTweenBase : Component
{
    public bool m_StartByReversed;
    public bool startAutomatically = true;
    public bool ignoreTimeScale = true;

    /// <summary>The seconds of one pass.</summary>
    public float tweenTime = .3f;
    public Ease tweenEaseType = Ease.QuadInOut;
    public WrapMode tweenWrapMode = WrapMode.PingPong;

    /// <summary>Passes left; below 0 there is no end.</summary>
    int tweenLoopCount = -1;
    bool isInited;

    [Own]
    Tween? running;

    /// <summary>Takes one end's value at once: "to" when reversed.</summary>
    protected abstract void TweenInit(bool reversed);

    /// <summary>Sets out for that end. Null when there is nothing to move.</summary>
    protected abstract Tween? TweenRun(bool reversed, float time);

    protected override void OnEnabled()
    {
        if (startAutomatically)
            Run(null);
    }

    protected override void Start()
    {
        if (!isInited)
            Init(m_StartByReversed);
    }

    protected override void OnDisabled() => TweenStop();

    public void Init(bool reversed)
    {
        m_StartByReversed = reversed;
        isInited = true;
        TweenInit(reversed);
    }

    /// <summary>Begins from the value that the node has now. False when there is nothing to move; the end then comes at once.</summary>
    public bool TweenLoop(bool reversed, int loopCount, bool pingPong, Action? endAction = null)
    {
        m_StartByReversed = reversed;
        tweenLoopCount = loopCount;
        tweenWrapMode = pingPong ? WrapMode.PingPong : WrapMode.Loop;
        return Run(endAction);
    }

    /// <inheritdoc cref="TweenLoop"/>
    public bool TweenOnce(bool reversed, bool reset, Action? endAction = null)
    {
        m_StartByReversed = reversed;
        tweenWrapMode = reset ? WrapMode.Once : WrapMode.ClampForever;
        return Run(endAction);
    }

    /// <summary>Where it is, and without its end.</summary>
    public void TweenStop() => running?.Cancel();

    bool Run(Action? end)
    {
        if (!isInited)
            Init(m_StartByReversed);
        TweenStop();
        running = TweenRun(!m_StartByReversed, tweenTime)
            ?.Unscaled(ignoreTimeScale)
            .Ease(tweenEaseType);
        if (running is null)
            end?.Invoke();
        else if (tweenWrapMode == WrapMode.PingPong && tweenLoopCount < 0 && IsAtStart)
            running.PingPong(); // one tween for good makes no garbage
        else
            running.Done(() => Complete(end));
        return running is not null;
    }

    /// <summary>The node has the very value that its next pass is meant to start from.</summary>
    protected abstract bool IsAtStart { get; }

    void Complete(Action? end)
    {
        if (tweenWrapMode == WrapMode.Once)
            Init(m_StartByReversed);
        if (tweenWrapMode is WrapMode.Once or WrapMode.ClampForever || !CountPass())
        {
            end?.Invoke();
            return;
        }
        Init(m_StartByReversed ^ tweenWrapMode == WrapMode.PingPong);
        Run(end);
    }

    /// <summary>True while passes are left.</summary>
    bool CountPass() => (tweenLoopCount > 0 ? --tweenLoopCount : tweenLoopCount) != 0;
}

/// <summary>Views write the two ends as "from" and "to".</summary>
public abstract class KivoTween<T>(T first, T second) : KivoTweenBase
    where T : struct
{
    public T from = first,
        to = second;

    /// <summary>Null when the node has no such value.</summary>
    protected abstract T? Now { get; }

    protected abstract void Set(T value);

    protected abstract Tween Go(T end, float time);

    protected sealed override bool IsAtStart => Now.Equals(m_StartByReversed ? to : from);

    protected sealed override void TweenInit(bool reversed)
    {
        if (Now is not null)
            Set(reversed ? to : from);
    }

    protected sealed override Tween? TweenRun(bool reversed, float time) =>
        Now is null ? null : Go(reversed ? to : from, time);
}
