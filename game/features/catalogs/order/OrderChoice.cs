/*
 * Connects the picking of clothes with a client's order: each category's pick is kept in the
 * order's demand for that category. Chosen reads it, Take writes it and GiveBack clears it, so the
 * order is the only store of the picks here.
 */
namespace Hemline;

/// <summary>An order choice writes the picks into a client's order.</summary>
public sealed class OrderChoice : OutfitChoice
{
    readonly MissionBean mission;

    public OrderChoice(GameGLDControl game, MissionBean mission)
        : base(game)
    {
        this.mission = mission;
        ShowsPrices = true;
        Wishes = mission.AllDemandBeans.Where(wish => wish.isRequired);
    }

    /// <summary>
    /// Null when the order has no demand for the category, or when nothing is picked for it.
    /// </summary>
    public override KivoDressItemHolder? Chosen(CatalogsCategoryID category) =>
        mission.GetDemandBean(category)?.DressItemHolder;

    protected override void Take(KivoDressItemHolder item)
    {
        var demand = mission.GetDemandBean(item.CategoryID)!;
        demand.DressItemID = item.id;
        // Runs after the new id is written, so that conflicts are settled with this pick in place.
        mission.ChangeConflicBeans(demand);
    }

    /// <summary>During the first lessons a pick can only be exchanged.</summary>
    protected override bool GiveBack(KivoDressItemHolder item)
    {
        var lessons = Game.FirstFlowUnit;
        // The guide order stays locked until its own guide is over, even when the first lessons
        // are.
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
