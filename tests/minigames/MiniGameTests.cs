/*
 * Puts the wheel, the bag game and the colouring board into rare states and checks what they
 * decide. The constructor sets the static data folder and tables, then builds a new career, whose
 * units the tests change directly by spending a spin, handing out vouchers or moving a start time.
 * Tests that need a certain date call At before the step that depends on it. Dispose clears the
 * static game instance and then deletes the folder.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Bake;

namespace Tests;

/// <summary>The rules behind the wheels, the shopping bags and the colouring week that their tours do not reach.</summary>
public sealed class MiniGameTests : IDisposable
{
    static readonly DateTime festival = new(2020, 5, 5, 12, 0, 0);

    readonly string data = Directory.CreateTempSubdirectory("hemline-test-").FullName;
    readonly GameGLDControl game;

    public MiniGameTests()
    {
        Files.Data = data;
        TableSource.Use(new(Files.Root));
        game = new Career(new(2026, 3, 2, 8, 0, 0)).Game;
    }

    public void Dispose()
    {
        GameGLDControl.SetInstance(null);
        Directory.Delete(data, true);
    }

    /// <summary>
    /// Stops the clock at one moment, since the function it follows returns the same value at each
    /// call. Offset is static too and is put back to its default, so that no shift from elsewhere
    /// is carried along.
    /// </summary>
    static void At(DateTime now)
    {
        Clock.Offset = default;
        Clock.Follow(() => now);
    }

    /// <summary>
    /// The rows lie one second apart around each end: 16:00:00 and 23:00:00 still count as Begin,
    /// 15:59:59 and 23:00:01 do not.
    /// </summary>
    [Theory]
    [InlineData("15:59:59", ActivityProgress.NotBegin)]
    [InlineData("16:00:00", ActivityProgress.Begin)]
    [InlineData("23:00:00", ActivityProgress.Begin)]
    [InlineData("23:00:01", ActivityProgress.End)]
    public void The_frenzy_includes_both_its_ends(string time, ActivityProgress progress)
    {
        At($"2020-05-26 {time}".ToDateTime());
        Assert.Equal(
            progress,
            new GameActivityControl().GetStateData(ActivityName.WheelFrenzy)!.Progress
        );
    }

    [Fact]
    public void A_frenzy_spin_before_midnight_is_back_at_midnight()
    {
        var day = new WheelDay(game);
        At(new(2020, 5, 26, 23, 30, 0));
        day.SpendDailySpin(GameGlobalData.Now, isFrenzy: true);
        // From 23:30 to midnight is thirty minutes: the wait ends with the calendar day, not a
        // fixed time after the spin.
        Assert.Equal(TimeSpan.FromMinutes(30), day.UntilFrenzySpin);
    }

    [Theory]
    [InlineData(2, WheelDay.PremiumLeft)]
    [InlineData(0, WheelDay.UsedUp)]
    public void A_free_spin_that_another_device_brings_too_early_is_taken_back(
        int goldenSpins,
        int state
    )
    {
        var day = new WheelDay(game);
        day.SpendDailySpin(GameGlobalData.Now, isFrenzy: false);
        // The daily spin has just been spent, yet the state now claims it is ready. The reset must
        // not let that stand: it goes to PremiumLeft with 2 golden spins and to UsedUp with none.
        day.Data.SpinWheelState = WheelDay.DailyReady;
        day.Data.DailySpinPremiumCount = goldenSpins;
        day.ResetSpinWheelState();
        Assert.Equal(state, day.Data.SpinWheelState);
    }

    [Fact]
    public void Ten_thousand_simulated_draws_come_close_to_the_chances()
    {
        // The dot does not match a line feed, so each match stays within one line. Its second
        // number is used as the expected chance, its first as the share that was drawn.
        var rates = Regex.Matches(
            WheelDebug.Simulate(new WheelDay(game).DailyRows(), 10_000),
            @"Rate:\((.+)\)\((.+)\)"
        );
        Assert.Equal(12, rates.Count);
        // For a chance of .5, ten thousand independent draws have a standard deviation of .005,
        // and less for any other chance; .012 leaves room for that scatter.
        Assert.All(rates, rate => Assert.Equal(Share(rate, 2), Share(rate, 1), .012));

        static double Share(Match rate, int group) =>
            double.Parse(rate.Groups[group].Value, CultureInfo.InvariantCulture);
    }

    [Theory]
    [InlineData(ABTestGroup.None, false)]
    [InlineData(ABTestGroup.B, false)]
    [InlineData(ABTestGroup.None, true)]
    public void Every_layout_can_be_played_and_a_fair_share_can_be_won(
        ABTestGroup bottles,
        bool isFestival
    )
    {
        // Group and date are set before the table is read, so that the layouts belong to the case
        // under test.
        GameGlobalData.ABTest28_Group = bottles;
        if (isFestival)
            At(festival);
        var layouts = GLDSync.BagMinigame.data.ConvertAll(row =>
            row.BagValues.ConvertAll(value => (BagType)value)
        );
        Assert.All(
            layouts,
            bags =>
                Assert.Equal(
                    (3, 1),
                    (
                        bags.Count(bag => bag == BagType.Key),
                        bags.Count(bag => bag == BagType.GameOver)
                    )
                )
        );
        Assert.All(
            layouts,
            bags => Assert.InRange(bags.Count(bag => bag == BagType.RandomVoucher), 0, 1)
        );
        // Counts the layouts that are won when the bags are opened in order: the last key must lie
        // before GameOver, as with keys at 1, 4 and 6 and GameOver at 8. Both searches find
        // something, because the counts were checked above.
        Assert.InRange(
            layouts.Count(bags => bags.LastIndexOf(BagType.Key) < bags.IndexOf(BagType.GameOver)),
            25,
            40
        );
        Assert.DoesNotContain(layouts[0][..3], bag => bag is BagType.Key or BagType.GameOver);
    }

    [Fact]
    public void A_voucher_that_was_found_and_is_needed_no_more_becomes_energy()
    {
        var collections = game.CollectionUnit;
        var won = BagPrizes.Early(game, [(BagType.RandomVoucher, 1)]);
        Assert.Equal(0, won.All.AmountOf(CommonRewardType.energy));
        // Now no basic voucher is missing, so the same find gives no single voucher but 7 energy.
        collections.RewardRandomBasicVoucher(
            collections.GetNeedVoucherCount(collections.CollectionBasicBrandIds)
        );
        won = BagPrizes.Early(game, [(BagType.RandomVoucher, 1)]);
        won.All.Book();
        Assert.Equal((0, 7), (won.Singles.Amount, won.All.AmountOf(CommonRewardType.energy)));
    }

    [Fact]
    public void The_box_is_never_empty_when_vouchers_are_bought_during_the_round()
    {
        // The order matters: CheckVoucherNum runs before the vouchers are handed out, as if they
        // were bought during the round. Seven are still needed afterwards, and the box holds 4 of
        // them and 2000 cash.
        game.BagMinigameUnit.CheckVoucherNum();
        var collections = game.CollectionUnit;
        collections.RewardRandomBasicVoucher(
            collections.GetNeedVoucherCount(collections.CollectionBasicBrandIds) - 7
        );
        var won = BagPrizes.Full(game, []);
        won.All.Book();
        Assert.Equal((4, 2000), (won.Pack!.Amount, won.All.AmountOf(CommonRewardType.cash)));
    }

    /// <summary>The layout holds no voucher, and ten energy.</summary>
    [Theory]
    [InlineData(false, 12, 12, 9, 0, 10)]
    [InlineData(false, 12, 0, 0, 0, 167)]
    [InlineData(true, 5, 3, 4, 1, 60)]
    [InlineData(true, 3, 12, 9, 1, 10)]
    [InlineData(true, 4, 3, 4, 0, 60)]
    public void The_box_holds_the_vouchers_that_are_still_needed(
        bool isFestival,
        int festivalNeed,
        int basicNeed,
        int pack,
        int singles,
        int energy
    )
    {
        if (isFestival)
            At(festival);
        var collections = game.CollectionUnit;
        // Hands out the need less the wanted rest, so that exactly festivalNeed stays open; the
        // next call does the same for basicNeed.
        collections.ChangeVoucherCount(
            CatalogsBrandID.Festival,
            collections.GetNeedVoucherCount(CatalogsBrandID.Festival) - festivalNeed,
            save: false
        );
        collections.RewardRandomBasicVoucher(
            collections.GetNeedVoucherCount(collections.CollectionBasicBrandIds) - basicNeed
        );
        game.BagMinigameUnit.CheckVoucherNum();

        var won = BagPrizes.Full(game, [(BagType.LargeEnergyPack, 10)]);
        Assert.True(won.Pack!.CanBeGiven);
        // Beyond the ten energy of the layout, the box adds 157 when it has no vouchers, 50 beside
        // a pack of 4 and nothing beside a pack of 9. In the festival a need of 5 gives a single
        // voucher besides the pack of 4, a need of 4 does not. Outside it the festival need of 12
        // changes nothing.
        Assert.Equal(
            (pack, singles, energy),
            (won.Pack.Amount, won.Singles.Amount, won.All.AmountOf(CommonRewardType.energy))
        );
    }

    /// <summary>The last picture pays a prize of its own, and then the last one of the board. Both are on the board before.</summary>
    /// <param name="hours">So long ago the event had begun when the hard picture came.</param>
    [Theory]
    [InlineData(14, 88, 0, "25 gem", "100 gem")]
    [InlineData(14, 88, 3, "1 voucher", "100 gem")]
    [InlineData(14, 88, 4, "25 gem", "4 voucher")]
    [InlineData(14, 88, 5, "1 voucher", "4 voucher")]
    [InlineData(13, 88, 4, "25 gem")]
    [InlineData(13, 110, 4, "1 voucher")] // the event ends before the last picture comes
    public void The_board_pays_what_it_promises(
        int finished,
        int hours,
        int missingPieces,
        params string[] expected
    )
    {
        var coloring = GameGLDColoringUnit.OnCreateColoringBean(1);
        game.ColoringUnit.AcceptBean(coloring, save: false);
        // Makes the event older by the given hours. With 13 finished and 4 vouchers missing, 88
        // hours lead to gems, which keeps the four for the last prize; after 110 hours that prize
        // is out of reach and a voucher is paid at once.
        game.gldStateModel2.ColoringData.LastStartTime -= TimeSpan.FromHours(hours).Ticks;
        coloring.FinishColoringCount = finished;
        coloring.LastFinishOrder = [4, 4, finished - 10];
        coloring.CurColoringPictureBeans.RemoveRange(0, 2);
        var picture = coloring.CurColoringPictureBeans.Single();
        picture.State = ColoringPictureState.Finish;
        var collections = game.CollectionUnit;
        collections.RewardRandomBasicVoucher(
            collections.GetNeedVoucherCount(collections.CollectionBasicBrandIds) - missingPieces
        );

        var till = new ColoringTill(game, coloring);
        string[] promised = [Text(till.NextReward()), Text(ColoringTill.FinalReward())];
        var paid = till.End(picture, null!).Select(static prizes => Text(prizes.Single()));
        Assert.Equal(expected, paid);
        // With 13 finished only one prize is paid, so the promised last prize is left out of the
        // comparison.
        Assert.Equal(expected, promised[..expected.Length]);

        static string Text(Prize prize) => $"{prize.Amount} {prize.Kind}";
    }
}
