/*
 * Checks purchases, rewards, energy, timers and matches in a booted game. Configure saves config
 * rows in the game's database and then signals which tables have changed, Skip moves the server's
 * clock, and the tests act through the services and compare balances, items and progress. Some
 * call run.Restart before they compare, so that what they see has been stored and loaded again.
 * xUnit makes a new instance for each case, so each has its own Run.
 */
namespace Tests;

/// <summary>The framework's economy, on tables that each test writes for itself.</summary>
public sealed class FrameworkEconomyTests : IDisposable
{
    readonly Run run = new Run().Boot();

    public void Dispose() => run.Dispose();

    /// <summary>
    /// These ask the run at each use and keep nothing, so a read after run.Restart does not use an
    /// object fetched before it.
    /// </summary>
    CurrencyStateModel Purse => run.Get<CurrencyStateModel>();
    InventoryStateModel Inventory => run.Get<InventoryStateModel>();
    RewardService Rewards => run.Get<RewardService>();
    int Balance => Purse.GetCurrencyAmount(CurrenciesType.soft);

    static GameElementData Soft(int amount) =>
        GameElementData.CreateCurrency(CurrenciesType.soft, amount);

    void Configure(params IConfigData[] rows)
    {
        // The rows must be saved before the signal goes out, as it carries table names and not the
        // rows. A table is named once for each of its rows.
        foreach (var row in rows)
            run.Get<IGameDB>().SaveConfig(row.GetTableName(), row.GetId(), Json.Write(row));
        run.Get<SyncConfigsSignal>().Dispatch([.. rows.Select(static row => row.GetTableName())]);
    }

    /// <summary>
    /// Adds to the shift that is there, so several skips add up, and negative hours turn the clock
    /// back.
    /// </summary>
    void Skip(double hours) => run.Get<ServerTime>().SkipTimeForDebug += TimeSpan.FromHours(hours);

    /// <summary>
    /// A pack of "a" alone costs that item's 10 and leaves 90. Two items without a price are an
    /// error. With "price" among them the pack costs 25 in place of 10 + 20, which leaves 75, and
    /// the price itself is not among the items owned.
    /// </summary>
    [Theory]
    [InlineData("twice", BuyItemResultCode.InsufficientCurrency, 100, "")]
    [InlineData("locked", BuyItemResultCode.RestrictionsNotMet, 100, "")]
    [InlineData("a", BuyItemResultCode.Success, 90, "a1")]
    [InlineData("a b", BuyItemResultCode.Error, 100, "")]
    [InlineData("a price b", BuyItemResultCode.Success, 75, "a1 b1")]
    public void A_pack_is_paid_and_granted_once_or_not_at_all(
        string members,
        BuyItemResultCode code,
        int rest,
        string owned
    )
    {
        // Each 60 of "twice" fits into the purse of 100 but both do not, so nothing may be taken,
        // not even the first. "locked" costs more than the purse holds as well, yet the
        // restriction is what must be reported.
        Configure(
            new ItemConfigData { id = "a", costs = [Soft(10)] },
            new ItemConfigData { id = "b", costs = [Soft(20)] },
            new ItemConfigData
            {
                id = "price",
                itemType = ItemType.PackCost,
                alternativeCosts = [Soft(25)],
            },
            new ItemConfigData { id = "twice", costs = [Soft(60), Soft(60)] },
            new ItemConfigData
            {
                id = "locked",
                costs = [Soft(500)],
                restrictions = [GameElementData.CreateState("xp", 1)],
            },
            new ItemGroupConfigData { id = "pack", items = [.. members.Split(' ')] }
        );
        Purse.IncreaseCurrency(Soft(100));
        BuyItemResult? result = null;
        run.Get<IStoreManager>().BuyItemGroup("pack").Then(given => result = given);

        // Restarting first shows that the balance and the items were saved, not just held in
        // memory.
        run.Restart();
        var items = Inventory
            .GetState()
            .items.Select(static item => $"{item.itemConfigId}{item.quantity}");
        Assert.Equal((code, rest, owned), (result!.resultCode, Balance, string.Join(' ', items)));
        Assert.Equal(owned != "", GameGLDSpecialOfferUnit.HasItemBought("a"));
    }

    [Fact]
    public void Upgrades_replace_each_other_until_the_chain_ends()
    {
        Configure(
            new ItemConfigData { id = "a", costs = [Soft(10)] },
            new ItemConfigData { id = "b", costs = [Soft(20)] },
            new ItemGroupConfigData
            {
                id = "chain",
                type = ItemGroupConfigType.Upgrades,
                items = ["a", "b"],
            }
        );
        Purse.IncreaseCurrency(Soft(100));
        // The first two rounds cost 10 and 20 and leave 70. The third finds the chain at its end
        // and must take nothing. One item is in use afterwards, because "b" has replaced "a".
        for (int i = 0; i < 3; i++)
            run.Get<IStoreManager>().BuyItemGroup("chain");

        Assert.Equal((70, "b"), (Balance, Inventory.GetItemsInUse().Single().itemConfigId));
        // One more than the balance of 70, and below two pieces of an item held once: both must be
        // refused.
        Assert.False(Purse.DecreaseCurrency(Soft(71)));
        Assert.False(Inventory.DecreaseQuantity("b", 2));
    }

    /// <summary>
    /// The first claim gives 1. A Consecutive reward gives nothing more after 23 hours, 10 after
    /// 24, and starts over with 1 after 48. NonConsecutive still goes on to 10 after 72. Advent
    /// follows the days that have passed: after 72 hours it gives 100, passing over the 10, and
    /// after 240 it gives 1 again.
    /// </summary>
    [Theory]
    [InlineData(RewardType.Consecutive, 23, 1)]
    [InlineData(RewardType.Consecutive, 24, 11)]
    [InlineData(RewardType.Consecutive, 48, 2)]
    [InlineData(RewardType.NonConsecutive, 72, 11)]
    [InlineData(RewardType.Advent, 72, 101)]
    [InlineData(RewardType.Advent, 240, 2)]
    public void The_second_claim_depends_on_the_absence(RewardType type, int hours, int total)
    {
        Configure(
            new RewardConfigData
            {
                id = "r",
                rewardType = type,
                delayType = DelayType.Days,
                delays = [1],
            }
        );
        // Saved out of order, so the totals also show that index decides the sequence. Amounts of
        // 1, 10 and 100 make each total tell which rewards were claimed.
        foreach (int amount in (int[])[100, 1, 10])
            Configure(
                new RewardItemConfigData
                {
                    id = $"r{amount}",
                    rewardConfigId = "r",
                    index = amount,
                    rewards = [Soft(amount)],
                }
            );
        Rewards.CollectReward("r");
        Skip(hours);
        Rewards.CollectReward("r");
        Assert.Equal(total, Balance);
    }

    /// <summary>
    /// The lot is worth 3. Without doubleFactor the first claim takes the video's factor alone, 3 *
    /// 2 = 6; with it both count, 3 * 2 * 1.5 = 9.
    /// </summary>
    [Theory]
    [InlineData(false, 6)]
    [InlineData(true, 9)]
    public void A_video_multiplies_one_claim_and_friends_all(bool doubleFactor, int first)
    {
        Configure(
            new RewardConfigData
            {
                id = "r",
                rvFactor = 2,
                socialFactor = 1.5f,
                doubleFactor = doubleFactor,
            },
            new RewardItemConfigData
            {
                id = "lot",
                rewardConfigId = "r",
                allowRVFactor = true,
                allowSocialFactor = true,
                rewards = [Soft(3)],
            }
        );
        Rewards.ActivateRVFactor("r");
        Rewards.ActivateSocialFactor("r");
        Assert.Equal(first, Rewards.ClaimItemConfigId("lot")[0].value);
        // The video's factor was used up by the first claim while the social one lasts: 3 * 1.5 =
        // 4.5, which becomes 4.
        Assert.Equal(4, Rewards.ClaimItemConfigId("lot")[0].value);
    }

    [Fact]
    public void A_box_that_gives_nothing_is_kept()
    {
        Configure(
            new RewardConfigData
            {
                id = "mysteryBox",
                rewardType = RewardType.MysteryBox,
                restrictions = [Soft(1)],
            }
        );
        // No reward items are configured for the box, so opening it yields nothing and must not
        // use it up.
        Inventory.IncreaseQuantity("mysteryBox", 1);
        run.Get<OpenMysteryBoxSignal>()
            .Dispatch(run.Get<ItemConfigModel>().GetConfig("mysteryBox"));
        Assert.Equal(1, Inventory.GetQuantity("mysteryBox"));
    }

    [Fact]
    public void Energy_comes_back_by_whole_periods()
    {
        var energy = run.Get<EnergySystemService>();
        energy.ConsumeEnergy(3);
        // The first call leaves 2 of 5. The second asks for more than there is and must take
        // nothing.
        energy.ConsumeEnergy(3);
        Assert.Equal(("5:00", 2), (energy.TimeLeftUntilNextCharge(), energy.EnergyAmount));
        // 700 seconds hold two whole periods of 300, so the amount rises from 2 to 4. The 100
        // seconds left over are not credited: the time left reads 5:00 and not 3:20.
        Skip(700 / 3600.0);
        Assert.Equal(("5:00", 4), (energy.TimeLeftUntilNextCharge(), energy.EnergyAmount));
        Skip(9);
        // Called for its effect, so that the time gone by is counted before the amount is read.
        // Nine hours hold 108 periods, yet the amount stops at 5.
        energy.TimeLeftUntilNextCharge();
        Assert.Equal(5, energy.EnergyAmount);
    }

    [Fact]
    public void A_restarted_countdown_survives_the_old_one_and_a_change_of_clock()
    {
        var ticker = run.Get<TickerService>();
        List<string> ended = [];
        run.Get<TimerLoopCompleteSignal>().AddListener(ended.Add);
        Skip(-5);
        ticker.StartTimer(1, "t", looping: true);
        // Takes the place of the looping timer with the same name. If the old one still ran, its
        // one-second rounds would add more entries to ended.
        ticker.StartTimer(4, "t", looping: false);
        run.Until(() => ticker.TimerCounter("t") == "0:02");
        // Device.IsDeveloper is static and outlives this run, so its value is kept and put back
        // below.
        bool wasDeveloper = Device.IsDeveloper;
        Device.IsDeveloper = true;
        run.Get<NetworkCheck>().SetFakeNoConnection(true);
        run.Step(40);
        // The countdown must stand still while the connection is missing, even over forty steps.
        Assert.Equal("0:02", ticker.TimerCounter("t"));
        run.Get<NetworkCheck>().SetFakeNoConnection(false);
        Device.IsDeveloper = wasDeveloper;
        run.Until(() => !ticker.IsTimerRunning("any"));
        Assert.Equal(["t"], ended);
    }

    [Fact]
    public void Without_its_record_no_match_begins()
    {
        // The record is deleted behind the game's back, and the using closes the file before the
        // match is started.
        using (var file = DatabaseFile.Open(run.Database))
            file.Run("DELETE FROM state WHERE state_id = 'matchState'");
        run.Get<MatchStateModel>().StartMatch();
        Assert.Contains(run.Log, static line => line.Contains("Cannot Start Match"));
        Assert.NotEqual(MatchStatus.Playing, run.Get<MatchStateModel>().MatchStatus);
    }

    [Fact]
    public void Matches_raise_the_progress_and_a_level_keeps_its_best_result()
    {
        Configure(
            new RankConfigData
            {
                id = "second",
                index = 2,
                xp = 100,
            }
        );
        // Three matches of 50 make 150 xp, the lost one included, which passes the 100 of the
        // second rank. The loss on level 8 must not raise maxLevel above 7, and the later 80 must
        // not replace the 100 on level 7.
        var match = run.Get<MatchStateModel>();
        List<int> rolls = [];
        foreach (
            var (level, score, status) in new[]
            {
                ("7", 100, MatchStatus.Won),
                ("7", 80, MatchStatus.Won),
                ("8", 90, MatchStatus.Lost),
            }
        )
        {
            // The same seed each time, so the first random value must be the same in all three
            // matches.
            match.StartMatchInLevelWithSeed(42, level);
            rolls.Add(match.GetRandValue(0, 1000));
            match.SetScore(score);
            match.IncreaseXp(50);
            match.EndMatch(status);
        }
        // No match is running now, so this must change nothing. Were it counted, the lost level 8
        // would become a win and maxLevel would be 8.
        match.EndMatch(MatchStatus.Won);

        run.Restart();
        var progress = run.Get<ProgressStateModel>().GetState();
        Assert.Single(rolls.Distinct());
        Assert.Equal(
            (7, 100, 150, 2),
            (progress.maxLevel, progress.topScore, progress.xp, progress.rankIndex)
        );
        Assert.Equal(100, run.Get<LevelStateModel>().GetLevel("7").score);
        // The score of the last match played, not the best one.
        Assert.Equal(90, run.Get<IMatchScore>().LocalScore);
    }

    enum Tally
    {
        stars,
    }

    /// <summary>
    /// The first play earns 2 stars and 50 points. Three stars replace it despite the lower score,
    /// two stars tie so that the score decides and 50 stays, and one star loses even with 99
    /// points.
    /// </summary>
    [Theory]
    [InlineData(3, 10, 10)]
    [InlineData(2, 10, 50)]
    [InlineData(1, 99, 50)]
    public void The_leading_counter_decides_before_the_score(int stars, int score, int kept)
    {
        var match = run.Get<MatchStateModel>();
        match.SetLeadingProgressType(Tally.stars);
        Play(2, 50);
        Play(stars, score);
        Assert.Equal(kept, run.Get<LevelStateModel>().GetLevel("1").score);

        void Play(int earned, int points)
        {
            match.StartMatchInLevel(1);
            match.IncreaseProgress(Tally.stars, earned);
            match.SetScore(points);
            match.EndMatch(MatchStatus.Won);
        }
    }
}
