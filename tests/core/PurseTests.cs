/*
 * Checks that the purse takes a price and hands over the goods as one step. Each test runs in a
 * freshly booted game; Hold sets the balances, Pay or Give changes them, and the result is pinned
 * from both sides: Covers must accept the expected balance and refuse one more. The goods are a
 * made-up brand number added to the purchased brands, which shows whether the action given to Pay
 * has run. Two further tests read the database during a save and search the game's sources for
 * changes made around the purse.
 */
using System.Text.RegularExpressions;
using Bake;
using Newtonsoft.Json.Linq;

namespace Tests;

public sealed class PurseTests : IDisposable
{
    const int Hat = 4711;

    readonly Run run;

    public PurseTests()
    {
        TableSource.Use(new(Files.Root));
        run = new Run().Boot();
    }

    public void Dispose()
    {
        // The hook is static and would outlive this test, so it is cleared before the run is
        // disposed; a later save must not call OnDisk on a closed run.
        Files.Saving = null;
        run.Dispose();
    }

    GameGLDControl Game => run.Get<GameGLDControl>();

    List<int> Owned => Game.BrandUnit.BrandData.PurBrands;

    /// <summary>
    /// Gives the same amount to cash, energy, gems, reels and tickets, so one helper serves those
    /// kinds. The asserts make sure that a test starts from exactly this amount. Pencils are not
    /// set here.
    /// </summary>
    void Hold(CommonRewardType kind, int amount)
    {
        Game.RoleProfileUnit.MainCurrency.Init(amount, 0, int.MaxValue);
        Game.gldStateModel.Energy.ResetInitData(amount, 30);
        var other = Game.gldStateModel.RoleOtherData;
        other.gem = other.reels = amount;
        Game.BagMinigameUnit.BagMinigameData.LeftEntries = amount;
        Assert.True(Game.Purse.Covers(kind, amount));
        Assert.False(Game.Purse.Covers(kind, amount + 1));
    }

    /// <summary>The player taps twice before the next frame.</summary>
    [Theory]
    [InlineData(CommonRewardType.gem, 10, 11, 0)]
    [InlineData(CommonRewardType.gem, 10, 10, 1)]
    [InlineData(CommonRewardType.gem, 10, 5, 2)]
    [InlineData(CommonRewardType.gem, 0, 0, 2)]
    [InlineData(CommonRewardType.cash, 10, 11, 0)]
    [InlineData(CommonRewardType.cash, 10, 6, 1)]
    [InlineData(CommonRewardType.energy, 40, 41, 0)]
    [InlineData(CommonRewardType.energy, 40, 35, 1)]
    [InlineData(CommonRewardType.reels, 10, 6, 1)]
    [InlineData(CommonRewardType.ticket, 1, 1, 1)]
    public void Nothing_is_sold_on_credit(CommonRewardType kind, int held, int price, int sold)
    {
        Hold(kind, held);
        // The first taps succeed until the money is short. With 10 cash and a price of 6, the
        // first leaves 4 and the second is refused; with 10 gems and a price of 5 both go through.
        for (int tap = 0; tap < 2; tap++)
            Assert.Equal(tap < sold, Game.Purse.Pay(kind, price, () => Owned.Add(Hat)));
        // A refused payment must not run the action, so there are as many hats as paid taps.
        Assert.Equal(sold, Owned.Count(brand => brand == Hat));
        int left = held - sold * price;
        Assert.True(Game.Purse.Covers(kind, left));
        Assert.False(Game.Purse.Covers(kind, left + 1));
    }

    [Theory]
    [InlineData(CommonRewardType.cash, 0, 10, 10)]
    [InlineData(CommonRewardType.gem, 10, 5, 15)]
    [InlineData(CommonRewardType.gem, 10, -5, 10)]
    [InlineData(CommonRewardType.energy, 28, 12, 40)] // past the cap
    [InlineData(CommonRewardType.reels, 1, 2, 3)]
    [InlineData(CommonRewardType.ticket, 0, 2, 2)]
    public void A_gift_joins_the_balance(CommonRewardType kind, int held, int gift, int then)
    {
        Hold(kind, held);
        // Give returns what was really added: 12 for energy going from 28 to 40, but 0 for a gift
        // of -5, which must not lower the balance.
        Assert.Equal(then - held, Game.Purse.Give(kind, gift));
        Assert.True(Game.Purse.Covers(kind, then));
        Assert.False(Game.Purse.Covers(kind, then + 1));
    }

    [Fact]
    public void Of_a_price_in_several_balances_all_is_taken_or_nothing()
    {
        var pencils = Game.gldStateModel.RoleOtherData.pencils;
        (pencils[0], pencils[1]) = (3, 1);
        // Red would suffice (3 for 2) but silver would not (1 for 2), so red must stay at 3 too.
        // The next price, 2 and 1, leaves 1 and 0.
        Assert.False(Game.Purse.Pay(Price(2, 2), () => Owned.Add(Hat)));
        Assert.Equal((3, 1, false), (pencils[0], pencils[1], Owned.Contains(Hat)));
        Assert.True(Game.Purse.Pay(Price(2, 1), () => Owned.Add(Hat)));
        Assert.Equal((1, 0, true), (pencils[0], pencils[1], Owned.Contains(Hat)));

        static Cost[] Price(int red, int silver) =>
            [
                new(CommonRewardType.pencil, red, (int)ColoringPencilType.Red),
                new(CommonRewardType.pencil, silver, (int)ColoringPencilType.Silver),
            ];
    }

    /// <summary>What lies on the disk at each moment of the save is what a kill would leave.</summary>
    [Fact]
    public void A_kill_within_the_save_leaves_price_and_goods_or_neither()
    {
        Hold(CommonRewardType.gem, 10);
        // Puts the 10 gems on the disk first, so that the snapshots have a known state to start
        // from.
        Game.SaveStates();
        List<(int Gems, bool HasHat)> left = [];
        Files.Saving = () => left.Add(OnDisk());

        Assert.True(Game.Purse.Pay(CommonRewardType.gem, 7, () => Owned.Add(Hat)));

        // Repeated snapshots are folded, in order of first appearance. A half-written purchase
        // such as (3, false) would show up as a further entry.
        Assert.Equal([(10, false), (3, true)], left.Distinct());
    }

    (int Gems, bool HasHat) OnDisk()
    {
        string copy = run.Database + ".copy";
        // SQLite may keep recent commits in the "-wal" file beside the database, so both are
        // copied. Reading the copy leaves the live file alone in the middle of its save.
        foreach (string part in (string[])["", "-wal"])
            if (File.Exists(run.Database + part))
                File.Copy(run.Database + part, copy + part, overwrite: true);
        using var file = DatabaseFile.Open(copy);
        var career = JObject.Parse(
            file.Rows("SELECT state_data FROM state WHERE state_id = 'gameGLDState'").Single()[0]
        );
        return (
            (int)career["RoleOtherData"]!["gem"]!,
            career["BrandData"]!["PurBrands"]!.Values<int>().Contains(Hat)
        );
    }

    /// <summary>
    /// Whoever changes a balance by hand has to think of everything that the purse does. Two events end by exchanging all that is left of theirs.
    /// </summary>
    [Fact]
    public void Screens_take_and_give_money_only_through_the_purse()
    {
        // Looks for text, not meaning: a negative Dispatch, or a changing method whose first
        // argument starts with a word character or a minus. Calls without arguments do not match.
        var byHand = new Regex(
            @"\.Dispatch\(-|GoldAddSi|\.(Decrease|AddEnergy\w*|\w*BagTicket|Change\w*(Gem|Currency|Amount|Count))\([\w-]"
        );
        var takers =
            from room in (string[])["features", "modes", "online"]
            from file in Directory.GetFiles(
                Path.Combine(Files.Root, "game", room),
                "*.cs",
                SearchOption.AllDirectories
            )
            where
                !file.EndsWith("Commands.cs")
                && !file.EndsWith("Cheats.cs")
                && byHand.IsMatch(File.ReadAllText(file))
            select Path.GetFileName(file);
        // Fails in both directions, when another screen matches and when one of these two no
        // longer does. Sorting is needed because the file system promises no order.
        Assert.Equal(["ColoringExchangePopup.cs", "FestivalExchangePopup.cs"], takers.Order());
    }
}
