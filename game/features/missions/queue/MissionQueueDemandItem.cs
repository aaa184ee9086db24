namespace Hemline;

/// <summary>One wish of a client in the queue, in pictures and in words.</summary>
public sealed class MissionQueueDemandItem : Component
{
    [Bind]
    DemandSigns m_Signs = null!;

    [Bind]
    Label m_Words = null!;

    public void setData(DemandBean? demand)
    {
        Node.Active = demand is not null;
        if (demand is null)
            return;
        m_Signs.Show(demand);
        m_Words.Value = GameMultiLanguageTool.CheckNormalMissionDescText(demand);
    }
}
