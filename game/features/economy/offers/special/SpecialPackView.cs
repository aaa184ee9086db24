/*
 * Fills four tiles from a pack's goods and hides those with nothing to give. Amounts come from the
 * goods, while the bonus texts come from the pack's comma-separated Discount: the first entry
 * belongs to cash, the second to energy.
 */
namespace Hemline;

/// <summary>What a special pack gives as tiles, with the bonus of each.</summary>
public sealed class SpecialPackView : Component
{
    [Bind]
    Node gems = null!,
        cash = null!,
        energy = null!,
        clothes = null!;

    /// <summary>A big pack with a single discount is shown as one of energy alone.</summary>
    public void Show(StoreItemData pack, Prizes goods, bool isBig)
    {
        // "50,30" gives cash +50% and energy +30%. A lone "40" gives a small pack +40% on cash and
        // no bonus on energy, but a big one hides cash and shows energy with 40%, without the
        // plus.
        string[] discounts = (pack.Discount ?? "").Split(
            ',',
            StringSplitOptions.RemoveEmptyEntries
        );
        bool isEnergyOnly = isBig && discounts.Length == 1;
        Fill(gems, goods.AmountOf(CommonRewardType.gem), null);
        Fill(cash, isEnergyOnly ? 0 : goods.AmountOf(CommonRewardType.cash), Bonus(0));
        Fill(
            energy,
            goods.AmountOf(CommonRewardType.energy),
            isEnergyOnly ? $"{discounts[0]}%" : Bonus(1)
        );
        Fill(clothes, goods.AmountOf(CommonRewardType.item), null);
        // The picture shows the first piece only; without a dress prize it stays as it was.
        if (goods.OfType<DressPrize>().FirstOrDefault() is { DressIds: [var piece, ..] })
            clothes.Find("picture")!.Get<Image>()!.ShowDress(piece);

        string? Bonus(int index) => index < discounts.Length ? $"+{discounts[index]}%" : null;
    }

    static void Fill(Node tile, int amount, string? discount)
    {
        tile.Active = amount > 0;
        tile.Find("amount")!.Get<Label>()!.Value = Figures.Plain(amount);
        tile.Find("bonus")!.Active = discount is not null;
        tile.Find("bonusText")!.Get<Label>()!.Value = discount ?? "";
    }
}
