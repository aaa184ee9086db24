namespace Hemline;

/// <summary>The contents of a special pack as three tiles, with the bonus of each.</summary>
public sealed class SpecialPackView : Component
{
    [Bind]
    Node gems = null!,
        cash = null!,
        energy = null!;

    /// <summary>A big pack with a single discount is shown as one of energy alone.</summary>
    public void Show(StoreItemData pack, bool isBig, bool withGems)
    {
        string[] discounts = (pack.Discount ?? "").Split(
            ',',
            StringSplitOptions.RemoveEmptyEntries
        );
        bool isEnergyOnly = isBig && discounts.Length == 1;
        Fill(gems, withGems ? pack.Gem : 0, null);
        Fill(cash, isEnergyOnly ? 0 : pack.Cash, Bonus(0));
        Fill(energy, pack.Energy, isEnergyOnly ? $"{discounts[0]}%" : Bonus(1));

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
