/*
 * Sets up a booted game with exactly 1000 gems and nearly full collections, then buys, wins or
 * opens something and checks what was paid and received. LeaveMissing is the usual way in: it
 * fills the basic collections and leaves a chosen gap in the first, so that the choice between
 * vouchers, another prize and a grey offer hangs on one number. Screens get some steps of the run
 * before their rows are looked up. Game and Gems are read anew at each use, so they show the state
 * after the last action.
 */
using Bake;

namespace Tests;

/// <summary>The edges of the store and its offers that tours do not reach: collections that are nearly complete, clocks, damaged records.</summary>
public sealed class StoreTests : IDisposable
{
    const int FirstBrand = 27;

    readonly Run run;

    public StoreTests()
    {
        TableSource.Use(new(Files.Root));
        run = new Run().Boot("Loading");
        // The tests must not start while the home scene is still loading.
        run.Until(() => run.Host.World.First<HomeLoadControl>() is { IsIdle: true });
        // Adds the difference, so whatever the new career starts with, the balance is 1000. The
        // sums expected below count from there.
        Game.RoleProfileUnit.ChangeMainRoleGem(1000 - Gems, save: true);
    }

    public void Dispose()
    {
        // Static, so it would otherwise carry over into the next test's game.
        GameGlobalData.IsDailyDealTimerSessionStarted = false;
        run.Dispose();
    }

    GameGLDControl Game => run.Get<GameGLDControl>();

    int Gems => Game.RoleProfileUnit.MainRoleGemAmount;

    /// <summary>All basic collections are covered, but for so many pieces of the first.</summary>
    void LeaveMissing(int pieces)
    {
        // Changes each count by what is still needed, less the gap. With 4 missing and a wanted
        // gap of 3 the change is 1, so the method can be called again within a test to move the
        // gap.
        var collections = Game.CollectionUnit;
        foreach (int brand in collections.CollectionBasicBrandIds)
            collections.ChangeVoucherCount(
                brand,
                collections.GetNeedVoucherCount(brand) - (brand == FirstBrand ? pieces : 0),
                save: false
            );
    }

    [Theory]
    [InlineData(MainStoreType.MoneyStore, KivoStoreID.CashSmall, KivoStoreID.CashLargePack)]
    [InlineData(MainStoreType.VoucherStore, KivoStoreID.VoucherS, KivoStoreID.VoucherL)]
    [InlineData(MainStoreType.TicketStore, KivoStoreID.TicketS, KivoStoreID.TicketL)]
    [InlineData(MainStoreType.ColorBottleStore, KivoStoreID.Bottle1, KivoStoreID.Bottle3)]
    public void A_pack_saves_what_its_ribbon_says(
        MainStoreType tab,
        KivoStoreID smallest,
        KivoStoreID largest
    )
    {
        var packs = run.Get<GameStoreData>();
        double PriceOfOne(StoreItemData pack) => (double)pack.PriceGem / pack.AmountOn(tab);
        // The smallest pack sets the full price of one piece. If one piece cost 20 there and 15 in
        // a larger pack, the ribbon would have to say 25, give or take one for rounding. The loop
        // relies on the ids between smallest and largest following one another.
        double full = PriceOfOne(packs.GetStoreItemData(smallest)!);
        for (var id = smallest + 1; id <= largest; id++)
        {
            var pack = packs.GetStoreItemData(id)!;
            double saved = 100 * (1 - PriceOfOne(pack) / full);
            Assert.InRange(int.Parse(pack.Discount!), saved - 1, saved + 1);
        }
    }

    [Theory]
    [InlineData(FirstBrand, 1, CommonRewardType.voucher, 2)]
    [InlineData(FirstBrand + 1, 2, CommonRewardType.voucher, 2)]
    [InlineData(FirstBrand + 1, 1, CommonRewardType.cash, 300)]
    [InlineData(FirstBrand, 0, CommonRewardType.cash, 300)]
    public void A_cover_pays_vouchers_of_its_brand_or_else_of_others_or_else_cash(
        int brand,
        int missing,
        CommonRewardType kind,
        int amount
    )
    {
        // With two missing, a cover of the full second brand still pays vouchers, which go to the
        // first. With one missing, two vouchers no longer fit and the 300 cash comes instead.
        LeaveMissing(missing);
        int held = Game.CollectionUnit.GetVoucherCount(FirstBrand);
        var row = new CoverConfigBean
        {
            BrandId = brand,
            RewardVoucher = 2,
            RewardCash = 300,
        };
        Prizes prizes = [CoverRewardControl.PrizeOf(row)];
        prizes.Book();
        Assert.Equal(amount, prizes.AmountOf(kind));
        // The first brand is the only basic one with a gap, so the vouchers land there whichever
        // brand the cover names. For cash, the voucher amount is 0 and the count must not move.
        Assert.Equal(
            held + prizes.AmountOf(CommonRewardType.voucher),
            Game.CollectionUnit.GetVoucherCount(FirstBrand)
        );
    }

    [Theory]
    [InlineData(3, GameGLDDailyDealUnit.VoucherDeal)]
    [InlineData(2, GameGLDDailyDealUnit.CatalogueDeal)]
    public void A_deal_of_vouchers_needs_room_for_a_whole_pack(int missing, int kind)
    {
        // Level and kind of deal have to be set before Evaluate, which makes its choice from the
        // state it finds. Three missing vouchers are enough for the voucher deal, two are not.
        DeveloperCommands.Run("Level", "6");
        DeveloperCommands.Run("DealKind", "vouchers");
        LeaveMissing(missing);
        Assert.True(Game.DailyDealUnit.Evaluate());
        Assert.Equal(kind, Game.DailyDealUnit.DailyDealBtnState);
    }

    /// <summary>
    /// Half of 90 is 45, which goes down to 40; half of 350 is 175, which becomes 170.
    /// </summary>
    [Theory]
    [InlineData(90, 40)]
    [InlineData(350, 170)]
    [InlineData(140, 70)]
    public void A_deal_costs_half_down_to_a_ten(int value, int price) =>
        Assert.Equal(price, GameGLDDailyDealUnit.DealPrice(value));

    [Fact]
    public void Vouchers_that_are_not_needed_are_grey_and_never_charged()
    {
        LeaveMissing(4);
        var store = MainStoreControl.Create(MainStoreType.VoucherStore);
        run.Step(15);
        var rows = store.Node.Below<StoreSecondaryItemButton>();
        Assert.Equal([true, true, false], rows.Select(row => row.IsAvailable));

        // Closes the gap to 3 behind the back of the open store, whose second row was available at
        // 4. The purchase itself has to check again: no gems go and no reward popup opens.
        LeaveMissing(3);
        rows[1].BuyResult();
        Assert.Equal((1000, null), (Gems, run.Host.World.First<StoreRewardPopupControl>()));
    }

    [Theory]
    [InlineData(9, true, true, true, CommonRewardType.bottle, 3)]
    [InlineData(3, true, false, false, CommonRewardType.bottle, 3)]
    [InlineData(2, true, false, false, CommonRewardType.gem, 30)]
    [InlineData(0, false, false, false, CommonRewardType.gem, 30)]
    public void Bottles_that_would_open_nothing_are_not_sold_and_come_as_gems(
        int closed,
        bool one,
        bool four,
        bool nine,
        CommonRewardType kind,
        int amount
    )
    {
        var colours = Game.ColorFeatureUnit;
        // Hands over every needed bottle except the first ones, so that exactly this many stay
        // closed.
        colours.RewardBottles([.. colours.GetNeedBottles().Skip(closed)], save: false);
        var store = MainStoreControl.Create(MainStoreType.ColorBottleStore);
        run.Step(15);
        var rows = store.Node.Below<StoreSecondaryItemButton>();
        Assert.Equal([one, four, nine], rows.Select(row => row.IsAvailable));
        // The exchange is settled when the prize is made: with only two closed, three bottles turn
        // into 30 gems.
        var won = Prize.Of(CommonRewardType.bottle, 3);
        Assert.Equal((kind, amount), (won.Kind, won.Amount));

        rows[^1].BuyResult();
        // The largest pack costs 110 and is sold only when nine are closed. After that nothing is
        // left to open and the smallest row turns grey too; in the other cases the refused
        // purchase leaves it as it was.
        Assert.Equal(nine ? 890 : 1000, Gems);
        Assert.Equal(!nine && one, rows[0].IsAvailable);
    }

    [Fact]
    public void What_one_store_has_sold_no_other_offers_again()
    {
        DeveloperCommands.Run("Level", "6");
        DeveloperCommands.Run("DealKind", "vouchers");
        LeaveMissing(3);
        // The deal button and the brand's store are both open before the sale, as they have to
        // follow a change made elsewhere. The test never calls Evaluate itself.
        KivoLoad.Instantiate(nameof(DailyDealButton), KivoMainController.Canvas_UI);
        var store = StoreBrandVoucher.Create(FirstBrand)!;
        run.Step(2);
        Assert.Equal(GameGLDDailyDealUnit.VoucherDeal, Game.DailyDealUnit.DailyDealBtnState);

        // One of three missing vouchers is sold, and two are too few for the voucher deal, so the
        // catalogue deal takes its place.
        new StoreSale([new VoucherPrize(1)]) { Pack = KivoStoreID.VoucherS }.Conclude();
        Assert.Equal(GameGLDDailyDealUnit.CatalogueDeal, Game.DailyDealUnit.DailyDealBtnState);
        // The last offer must cover the two that are missing now, not the three from when the
        // store was opened.
        store.Node.Below<StoreBrandVoucherItem>()[^1].OnButtonClick();
        run.Host.World.First<StorePurchaseConfirmPopup>()!.OnConfirmAction!();
        Assert.Equal(0, Game.CollectionUnit.GetNeedVoucherCount(FirstBrand));
    }

    /// <summary>
    /// An offer with a fixed number needs more missing vouchers than it contains. At 3 missing, the
    /// offer of three would complete the collection, so it is grey and only the last one does that.
    /// </summary>
    [Theory]
    [InlineData(5, true, true, true)]
    [InlineData(3, true, false, true)]
    [InlineData(1, false, false, true)]
    [InlineData(0, false, false, false)]
    public void A_collection_is_completed_only_by_its_last_offer(
        int missing,
        bool one,
        bool three,
        bool rest
    )
    {
        LeaveMissing(missing);
        var store = StoreBrandVoucher.Create(FirstBrand)!;
        run.Step(2);
        Assert.Equal(
            [one, three, rest],
            store.Node.Below<StoreBrandVoucherItem>().Select(row => row.IsAvailable)
        );
    }

    [Theory]
    [InlineData(2, true, 2, 0, 0)]
    [InlineData(1, true, 0, 1, 0)]
    [InlineData(1, false, 0, 0, 10)]
    public void The_seventh_day_gives_vouchers_else_a_piece_else_gems(
        int missing,
        bool isPieceLeft,
        int vouchers,
        int pieces,
        int gems
    )
    {
        LeaveMissing(missing);
        if (!isPieceLeft)
            Game.BrandUnit.RewardDressIds(Game.BrandUnit.GetItemData(26)!.itemIds, save: false);
        var owned = Game.BrandUnit.BrandData.RewardDressIds;
        // Counted after the pieces above were given, so that only the day's own piece makes a
        // difference.
        int before = owned.Count;
        DailyRewardData.dataFromCdp(
            """{"Today":6,"CompleteDay":6,"saveTime":"2026-02-20T00:00:00"}"""
        );
        var popup = DailyrewardPopup.Create();
        run.Step(15);
        // Six days are complete, so index 6 is the seventh day, the one that is due.
        popup.Node.Below<DailyrewardItemView>()[6].OnButtonClick();
        Assert.Equal(
            (vouchers, pieces, gems),
            (
                missing - Game.CollectionUnit.GetNeedVoucherCount(FirstBrand),
                owned.Count - before,
                Gems - 1000
            )
        );

        var calendar = DailyRewardData.Instance;
        Assert.DoesNotContain(calendar.RewardDressId, owned);
        // A day later the count goes on to 8 while the position starts again at 1, with a reward
        // ready.
        Clock.Offset += TimeSpan.FromDays(1);
        calendar.UpdateDayIndex();
        Assert.Equal(
            (8, 1, true),
            (calendar.Today, calendar.Position, DailyRewardData.RewardReady)
        );
        // One day forward and three back put the clock two days before the start. A calendar from
        // the future begins anew at day 1 with nothing completed.
        Clock.Offset -= TimeSpan.FromDays(3);
        calendar.UpdateDayIndex();
        Assert.Equal((1, 0), (calendar.Today, calendar.CompleteDay));
    }

    [Fact]
    public void A_collection_sells_its_last_voucher_while_another_has_too_many()
    {
        LeaveMissing(1);
        // The second brand now has two too many. If the gaps were added up, this surplus would
        // hide the one voucher missing here and the sale would fail.
        Game.CollectionUnit.ChangeVoucherCount(FirstBrand + 1, 2, save: false);
        var voucher = new VoucherPrize(1, FirstBrand);
        Assert.True(new StoreSale([voucher]) { Price = 20 }.Conclude());
        Assert.Equal((980, 1), (Gems, voucher.BrandIds.Count));
    }

    [Fact]
    public void A_promise_that_is_not_kept_stands_in_the_log()
    {
        LeaveMissing(1);
        // Both prizes are made while one voucher is missing, so each may promise it. Only one can
        // be booked, and the other must leave exactly one error line.
        Prizes two = [new VoucherPrize(1, FirstBrand), new VoucherPrize(1, FirstBrand)];
        two.Book();
        Assert.Single(run.Log, line => line.Contains("Error: voucher: 1 promised"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"Today\":")]
    public void A_broken_calendar_from_another_device_leaves_this_one(string text)
    {
        DailyRewardData.dataFromCdp(
            """{"Today":3,"CompleteDay":3,"saveTime":"2026-02-20T00:00:00"}"""
        );
        // Text that is empty or breaks off must change neither the calendar in memory nor the
        // stored one, hence the two checks.
        DailyRewardData.dataFromCdp(text);
        Assert.Equal(3, DailyRewardData.Instance.CompleteDay);
        Assert.Contains("\"CompleteDay\":3", Settings.GetText(DailyRewardData.SAVEKEY));
    }

    [Fact]
    public void A_whole_pack_is_booked_with_what_it_means()
    {
        foreach (string pack in (string[])["MixCashEnergyPack", "Wheel", "Bottle1"])
            DeveloperCommands.Run("GivePack", pack);
        Assert.Equal((1025, true), (Gems, Game.gldStateModel.SpecialOfferedBig));
        // Asked before NoAds is given, to show that the three packs above do not switch off the
        // ads by themselves.
        Assert.False(Game.SpecialOfferUnit.IsFreeInterstitialForever());
        DeveloperCommands.Run("GivePack", "NoAds");
        Assert.True(Game.SpecialOfferUnit.IsFreeInterstitialForever());
        Assert.Equal(
            (1, 0),
            (Game.SpinWheelUnit.Data.SpinPremiumCount, Game.ColorFeatureUnit.GetAllBottlesCount())
        );

        LeaveMissing(0);
        // LeaveMissing fills only the basic collections, so the festival's is filled by hand. With
        // no gap anywhere among them, 75 gems come on top of the pack's own.
        Game.CollectionUnit.ChangeVoucherCount(
            CatalogsBrandID.Festival,
            Game.CollectionUnit.GetNeedVoucherCount(CatalogsBrandID.Festival),
            save: false
        );
        DeveloperCommands.Run("GivePack", "Valentine");
        int own = run.Get<GameStoreData>().GetStoreItemData(KivoStoreID.Valentine)!.Gem;
        Assert.Equal((1025 + own + 75, true), (Gems, Game.FestivalUnit.FestivalBought));
    }

    /// <summary>
    /// Keeps the locks in memory. Unlocked and bought ids are separate sets, so clearing the
    /// temporary ones leaves the purchases.
    /// </summary>
    sealed class Locks : IKivoLockStateModel
    {
        readonly HashSet<string> open = [],
            bought = [];

        public void TempUnlockItem(string id) => open.Add(id);

        public bool IsTempUnlocked(string id) => open.Contains(id);

        public void ClearTempUnlockFlags() => open.Clear();

        public void PurchaseItem(string id) => bought.Add(id);

        public bool IsItemPurchased(string id) => bought.Contains(id);
    }

    [Fact]
    public void A_lockable_button_asks_for_its_level_then_for_its_price_once()
    {
        var button = KivoLoad.Instantiate<MBButtonStateControl>(
            "LockableButton",
            KivoMainController.Canvas_UI
        )!;
        var purse = Game.RoleProfileUnit;
        int cash = purse.MainRoleCurrencyAmount;
        // Half of the cash is enough for two purchases: with 501 the price is 250, and 251 remain.
        // A second one can therefore not fail for lack of money, only because the item is already
        // bought.
        button.InitState(
            new()
            {
                itemId = "hat",
                price = cash / 2,
                level = 3,
                lockType = KivoLockType.Gold,
            },
            new Locks()
        );
        // Below level 3 the tap must neither charge anything nor replace the label that names the
        // level.
        button.PlayBuy();
        Assert.Equal((LabelState.Level, cash), (button.m_LabelState, purse.MainRoleCurrencyAmount));

        DeveloperCommands.Run("Level", "3");
        button.UpdateState();
        Assert.Equal(
            (true, false),
            (button.m_PriceLabel!.Active, button.m_LevelLockState!.Node.Active)
        );
        button.PlayBuy();
        button.PlayBuy();
        Assert.Equal((true, cash - cash / 2), (button.IsPurchased, purse.MainRoleCurrencyAmount));

        // Starts with new locks, so the purchase above has no influence. This kind has no price:
        // releasing the reward is what unlocks it.
        button.InitState(new() { itemId = "veil", lockType = KivoLockType.RV }, new Locks());
        Assert.Equal(LabelState.GetFree, button.m_LabelState);
        button.OnRvReleased();
        Assert.False(button.IsLocked);
    }
}
