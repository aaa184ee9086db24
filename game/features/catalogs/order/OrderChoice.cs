namespace Hemline;

/// <summary>Picks that go into a client's order.</summary>
public sealed class OrderChoice(MissionBean mission, GameGLDFirstFlowUnit lessons) : IOutfitChoice
{
    public ItemUseRange UseRange => ItemUseRange.NormalMission;
    public bool ShowsPrices => true;
    public IEnumerable<IDemand> Wishes => mission.AllDemandBeans.Where(wish => wish.isRequired);

    public KivoDressItemHolder? Chosen(CatalogsCategoryID category) =>
        mission.GetDemandBean(category)?.DressItemHolder;

    public void Choose(KivoDressItemHolder item)
    {
        var demand = mission.GetDemandBean(item.CategoryID)!;
        demand.DressItemID = item.id;
        mission.ChangeConflicBeans(demand);
    }

    /// <summary>During the first lessons a pick can only be exchanged.</summary>
    public bool Drop(KivoDressItemHolder item)
    {
        if (
            !lessons.isOver
            || mission.MissionID == GameGLDConfig.MISSION_ID_GUIDE_AGAIN
                && !lessons.isMissionGuideOver
        )
            return false;
        mission.GetDemandBean(item.CategoryID)!.DressItemID = null;
        return true;
    }
}
