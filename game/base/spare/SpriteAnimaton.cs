using System.Collections;

namespace Hemline.Spare;

/// <summary>Shows pictures one after another, and says when the finger of a tapping hand is down.</summary>
public sealed class SpriteAnimaton : Component
{
    const int TapMoment = 5;

    public List<Picture> m_Sprites = [];

    /// <summary>Seconds for all of them.</summary>
    public float m_Time = 1;
    public bool NeedNativeSize = true;

    /// <summary>Runs at the sixth picture.</summary>
    public Action? OnClick;

    Routine? routine;
    int next;

    protected override void OnEnabled()
    {
        ResetIndex();
        if (m_Sprites.Count > 0 && m_Time > 0)
            routine = StartRoutine(Play());
    }

    protected override void OnDisabled() => routine?.Stop();

    /// <summary>The next picture is the first one.</summary>
    public void ResetIndex() => next = 0;

    IEnumerator Play()
    {
        var image = Node.Get<Image>()!;
        while (true)
        {
            int index = next;
            next = (index + 1) % m_Sprites.Count;
            image.Picture = m_Sprites[index];
            if (NeedNativeSize)
                image.UseNativeSize();
            if (index == TapMoment)
                OnClick?.Invoke();
            yield return Wait.Seconds(m_Time / m_Sprites.Count);
        }
    }
}
