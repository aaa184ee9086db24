namespace Hemline;

/// <summary>The strip of mission avatars. It scrolls only when they do not fit; an arrow at each end then leads to the other.</summary>
public sealed class InherentMissionControl : Component
{
    public const float ScrollSeconds = .2f;

    /// <summary>An avatar with its gap.</summary>
    const float Place = 112;

    /// <summary>This near to an end it is there.</summary>
    const float Tolerance = 2;

    [Bind]
    Scroll m_ScrollRect = null!;

    /// <summary>The arrows are named after the way that they move the avatars.</summary>
    [Bind]
    Node m_BtnUp = null!,
        m_BtnDown = null!;

    Tween? scrolling;

    public Node Content => m_ScrollRect.Content!;

    /// <summary>By how much the avatars are too long.</summary>
    float m_ContentBtm => Content.Box!.Size.Y - m_ScrollRect.Node.Box!.Size.Y;

    /// <summary>Makes room above the strip, which then shows one avatar less.</summary>
    public void Lower()
    {
        Node.Box!.Offset.Y -= Place;
        Node.Height -= Place;
        m_ScrollRect.Node.Height -= Place;
    }

    public void ScrolBtm() => ScrollTo(m_ContentBtm);

    public void ScrolTop() => ScrollTo(0);

    /// <summary>Scrolls until all of that item shows, and none is cut at the top.</summary>
    public void Reveal(Node item)
    {
        var before = m_ScrollRect.At;
        m_ScrollRect.Reveal(item);
        float to = m_ScrollRect.At.Y;
        m_ScrollRect.At = before;
        if (to != before.Y)
            ScrollTo(Whole(to, least: to > before.Y ? to : 0));
    }

    void ScrollTo(float y)
    {
        if (scrolling is { IsOver: false })
            scrolling.Cancel();
        m_ScrollRect.Stop();
        scrolling = Tween
            .Value(this, m_ScrollRect.At.Y, y, ScrollSeconds, at => m_ScrollRect.At = new(0, at))
            .Ease(Ease.SineOut);
    }

    /// <summary>Avatars come and go by themselves, so it looks every frame.</summary>
    protected override void OnLateUpdate()
    {
        bool scrolls = m_ScrollRect.Vertical = m_ContentBtm > 0;
        float y = scrolls ? m_ScrollRect.At.Y : 0;
        m_BtnUp.Active = scrolls && y < Tolerance;
        m_BtnDown.Active = scrolls && y > m_ContentBtm - Tolerance;
        if (!m_ScrollRect.IsStill)
            scrolling?.Cancel(); // the player has taken over
        else if (y > 0 && scrolling is not { IsOver: false })
            Settle(y);
    }

    void Settle(float y)
    {
        float whole = Whole(y);
        if (MathF.Abs(whole - y) >= 1)
            ScrollTo(whole);
    }

    /// <summary>Avatars stay whole: the nearest place where the first one begins, or the end.</summary>
    float Whole(float y, float least = 0)
    {
        float whole = m_ContentBtm;
        foreach (var avatar in Content.Children)
        {
            float place = Content.Children[0].Position.Y - avatar.Position.Y;
            if (place >= least && MathF.Abs(place - y) < MathF.Abs(whole - y))
                whole = place;
        }
        return MathF.Min(whole, m_ContentBtm);
    }
}
