using System.Collections;
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>A small movement that goes on as long as its node shows.</summary>
public abstract class TweenLoop : Component
{
    Routine? loop;

    protected override void OnEnabled() => loop = StartRoutine(Loop());

    protected override void OnDisabled()
    {
        loop?.Stop();
        Tween.Cancel(Node);
        Reset();
    }

    /// <summary>Ends the loop until the node is next shown.</summary>
    public void Stop() => loop?.Stop();

    protected abstract IEnumerator Loop();

    protected virtual void Reset() { }
}

/// <summary>Changes to something else, holds it, snaps back, and again.</summary>
public abstract class TweenPulse : TweenLoop
{
    public float m_time = .5f;
    public float m_delaytime;

    protected override IEnumerator Loop()
    {
        yield return Wait.Seconds(m_delaytime);
        while (true)
        {
            Reset();
            Change(m_time);
            yield return Wait.Seconds(m_time * 2);
        }
    }

    protected abstract void Change(float seconds);
}

/// <summary>Changes the colour of a picture or a model.</summary>
public sealed class TweenAlpha : TweenPulse
{
    public SKColor m_StartColor = SKColors.White;
    public SKColor m_EndAlpha = SKColors.White.WithAlpha(0);

    protected override void Change(float seconds) => Tween.Color(Node, m_EndAlpha, seconds);

    protected override void Reset()
    {
        if (Node.Get<ITinted>() is { } tinted)
            tinted.Tint = m_StartColor;
    }
}

public sealed class TweenScale : TweenPulse
{
    public Vector3 StartScale = Vector3.One;
    public Vector3 EndScale = Vector3.One;

    protected override IEnumerator Loop()
    {
        Reset(); // it waits in its first size
        return base.Loop();
    }

    protected override void Change(float seconds) => Tween.Scale(Node, EndScale, seconds);

    protected override void Reset() => Node.Scale = StartScale;
}

/// <summary>Swings between two places.</summary>
public sealed class TweenPosition : TweenLoop
{
    public Vector3 from;
    public Vector3 end;
    public float move_time = .5f;

    /// <summary>Off: waits at the end and snaps back.</summary>
    public bool m_bEnableBack = true;
    public Ease type;

    public void Init(Vector3 fromPos, Vector3 endPos, float time)
    {
        from = fromPos;
        end = endPos;
        move_time = time;
    }

    protected override IEnumerator Loop()
    {
        while (true)
        {
            Node.Position = from;
            Tween.MoveLocal(Node, end, move_time).Ease(type);
            yield return Wait.Seconds(move_time);
            if (m_bEnableBack)
                Tween.MoveLocal(Node, from, move_time).Ease(type);
            yield return Wait.Seconds(move_time);
        }
    }
}
