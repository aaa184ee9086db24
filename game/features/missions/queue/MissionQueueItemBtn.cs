namespace Hemline;

/// <summary>A waiting mission in the queue's list.</summary>
public sealed class MissionQueueItemBtn : KivoUINormalButton
{
    [Bind]
    Image m_Bg = null!;

    [Bind]
    Image m_Avatar = null!;

    /// <summary>Grows from the list into the page.</summary>
    [Bind]
    Node m_Chosen = null!;

    public IMission? MissionBean { get; private set; }

    public void setData(IMission? mission)
    {
        MissionBean = mission;
        Node.Active = mission is not null;
        mission?.ShowOn(m_Avatar, m_Bg);
    }

    public void UpdateStatus(bool selected)
    {
        handleClick = !selected;
        m_Chosen.Active = selected;
        m_Bg.Filter = m_Avatar.Filter = selected ? null : Filter.Pale;
    }
}
