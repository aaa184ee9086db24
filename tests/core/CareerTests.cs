/*
 * Plays a career through its rules alone and checks levels, rewards, timers, collections and what
 * survives a restart. Each test gets a new Career with its own data folder and a fixed starting
 * time; Restart closes and reopens it, so whatever is checked afterwards has gone through the
 * saved state. FinishLevel is the usual way to a higher level. Settings, signals, the random seed
 * and some configuration are static and outlive a career, so tests that touch them set them up or
 * put them back themselves.
 */
using Bake;

namespace Tests;

/// <summary>The rules, played without a window.</summary>
public sealed class CareerTests : IDisposable
{
    static readonly Content content = new(Files.Root);

    readonly string data = Directory.CreateTempSubdirectory("hemline-test-").FullName;
    readonly Career career;

    public CareerTests()
    {
        // The folder and the tables must be set before the career is made, because the career
        // loads from them.
        Files.Data = data;
        TableSource.Use(content);
        career = new(new(2026, 3, 1, 8, 0, 0));
    }

    public void Dispose()
    {
        // The static instance is cleared before its folder is deleted, so that no later code finds
        // a game whose data is gone.
        GameGLDControl.SetInstance(null);
        Directory.Delete(data, true);
    }

    GameGLDControl Game => career.Game;

    /// <summary>
    /// Time passes between closing and opening, so the game sees it as an absence and not as time
    /// played.
    /// </summary>
    void Restart(double minutesAway = 0)
    {
        career.Close();
        career.Wait(TimeSpan.FromMinutes(minutesAway));
        career.Open();
    }

    void FinishLevel()
    {
        foreach (var row in Game.MissionUnit.GetMissionsByLevel(Game.MissionUnit.GetCurLevel()))
        {
            // Adding and then removing an order stands for having served it; no outfit or makeup
            // is judged.
            var order = Game.MissionUnit.CreateMissionBean(row.queueIndex, row.index)!;
            Game.MissionUnit.AddNewMission(order);
            Game.MissionUnit.RemoveMission(order);
        }
        // Some levels may offer no cover, in which case the bean is null. The level-up check comes
        // last, after both orders and cover are done.
        if (Game.CoverUnit.CreateCoverBean() is { } cover)
        {
            Game.CoverUnit.AcceptCoverBean(cover, save: true);
            Game.CoverUnit.FinishMission(save: true);
        }
        Game.MissionUnit.CheckLevelup();
    }

    [Fact]
    public void A_client_frowns_at_one_try_at_most_and_notices_when_nothing_was_done()
    {
        var order = new MissionBean();
        int frowns = 0;
        for (int visit = 0; visit < 1000; visit++)
        {
            // A new judge stands for a new visit, as the judge remembers whether it has already
            // frowned.
            var judge = new MakeupJudge();
            order.isChangeDecorate = false;
            order.isDecorateDone = visit % 2 == 0;
            // With nothing changed, the verdict depends only on whether the decoration was done
            // before, not on chance.
            Assert.Equal(
                order.isDecorateDone ? MakeupVerdict.Natural : MakeupVerdict.Unchanged,
                judge.Judge(order, false)
            );
            order.isChangeDecorate = true;
            Assert.Equal(MakeupVerdict.Satisfied, judge.Judge(order, true));
            if (judge.Judge(order, false) == MakeupVerdict.Satisfied)
                continue;
            frowns++;
            // After a frown, the same poor work has to be accepted at the next try.
            Assert.Equal(MakeupVerdict.Satisfied, judge.Judge(order, false));
        }
        // About a third of the 1000 visits should bring a frown; the range leaves room for chance.
        Assert.InRange(frowns, 300, 380);
    }

    [Theory]
    [InlineData("Q4M3", false, 2, new[] { 1, 5 })]
    [InlineData("Q4M3", true, 2, new[] { 0 })]
    [InlineData("Q1M1", false, 2, new[] { 0 })] // no venue
    [InlineData("Q4M3", false, 1, new[] { 0 })] // the table is short
    public void A_sale_pays_gems_only_for_a_venue(
        string id,
        bool isHidden,
        int pairs,
        int[] amounts
    )
    {
        var row = Game.MissionUnit.GetMissionConfigBean(id)!;
        var before = GameGLDConfig.MISSION_EVENT_REWARD_GEM;
        // The reward table is static. The first number of a pair is an amount of gems; with one
        // pair left the table is too short and pays nothing.
        GameGLDConfig.MISSION_EVENT_REWARD_GEM =
        [
            .. new IntPair[] { new(5, 30), new(1, 0) }.Take(pairs),
        ];
        GameGlobalData.IsHideFeatures = isHidden;
        var paid = new SortedSet<int>();
        // Forty sales make it very likely that both amounts turn up. The set drops repeats and
        // sorts, so it can be compared with amounts directly.
        for (int i = 0; i < 40; i++)
        {
            int gems = Game.RoleProfileUnit.MainRoleGemAmount;
            new Sale(
                Game,
                Game.MissionUnit.CreateMissionBean(row.queueIndex, row.index)!
            ).Collect();
            paid.Add(Game.RoleProfileUnit.MainRoleGemAmount - gems);
        }
        // Table and flag are put back before the check, so a failing check does not leave them
        // changed for other tests.
        GameGLDConfig.MISSION_EVENT_REWARD_GEM = before;
        GameGlobalData.IsHideFeatures = true;
        Assert.Equal(amounts, paid);
    }

    [Fact]
    public void Everybody_begins_at_the_bottom()
    {
        Assert.Equal(1, Game.MissionUnit.GetCurLevel());
        Assert.Equal(1500, Game.RoleProfileUnit.MainRoleCurrencyAmount);
        Assert.Equal(50, Game.RoleProfileUnit.MainRoleProfile.Ranking);
        Assert.Equal(50, Game.RoleProfileUnit.RankingRoleIds.Count);
        Assert.Equal(5, Game.CharacterUnit.EmployeeBeans.Count);
        Assert.Equal("kivo|Kivo", Game.CharacterUnit.SelectEmployeeBean.RoleKey);
        Assert.Equal(12, Game.gldStateModel.CharacterData.PcPurchasedItemList.Count);
    }

    [Fact]
    public void A_finished_level_raises_the_player_once()
    {
        int levelUps = 0;
        void Count(DDNAType type, Dictionary<string, object?> _) =>
            levelUps += type == DDNAType.levelUp ? 1 : 0;
        // The signal is static, so the listener hears events across the restart and must be
        // removed afterwards. A level announced again on opening would make the count 2.
        KivoSignals.GameDDNASingle.AddListener(Count);

        FinishLevel();
        Restart();
        KivoSignals.GameDDNASingle.RemoveListener(Count);

        Assert.Equal((2, 1), (Game.MissionUnit.GetCurLevel(), levelUps));
        Assert.Equal(MBLURewardType.Brand, MBLURewardData.Instance.GetNextReward()!.rewardType);
        // Taking the one reward of level 2 must leave the queue empty.
        Assert.False(MBLURewardData.Instance.HasReward);
    }

    /// <summary>The settings are gone, older than the record, or newer; the record may be one without its own copy of the queue.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("", false)]
    [InlineData("{\"m_SaveLevel\":1}", true)]
    [InlineData("{\"m_SaveLevel\":9}", true)]
    [InlineData("{\"m_SaveLevel\":9}", false)]
    public void A_level_is_paid_once_whatever_the_settings_say(string settings, bool hasCopy)
    {
        FinishLevel();
        // The reward of level 2 is taken, so it must not come back whatever happens to the
        // settings.
        MBLURewardData.Instance.GetNextReward();
        // The player is at level 2: 1 claims too little was queued, 9 too much. Trusting either
        // would pay level 2 twice or skip level 3.
        Settings.Set("MBLURewardData", settings);
        if (!hasCopy)
            Game.gldStateModel.OtherData.LevelRewards = null;
        Restart();

        MBLURewardData.Instance.AddReward(3);

        // Level 3 has to be the next reward: neither level 2 again nor nothing.
        Assert.Equal(3, MBLURewardData.Instance.GetNextReward()!.level);
    }

    /// <summary>Level 9 gives two vouchers, or 40 energy.</summary>
    [Theory]
    [InlineData(2, MBLURewardType.Voucher, 2)]
    [InlineData(1, MBLURewardType.Energy, 40)]
    [InlineData(0, MBLURewardType.Energy, 40)]
    public void Vouchers_without_room_for_all_become_energy(
        int room,
        MBLURewardType kind,
        int amount
    )
    {
        var collections = Game.CollectionUnit;
        // Granting all vouchers still needed except room leaves space for exactly that many more.
        collections.RewardRandomBasicVoucher(
            collections.GetNeedVoucherCount(collections.CollectionBasicBrandIds) - room
        );
        var queue = MBLURewardData.Instance;
        // The queue is set to level 8 first, so that adding level 9 brings the rewards of that
        // level.
        queue.fromCdp(8);
        queue.AddReward(9);

        var rewards = new List<(MBLURewardType, int)>();
        while (queue.GetNextReward() is { } reward)
            rewards.Add((reward.rewardType, reward.rewardParamInt));

        // Single also fails if both kinds appear: with room for one voucher the prize is not split
        // but becomes 40 energy as a whole.
        Assert.Equal(
            (kind, amount),
            rewards.Single(reward =>
                reward.Item1 is MBLURewardType.Voucher or MBLURewardType.Energy
            )
        );
    }

    [Fact]
    public void Three_clients_at_a_time_and_one_of_each_story()
    {
        FinishLevel();
        FinishLevel();
        var queues = new HashSet<int>();
        for (int client = 0; client < 3; client++)
        {
            var order = Game.MissionUnit.CreateMissionBean()!;
            // Add returns false for a queue already seen, so two orders of the same story fail
            // here.
            Assert.True(queues.Add(order.queueIndex));
            Assert.True(Game.MissionUnit.AddNewMission(order));
        }

        // With three orders open there is no fourth, and the answer is null.
        Assert.Null(Game.MissionUnit.CreateMissionBean());
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(5, false)]
    [InlineData(12, false)]
    [InlineData(12, true)]
    public void Asking_for_the_next_offer_changes_nothing(int level, bool isOver)
    {
        while (Game.MissionUnit.GetCurLevel() < level)
            FinishLevel();
        // This also covers a player who has finished the orders of level 12.
        if (isOver)
            FinishLevel();
        Game.MissionUnit.CheckHasMission(); // the units set up their parts
        string before = career.Saved();

        AskForOffers();

        // The whole saved state is compared, so a changed counter or a used-up random number in it
        // would show.
        Assert.Equal(before, career.Saved());
    }

    [Timed]
    public void Asking_for_the_next_offer_is_quick_at_every_level()
    {
        for (int level = 1; level <= GLDSync.Level.MaxLevel; level++)
        {
            Timed.AtMost(.1, AskForOffers);
            FinishLevel();
        }
        // Asked once more after the last level is finished, when the search may find nothing.
        Timed.AtMost(.1, AskForOffers);
    }

    void AskForOffers()
    {
        Game.MissionUnit.CheckHasMission();
        Game.MissionUnit.CreateMissionBean(); // also when another mode calls first
    }

    [Fact]
    public void A_countdown_that_ran_out_while_the_game_was_closed_is_announced_once()
    {
        Game.TimerUnit.GetTimerData(GameGLDTimerID.Mission1)!
            .ChangeInterval(TimeSpan.FromSeconds(30), false);
        Game.TimerUnit.StartTimer(GameGLDTimerID.Mission1, save: true);
        Game.TimerUnit.TimerTick();
        // No time has passed yet, so the tick must not announce the 30 seconds as over.
        Assert.False(Game.TimerUnit.IsTimerSignalSended(GameGLDTimerID.Mission1));

        Restart(1);
        int heard = 0;
        // The listener joins after the restart. The timer, out by 30 seconds, is already marked as
        // announced on opening, so a further tick must stay silent.
        Game.timerTargetReachedSignal.AddListener(_ => heard++);

        Assert.True(Game.TimerUnit.IsTimerSignalSended(GameGLDTimerID.Mission1));
        Game.TimerUnit.TimerTick();
        Assert.Equal(0, heard);
    }

    [Fact]
    public void Clothes_of_an_order_that_was_never_completed_are_paid_back_at_the_next_start()
    {
        var order = Game.MissionUnit.CreateMissionBean()!;
        // The order notes the 300 coins to be returned, and the purse is charged separately, as if
        // clothes had been bought for it.
        order.needRevertCoins = 300;
        Game.MissionUnit.AddNewMission(order);
        Game.RoleProfileUnit.MainCurrency.Decrease(300);

        Restart();
        // The first start pays the 300 back; the second must not pay them again.
        Restart();

        Assert.Equal(1500, Game.RoleProfileUnit.MainRoleCurrencyAmount);
    }

    [Theory]
    [InlineData(-100)]
    [InlineData(int.MaxValue)]
    public void A_prize_counts_whatever_gems_a_career_was_stored_with(int stored)
    {
        Game.gldStateModel.RoleOtherData.gem = stored;
        Game.SaveState();
        Restart();
        // The amount is read after reopening and not taken from stored, since int.MaxValue has no
        // room for 100 more. A negative amount counts as 0, so the prize of 100 must end at 100.
        int held = Game.RoleProfileUnit.MainRoleGemAmount;
        Game.Purse.Give(CommonRewardType.gem, 100);
        Assert.Equal(Math.Max(held, 0) + 100, Game.RoleProfileUnit.MainRoleGemAmount);
    }

    [Fact]
    public void Labels_open_with_the_level_or_for_money()
    {
        const int romantic = 2,
            sporty = 16;
        var brands = Game.BrandUnit;
        Assert.Equal(
            (true, false),
            (brands.IsUnlockBrand(romantic), brands.IsBrandPurchase(romantic))
        );
        Assert.Equal(
            (false, false),
            (brands.IsUnlockBrand(sporty), brands.IsBrandPurchase(sporty))
        );

        // This stands for paying. The other label is never bought here, yet counts as purchased
        // once level 4 is reached.
        brands.BrandData.PurBrands.Add(romantic);
        while (Game.MissionUnit.GetCurLevel() < 4)
            FinishLevel();

        Assert.True(brands.IsUnlockDressId("romantic_dress_001_001"));
        Assert.True(brands.IsNewBrand(sporty));
        Assert.True(brands.IsBrandPurchase(sporty));
    }

    [Fact]
    public void The_first_voucher_and_the_first_bottle_are_the_same_for_everybody()
    {
        // The draw is called random, but the first one has a fixed outcome: among the two vouchers
        // is always brand 27, and the first bottle below is purple.
        Assert.Contains(27, Game.CollectionUnit.RewardRandomBasicVoucher(2));
        var colors = Game.ColorFeatureUnit.TryGetRandomBottles(1);
        Game.ColorFeatureUnit.RewardBottles(colors, save: true);

        Assert.Equal([CatalogsColorID.Purple], colors);
    }

    [Fact]
    public void A_brand_that_was_won_piece_by_piece_stays_hers_when_it_gets_new_colours()
    {
        var street = Game.BrandUnit.GetItemData(3)!;
        var pieces = Game.ConfigHolder.GetItemHolders(street.itemIds);
        // Pieces in colours that are still closed cannot be shown, so she can only win the rest.
        // Those must be enough to own the brand.
        var shown = pieces.FindAll(Game.ColorFeatureUnit.IsCanShow);
        Game.BrandUnit.RewardDressIds(shown.ConvertAll(piece => piece.id), save: false);
        // The first half makes sure that closed colours exist; without them the test would prove
        // nothing.
        Assert.True(shown.Count < pieces.Count && Game.BrandUnit.IsBrandPurchase(street));
    }

    [Fact]
    public void Every_bottle_opens_a_colour_and_first_in_brands_that_she_owns()
    {
        var colours = Game.ColorFeatureUnit;
        // The first bottle is the same for everybody, so it is handed out before the loop and its
        // order is not checked.
        colours.RewardBottles(colours.TryGetRandomBottles(1), save: false);
        while (colours.GetNeedBottles() is { Count: > 0 and var closed })
        {
            // With now set, only bottles useful for what she owns are counted. Both counts are
            // taken before the reward: 10 needed and 3 of them now become 9 and 2. Once the second
            // is 0 it stays there while the first goes on falling.
            int now = colours.GetNeedBottles(now: true).Count;
            colours.RewardBottles(colours.TryGetRandomBottles(1), save: false);
            Assert.Equal(
                (closed - 1, Math.Max(now - 1, 0)),
                (colours.GetNeedBottles().Count, colours.GetNeedBottles(now: true).Count)
            );
        }
    }

    [Fact]
    public void A_voucher_that_is_left_over_calls_her_to_no_complete_collection()
    {
        var collections = Game.CollectionUnit;
        // Brand 27 is complete, so its voucher has nothing left to open and gives -1, meaning no
        // brand. Brand 28 still lacks pieces and is named.
        Game.BrandUnit.RewardDressIds(Game.BrandUnit.GetItemData(27)!.itemIds, save: false);
        collections.ChangeVoucherCount(27, 1, save: false);
        Assert.Equal(-1, collections.GetGuideBrand());
        collections.ChangeVoucherCount(28, 1, save: false);
        Assert.Equal(28, collections.GetGuideBrand());
    }

    [Fact]
    public void A_colour_variant_stays_open()
    {
        const string shown = "romantic_dress_003_001",
            variant = "romantic_dress_003_002";
        Game.BrandUnit.BrandData.PurBrands.Add(2);
        // Owning the brand does not open its colour variants.
        Assert.False(Game.BrandUnit.IsUnlockDressId(variant));

        Game.ColorFeatureUnit.UnlcokItemHolder(shown, variant, save: true);
        Restart();

        Assert.True(Game.BrandUnit.IsUnlockDressId(variant));
        // One variant is still closed, so the piece keeps its colour feature; it ends when the
        // last one is opened.
        Assert.True(Game.ColorFeatureUnit.IsColorFeature(shown));
        Game.ColorFeatureUnit.UnlcokItemHolder(shown, "romantic_dress_003_003", save: true);
        Assert.False(Game.ColorFeatureUnit.IsColorFeature(shown));
    }

    [Fact]
    public void Achievements_count_once_they_are_open()
    {
        var events = new List<string>();
        void Listen(DDNAType type, Dictionary<string, object?> values)
        {
            if (type == DDNAType.achievement)
                events.Add((string)values["achievementRank"]!);
        }
        void Finish(int orders) =>
            Game.AchievementUnit.ChangeProgress(
                AchievementType.NormalMission,
                null,
                save: true,
                orders
            );
        KivoSignals.GameDDNASingle.AddListener(Listen);
        // These 99 come before level 10, where achievements open, and must leave no trace. The
        // events belong only to 4 + 1 + 95 = 100.
        Finish(99);
        while (Game.MissionUnit.GetCurLevel() < 10)
            FinishLevel();

        Finish(4);
        Finish(1);
        Finish(95);
        KivoSignals.GameDDNASingle.RemoveListener(Listen);

        Assert.Equal(["Bronze", "Gold"], events);
        Assert.True(Game.AchievementUnit.IsCanReward());
        // Asking for the tips uses them up: the second call finds none.
        Assert.Single(Game.AchievementUnit.IsTip());
        Assert.Empty(Game.AchievementUnit.IsTip());
    }

    [Fact]
    public void Achievements_know_what_was_collected_before()
    {
        var pieces = Game.BrandUnit.GetItemData(27)!.itemIds;
        // The pieces are won while achievements are still closed, so no progress is noted for them
        // at the time.
        Game.BrandUnit.RewardDressIds(pieces, save: true);
        while (Game.MissionUnit.GetCurLevel() < 10)
            FinishLevel();

        Game.AchievementUnit.CountCollected();
        Game.AchievementUnit.ChangeProgress(AchievementType.UnlockDesignerItem, null, save: true);
        // The second count must neither add the pieces again nor undo the step in between, hence
        // pieces.Count + 1.
        Game.AchievementUnit.CountCollected();

        Assert.Equal(1, Reached(AchievementType.PremiumCollection));
        Assert.Equal(pieces.Count + 1, Reached(AchievementType.UnlockDesignerItem));

        int Reached(AchievementType type) =>
            Game
                .AchievementUnit.GetAchievementBeans()
                .Find(bean => bean.ConfigBean!.Type == type)!
                .progress;
    }

    /// <summary>Shoes and a dress, or a top and something below; a coat is a top.</summary>
    [Theory]
    [InlineData("", "Body Leg Foot")]
    [InlineData("casual_dress_002_001", "Foot")]
    [InlineData("casual_shirt_001_001 casual_shoes_001_001", "Leg")]
    [InlineData("casual_coat_001_001 casual_skirt_006_001 casual_shoes_001_001", "")]
    [InlineData("casual_shirt_001_001 casual_dress_002_001 casual_shoes_001_001", "")]
    public void An_outfit_covers_everything(string clothes, string bare)
    {
        var order = Game.MissionUnit.CreateMissionBean()!;
        order.CleanDemandBeans(true);
        // The pieces are put on one by one in the given order, and conflicts are settled after
        // each. A dress put on after a shirt therefore takes its place. An empty text gives no
        // pieces.
        foreach (
            var item in Game.ConfigHolder.GetItemHolders(
                clothes.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            )
        )
        {
            var demand = order.GetDemandBean(item.CategoryID)!;
            demand.DressItemID = item.id;
            order.ChangeConflicBeans(demand);
        }

        Assert.Equal(bare, string.Join(' ', order.CheckSuitMissRendererIds()));
        // Three pieces are enough for a full outfit, so a displaced one that stayed in the list
        // would show as a fourth.
        Assert.True(order.GetAllDressIds().Count <= 3);
        order.CleanDemandBeans(true);
    }

    [Fact]
    public void An_absence_brings_likes_once_though_the_game_is_killed_after_it()
    {
        Restart(minutesAway: 60);
        Game.RoleProfileUnit.calculateIdleLike();
        Assert.True(Game.gldStateModel.IsNeedLikePhone);
        Game.gldStateModel.IsNeedLikePhone = false;
        Game.SaveState();

        // Opening without closing first stands for a killed game: only the state saved above
        // remains. The hour of absence must already be settled in it, or the likes would come
        // twice.
        career.Open();
        Game.RoleProfileUnit.calculateIdleLike();
        Assert.False(Game.gldStateModel.IsNeedLikePhone);
    }

    [Fact]
    public void Fifty_days_with_restarts_end_like_fifty_days_in_one_go()
    {
        string Play(bool restarts)
        {
            // Both runs have to start from the same settings and seed, because the second follows
            // the first in one process.
            Settings.DeleteAll();
            Chance.Seed = 5;
            // The days of the restarts are drawn from a generator of their own, so that they do
            // not use up the game's random numbers.
            var whim = new Random(7);
            var one = new Career(new(2026, 3, 1, 8, 0, 0));
            for (int day = 0; day < 50; day++)
            {
                one.PlayDay(1 + day % 2, day % 3 == 0);
                // Without restarts the days simply follow each other; with them about one day in
                // three does. The last day closes and reopens in both runs, so both results are
                // read after loading.
                if (day < 49 && (!restarts || whim.Next(3) == 0))
                    continue;
                one.Close();
                one.Open();
            }
            return one.Saved();
        }

        Assert.Equal(Play(false), Play(true));
    }
}
