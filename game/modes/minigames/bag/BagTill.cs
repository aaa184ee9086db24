namespace Hemline;

/// <summary>The money and the saved state behind a round: which layout is dealt, and what its start costs.</summary>
public sealed class BagTill(GameGLDControl game)
{
    const int TutorialLayout = 0;

    GameGLDBagMinigameUnit Unit => game.BagMinigameUnit;

    public int Tickets => Unit.GetBagTicket();
    public bool IsTutorialDone => Unit.BagMinigameData.IsFirstFlowShowed;

    /// <summary>One of the brands that this game pays still needs a voucher.</summary>
    public bool CanRewardVoucher =>
        game.CollectionUnit.IsCanRewardVoucher(game.CollectionUnit.GetBrandVoucherForThisFeature());

    public static bool IsTicketPack(KivoStoreID pack) =>
        pack is KivoStoreID.TicketS or KivoStoreID.TicketM or KivoStoreID.TicketL;

    /// <summary>Fixes the layout of a new round. Nothing is spent yet.</summary>
    public void Deal(BagMinigameData round)
    {
        int next = round.IsDebugMode ? round.DesignateIndex : Unit.BagAllBeansList[0];
        round.IsDebugMode = false;
        round.DesignateIndex = IsTutorialDone ? next : TutorialLayout;
        if (GLDSync.BagMinigame.GetBean(round.DesignateIndex) is null)
        {
            Log.Warning($"the bags have no layout {round.DesignateIndex}");
            round.DesignateIndex = TutorialLayout;
        }
        round.BagBean = GLDSync.BagMinigame.GetBean(round.DesignateIndex)!;
        round.AllBagRewardDatas = GameGLDBagMinigameUnit.FullBagRewardDatas(round.DesignateIndex);
        Log.Plain(
            $"the bags deal layout {round.DesignateIndex}; layouts left: {Unit.BagAllBeansList.Count}"
        );
        round.BagMinigameBeans.Clear();
        round.BagMinigameBeans.AddRange(Exchange(round.AllBagRewardDatas).Select(TypeOf));
    }

    static BagType TypeOf((BagType Type, int Amount) bag) => bag.Type;

    /// <summary>Exchanges anew what is still to come. She may have bought the last vouchers that she needed during the round.</summary>
    public void Review(BagMinigameData round)
    {
        if (round is { IsFullReward: true } or { IsEarlyReward: true })
            return; // what is paid stays
        var left = round.BagMinigameBeans;
        var contents = Exchange(round.AllBagRewardDatas).TakeLast(left.Count).Select(TypeOf);
        round.BagMinigameBeans = [.. contents];
        round.ReviewedSignal.Dispatch();
    }

    /// <summary>What these bags pay her now: energy for a voucher, and gems for a bottle, that would be of no use to her.</summary>
    public List<(BagType Type, int Amount)> Exchange(List<(BagType Type, int Amount)> bags)
    {
        bool needsVoucher = CanRewardVoucher,
            needsBottles = game.ColorFeatureUnit.HasRoomForBottles(
                bags.AmountOf(CommonRewardType.bottle)
            );
        return bags.ConvertAll(bag =>
            bag.Type switch
            {
                BagType.RandomVoucher when !needsVoucher => GameGLDBagMinigameUnit.Bag(
                    BagType.LargeEnergyPack
                ),
                BagType.Bottle when !needsBottles => GameGLDBagMinigameUnit.Bag(
                    BagType.LargeGemPack
                ),
                _ => bag,
            }
        );
    }

    /// <summary>False when the player has none.</summary>
    public bool PayTicket()
    {
        Unit.Refill(); // the free one may have come while she stood here
        return Pay(CommonRewardType.ticket, 1, Begin);

        void Begin()
        {
            OpenRound();
            if (Tickets < 1)
                Unit.StartRefill();
        }
    }

    /// <summary>Pays a round in gems. False when the player has too few.</summary>
    public bool PayGems() => SpendGems(GameGLDConfig.TICKETS_PRE_GEM, OpenRound);

    /// <summary>False when the player has too few.</summary>
    public bool SpendGems(int price, Action bought) => Pay(CommonRewardType.gem, price, bought);

    bool Pay(CommonRewardType kind, int price, Action bought) =>
        game.Purse.Pay(
            kind,
            price,
            () =>
            {
                if (price > 0)
                    Report(new Cost(kind, price));
                bought();
            }
        );

    void OpenRound()
    {
        if (!IsTutorialDone)
        {
            var layouts = Unit.BagAllBeansList;
            layouts.Remove(TutorialLayout); // an earlier first round may have taken it out
            layouts.Insert(0, TutorialLayout);
        }
        Unit.BagMinigameData.IsRoundOpen = true;
    }

    static void Report(Cost price) =>
        DDNA.Transaction(new(true, price.Spent, null, BagMinigameData.GameName));
}
