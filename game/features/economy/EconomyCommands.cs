/*
 * Registers the developer commands that give rewards, raise the level, change energy and open the
 * refill popups. Reward is the widest: PrizeOf turns a kind into a prize that books and shows
 * itself, and Book handles the kinds that have none. Rewards are booked before they are shown, so
 * an effect that fails takes nothing away. Told supplies the callback that logs the end of a
 * showing.
 */
namespace Hemline;

/// <summary>Each reward for developers and tours: booked as a feature would book it, then shown.</summary>
sealed class EconomyCommands : DeveloperBindings
{
    public override void Bind(GameContext context)
    {
        DeveloperCommands.Add("Reward", words => Reward(words[0], Number(words[1]))); // Reward cash 500
        DeveloperCommands.Add("Prizes", Win); // Prizes cash 500 voucher 2
        // Without a word it goes one level up: from level 4 to level 5.
        DeveloperCommands.Add(
            "LevelUp",
            words =>
                LevelUp(words.Length > 0 ? Number(words[0]) : Game.MissionUnit.GetCurLevel() + 1)
        );
        DeveloperCommands.Add("Refill", words => Refill(words is ["video"]));
        // The signal adds energy, so the number is negated: Spend 5 dispatches -5.
        DeveloperCommands.Add(
            "Spend",
            words => KivoRoot.GetInstance<MBEnergyAddSingal>()!.Dispatch(-Number(words[0]))
        ); // of energy
        DeveloperCommands.Add("SetEnergy", words => SetEnergy(Number(words[0]), Number(words[1]))); // SetEnergy 12 30
        DeveloperCommands.Add("Balances", words => Balances(words is not ["off"]));
    }

    /// <summary>
    /// Builds the callback without logging yet. The line, such as "shown: cash 500", appears only
    /// when the effect calls it.
    /// </summary>
    static Action Told(string what) => () => Log.Plain($"shown: {what}");

    static void Win(string[] words)
    {
        var prizes = new Prizes();
        // Words are taken in pairs of kind and number, so "cash 500 voucher 2" makes two prizes.
        // The kind must match an enum name in its exact case, or Enum.Parse throws before anything
        // is booked.
        foreach (string[] pair in words.Chunk(2))
            prizes.Add(Prize.Of(Enum.Parse<CommonRewardType>(pair[0]), Number(pair[^1])));
        prizes.Book();
        prizes.Report("debug");
        prizes.Fly(null, Told("prizes"));
    }

    static void SetEnergy(int energy, int cap)
    {
        // The state is saved before the signal goes out, so that listeners hear of values that are
        // already stored.
        Game.gldStateModel.Energy.ResetInitData(energy, cap);
        Game.SaveState();
        Game.EnergyFresh.Dispatch();
    }

    static void Balances(bool shown)
    {
        if (shown)
            StetControl.Load();
        else
            StetControl.UnLoad();
    }

    static void Refill(bool video)
    {
        if (video)
            EnergyRefillByRvPopup.Create("debug", "debug");
        else
            EnergyRefillPopup.Create("debug", "debug");
    }

    /// <summary>Acts as if every order below that level had been done: the bar catches up, and the rewards are shown.</summary>
    static void LevelUp(int level)
    {
        // The open orders are cleared first, then the level is raised, which answers the likes
        // gained on the way. CheckLevelup runs and the states are saved before the likes are
        // shown, and only after those come the rewards of the level.
        Game.MissionUnit.ClearCurMissions();
        int likes = Game.MissionUnit.UpToLevel(level);
        Game.MissionUnit.CheckLevelup();
        Game.SaveStates();
        FansStarControl.Create(likes, ShowLevelRewards);
    }

    static void ShowLevelRewards()
    {
        // The level bar shows the rewards itself when there is one; otherwise the popup is opened
        // directly. Either way the end is logged as "level".
        if (MBLevelbarView.Instance is { } bar)
            bar.DelayLevelup(Told("level"));
        else
            MBLURewardPopupView.Create()?.onClose = Told("level");
    }

    static void Reward(string kind, int count)
    {
        var shown = Told($"{kind} {count}");
        // A null prize is no error yet: it sends the kind on to Book, which throws if it does not
        // know it either.
        if (PrizeOf(kind, count) is { } prize)
        {
            var prizes = new Prizes { prize };
            prizes.Book();
            prizes.Fly(null, shown);
            return;
        }
        // Book changes the balances at once but only returns the showing, so the save falls
        // between the two. An unknown kind throws here, before the save.
        var show = Book(kind, count, shown);
        Game.SaveStates();
        show();
    }

    static Prize? PrizeOf(string kind, int count) =>
        kind switch
        {
            "cash" => Prize.Cash(count),
            "likes" => new LikesPrize(count),
            "energy" => Prize.Energy(count),
            "cap" => new EnergyCapPrize(count),
            "gems" => Prize.Gems(count),
            "tickets" => Prize.Tickets(count),
            "pencils" => new PencilPrize(ColoringPencilType.Silver, count),
            "festival" => Prize.FestivalCurrency(count),
            "bottles" => new BottlePrize(count),
            "vouchers" => new VoucherPrize(count).IfNeeded,
            "dress" => new DressPrize(Clothes(1)) { IsBrief = true },
            "dresses" => new DressPrize(Clothes(count)),
            _ => null,
        };

    /// <summary>What no prize shows. Answers what does.</summary>
    static Action Book(string kind, int count, Action shown)
    {
        switch (kind)
        {
            case "cashStar":
                Game.Purse.Give(CommonRewardType.cash, count);
                return () => MoneyFlyEffectControl.Create(count, shown);
            case "globes": // only a running tour can book them
                return () => GiftGlobesEffect.Create(count, default, new(6, 4, 0), null, shown);
            case "picture":
                return () => RewardReceivePopup.Create("gift")?.onClose = shown;
            case "brandVouchers":
                // The vouchers are drawn once, outside the returned action, so those shown are the
                // very ones that were booked.
                var chosen = Game.CollectionUnit.RewardRandomBasicVoucher(
                    count,
                    Game.CollectionUnit.CollectionBasicBrandIds[1],
                    true
                );
                return () => GiftBrandVoucherEffect.Create(null, chosen, shown);
            case "storePack":
                var bought = Game.CollectionUnit.RewardRandomBasicVoucher(count);
                // The size follows the count, tested from the top: 5 or more is the large pack, 2
                // to 4 the medium one, and 1 the small one.
                var pack =
                    count > 4 ? KivoStoreID.VoucherL
                    : count > 1 ? KivoStoreID.VoucherM
                    : KivoStoreID.VoucherS;
                return () => VoucherPackPopup.Create(pack, bought)?.onClose = shown;
            default:
                throw new FormatException(
                    "one of cash, cashStar, likes, energy, cap, gems, tickets, pencils, festival, globes, picture, bottles, vouchers, brandVouchers, storePack, dress, dresses"
                );
        }
    }

    /// <summary>
    /// The pieces are picked at random from the basic brands, among those not yet rewarded.
    /// </summary>
    static List<string> Clothes(int count) =>
        Game.BrandUnit.GetRandomUnrewardDressIdsFromBrand(
            Game.CollectionUnit.CollectionBasicBrandIds,
            count
        );
}
