/*
 * Shows one guiding hand at a time while the first cover is unfinished. PointAt puts it on one
 * button, and Wander starts a routine that moves it through several targets until Hide stops it.
 * Both hide the old hand first, so one call may follow another without a Hide between them.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The tapping hand that leads through the first cover. After that cover it shows nothing.</summary>
sealed class CoverHint(Component owner)
{
    const float Seconds = 3.5f;

    KVGuideManager? guideManager;
    Routine? wandering;

    /// <summary>The hand goes from one of these to the next, round and round.</summary>
    public void Wander(IEnumerable<Node> targets, Vector2 offset = default, float scale = 1)
    {
        // Runs even when nothing new will be shown. An empty list starts no routine, which Round
        // relies on, since it takes a remainder by the count.
        Hide();
        if (CoverStudio.IsLesson && targets.ToList() is [_, ..] round)
            wandering = owner.StartRoutine(Round(round, offset, scale));
    }

    public void PointAt(Node button) => PointAt(button, PointingHand.Beside(button));

    public void PointAt(Node button, Vector2 offset)
    {
        Hide();
        if (CoverStudio.IsLesson)
            Show(button, offset, 1);
    }

    public void Hide()
    {
        wandering?.Stop();
        guideManager.Live()?.Node.Destroy();
    }

    IEnumerator Round(List<Node> targets, Vector2 offset, float scale)
    {
        // With three targets the index runs 0, 1, 2, 0 and so on.
        for (int index = 0; ; index = (index + 1) % targets.Count)
        {
            Show(targets[index], offset, scale);
            yield return Wait.Seconds(Seconds);
        }
    }

    void Show(Node target, Vector2 offset, float scale)
    {
        guideManager.Live()?.Node.Destroy();
        guideManager = KVGuideManager.Create(target);
        guideManager.Node.Scale = new(scale);
        guideManager.m_HandClick.Box!.Offset = offset;
        guideManager.m_HandClick.Active = true;
    }
}
