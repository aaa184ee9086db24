/*
 * Holds the limits, price and rewards of one job card as plain values. The energy price is kept
 * per model, so what a whole card costs depends on ModelsCount as well as on CostEnergyPerModel.
 */
namespace Hemline;

/// <summary>A job card of a tour.</summary>
public sealed class FashionTourSubConfigBean
{
    public int MissionID { get; set; }
    public int ParentMissionID { get; set; }
    public int DDNAId { get; set; }
    public FashionTourMissionType MissionType { get; set; }

    /// <summary>In hours.</summary>
    public int ExpiredTime { get; set; }
    public int RewardGlobe { get; set; }
    public int RewardCash { get; set; }
    public int RewardTicket { get; set; }
    public int RewardVoucherCount { get; set; }
    public int RewardAlternateGem { get; set; }
    public List<int> BrandIDs { get; set; } = [];
    public int ModelsCount { get; set; }
    public int CostEnergyPerModel { get; set; }
}
