/*
 * Presents the running event to the runway scene as a job: the configuration row gives its terms,
 * and the bean holds the progress. Running builds a new job at each call, so whatever must outlast
 * a scene load is kept in the bean or in GlobalData, not in this object. Finished models move the
 * state from StyleStart to StyleEnd through Advance, and EndStyling can end it sooner. Gather
 * turns the same row into the prizes shown beforehand and those offered at the end.
 */
namespace Hemline;

/// <summary>A runway event as a job. Its countdown begins with the first styled model.</summary>
public sealed class TimeLimitJob(GameGLDControl game, TimeLimitBean bean, TimeLimitConfigBean row)
    : RunwayJob(game)
{
    const int GemsForDresses = 2,
        GemsForVoucher = 3;

    /// <summary>The event that runs; null when there is none, or when the tables have lost its row.</summary>
    public static TimeLimitJob? Running(GameGLDControl game) =>
        game.TimeLimitUnit.CurTimeLimitBean is { ConfigBean: { } row } bean
            ? new(game, bean, row)
            : null;

    public override KivoSceneID Scene => KivoSceneID.TimeLimit;
    public override string Place => "beach";
    public override string Title => Language.Get("game_txt_tle_fashion_show");
    public override List<int> BrandIDs => row.BrandIDs;
    public override List<string> ClientIds => bean.ClientIds;
    public override Dictionary<string, List<string>> ModelsDressIds => bean.ModelsDressIds;
    public override int EnergyPerModel => row.CoseEnergyPerModel;
    /// <summary>
    /// Only StyleEnd counts as over, and the line-up shows its outcome panel instead of the next
    /// model as soon as this is true.
    /// </summary>
    public override bool IsOver => bean.State == TimeLimitState.StyleEnd;
    public override KivoTimerData? Timer => bean.Timer;
    protected override TimeSpan TimeBeforeStart => TimeSpan.FromSeconds(row.ExpiredTime);

    /// <summary>A model is styled, and others are still to be.</summary>
    public bool IsCountingDown => bean.State == TimeLimitState.StyleStart;

    /// <summary>
    /// Kept in the bean so that it survives the scene load after styling; the line-up reads it once
    /// and then empties it, so the same model is not celebrated twice.
    /// </summary>
    public override string NeedDealClientId
    {
        get => bean.NeedDealClientId;
        set => bean.NeedDealClientId = value;
    }

    public override bool isCostedEnergy
    {
        get => bean.isCostedEnergy;
        protected set => bean.isCostedEnergy = value;
    }

    /// <summary>
    /// These three return references, so an assignment writes straight into GlobalData. The line-up
    /// sets a flag, the scene is entered again, and the newly built job still finds it there.
    /// </summary>
    public override ref bool IsStyleNext => ref GlobalData.isStyleInTimeLimit;
    public override ref string StyleClientId => ref GlobalData.styleClientIdInTimeLimit;
    public override ref bool IsShowNext => ref GlobalData.isShowInTimeLimit;

    protected override void EndStyling() => bean.State = TimeLimitState.StyleEnd;

    public override void MakeCurrent() => GlobalData.CurMission = bean;

    public override bool PayEnergy()
    {
        // A refused payment ends here, so no start of a mission is reported for it.
        if (!base.PayEnergy())
            return false;
        DDNA.Send(DDNAType.missionStarted);
        return true;
    }

    public override void FinishModel(string clientId, List<string> outfit)
    {
        DDNA.Send(DDNAType.missionCompleted); // first, so that it names the model who was at work
        base.FinishModel(clientId, outfit);
    }

    protected override void Advance()
    {
        // Any other state is left as it is, so a job that has reached StyleEnd cannot fall back to
        // StyleStart.
        if (bean.State is TimeLimitState.Accept or TimeLimitState.StyleStart)
            bean.State = isFinishAllModels ? TimeLimitState.StyleEnd : TimeLimitState.StyleStart;
        StartTimerIfDue();
    }

    public void StartTimerIfDue()
    {
        if (bean.isNeedStartTimer)
            Game.TimerUnit.StartTimer(bean.TimerID, save: true);
    }

    /// <summary>Half of the event's likes are shared evenly, the rest by chance.</summary>
    public override int[] PhotoLikes(int photos)
    {
        // The cast rounds each even share down, and what is cut off goes into the random pool.
        // With 100 likes and 4 photos the base is 12, which leaves 100 - 48 = 52 to chance.
        int baseLike = (int)(row.PostLikes * .5f / photos),
            totalLike = row.PostLikes - photos * baseLike;
        int[] likes = new int[photos];
        for (int i = 0; i < photos; i++)
        {
            // Each photo draws from what the earlier ones left, and the last takes the remainder,
            // so the sum is exactly PostLikes.
            int randomLike = i == photos - 1 ? totalLike : Chance.Range(0, totalLike);
            totalLike -= randomLike;
            likes[i] = baseLike + randomLike;
        }
        return likes;
    }

    /// <summary>
    /// Festival currency is offered only for a full job, whereas Preview shows it regardless of
    /// IsFull.
    /// </summary>
    public override Prizes Offer() => Gather(festivalCounts: IsFull);

    public override Prizes Preview() => Gather(festivalCounts: true);

    /// <summary>Pencils, or else the festival's currency, take the place of tickets, bottles and the voucher.</summary>
    Prizes Gather(bool festivalCounts)
    {
        Prizes prizes = [new LikesPrize(row.PostLikes), Prize.Cash(row.RewardCash)];
        // The row only decides whether there is energy at all; the amount comes from the bean and
        // depends on whether the styling is over.
        if (row.RewardEnergy > 0)
            prizes.Add(Prize.Energy(bean.GetRewardsEnergy(IsOver)));
        var seasonal = SeasonalPrize(festivalCounts);
        prizes.Add(seasonal);
        // A job that is not full stops at likes, cash, energy and the seasonal prize.
        if (!IsFull)
            return prizes;

        var bottles = new BottlePrize(seasonal is null ? row.RewardBottle : 0);
        if (seasonal is null)
            prizes.Add(Prize.Tickets(row.RewardTicket));
        prizes.Add(bottles.IfNeeded);
        bool givesDresses = CanGiveDresses,
            owesVoucher = seasonal is null && row.RewardVoucherCount > 0;
        // Prizes that cannot be given become gems in one sum. If the dresses are withheld and an
        // owed voucher is not granted, that is 2 + 3 = 5, plus whatever the bottles add. A
        // seasonal prize removes the voucher's share, but not that of the dresses.
        int gems = bottles.InGems;
        if (!givesDresses && row.RewardDressCount > 0)
            gems += GemsForDresses;
        if (owesVoucher && !bean.IsRewardVoucher)
            gems += GemsForVoucher;
        prizes.Add(Prize.Gems(gems));
        if (givesDresses)
            prizes.Add(new DressPrize(bean.RewardsDressIds));
        if (owesVoucher && bean.IsRewardVoucher)
            prizes.Add(new VoucherPrize(1) { Source = VoucherFromType.TimeLimit_Show });
        return prizes;
    }

    /// <summary>
    /// Coloring comes before the festival, and its pencils ignore festivalCounts. Null means that
    /// tickets, bottles and the voucher stay in play.
    /// </summary>
    Prize? SeasonalPrize(bool festivalCounts)
    {
        if (Game.ColoringUnit.IsWithInColoring())
        {
            var (pencil, amount) = GameGLDColoringUnit.GetTlePencilConfigReward();
            return new PencilPrize(pencil, amount);
        }
        return festivalCounts && GameGlobalData.IsFestival && row.RewardFestivalCurrency > 0
            ? Prize.FestivalCurrency(row.RewardFestivalCurrency)
            : null;
    }

    /// <summary>
    /// All or nothing: one dress that is already unlocked, or a list of the wrong length, withholds
    /// them all. When true, the list has at least one id, which the prize row needs because it
    /// shows the first.
    /// </summary>
    bool CanGiveDresses =>
        row.RewardDressCount > 0
        && bean.RewardsDressIds.Count == row.RewardDressCount
        && !bean.RewardsDressIds.Exists(Game.BrandUnit.IsUnlockDressId);

    /// <summary>A prize dress may be the last piece that a brand lacked.</summary>
    public override bool Collect(Prizes prizes)
    {
        // Must be noted before the prizes are collected, since afterwards a brand completed just
        // now looks like one that was complete before.
        var lacking = BrandIDs.FindAll(brand => !Game.BrandUnit.IsBrandPurchase(brand));
        if (!base.Collect(prizes))
            return false;
        foreach (int brand in lacking.FindAll(Game.BrandUnit.IsBrandPurchase))
            DDNA.Achievement(
                "TimeLimit_CatalogUnlocked",
                "CatalogUnlocked",
                1,
                $"unlocked_catalog_{CatalogsDataExtension.GetBrandResName(brand)}"
            );
        return true;
    }

    protected override void Finish()
    {
        Game.AchievementUnit.ChangeProgress(AchievementType.TLEMission, null, save: true);
        Game.TimeLimitUnit.FinishMission(save: true);
    }

    public override void Leave() => GlobalData.CurMission = null;
}
