namespace Hemline;

/// <summary>Each reward for developers and tours: booked as a feature would book it, then shown.</summary>
sealed class EconomyCommands : DeveloperBindings
{
    public override void Bind(GameContext context)
    {
        DeveloperCommands.Add("Reward", words => Reward(words[0], Number(words[1]))); // Reward cash 500
        DeveloperCommands.Add("Prizes", Win); // Prizes cash 500 voucher 2
        DeveloperCommands.Add(
            "LevelUp",
            words =>
                LevelUp(words.Length > 0 ? Number(words[0]) : Game.MissionUnit.GetCurLevel() + 1)
        );
        DeveloperCommands.Add("Refill", words => Refill(words is ["video"]));
        DeveloperCommands.Add(
            "Spend",
            words => KivoRoot.GetInstance<MBEnergyAddSingal>()!.Dispatch(-Number(words[0]))
        ); // of energy
        DeveloperCommands.Add("SetEnergy", words => SetEnergy(Number(words[0]), Number(words[1]))); // SetEnergy 12 30
        DeveloperCommands.Add("Balances", words => Balances(words is not ["off"]));
    }

    static Action Told(string what) => () => Log.Plain($"shown: {what}");

    static void Win(string[] words)
    {
        var prizes = new Prizes();
        foreach (string[] pair in words.Chunk(2))
            prizes.Add(Prize.Of(Enum.Parse<CommonRewardType>(pair[0]), Number(pair[^1])));
        prizes.Book();
        prizes.Report("debug");
        prizes.Fly(null, Told("prizes"));
    }

    static void SetEnergy(int energy, int cap)
    {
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
        Game.MissionUnit.ClearCurMissions();
        int likes = Game.MissionUnit.UpToLevel(level);
        Game.MissionUnit.CheckLevelup();
        Game.SaveStates();
        FansStarControl.Create(likes, ShowLevelRewards);
    }

    static void ShowLevelRewards()
    {
        if (MBLevelbarView.Instance is { } bar)
            bar.DelayLevelup(Told("level"));
        else
            MBLURewardPopupView.Create()?.onClose = Told("level");
    }

    static void Reward(string kind, int count)
    {
        var show = Book(kind, count);
        Game.SaveStates();
        show();
    }

    /// <summary>Answers what shows it.</summary>
    static Action Book(string kind, int count)
    {
        var purse = Game.RoleProfileUnit;
        var shown = Told($"{kind} {count}");
        switch (kind)
        {
            case "cash":
                purse.IncreaseMainRoleCurrency(count, false);
                return () => GiftCashIconEffect.Create(count, default, null, shown);
            case "cashStar":
                purse.IncreaseMainRoleCurrency(count, false);
                return () => MoneyFlyEffectControl.Create(count, shown);
            case "likes":
                KivoRoot.GetInstance<MBFansAddSingal>()!.Dispatch(count);
                return () => FansStarControl.Create(count, shown);
            case "energy":
                purse.Energy.AddEnergyStoreOrReward(count);
                return () => GiftEnergyIconEffect.Create(count, default, null, shown);
            case "cap":
                purse.Energy.AddMaxEnergy(count, false);
                return () => GiftEnergyIconEffect.CreateBoostMax(count, default, null, shown);
            case "gems":
                purse.ChangeMainRoleGem(count, false);
                return () => GiftGemEffect.Create(count, default, null, shown);
            case "tickets":
                Game.BagMinigameUnit.AddBagTicket(count, false);
                return () => GiftBagTicketEffect.Create(count, default, null, shown);
            case "pencils":
                purse.ChangePencilAmount(ColoringPencilType.Silver, count, false);
                return () =>
                    GiftColoringCurrencyEffect.Create(
                        (ColoringPencilType.Silver, count),
                        default,
                        null,
                        shown
                    );
            case "festival":
                purse.ChangeFestivalCurrency(count, false);
                return () =>
                    GiftFestivalCurrencyEffect.Create(
                        count,
                        default,
                        null,
                        shown,
                        isNeedMask: true
                    );
            case "globes": // only a running tour can book them
                return () => GiftGlobesEffect.Create(count, default, new(6, 4, 0), null, shown);
            case "picture":
                return () => RewardReceivePopup.Create("gift")?.onClose = shown;
            case "bottles":
                var colours = Game.ColorFeatureUnit.TryGetRandomBottles(count);
                Game.ColorFeatureUnit.RewardBottles(colours, false);
                return () => GiftBottleIconEffect.Create(default, null, colours, shown);
            case "vouchers":
                var drawn = Game.CollectionUnit.RewardRandomBasicVoucher(count);
                return () => GiftVoucherIconEffect.Create(default, null, drawn, shown);
            case "brandVouchers":
                var chosen = Game.CollectionUnit.RewardRandomBasicVoucher(
                    count,
                    Game.CollectionUnit.CollectionBasicBrandIds[1],
                    true
                );
                return () => GiftBrandVoucherEffect.Create(null, chosen, shown);
            case "storePack":
                var bought = Game.CollectionUnit.RewardRandomBasicVoucher(count);
                var pack =
                    count > 4 ? KivoStoreID.VoucherL
                    : count > 1 ? KivoStoreID.VoucherM
                    : KivoStoreID.VoucherS;
                return () => VoucherPackPopup.Create(pack, bought)?.onClose = shown;
            case "dress":
                var piece = Clothes(1);
                return () => GiftDressIconEffect.Create(piece.FirstOrDefault(""), null, shown);
            case "dresses":
                var pieces = Clothes(count);
                return () => RewardDressEffectControl.Create(pieces, null, shown);
            default:
                throw new FormatException(
                    "one of cash, cashStar, likes, energy, cap, gems, tickets, pencils, festival, globes, picture, bottles, vouchers, brandVouchers, storePack, dress, dresses"
                );
        }
    }

    static List<string> Clothes(int count)
    {
        var pieces = Game.BrandUnit.GetRandomUnrewardDressIdsFromBrand(
            Game.CollectionUnit.CollectionBasicBrandIds,
            count
        );
        Game.BrandUnit.RewardDressIds(pieces, false);
        return pieces;
    }
}
