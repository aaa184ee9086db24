namespace Hemline;

/// <summary>Milestones that were reported, each once.</summary>
public sealed class GameAppsflyerData
{
    public bool isSend;
    public List<string> sendEvent = [];
    public bool isReached;
    public long secDate;
    public long thirdDate;
    public int missionCount;
}
