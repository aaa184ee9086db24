/*
 * Cheats that hand out clothes and colour bottles. Clothes are given through the brand unit,
 * either a whole brand or a random choice from an event's brands. Bottles are added for a chosen
 * colour, or drawn at random and tallied to show the spread. After bottles change, a signal
 * refreshes what displays them, and the list of colours serves the input field, the count and the
 * tally alike.
 */
namespace Hemline;

sealed class WardrobeCheats : Cheats
{
    const int Events = 12;
    const string NoCount = "ERROR : the count should be a number";

    /// <summary>
    /// Enum values below Red are left out, so they are neither offered as a choice nor counted in a
    /// report.
    /// </summary>
    static readonly CatalogsColorID[] colours =
    [
        .. Enum.GetValues<CatalogsColorID>().Where(static c => c >= CatalogsColorID.Red),
    ];
    static readonly CheatField count = new("count", "10");

    public override CheatPage Page => CheatPage.Wardrobe;

    public override IEnumerable<Cheat> Rows =>
        [
            new(
                nameof(RewardBrand),
                "Give a brand with all its clothes",
                RewardBrand,
                new CheatField("brand")
            )
            {
                IsGated = true,
            },
            new(
                nameof(RewardDress),
                "Give clothes of an event",
                Silent(RewardDress),
                count,
                new("event", "1")
            ),
            new(
                "TempUnlockDress",
                "Open all catalogs for this run",
                Silent(static _ => GameGlobalData.isTempUnlockDress = true)
            ),
            new(
                nameof(AddBottle),
                "Add colour bottles",
                AddBottle,
                count,
                CheatField.OneOf(colours.Select(static c => c.ToString()))
            )
            {
                IsGated = true,
            },
            new(nameof(RewardBottle), "Draw colour bottles", RewardBottle, count)
            {
                IsGated = true,
            },
            new(nameof(GetBottle), "Count the colour bottles", GetBottle) { IsGated = true },
        ];

    static GameGLDColorFeatureUnit Bottles => Game.ColorFeatureUnit;

    static string RewardBrand(string[] words)
    {
        int id = Number(words[0], "ERROR : ID should be a number");
        var brand =
            Game.BrandUnit.GetItemData(id)
            ?? throw new CheatRefusal($"Error! The brand (id {id}) is not exist.");
        // The brand is entered as bought before its clothes are given, and the test keeps its id
        // from being entered twice when the cheat is repeated. An unknown id was refused above, so
        // no entry is made for it.
        var bought = Game.BrandUnit.BrandData.PurBrands;
        if (!bought.Contains(id))
            bought.Add(id);
        Game.Together(() => Game.BrandUnit.RewardDressIds(brand.itemIds, save: true));
        return $"Success! The brand '{brand.ShowName}' (id {id}) is available.";
    }

    static void RewardDress(string[] words)
    {
        // The count is an upper limit for the random choice, and the event is named by its order
        // from 1 to 12.
        int most = int.Parse(words[0]),
            order = Number(
                words[1],
                $"ERROR : TLE Order's value should be >= 1 and <= {Events}",
                1,
                Events
            );
        // An order without a configuration gives an empty list of brands instead of failing here.
        var brands = Game.TimeLimitUnit.GetConfigBeanByOrder(order)?.BrandIDs ?? [];
        if (
            Game.BrandUnit.GetRandomUnrewardDressIdsFromBrand(brands, most)
            is not { Count: > 0 } dresses
        )
            throw new CheatRefusal(
                $"ERROR : the catalogs of TLE Order's {order} was all unlocked."
            );
        Game.BrandUnit.RewardDressIds(dresses, save: true);
    }

    static string AddBottle(string[] words)
    {
        // No lower limit is passed, so a negative number takes bottles away.
        int amount = Number(words[0], NoCount);
        var colour = Enum.Parse<CatalogsColorID>(words[1], true);
        // The count is changed before the signal, so a display that reads it on the signal gets
        // the new number.
        Bottles.ChangeBottleCount(colour, amount, save: true);
        Get<MBBottleFreshSignal>().Dispatch(true);
        return $"Success! The count of {colour} bottles  increases by {amount}";
    }

    static string GetBottle(string[] words) =>
        "Color bottles count :"
        + string.Concat(colours.Select(static c => $"  {c} - {Bottles.GetBottleCount(c)}"));

    /// <summary>One at a time, as players get them: the tally shows whether the weights hold.</summary>
    static string RewardBottle(string[] words)
    {
        var drawn = new List<CatalogsColorID>();
        for (int left = Number(words[0], NoCount); left > 0; left--)
        {
            // Each pass draws one and books it unsaved, so a count of 10 makes ten separate draws
            // but a single save after the loop.
            var one = Bottles.TryGetRandomBottles(1);
            Bottles.RewardBottles(one, save: false);
            drawn.AddRange(one);
        }
        Game.SaveStates();
        Get<MBBottleFreshSignal>().Dispatch(true);
        return $"Reward bottles : total_{drawn.Count}_100"
            + string.Concat(
                colours.Select(colour =>
                {
                    // Shares are taken from the bottles really drawn, not from the number asked
                    // for. Three red ones among ten give Red_3_30.00, and a colour never drawn is
                    // still listed with 0.
                    int tally = drawn.Count(c => c == colour);
                    return $" {colour}_{tally}_{tally * 100f / drawn.Count:F2}";
                })
            );
    }
}
