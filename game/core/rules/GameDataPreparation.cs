/*
 * Brings the saved records into a state that the game can go on from. Run is the way in, and its
 * order counts: first energy and gems for a new player, then the tables, then the catch-up of
 * older records, then the units that resume missions, and a save after them. Update compares the
 * recorded version with a limit at each step, so one old record may pass through several. Without
 * a crumb the steps run just the same.
 */
namespace Hemline;

/// <summary>Makes the career ready: once in a run, before the player sees the shop.</summary>
/// <param name="crumb">Hears each step, for crash reports.</param>
public sealed class GameDataPreparation(GameGLDControl game, Action<string>? crumb = null)
{
    GameGLDStateModel Record => game.gldStateModel;
    GameGLDStateModel2 Record2 => game.gldStateModel2;

    /// <param name="isNewPlayer">Somebody who has just said how old she is.</param>
    public void Run(bool isNewPlayer)
    {
        GLDSync.General.GetLocal();
        if (Record.IsNewInstalled || isNewPlayer)
            Welcome();
        game.ConfigHolder.ReadTables();
        game.GeneralRankUnit.CheckAndResetCurLeagueRankLikes();
        game.GeneralRankUnit.ResetCurLeagueRewardData();
        if (Record.ShouldUpdated)
            Update(Record.RecordedVersion);

        crumb?.Invoke($"finish cover installation  ;  curVersion : {Record.Version}");
        game.RoleProfileUnit.calculateIdleLike();
        // Without a GameGlobalData instance the right side is not evaluated either, so
        // RevertCurMissionForGlobalData is not called.
        if (GameGlobalData.Instance is { } run)
            run.CurMission = game.MissionUnit.RevertCurMissionForGlobalData();
        game.MissionUnit.GameStartDeal();
        // Only a new installation counts here; somebody who is new through isNewPlayer alone sends
        // no levelUp.
        if (Record.IsNewInstalled)
            DDNA.Send(DDNAType.levelUp);
        game.ColoringUnit.CheckIsHaveMission();
        game.TimeLimitUnit.GoOn();
        game.BagMinigameUnit.GiveBackTicket();
        game.SaveStates();
        PhotoDrafts.SettleAll(Record, Record2);
    }

    void Welcome()
    {
        Record.Energy.ResetInitData(
            GameGLDConfig.MAIN_ROLE_START_ENERGY,
            GameGLDConfig.MAIN_ROLE_MAX_ENERGY
        );
        game.RoleProfileUnit.ChangeMainRoleGem(GameGLDConfig.MAIN_ROLE_START_GEM, save: true);
        crumb?.Invoke(
            $"adjust energy : {Record.Energy.Energy} and gem : {Record.RoleOtherData.gem}"
        );
    }

    /// <summary>Records of older versions catch up with what has changed since.</summary>
    void Update(int version)
    {
        // Reports a step only if it is due and hands the condition back, so that the call can
        // stand inside an if. Conditions written after the call are not part of the report: a
        // crumb may appear for a step whose body is then skipped.
        bool Step(string name, bool isDue = true)
        {
            if (isDue)
                crumb?.Invoke(
                    $"{name} recordVersion : {version} and curVersion : {Record.Version}"
                );
            return isDue;
        }

        Step(" adjust data for old user.");
        if (version <= 21)
            Record.OtherData.IsOldUser134 = true;
        // Ordinary and extra energy are passed on as one sum: 30 and 5 extra give 35.
        Record.Energy.resetEnergy(Record.Energy.Energy + Record.Energy.ExtraEnergy);
        game.SpecialOfferUnit.StartNewInterval(GameGLDConfig.FIXED_SPECIAL_TIMER_INTERVAL);
        Step("point 2.");
        ABTestManager.ClearABTestKey();
        if (Step("check brand for ver 1.2.4 .", version < 10))
            UpdatePromotions();
        if (Step("check cover design for ver 1.2.5 .", version <= 10))
            game.CoverUnit.UptoLevel();
        // Only an empty list is filled, by the player's current level; a player who owns any brand
        // keeps the list as it is.
        if (
            Step(
                "check unlock brand for ver 1.2.8 .",
                version <= 13 && game.BrandUnit.BrandData.PurBrands.Count == 0
            )
        )
            game.BrandUnit.BrandData.PurBrands.AddRange(
                game.BrandUnit.GetBrandLowerLevel(game.MissionUnit.GetCurLevel())
            );
        // Applies to players without gems. Below version 15 that is enough; at 15 the player must
        // also be outside the groups that HadGemsByTest finds; from 16 on nothing is given. The
        // saving is left to Run, which calls SaveStates later.
        if (
            Step("check gem count for ver 1.2.10 .", version <= 15 && Record.RoleOtherData.gem < 1)
            && (version < 15 || !HadGemsByTest)
        )
            game.RoleProfileUnit.ChangeMainRoleGem(GameGLDConfig.MAIN_ROLE_START_GEM, save: false);
        var show = game.TimeLimitUnit.CurTimeLimitBean;
        if (Step("check avatar of TLE mission .", version < 17))
            show?.isFlyedAvatar = true;
        if (Step("check dress count of TLE mission .", version < 18) && show is not null)
            UpdateShow(show);
        if (Step("daily deal .", version < 19))
            game.DailyDealUnit.UpdateVoucherDataOverlayinstallation();
        // Only a cover in progress with one of these two rows is dropped; any other stays.
        if (
            Step("christmas cover design ;", version <= 19)
            && game.CoverUnit.CurBean is { ConfigID: 19 or 20 }
        )
            game.CoverUnit.CoverData.CurBean = null;
        if (version <= 29)
            UpdateTour(Record2.FashionTourData);
        // This has no version limit, so each update closes a battle that was saved in its Finish
        // state.
        if (game.OutfitUnit.CurBean is { State: OutfitState.Finish })
            game.OutfitUnit.FinishMission(false);
    }

    /// <summary>Version 15 gave gems to the groups of one test only.</summary>
    static bool HadGemsByTest =>
        ABTestUnit.Of(13) is var test && test.validResponses.Contains(test.Group);

    /// <summary>Not every brand lets itself be promoted any more.</summary>
    void UpdatePromotions()
    {
        var brands = Record.MissionData.CurSelfieMissionBrandIds;
        // One unfit brand is enough to replace the whole list. Comparing with true also catches a
        // brand that has no item data, and an empty list is filled too.
        if (
            brands.Count == 0
            || brands.Exists(brand => game.BrandUnit.GetItemData(brand)?.IsShowSelfie != true)
        )
            Record.MissionData.CurSelfieMissionBrandIds = [16, 0, 1];
    }

    void UpdateShow(TimeLimitBean show)
    {
        // With 5 reward pieces and a row that grants 3, the surplus is 2. Without a row the result
        // is negative, so nothing is taken away.
        int surplus =
            show.RewardsDressIds.Count - (show.ConfigBean?.RewardDressCount ?? int.MaxValue);
        if (surplus <= 0)
            return;
        // The first pieces are the ones to go. They are handed over before RemoveRange, since
        // afterwards the same range would name pieces that stay.
        game.BrandUnit.ClearExcludeUnRewardDressIds(show.RewardsDressIds[..surplus], save: false);
        show.RewardsDressIds.RemoveRange(0, surplus);
    }

    /// <summary>Who had won the first tour's brand, or nearly, also owns the one that took its place.</summary>
    void UpdateTour(GameGLDFashionTourData data)
    {
        const int former = 55;
        const int present = 58;
        const int enough = 900;
        var owned = game.BrandUnit.BrandData.PurBrands;
        // Owning the present brand rules out a second entry. Otherwise there are two ways in: one
        // tour finished and the former brand owned, or none finished and at least 900 points, so
        // 899 is too few.
        if (
            !owned.Contains(present)
            && (
                data.LastFinishOrder == 1 && owned.Contains(former)
                || data.LastFinishOrder == 0 && game.FashionTourUnit.GlobePoint >= enough
            )
        )
        {
            game.BrandUnit.UnNewBrand(present);
            owned.Add(present);
        }
        // A running tour with the default id 0 is given row 1; other ids stay.
        if (data.CurBean is { ConfigBeanId: 0 } tour)
            tour.ConfigBeanId = 1;
        // Only a record with the first tour finished and no start time gets this fixed day; a time
        // that is already there is kept.
        if (data is { LastFinishOrder: 1, LastStartTime: 0 })
            data.LastStartTime = new DateTime(2020, 4, 25).Ticks;
    }
}
