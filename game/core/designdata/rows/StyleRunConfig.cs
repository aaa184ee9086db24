/*
 * Extends a client's offer with an energy price, clothes and further rewards for
 * PickStyleConfigBean and QuickStyleConfigBean. DialogsFinial is compact and so holds two keys at
 * most.
 */
namespace Hemline;

/// <summary>What the two styling games have in common.</summary>
public abstract class StyleRunConfig : OfferConfig
{
    public int needEnergy { get; set; }
    public List<string> ClothesIds { get; set; } = [];
    public int RewardTicket { get; set; }
    public int RewardEnergy { get; set; }
    public int RewardBottle { get; set; }

    [TextKey("end", 2, Compact = true)]
    public List<string> DialogsFinial { get; set; } = [];
}
