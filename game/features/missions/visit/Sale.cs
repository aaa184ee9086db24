namespace Hemline;

/// <summary>The reckoning of one sold look. Its extras are drawn at once and noted in the order; nothing is paid before it is collected.</summary>
public sealed class Sale
{
    readonly GameGLDControl game;
    readonly MissionBean mission;
    readonly Prizes prizes = [];

    public Sale(GameGLDControl game, MissionBean mission)
    {
        this.game = game;
        this.mission = mission;
        Rows = SaleRow.Of(
            mission
                .DemandBeans.Select(static demand => demand.DressItemHolder)
                .OfType<KivoDressItemHolder>()
        );
        Cost = Rows.Sum(static row => row.Cost);
        Profit = Rows.Sum(static row => row.Price) - Cost;
        DrawExtras(mission.ConfigBean!);
    }

    public List<SaleRow> Rows { get; }
    public int Cost { get; }
    public int Profit { get; private set; }

    void DrawExtras(MissionConfigBean row)
    {
        mission.GemAmount = 0;
        if (
            !GameGlobalData.IsHideFeatures
            && row.VenueType != VenueType.None
            && GameGLDConfig.MISSION_EVENT_REWARD_GEM is [var lucky, var usual, ..]
        )
            mission.GemAmount = Chance.Range(0, 100) < lucky.y ? lucky.x : usual.x;
        if (game.ColoringUnit.IsWithInColoring())
        {
            var (pencil, amount) = GameGLDColoringUnit.GetRegularPencilConfigReward();
            mission.ColoringPencil = new((int)pencil, amount);
        }
        else if (GameGlobalData.IsFestivalBarEnable)
            mission.FesCurrencyAmount = Chance.Range(1, 3);
        if (!GameGlobalData.IsBottleFeature || row.RewardBottles < 1)
            return;
        var doubled = new BottlePrize(row.RewardBottles * 2); // a video may ask for so many
        mission.GemAmount += doubled.InGems / 2;
        mission.ColorBottles = doubled.CanBeGiven
            ? game.ColorFeatureUnit.TryGetRandomBottles(row.RewardBottles)
            : [];
    }

    /// <summary>The profit and every extra. What the clothes cost comes back only once.</summary>
    public void Double()
    {
        Profit *= 2;
        mission.GemAmount *= 2;
        mission.FesCurrencyAmount *= 2;
        mission.ColoringPencil = new(mission.ColoringPencil.x, mission.ColoringPencil.y * 2);
        if (mission.ColorBottles.Count > 0)
            mission.ColorBottles = game.ColorFeatureUnit.TryGetRandomBottles(
                mission.ConfigBean!.RewardBottles * 2
            );
    }

    /// <summary>The order is sold and paid in one save, and only once.</summary>
    public void Collect()
    {
        if (prizes.IsBooked)
            return;
        game.Together(() =>
        {
            mission.cashAmount = Cost + Profit;
            mission.State = MissionState.Sale;
            game.AchievementUnit.ChangeProgress(
                AchievementType.CashFromMission,
                null,
                save: true,
                Profit
            );
            Report();
            if (!IsRepeated)
                AddPrizes();
            prizes.Book();
        });
    }

    /// <summary>The tutorial's client has paid before the first new level. Should she come again after it, she pays nothing.</summary>
    bool IsRepeated => game.MissionUnit.GetCurLevel() > 1 && !game.FirstFlowUnit.isOver;

    void AddPrizes()
    {
        prizes.Add(Prize.Cash(mission.cashAmount));
        prizes.Add(Prize.Gems(mission.GemAmount));
        prizes.Add(new BottlePrize(mission.ColorBottles));
        prizes.Add(new PencilPrize(Pencil, mission.ColoringPencil.y));
        prizes.Add(Prize.FestivalCurrency(mission.FesCurrencyAmount));
    }

    /// <summary>What was collected flies to its bars, one kind after the other. Pencils do not follow a pack of bottles.</summary>
    public void Fly(Action done)
    {
        var kinds = prizes.Select(static prize => prize.Kind).ToList();
        if (kinds.Contains(CommonRewardType.bottle))
            kinds.Remove(CommonRewardType.pencil);
        prizes.Fly(KivoMainController.Canvas_UI, done, [.. kinds]);
    }

    public ColoringPencilType Pencil => (ColoringPencilType)mission.ColoringPencil.x;

    void Report()
    {
        List<DDNAVirtual> extras =
        [
            new(mission.GemAmount, DDNAVirtualName.gem),
            new(mission.ColorBottles.Count, DDNAVirtualName.colorBottle),
            new(mission.FesCurrencyAmount, DDNAVirtual.Festival),
        ];
        List<DDNAVirtual> received =
        [
            new(mission.cashAmount, DDNAVirtualName.cash),
            .. extras.Where(static extra => extra.virtualCurrencyAmount > 0),
        ];
        List<DDNAItem>? pencils = mission.ColoringPencil.y is > 0 and var count
            ? [new(count, Pencil.ToDDNAPencilType(), "pencils")]
            : null;
        DDNA.Transaction(new(false, null, null, received, pencils, "collect"));
    }
}
