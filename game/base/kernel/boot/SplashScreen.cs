using System.Collections;

namespace Hemline;

/// <summary>One picture and how long it stays.</summary>
public sealed class SplashScreenSegment
{
    public Picture? sprite;
    public float delay = 1;
}

/// <summary>Shows pictures, blending each into the next, for as long as its queue has work. The last one stays until the end.</summary>
public sealed class SplashScreen : TaskQueue
{
    public List<SplashScreenSegment> segments = [];

    /// <summary>After the last picture begins the first.</summary>
    public bool cyclic;

    /// <summary>Seconds that a blend takes.</summary>
    public float duration = 2;

    [Bind]
    Image front = null!;

    [Bind]
    Image back = null!;

    /// <summary>The queue is empty and the last picture has had its time.</summary>
    public event Action Done = static () => { };

    public override void ManualStart()
    {
        StartRoutine(ShowSplashScreen());
        base.ManualStart();
    }

    IEnumerator ShowSplashScreen()
    {
        for (int shown = 0; Count > 0; shown++)
        {
            if (segments.Count == 0 || shown >= segments.Count && !cyclic)
            {
                yield return null;
                continue;
            }
            var segment = segments[shown % segments.Count];
            float blend = shown == 0 ? 0 : duration;
            back.Picture = front.Picture;
            front.Picture = segment.sprite;
            front.SetAlpha(0);
            back.SetAlpha(1);
            Tween.Alpha(front, 1, blend);
            Tween.Alpha(back, 0, blend);
            yield return Engine.Wait.Seconds(MathF.Max(segment.delay, blend));
        }
        Done();
    }

    static void Sample(SplashScreen splash) =>
        splash.Enqueue(static () => EnumerableAction.WaitFor(static () => false, 8), "a long wait");
}
