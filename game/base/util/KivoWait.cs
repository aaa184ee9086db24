using System.Collections;

namespace Hemline;

/// <summary>Small routines that wait for something and then act. Whoever starts one can stop it; then it never acts.</summary>
public static class KivoWait
{
    /// <summary>Until what a closed curtain hides has been drawn. A machine that cannot finish it in five seconds shows what it has.</summary>
    public static IEnumerator UntilSeenWhole(World world)
    {
        const double patience = 5;
        const int quietFrames = 3;
        double end = world.RealTime + patience;
        for (int quiet = 0; quiet < quietFrames && world.RealTime < end; )
        {
            yield return Wait.FrameEnd;
            quiet = Stage.Of(world).IsSeenWhole ? quiet + 1 : 0;
        }
    }

    /// <summary>Game time; at least until the next frame.</summary>
    public static IEnumerator WaitForTime(float time, Action? action = null)
    {
        yield return Wait.Seconds(time);
        action?.Invoke();
    }

    /// <summary>Goes on while game time stands still.</summary>
    public static IEnumerator WaitForRealTime(float time, Action? action = null)
    {
        var world = Host.Current.World;
        for (double since = world.RealTime; world.RealTime - since < time; )
            yield return null;
        action?.Invoke();
    }

    /// <summary>Waits for so many ends of frames; the end of this one counts.</summary>
    public static IEnumerator WaitForFrame(int frameCount, Action? action = null)
    {
        while (frameCount-- > 0)
            yield return Wait.FrameEnd;
        action?.Invoke();
    }

    /// <param name="waitFunc">True: go on waiting.</param>
    public static IEnumerator WaitForFunc(Func<bool> waitFunc, Action? action = null)
    {
        while (waitFunc())
            yield return Wait.FrameEnd;
        action?.Invoke();
    }

    /// <param name="other">Whatever a routine may yield, another routine too.</param>
    public static IEnumerator WaitForYield(object? other, Action? action = null)
    {
        yield return other;
        action?.Invoke();
    }
}
