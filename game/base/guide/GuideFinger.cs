/*
 * Moves one node from place to place as a single routine. Play and PlayOnce both go through Run,
 * which stops what was running before it starts anew; Passes repeats Pass, which a subclass may
 * replace with a richer movement.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A finger that slides from one place to another, three times or until it is stopped. Places are the world's.</summary>
public class GuideFinger : Component
{
    const float Speed = 5.2f,
        Begin = .1f,
        Rest = .5f;
    protected const float SlideSeconds = .8f;
    const int FingerMaxNum = 3;

    Routine? sliding;

    /// <summary>
    /// The counter starts at 0 and stops on equality, so -1 keeps it going until Stop.
    /// </summary>
    public void Play(Vector3 startPos, Vector3 endPos, bool loop = false) =>
        Run(startPos, Passes(startPos, endPos, loop ? -1 : FingerMaxNum));

    /// <summary>
    /// The slide takes .8 seconds and the rest .2, so the finger vanishes after one second.
    /// </summary>
    public void PlayOnce(Vector3 startPos, Vector3 endPos) =>
        Run(startPos, KivoWait.WaitForYield(Slide(endPos, SlideSeconds, 1 - SlideSeconds), Stop));

    public void Stop()
    {
        sliding?.Stop();
        Tween.Cancel(Node);
        Node.Active = false;
    }

    protected virtual IEnumerator Pass(Vector3 from, Vector3 to) =>
        Slide(to, Vector3.Distance(from, to) / Speed, Rest);

    protected IEnumerator Slide(Vector3 to, float seconds, float rest)
    {
        Tween.Move(Node, to, seconds);
        yield return Wait.Seconds(seconds + rest);
    }

    void Run(Vector3 from, IEnumerator steps)
    {
        // Must come first, because it also hides the node.
        Stop();
        Node.WorldPosition = from;
        Node.Active = true;
        sliding = StartRoutine(steps);
    }

    IEnumerator Passes(Vector3 from, Vector3 to, int times)
    {
        yield return Wait.Seconds(Begin);
        for (int i = 0; i != times; i++)
        {
            Node.WorldPosition = from;
            yield return Pass(from, to);
        }
        Stop();
    }
}
