namespace Hemline;

/// <summary>The clothes of an order, or its accessories. Each half is paid by itself.</summary>
public readonly record struct OrderStep(MissionBean Mission, bool IsDress)
{
    /// <summary>A wish for "anything red" belongs to the clothes.</summary>
    public bool Holds(CatalogsCategoryID category) =>
        CatalogsDataExtension.IsAccessory(category) != IsDress;

    public List<DemandBean> Wishes => Mine(Mission.AllDemandBeans).FindAll(wish => wish.isRequired);

    /// <summary>The chosen pieces, asked for or not.</summary>
    public List<DemandBean> Picks =>
        Mine(Mission.DemandBeans).FindAll(demand => demand.DressItemHolder is not null);

    public int Price => Picks.Sum(pick => pick.DressItemHolder!.cashCost);
    public bool AreWishesMet => Wishes.TrueForAll(wish => wish.isMatchFinish);
    public bool CanBePaid => AreWishesMet && (!IsDress || Mission.IsCheckSuit);

    List<DemandBean> Mine(List<DemandBean> demands)
    {
        var step = this;
        return demands.FindAll(demand => step.Holds(demand.CategoryID));
    }
}
