/*
 * Play and PlayOnce differ only in duration and count, and both hand over to Begins, which starts
 * one routine. That routine waits briefly, then repeats the slide with a rest after each, and
 * hides the node at the end.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A finger that slides from one place to another, three times or until it is stopped. Places are the world's.</summary>
public sealed class KVGuideDrag : Component
{
    const float Speed = 5.2f,
        OnceSeconds = .8f,
        Begin = .1f,
        Rest = .5f;
    const int FingerMaxNum = 3;

    Routine? m_DragRoutine;

    /// <summary>
    /// The duration follows the distance, so the finger keeps one speed: 10.4 units take 2 seconds.
    /// </summary>
    public void Play(Vector3 startPos, Vector3 endPos, bool loop = false) =>
        Begins(
            startPos,
            endPos,
            Vector3.Distance(startPos, endPos) / Speed,
            loop ? -1 : FingerMaxNum
        );

    public void PlayOnce(Vector3 startPos, Vector3 endPos) =>
        Begins(startPos, endPos, OnceSeconds, 1);

    void Begins(Vector3 from, Vector3 to, float seconds, int times)
    {
        // Ends an earlier slide first, or its routine and tween would go on moving the same node.
        // It also hides the node, so showing it must come after.
        Stop();
        Node.WorldPosition = from;
        Node.Active = true;
        m_DragRoutine = StartRoutine(Slide(from, to, seconds, times));
    }

    IEnumerator Slide(Vector3 from, Vector3 to, float seconds, int times)
    {
        yield return Wait.Seconds(Begin);
        // Counting up from 0 does not meet -1 in practice, so a loop runs until Stop.
        for (int i = 0; i != times; i++)
        {
            Node.WorldPosition = from;
            Tween.Move(Node, to, seconds);
            yield return Wait.Seconds(seconds + Rest);
        }
        Node.Active = false;
    }

    public void Stop()
    {
        m_DragRoutine?.Stop();
        Tween.Cancel(Node);
        Node.Active = false;
    }
}
