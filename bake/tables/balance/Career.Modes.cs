/*
 * Plays the special modes for one simulated player by driving the game's own units. AnswerPhone
 * turns a call into an accepted mission, and PlayMode later plays at most one step of what is
 * open: the price is taken, the prizes are handed out, the unit closes the mission, and Finish
 * counts it and moves the clock. TakeSmallThings, SpinWheels and CompleteCollections handle income
 * and spending that need no call. All of them work on the shared game state and on Now, so the
 * order in which they run changes the outcome.
 */
using Hemline;

namespace Bake;

/// <summary>The modes of a simulated career. Each is accepted, paid and won by its own rules, as soon as there is energy for it.</summary>
sealed partial class Career
{
    /// <summary>
    /// The share is in percent. BagsOpened is the number of bags in hand at which a round ends,
    /// keys not counted.
    /// </summary>
    const int ShareOfWonBattles = 70,
        BagsOpened = 4,
        KeysToTheBox = 3,
        HoursBetweenVotes = 8;

    /// <summary>
    /// Both start at the earliest DateTime, so the first TakeSmallThings brings a vote and a video
    /// at once.
    /// </summary>
    DateTime nextVote,
        nextVideo;

    /// <summary>Who called, at which visit.</summary>
    public List<(int Visit, int Level, MissionType Caller)> Calls { get; } = [];

    /// <summary>The day on which the first collection was complete; 0 while none is.</summary>
    public int FirstCollection { get; private set; }

    /// <summary>
    /// Counts gains only: Gems leaves it alone for negative amounts, so buying vouchers does not
    /// lower it.
    /// </summary>
    public int GemsEarned { get; private set; }

    /// <summary>How often each mode was played to its end.</summary>
    public Dictionary<MissionType, int> Played { get; } = [];

    EnergyData Energy => game.gldStateModel.Energy;

    /// <summary>Answers the phone. False when nobody calls, or her order cannot be taken.</summary>
    bool AnswerPhone()
    {
        if (game.MissionUnit.CheckHasMission() is not { } call)
            return false;
        // Comes before the call is noted, so an order that cannot be taken adds nothing to Calls.
        if (call is MissionBean order && !TakeOrder(order))
            return false;
        Calls.Add((visits, game.MissionUnit.GetCurLevel(), call.missionType));
        // Switched off by a selfie or a fashion tour, and on again by the next call of another
        // kind.
        GameGlobalData.IsSelfieAvailable = call is not (SelfieBean or FashionTourBean);
        Now += TimeSpan.FromSeconds(30);
        switch (call)
        {
            case OutfitBean battle:
                game.OutfitUnit.AcceptOutfitBean(battle, save: false);
                break;
            case TimeLimitBean show:
                game.TimeLimitUnit.AcceptTimeLimitBean(show, save: false);
                break;
            case SelfieBean selfie:
                game.gldStateModel.MissionData.CurSelfieMissionBeans.Add(selfie);
                break;
            case CoverBean cover:
                game.CoverUnit.AcceptCoverBean(cover, save: false);
                break;
            case PickStyleBean pick:
                game.PickStyleUnit.AcceptBean(pick, save: false);
                break;
            case QuickStyleBean quick:
                game.QuickStyleUnit.AcceptBean(quick, save: false);
                break;
            case FashionTourBean tour:
                game.FashionTourUnit.AcceptBean(tour, save: false);
                break;
            case ColoringBean coloring:
                game.ColoringUnit.AcceptBean(coloring, save: false);
                break;
        }
        return true;
    }

    /// <summary>
    /// The first mode that returns true ends the chain, so the order is the priority. False does
    /// not mean that nothing happened: Tour may have closed a tour whose time is up, and Battle may
    /// have started its pause.
    /// </summary>
    bool PlayMode() =>
        HoldShow()
        || MakeCover()
        || PlayRun(game.PickStyleUnit.CurBean?.ConfigBean, MissionType.PickStyle)
        || PlayRun(game.QuickStyleUnit.CurBean?.ConfigBean, MissionType.QuickStyle)
        || TakeSelfie()
        || Battle()
        || Tour()
        || Paint();

    /// <summary>
    /// Checks and takes the energy in one go, and changes nothing when there is too little. Callers
    /// must test it last, or a later condition that fails would cost energy for a mode that is not
    /// played.
    /// </summary>
    bool Pay(int energy)
    {
        if (!Energy.CheckEnergy(energy))
            return false;
        Roll();
        Energy.AddEnergy(-energy);
        return true;
    }

    /// <summary>
    /// The minutes move the simulated clock, on which votes, videos and the pictures to colour
    /// depend.
    /// </summary>
    void Finish(MissionType mode, int minutes)
    {
        Played[mode] = Played.GetValueOrDefault(mode) + 1;
        Now += TimeSpan.FromMinutes(minutes);
    }

    /// <summary>The three steps of a magazine cover, once there is energy for all of them.</summary>
    bool MakeCover()
    {
        // The patterns come first, so without an accepted cover Pay is not reached. The three
        // steps are paid as one sum, and she never stops halfway.
        if (
            game.CoverUnit.CurBean is not { ConfigBean: { } row }
            || !Pay(
                GameGLDConfig.COVER_DESIGN_ENERGY_STEP_1
                    + GameGLDConfig.COVER_DESIGN_ENERGY_STEP_2
                    + GameGLDConfig.COVER_DESIGN_ENERGY_STEP_3
            )
        )
            return false;
        // Remembered before the mission is finished, because TakeLevelRewards needs the level from
        // which she rose.
        int level = game.MissionUnit.GetCurLevel();
        // Cash only stands in for vouchers: it is paid when the row has none or none could be
        // given.
        if (!GiveVouchers(row.RewardVoucher))
            Earn(row.RewardCash);
        game.CoverUnit.FinishMission(save: true);
        if (game.MissionUnit.GetCurLevel() > level)
            TakeLevelRewards(level);
        Finish(MissionType.Cover, 8);
        return true;
    }

    bool HoldShow()
    {
        // The price grows with the models: at 5 energy each, a show with 3 models costs 15.
        if (
            game.TimeLimitUnit.CurTimeLimitBean is not { ConfigBean: { } row } show
            || !Pay(row.CoseEnergyPerModel * row.ModelsCount)
        )
            return false;
        Earn(row.RewardCash);
        // The result is ignored here, since a show pays its cash as well as its vouchers.
        GiveVouchers(row.RewardVoucherCount);
        game.BrandUnit.RewardDressIds(show.RewardsDressIds, save: false);
        game.BagMinigameUnit.AddBagTicket(row.RewardTicket, save: false);
        Like(row.PostLikes);
        game.TimeLimitUnit.FinishMission(save: false);
        Finish(MissionType.TimeLimit, 6);
        return true;
    }

    /// <summary>
    /// Serves both style modes, whose rows share StyleRunConfig; the mode only decides which unit
    /// finishes. The row is null while nothing is accepted.
    /// </summary>
    bool PlayRun(StyleRunConfig? row, MissionType mode)
    {
        if (row is null || !Pay(row.needEnergy))
            return false;
        Earn(row.RewardCash);
        game.BagMinigameUnit.AddBagTicket(row.RewardTicket, save: false);
        // Energy is the substitute when no voucher was given.
        if (!GiveVouchers(row.RewardVoucher))
            Energy.AddEnergyStoreOrReward(row.RewardEnergy);
        if (mode == MissionType.PickStyle)
            game.PickStyleUnit.FinishMission(save: false);
        else
            game.QuickStyleUnit.FinishMission(save: false);
        Finish(mode, 3);
        return true;
    }

    /// <summary>The selfie is taken at one visit, and paid at a later one.</summary>
    bool TakeSelfie()
    {
        // Goes on only with exactly one selfie in the list. A selfie already taken waits until its
        // timer is reached; one without a timer does not wait, since null is not equal to false.
        if (
            game.gldStateModel.MissionData.CurSelfieMissionBeans is not [var selfie]
            || selfie.State == SelfieState.Selfie && selfie.Timer?.IsTargetReached == false
        )
            return false;
        // First pass: the picture is taken and its timer started. The mode is counted here, so the
        // payment in a later pass does not count it again.
        if (selfie.State != SelfieState.Selfie)
        {
            selfie.State = SelfieState.Selfie;
            game.MissionUnit.GiveSelfieTimer(selfie);
            game.TimerUnit.StartTimer(selfie.TimerID, save: false);
            Finish(MissionType.Selfie, 3);
            return true;
        }
        Earn(selfie.RewardCoins);
        Like(selfie.ConfigData?.postLikes ?? 0);
        game.MissionUnit.FinishSelfieMission();
        return true;
    }

    /// <summary>The first battles are announced by phone; the others wait behind their button.</summary>
    bool Battle()
    {
        var unit = game.OutfitUnit;
        if (unit.CurBean is null && unit.OutfitData.FinishOutfitCount >= GLDSync.Outfit.data.Count)
        {
            // She has seen them all. Which one comes again is drawn anew after a restart, so the pause never ends.
            game.TimerUnit.StartTimer(GameGLDTimerID.Outfit, save: false);
            return false;
        }
        // Done before CurBean is read below, so that a battle accepted here can be played in the
        // same call.
        if (unit.TryCreateNextNoDialogOutfitMission() is { } next)
            unit.AcceptOutfitBean(next, save: false);
        // A battle costs energy or main currency, depending on its row. Decrease pays and tells
        // whether it could, as Pay does, so it also has to be the last test.
        if (
            unit.CurBean?.ConfigBean is not { } row
            || !(
                row.IsEnergyCostType
                    ? Pay(row.CostCount)
                    : game.RoleProfileUnit.MainCurrency.Decrease(row.CostCount)
            )
        )
            return false;
        if (Chance.Range(0, 100) < ShareOfWonBattles)
            Give(row.RewardType, row.RewardValue);
        // The place is drawn apart from the win above, so a lost battle can still bring a prize
        // for its place.
        int place = Chance.Range(1, 6);
        // A voucher prize counts as a single one, whatever the row's RewardCount says.
        if (unit.GetOutfitRankDataById(place) is { } prize)
            Give(
                prize.FirstRewardType,
                prize.FirstRewardType == CommonRewardType.voucher ? 1 : prize.RewardCount
            );
        unit.FinishMission(true);
        unit.StartOutfitCoolDownTimer();
        Finish(MissionType.Outfit, 5);
        return true;
    }

    bool Tour()
    {
        var unit = game.FashionTourUnit;
        if (unit.CurBean is not { ConfigBean: { } plan } tour)
            return false;
        // Closing a tour that has run out takes no time and returns false, so PlayMode can still
        // go on to Paint.
        if (tour.Timer is { IsTiming: true, IsTargetReached: true })
        {
            unit.FinishMission();
            return false;
        }
        // A copy, because new cards are created inside the loop, which may change the list being
        // walked.
        foreach (var card in tour.CurFashionTourSubBeans.ToList())
        {
            if (card is not { SubConfigBean: { } row, Timer: { } timer })
                continue;
            // An unavailable card whose time has come is accepted and can be played in this same
            // pass. In any other state a reached timer means that the card has run out, and a new
            // one of its type replaces it.
            if (timer.IsTargetReached && card.State == FashionTourState.Unavailable)
                unit.ChangBeanStateAccept(card);
            else if (timer.IsTargetReached)
            {
                unit.CreateTimeFashionTourSubBean(row.MissionType, false);
                continue;
            }
            // Energy is taken only once the card is accepted and she owns all its brands; an empty
            // list of brands passes.
            if (
                card.State != FashionTourState.Accept
                || !row.BrandIDs.TrueForAll(game.BrandUnit.IsBrandPurchase)
                || !Pay(row.CostEnergyPerModel * row.ModelsCount)
            )
                continue;
            Earn(row.RewardCash);
            game.BagMinigameUnit.AddBagTicket(row.RewardTicket, save: false);
            if (!GiveVouchers(row.RewardVoucherCount))
                Gems(row.RewardAlternateGem);
            // Kept to tell which thresholds this card crosses, since AddProgress moves the points.
            int before = tour.GlobePoint;
            unit.AddProgress(row.RewardGlobe);
            // The lower end is excluded and the upper included, so a prize is not given twice:
            // going from 40 to 60 points brings those at 50 and 60, but not the one at 40, which
            // was reached before.
            foreach (var (i, points) in plan.RewardPoints.Index())
                if (before < points && points <= tour.GlobePoint)
                    Give(plan.RewardTypes[i], plan.RewardCount[i]);
            // The same test for the brand's own threshold, which brings all the clothes of that
            // brand.
            if (
                before < plan.RewardBrandPoint
                && plan.RewardBrandPoint <= tour.GlobePoint
                && game.BrandUnit.GetItemData(plan.RewardBrandID) is { } brand
            )
                game.BrandUnit.RewardDressIds(brand.itemIds, save: false);
            unit.CreateTimeFashionTourSubBean(row.MissionType, false);
            Finish(MissionType.FashionTour, 3 * row.ModelsCount);
            return true;
        }
        return false;
    }

    bool Paint()
    {
        var unit = game.ColoringUnit;
        if (!unit.IsWithInColoring())
            return false;
        var purse = game.RoleProfileUnit;
        ColoringPencilType[] pencils =
        [
            ColoringPencilType.Red,
            ColoringPencilType.Silver,
            ColoringPencilType.Gold,
        ];
        foreach (var picture in unit.CurBean!.CurColoringPictureBeans.ToList())
        {
            if (picture.ConfigBean is not { } row)
                continue;
            // The stored time is in ticks, kept in a slot for each mission type.
            var end = new DateTime(
                game.gldStateModel2.ColoringData.SubMissionFreshTime[(int)row.MissionType]
            );
            if (end <= Now && picture.State == ColoringPictureState.None)
                unit.ChangBeanStateStart(picture);
            // Zip pairs by position, so the row's prices must stand in the order red, silver,
            // gold.
            var prices = pencils.Zip(row.PencilPrices).ToList();
            // All three colours are checked before any is taken, so a picture is never half paid.
            if (
                picture.State != ColoringPictureState.Start
                || prices.Exists(price => purse.GetPencilAmount(price.First) < price.Second)
            )
                continue;
            prices.ForEach(price =>
                purse.ChangePencilAmount(price.First, -price.Second, save: false)
            );
            // The collection's own brand gets a voucher while it still needs one; after that she
            // gets the voucher's worth in gems.
            if (game.CollectionUnit.GetNeedVoucherCount(unit.CurBean.ConfigBean!.RewardBrandID) > 0)
                game.CollectionUnit.ChangeVoucherCount(
                    unit.CurBean.ConfigBean.RewardBrandID,
                    1,
                    save: false
                );
            else
                Gems(GameGLDConfig.VOUCHER_PRE_GEM);
            unit.FinishPictureMission();
            picture.State = ColoringPictureState.End;
            unit.CreateColoringPictureBean(row.MissionType);
            Finish(MissionType.Coloring, 10);
            return true;
        }
        return false;
    }

    /// <summary>What waits at every visit without a call: votes, a video, bags, the league, and a day's wheels at the first.</summary>
    void TakeSmallThings()
    {
        if (Now >= nextVote)
        {
            // Multiplied first and divided last: in whole numbers a percentage below 100 divided
            // by 100 would be 0. With 2 energy and 50 percent, 6 * 2 * 50 / 100 gives 6.
            Energy.AddEnergyStoreOrReward(
                6 * GameGLDConfig.VOTE_RIGHT_ENENRY * GameGLDConfig.VOTE_RIGHT_PRECENT / 100
            );
            // Counted from now and not from the time that was due, so a long absence brings one
            // vote instead of all that were missed.
            nextVote = Now.AddHours(HoursBetweenVotes);
        }
        if (Now >= nextVideo)
        {
            Gems(GameGLDConfig.RV_REWARD_GRM);
            nextVideo = Now.AddHours(GameGLDConfig.RV_REWARD_INTERVAL_HOURS);
        }
        if (game.MissionUnit.GetCurLevel() >= GameGLDConfig.BAG_MINIGAME_LEVEL)
            OpenBags();
        TakeLeagueRewards();
    }

    void OpenBags()
    {
        var unit = game.BagMinigameUnit;
        if (unit.GetBagTicket() == 0)
            unit.AddBagTicket(1, save: false); // it has come back meanwhile
        unit.CheckVoucherNum();
        Roll();
        // The ticket is spent after the round, also when the round ended at the heart and brought
        // nothing.
        for (; unit.GetBagTicket() > 0; unit.CostBagTicket(save: false))
            PlayRound(
                Chance.Of(GLDSync.BagMinigame.data).BagValues.ConvertAll(bag => (BagType)bag)
            );
    }

    /// <summary>The third key brings everything, the heart nothing; with enough bags in hand she stops.</summary>
    void PlayRound(List<BagType> bags)
    {
        List<BagType> found = [];
        int keys = 0;
        Roll();
        foreach (var bag in bags)
        {
            // Leaves before the loop that pays, so whatever was found so far is lost.
            if (bag == BagType.GameOver)
                return;
            // Keys are not added to the bags in hand: after gem, key, cash, key she holds two bags
            // and goes on.
            if (bag != BagType.Key)
                found.Add(bag);
            else if (++keys == KeysToTheBox)
            {
                GiveVouchers(game.BagMinigameUnit.VoucherCount);
                // The whole round now counts as found, including bags that were not opened. Its
                // count is what ends this loop below, and bags of a kind without a branch in the
                // paying loop bring nothing.
                found = bags;
            }
            if (found.Count >= BagsOpened)
                break;
        }
        foreach (var bag in found)
        {
            int amount = GameGLDBagMinigameUnit.GetRewardValue(bag);
            if (bag is BagType.SmallGemPack or BagType.LargeGemPack)
                Gems(amount);
            else if (bag is BagType.SmallEnergyPack or BagType.LargeEnergyPack)
                Energy.AddEnergyStoreOrReward(amount);
            else if (bag is BagType.SmallMoneyPack or BagType.LargeMoneyPack)
                Earn(amount);
            else if (bag == BagType.RandomVoucher)
                GiveVouchers(1);
        }
    }

    void TakeLeagueRewards()
    {
        var unit = game.GeneralRankUnit;
        int league = unit.GeneralRankOverallData.CurLeagueNumber;
        foreach (var row in unit.GetRewardDatasByLeague(league) ?? [])
        {
            // A smaller rank is better: at rank 3 the row with flag 5 is paid and the one with
            // flag 1 is not. HaveCollected keeps a row from paying again at the next visit.
            if (row.HaveCollected || row.RankFlag < unit.GeneralRank)
                continue;
            row.HaveCollected = true;
            Earn(row.Cash);
            Gems(row.Gem);
            Energy.AddEnergyStoreOrReward(row.Energy);
            GiveVouchers(row.Voucher);
            game.BagMinigameUnit.AddBagTicket(row.BagTicket, save: false);
        }
        // Comes after the rewards, which are looked up by the league in which she has been until
        // now.
        if (unit.GeneralRank == 1 && league < GameGLDConfig.MAX_LEAGUE_NUMBER)
            unit.PromoteToNextLeagua();
    }

    void SpinWheels()
    {
        Spin(1);
        for (int spin = 0; spin < GameGLDConfig.DAILY_PREMIUM_SPIN_COUNT; spin++)
            Spin(2);
        Gems(GemIncome.OfAchievements());
    }

    void Spin(int wheel)
    {
        Roll();
        // Each slot takes its chance off the draw, and the one that brings it below zero wins.
        // With chances of 20, 30 and 50, a draw of 45 leaves 25 and then -5, so the second slot
        // pays. If the chances add up to less than the draw, nothing is won.
        double at = Chance.Value * 100;
        foreach (var slot in GLDSync.SpinWheel.data.Where(slot => slot.WheelType == wheel))
            if ((at -= slot.Chance) < 0)
            {
                Give(slot.RewardType, slot.PrizeAmount);
                return;
            }
    }

    /// <summary>
    /// Hands out a prize by its kind; a kind without a case here brings nothing.
    /// </summary>
    void Give(CommonRewardType kind, int amount)
    {
        switch (kind)
        {
            case CommonRewardType.cash:
                Earn(amount);
                break;
            case CommonRewardType.gem:
                Gems(amount);
                break;
            case CommonRewardType.energy:
                Energy.AddEnergyStoreOrReward(amount);
                break;
            case CommonRewardType.ticket:
                game.BagMinigameUnit.AddBagTicket(amount, save: false);
                break;
            // The guard itself gives the vouchers. The body runs only when it gave none, and then
            // pays their worth in gems.
            case CommonRewardType.voucher when !GiveVouchers(amount):
                Gems(amount * GameGLDConfig.VOUCHER_PRE_GEM);
                break;
        }
    }

    void Like(int likes) => game.RoleProfileUnit.IncreaseMainRoleLikesAmount(likes, save: false);

    void Gems(int amount)
    {
        game.RoleProfileUnit.ChangeMainRoleGem(amount, save: false);
        GemsEarned += Math.Max(amount, 0);
    }

    /// <summary>
    /// True only if at least one voucher was handed out. A count of zero or less gives false, as
    /// does a game that has none to give, and callers use that to pay a substitute.
    /// </summary>
    bool GiveVouchers(int count)
    {
        Roll();
        return count > 0 && game.CollectionUnit.RewardRandomBasicVoucher(count).Count > 0;
    }

    /// <summary>Vouchers become clothes, and gems become vouchers of the collection that lacks the fewest pieces.</summary>
    void CompleteCollections()
    {
        var unit = game.CollectionUnit;
        // Must stay a lazy query: Any and MinBy evaluate it anew at each turn, so a collection
        // drops out as soon as it needs no more. A fixed list would go on buying for it until the
        // gems ran out.
        var open = unit.CollectionBasicBrandIds.Where(brand => unit.GetNeedVoucherCount(brand) > 0);
        while (
            game.RoleProfileUnit.MainRoleGemAmount >= GameGLDConfig.VOUCHER_PRE_GEM && open.Any()
        )
        {
            Gems(-GameGLDConfig.VOUCHER_PRE_GEM);
            unit.ChangeVoucherCount(open.MinBy(unit.GetNeedVoucherCount), 1, save: false);
        }
        // Runs after the buying, so that vouchers bought above are used as well. Each one brings
        // the first piece of its brand that she does not have yet, and the loop ends when the
        // brand has no vouchers left.
        foreach (int brand in unit.CollectionAllBrandIds)
            for (; unit.GetVoucherCount(brand) > 0; unit.ChangeVoucherCount(brand, -1, save: false))
                game.BrandUnit.RewardDressIds(
                    [
                        .. game
                            .BrandUnit.GetItemData(brand)!
                            .itemIds.Where(id => !game.BrandUnit.isRewardedDress(id))
                            .Take(1),
                    ],
                    save: false
                );
        // Set once and then kept. One is added because 0 means none, so a collection completed
        // while days is 0 is noted as day 1.
        if (FirstCollection == 0 && unit.CollectionBasicBrandIds.Exists(unit.IsGetAllDressOfBrand))
            FirstCollection = days + 1;
    }
}
