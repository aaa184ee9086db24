using Hemline;

namespace Bake;

/// <summary>Plays the game's rules without the game: a player who comes back a few times a day and takes whatever client calls.</summary>
sealed partial class Career
{
    /// <summary>A visit lasts no longer, and nobody watches a countdown for more than a few minutes.</summary>
    static readonly TimeSpan longest = TimeSpan.FromMinutes(45);
    static readonly TimeSpan patience = TimeSpan.FromMinutes(4);

    readonly Dictionary<string, string> rows = [];
    const int Reserve = 1000;

    GameGLDControl game = null!;
    int days,
        visits;

    int luck = Chance.Range(0, 1000);

    public Career(DateTime start)
    {
        Now = start;
        Clock.Follow(() => Now);
        GameGlobalData.IsSelfieAvailable = true;
        Open();
        game.gldStateModel.Energy.ResetInitData(
            GameGLDConfig.MAIN_ROLE_START_ENERGY,
            GameGLDConfig.MAIN_ROLE_MAX_ENERGY
        );
        game.RoleProfileUnit.ChangeMainRoleGem(GameGLDConfig.MAIN_ROLE_START_GEM, save: true);
    }

    public DateTime Now { get; private set; }

    public GameGLDControl Game => game;

    /// <summary>Orders that no clothes within reach could meet, and those that the purse could not.</summary>
    public List<string> Stuck { get; } = [];
    public List<string> Poor { get; } = [];

    /// <summary>The level, each time that a client called and the energy was gone.</summary>
    public List<int> Tired { get; } = [];

    /// <summary>Cash at the end of each level, and the day on which it ended.</summary>
    public List<(int Level, int Day, int Cash)> Levels { get; } = [];

    /// <summary>Reads the records anew, as after a restart.</summary>
    public void Open()
    {
        MBLURewardData.Forget();
        var binder = new Binder();
        binder.Bind<IGameDB>().ToValue(MemoryDatabase.Open(rows));
        binder.Bind<SyncStatesSignal>().ToValue(new SyncStatesSignal());
        game = new()
        {
            gameDB = binder.Get<IGameDB>(),
            gldStateModel = Load<GameGLDStateModel>(),
            gldStateModel2 = Load<GameGLDStateModel2>(),
        };
        GameGLDControl.SetInstance(game);
        game.TimerUnit.TimerTick();
        game.MissionUnit.GameStartDeal();

        T Load<T>()
            where T : new()
        {
            var model = new T();
            binder.Inject(model);
            return model;
        }
    }

    /// <summary>Both records as they stand now.</summary>
    public string Saved()
    {
        game.SaveStates();
        return string.Concat(rows.Values);
    }

    public void Close() => game.RecordOnExit();

    /// <summary>Whatever is drawn has dice of its own, so that a restart, which forgets earlier draws, changes nothing.</summary>
    void Roll() => Chance.Seed = luck++;

    public void Wait(TimeSpan time) => Now += time;

    /// <summary>A day with so many visits. Some players buy every label that they can afford, others only what an order needs.</summary>
    public void PlayDay(int visits, bool collects)
    {
        var morning = Now.Date.AddHours(8);
        Now = morning;
        TakeDailyRewards();
        for (int visit = 0; visit < visits; visit++)
        {
            Now = new DateTime(Math.Max(Now.Ticks, morning.AddHours(14.0 / visits * visit).Ticks));
            this.visits++;
            TakeSmallThings();
            Visit(Now + longest);
            CompleteCollections();
            if (collects)
                Collect();
        }
        days++;
        Now = morning.AddDays(1);
    }

    void Visit(DateTime end)
    {
        while (Now < end)
            if (
                game.MissionUnit.GetCurMissionBeans().Find(m => m.Timer!.IsTargetReached) is { } due
            )
                Deliver(due);
            else if (!PlayMode() && !AnswerPhone() && !WaitForDelivery())
                return;
    }

    bool WaitForDelivery()
    {
        var next = game.MissionUnit.GetCurMissionBeans().Min(m => m.Timer?.TargetTime);
        if (next is null || next > Now + patience)
            return false;
        Now = next.Value;
        return true;
    }

    /// <summary>The day's present and its wheels.</summary>
    void TakeDailyRewards()
    {
        if (GLDSync.DailyReward.GetDailyRewardBean(days % 7 + 1) is { } gift)
        {
            Earn(gift.Cash);
            Energy.AddEnergyStoreOrReward(gift.Energy);
            Gems(gift.Gem);
            GiveVouchers(gift.Voucher);
        }
        TakeFestivalPresent();
        SpinWheels();
    }

    void TakeFestivalPresent()
    {
        int day = (Now.Date - GameGlobalData.FestivalCalenderStartDateTime).Days + 1;
        var unit = game.FestivalUnit;
        if (unit.GetCalendarBeans().Find(bean => bean.ConfigID == day) is not { } present)
            return;
        present.state = 1;
        if (unit.GetConfigBean(day) is { } row)
            Give(row.rewardType, row.rewardCount);
    }

    void Earn(int cash) => game.RoleProfileUnit.IncreaseMainRoleCurrency(cash, save: false);

    bool TakeOrder(MissionBean order)
    {
        int level = game.MissionUnit.GetCurLevel();
        int energy = GLDSync.Level.GetNormalMissionCostEnergy(level);
        var row = order.ConfigBean!;
        if (!game.gldStateModel.Energy.CheckEnergy(energy))
        {
            Tired.Add(level);
            return false;
        }
        var outfit = Choose(order);
        if (outfit is null)
            return false;

        game.gldStateModel.Energy.AddEnergy(-energy);
        order.State = MissionState.Accepted;
        order.TimerID = game.TimerUnit.GetIdleMissionTimerID();
        order.Timer!.ChangeInterval(TimeSpan.FromSeconds(row.ExpiredTime), false);
        game.MissionUnit.AddNewMission(order);
        game.RoleProfileUnit.MainCurrency.Decrease(outfit.Price);
        foreach (var piece in outfit.Pieces)
            order.GetDemandBean(piece.CategoryID)!.DressItemID = piece.id;
        order.State = MissionState.Ordered;
        game.TimerUnit.StartTimer(order.TimerID, save: true);
        Now += TimeSpan.FromMinutes(3);
        return true;
    }

    void Deliver(MissionBean order)
    {
        int level = game.MissionUnit.GetCurLevel();
        game.TimerUnit.TimerTick();
        Earn(
            SaleRow
                .Of(game.ConfigHolder.GetItemHolders(order.GetAllDressIds()))
                .Sum(row => row.Price)
        );
        var row = order.ConfigBean!;
        game.RoleProfileUnit.IncreaseMainRoleLikesAmount(
            row.RewardStars + row.eventLikes,
            save: false
        );
        game.TimerUnit.FinishTimer(order.TimerID, save: false);
        game.MissionUnit.RemoveMission(order);
        if (game.ColoringUnit.CurBean is not null)
        {
            Roll();
            var (pencil, amount) = GameGLDColoringUnit.GetRegularPencilConfigReward();
            game.RoleProfileUnit.ChangePencilAmount(pencil, amount, save: false);
        }
        order.CleanDemandBeans(true);
        if (game.MissionUnit.CheckLevelup())
            TakeLevelRewards(level);
        Now += TimeSpan.FromMinutes(2);
    }

    void Collect()
    {
        foreach (var brand in game.BrandUnit.GetAlllBrandBeans())
            if (
                brand.UnlockPriceCash > 0
                && game.BrandUnit.IsUnlockBrand(brand.brandId)
                && !game.BrandUnit.IsBrandPurchase(brand)
                && game.RoleProfileUnit.MainRoleCurrencyAmount > brand.UnlockPriceCash + Reserve
            )
                Buy(brand.brandId);
    }

    /// <summary>Buys a label when the order needs it and the purse allows; else earns a little with videos, as the shop offers.</summary>
    Stylist.Outfit? Choose(MissionBean order)
    {
        var brands = game.BrandUnit;
        int level = game.MissionUnit.GetCurLevel();
        var stylist = new Stylist(
            game.ConfigHolder.ItemHolderDic.Values.Where(item =>
                item.level <= level
                && item.IsUse(ItemUseRange.NormalMission)
                && brands.GetItemData(item.BrandID) is { UnlockPriceGem: 0 }
                && game.ColorFeatureUnit.IsCanShow(item)
            ),
            brand => brands.IsBrandPurchase(brand) ? 0 : brands.GetItemData(brand)!.UnlockPriceCash,
            piece => piece.cashCost
        );
        if (stylist.Dress(order.AllDemandBeans) is not { } outfit)
        {
            Stuck.Add($"{order.MissionID} at level {level}");
            return null;
        }
        for (int videos = 0; ; videos++)
        {
            int cash = game.RoleProfileUnit.MainRoleCurrencyAmount;
            if (cash >= outfit.Price + outfit.BrandPrice)
                break;
            if (videos == 3 || cash >= GLDSync.CashRv.GetLimitByLevel(level))
            {
                Poor.Add(
                    $"{order.MissionID} at level {level}: {outfit.Price} and {outfit.BrandPrice} for labels, {cash} there"
                );
                return null;
            }
            Earn(GLDSync.CashRv.GetRewardByLevel(level));
        }
        foreach (int brand in outfit.Brands)
            Buy(brand);
        return outfit;
    }

    void Buy(int brand)
    {
        var brands = game.BrandUnit;
        game.RoleProfileUnit.MainCurrency.Decrease(brands.GetItemData(brand)!.UnlockPriceCash);
        brands.BrandData.PurBrands.Add(brand);
    }

    void TakeLevelRewards(int ended)
    {
        Levels.Add((ended, days + 1, game.RoleProfileUnit.MainRoleCurrencyAmount));
        while (MBLURewardData.Instance.GetNextReward() is { } reward)
            if (reward.rewardType == MBLURewardType.Cash)
                Earn(reward.rewardParamInt);
            else if (reward.rewardType == MBLURewardType.Energy)
                game.gldStateModel.Energy.AddEnergyStoreOrReward(reward.rewardParamInt);
            else if (reward.rewardType == MBLURewardType.MaxEnergy)
                game.gldStateModel.Energy.AddMaxEnergy(reward.rewardParamInt, save: false);
            else if (reward.rewardType == MBLURewardType.Voucher)
                game.CollectionUnit.RewardRandomBasicVoucher(reward.rewardParamInt);
    }
}
