namespace Hemline;

/// <summary>A client's visit: it walks her order from the saved state to its end.</summary>
public sealed partial class MissionDelivery : GameView
{
    [Inject]
    GameGlobalData GlobalData = null!;

    /// <summary>The caller has hidden the home's buttons and balances.</summary>
    public static MissionDelivery StartDelivery(MissionBean mission)
    {
        Log.Plain($"----------- StartDelivery: {mission.ConfigBean?.ClientID}");
        var node = KivoLoad.InstantiateOrCreate("", null);
        node.Name = nameof(MissionDelivery);
        var visit = node.Add<MissionDelivery>();
        visit.ShowDelivery(mission);
        return visit;
    }

    public void ShowDelivery(MissionBean mission) => GlobalData.CurMission = mission;
}
