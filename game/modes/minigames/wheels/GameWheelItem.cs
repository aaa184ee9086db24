/*
 * Fills one slot of a wheel with a picture and an amount. The Create methods differ in the view
 * they instantiate under the parent; a SetInfo call then fills the slot, from a plain gem count or
 * from a row of the wheel's configuration.
 */
namespace Hemline;

/// <summary>One slot of a wheel: the picture of its prize, and the amount.</summary>
public sealed class GameWheelItem : Component
{
    [Bind]
    Label m_TextReward = null!;

    [Bind]
    Image m_ImageReward = null!;

    /// <summary>The amount stands without a plus sign.</summary>
    public bool IsBare;

    public static GameWheelItem CreateSpinItem(Node parent) => Create("spinWheelItem", parent);

    public static GameWheelItem CreatePremiunItem(Node parent) =>
        Create("premiunWheelItem", parent);

    public static GameWheelItem Create(string view, Node parent) =>
        KivoLoad.Instantiate<GameWheelItem>(view, parent, KivoLoad.TransStayOption.Local)!;

    /// <summary>Shows so many gems.</summary>
    public void SetInfo(int count)
    {
        m_TextReward.Value = Figures.Gain(count);
        KivoSprite.SetSprite(m_ImageReward, PictureOf(CommonRewardType.gem));
    }

    public void SetInfo(SpinWheelConfigBean row)
    {
        m_TextReward.Value = IsBare
            ? Figures.Plain(row.PrizeAmount)
            : Figures.Gain(row.PrizeAmount);
        KivoSprite.SetSprite(m_ImageReward, PictureOf(row.RewardType));
    }

    /// <summary>
    /// Kinds without an arm here get no picture name, so a new reward kind on a wheel needs its own
    /// arm.
    /// </summary>
    static string PictureOf(CommonRewardType kind) =>
        kind switch
        {
            CommonRewardType.cash => "bag_cash",
            CommonRewardType.voucher => "bag_randomvoucher",
            CommonRewardType.gem => "icon_gem",
            CommonRewardType.energy => "bag_energy",
            CommonRewardType.ticket => "icon_ticket",
            CommonRewardType.bottle => "icon_color_bottles",
            _ => "",
        };
}
