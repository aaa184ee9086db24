namespace Hemline;

/// <summary>A star with likes on it, which stays where it is.</summary>
public sealed class ExpStarView : Component
{
    [Bind]
    Label m_PointText = null!;

    public int Point
    {
        set => m_PointText.Value = Figures.Gain(value);
    }
}
