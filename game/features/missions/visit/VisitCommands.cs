namespace Hemline;

/// <summary>These are the commands of developers and tours for a visit.</summary>
public sealed class VisitCommands : DeveloperBindings
{
    public override void Bind(GameContext context)
    {
        DeveloperCommands.Add("Due", MakeDue); // Due Q1M1 [item …]
        DeveloperCommands.Add(
            "Invitations",
            words =>
            {
                MissionDelivery.HasDoubleDates = words[0] == "on";
            }
        );
    }

    /// <summary>The order is paid for and has arrived: these pieces, else the first that meet its wishes.</summary>
    static void MakeDue(string[] words)
    {
        var mission = NewOrder(words[0]);
        mission.CleanDemandBeans(true);
        foreach (string id in words[1..])
        {
            var item =
                Game.ConfigHolder.GetItemHolder(id) ?? throw new FormatException($"no item '{id}'");
            mission.GetDemandBean(item.CategoryID)!.DressItemID = id;
        }
        if (words.Length == 1)
            Fulfil(mission);
        mission.State = MissionState.Ordered;
        mission.isCostedEnergy = mission.isFlyedAvatar = true;
        mission.TimerID = Game.TimerUnit.GetIdleMissionTimerID();
        Game.TimerUnit.StartTimer(mission.TimerID, save: false);
        Game.TimerUnit.ReachTargetNow(mission.TimerID, save: false);
        Game.MissionUnit.AddNewMission(mission);
        KivoRoot.GetInstance<InherentData>()?.DebugUpdateMission.Dispatch();
    }

    /// <summary>The order gets the first pieces that meet its wishes, and what else she would be bare without.</summary>
    public static void Fulfil(MissionBean mission)
    {
        mission.CleanDemandBeans(true);
        foreach (var demand in mission.DemandBeans)
            if (demand.isRequired || IsBare(mission, demand.CategoryID))
                demand.DressItemID = Game.MissionUnit.GetDress(demand)?.id;
    }

    static bool IsBare(MissionBean mission, CatalogsCategoryID category) =>
        category is CatalogsCategoryID.Shirt or CatalogsCategoryID.Pants or CatalogsCategoryID.Shoes
        && !mission.isConflicFinish(category);
}
