namespace Hemline;

public sealed class GameGLDMissionData
{
    /// <summary>Finished orders by their id.</summary>
    public Dictionary<string, MissionProgressBean> QueueProgress = [];

    /// <summary>Accepted orders, the oldest first.</summary>
    public List<MissionBean> CurMissionBeans = [];
    public bool isAcceptedSelfieMission;
    public List<SelfieBean> CurSelfieMissionBeans = [];
    public int finishSelfieCount;

    /// <summary>What the next promotion is about; kept until one is finished.</summary>
    public List<int> CurSelfieMissionBrandIds = [];
    public int CurLevel = 1;

    /// <summary>The order whose client is yet to be photographed at her event. Empty once her photo is posted, or the player has left.</summary>
    public string ShootMissionID = "";
}
