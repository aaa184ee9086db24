using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The tapping hand that leads through the first cover. After that cover it shows nothing.</summary>
sealed class CoverHint(Component owner)
{
    const float Seconds = 3.5f,
        BesideWords = 100,
        Inside = 16,
        Rise = .35f;

    KVGuideManager? m_GuideManager;
    Routine? wandering;

    /// <summary>The hand goes from one of these to the next, round and round.</summary>
    public void Wander(IEnumerable<Node> targets, Vector2 offset = default, float scale = 1)
    {
        Hide();
        if (CoverStudio.IsLesson && targets.ToList() is [_, ..] round)
            wandering = owner.StartRoutine(Round(round, offset, scale));
    }

    public void PointAt(Node button, float farthest = BesideWords)
    {
        Hide();
        if (CoverStudio.IsLesson)
            Show(button, Beside(button, farthest), 1);
    }

    /// <summary>The finger touches a button's right end, and leaves its words free.</summary>
    /// <param name="farthest">From the button's middle. Beyond the usual distance, the screen's edge may cut the hand.</param>
    public static Vector2 Beside(Node button, float farthest = BesideWords) =>
        new(MathF.Min(button.Box!.Width / 2 - Inside, farthest), button.Box.Height * Rise);

    public void Hide()
    {
        wandering?.Stop();
        m_GuideManager.Live()?.Node.Destroy();
    }

    IEnumerator Round(List<Node> targets, Vector2 offset, float scale)
    {
        for (int index = 0; ; index = (index + 1) % targets.Count)
        {
            Show(targets[index], offset, scale);
            yield return Wait.Seconds(Seconds);
        }
    }

    void Show(Node target, Vector2 offset, float scale)
    {
        m_GuideManager.Live()?.Node.Destroy();
        m_GuideManager = KVGuideManager.Create(target);
        m_GuideManager.Node.Scale = new(scale);
        m_GuideManager.m_HandClick.Box!.Offset = offset;
        m_GuideManager.m_HandClick.Active = true;
    }
}
