/*
 * Takes an outfit of the day from its acceptance to its end. AcceptOotdBean stores the bean, sets
 * a prize aside and lets CreateReward draw the final place and all likes at once; the timer
 * methods of this class later only reveal that result step by step. FinishMission releases the
 * prize and clears the bean, and IsOotdMissionExpired calls it when the look was not posted in
 * time. The players' likes live in the role profiles, so the ranking has to be refreshed after
 * they change.
 */
namespace Hemline;

/// <summary>The outfit of the day: a look is posted, and hours later it has its place among the others. The place is drawn at the start.</summary>
public sealed partial class GameGldOotdUnit : GameGLDControlUnitBase
{
    const int PrizeBrand = 26;
    /// <summary>
    /// An index into the rank rows, which count from 0, so a debug challenge ends in the first
    /// band.
    /// </summary>
    const int DebugPlace = 0;

    /// <summary>The band that nobody wants to end in, and the one before it: the way up or down begins there.</summary>
    const int Lowest = 4;
    const int Middle = 3;

    /// <summary>
    /// The daily opening time, half past seven. The expiry timer, the opening hours and the finish
    /// time of an expired challenge all count from it.
    /// </summary>
    static readonly TimeSpan opening = new(7, 30, 0);

    protected override string Key => "GameGldOotdUnit";

    public GameGldOotdOverallData OotdOverallData => GLDStateModel.OotdOverallData;
    public OotdBean? CurBean => OotdOverallData.CurDbOotdBean;

    public OotdConfigData? GetOotdConfigDataById(int id)
    {
        var row = GLDSync.OOTD.data.Find(row => row.OotdId == id);
        if (row is null)
            Log.Error($"GLDMission-> OotdConfigData: ootdId - {id} = null");
        return row;
    }

    public OotdConfigDialogData? GetOotdConfigDialogDataById(string id)
    {
        var row = GLDSync.OOTDDialog.data.Find(row => row.Id == id);
        if (row is null)
            Log.Error($"GLDMission-> OotdConfigDialogData: Id - {id} = null");
        return row;
    }

    public OotdRankBean? GetOotdRankDataById(int place) =>
        GLDSync.OOTDRank.data.Find(row => row.Place == place);

    /// <summary>The next challenge in turn. There is none: each comes out of turn.</summary>
    public OotdBean? CreateOotdMission() => null;

    /// <summary>A challenge out of turn.</summary>
    public OotdBean? CreateDebugBean(int order) =>
        GetOotdConfigDataById(order) is { } row
            ? new()
            {
                CurOotdId = row.OotdId,
                MissionID = $"OOTD{order + 1:D3}",
                isNeedFlyIcon = true,
                isLater = true,
                startType = -1,
            }
            : null;

    public void AcceptOotdBean(OotdBean bean, bool save)
    {
        if (CurBean is not null)
            return;
        bean.State = OotdState.Accept;
        OotdOverallData.CurDbOotdBean = bean;
        // One dress at most; the bean keeps an empty string when there is none left to give. The
        // dress is excluded from further draws until FinishMission lifts that.
        var prize = Owner.BrandUnit.GetRandomUnrewardDressIdsFromBrand(PrizeBrand, 1);
        bean.rankRewardDressId = prize.FirstOrDefault("");
        Owner.BrandUnit.ExcludeUnrewardDressIds(prize);
        // Comes before the save, so that the drawn place and scores are stored together with the
        // bean.
        CreateReward(bean);
        SaveIf(save);
    }

    /// <summary>Three brackets of players.</summary>
    public int GetLevelRankIndex() =>
        Owner.RoleProfileUnit.GetMainRoleFansLevel() switch
        {
            < 6 => 0,
            < 10 => 1,
            _ => 2,
        };

    /// <summary>Draws the player's place and everybody's likes.</summary>
    public void CreateReward(OotdBean bean)
    {
        var rows = GLDSync.OOTDRank.data;
        // Picks the column in MinLikes, MaxLikes and Chances, so each row needs an entry for all
        // three brackets.
        int bracket = GetLevelRankIndex();
        int place = OotdOverallData.IsOotdDebug ? DebugPlace : DrawPlace(rows, bracket);
        DrawScores(bean, place, i => (rows[i].MinLikes[bracket], rows[i].MaxLikes[bracket]));
        Owner.RoleProfileUnit.MainRoleProfile.OotdRankScore = bean.rankStartScore;

        // The player is left out, as his score is already set and must not be overwritten by a
        // rival's.
        var rivals = Owner.RoleProfileUnit.RankingRoleIds.FindAll(key => key != Owner.MainRoleKey);
        Chance.Shuffle(rivals);
        int next = 0;
        // Each band hands out as many scores as it has players, one fewer in the band where the
        // player will end.
        for (int i = 0; i < rows.Count; i++)
        for (int seats = rows[i].PlayerCount - (i == place ? 1 : 0); seats > 0; seats--)
        {
            // No rival may tie with the player's final score. With a target of 150, a drawn 150
            // becomes 149, but at the bottom of the band it goes up to 151.
            int likes = Chance.Range(rows[i].MinLikes[bracket], rows[i].MaxLikes[bracket]);
            if (likes == bean.rankTargetScore)
                likes += likes > rows[i].MinLikes[bracket] ? -1 : 1;
            // With more seats than rivals the list starts over, and a later score replaces the
            // earlier one. There must be at least one rival.
            Owner.RoleProfileUnit.GetRoleProfile(rivals[next++ % rivals.Count])!.OotdRankScore =
                likes;
        }
        Owner.RoleProfileUnit.RefreshRoleRanking();
        // The index counts from 0 and the stored place from 1, so index 2 becomes place 3.
        bean.rankPlace = place + 1;
    }

    static int DrawPlace(List<OotdRankBean> rows, int bracket)
    {
        // Each row's chance is taken off the draw until nothing is left. With chances of 10, 30
        // and 60, a draw of 35 falls to 25 and then to -5, which gives index 1. If the chances add
        // up to less than the draw, no row is found and index 0 is taken.
        int drawn = Chance.Range(1, 101);
        return Math.Max(rows.FindIndex(row => (drawn -= row.Chances[bracket]) <= 0), 0);
    }

    /// <summary>Where the likes begin, where they end, and between them where they seem to end.</summary>
    static void DrawScores(OotdBean bean, int place, Func<int, (int Low, int High)> band)
    {
        var (low, high) = band(place);
        // Below the middle band the target lies within the top 30 likes of its band.
        bean.rankTargetScore = Chance.Range(place > Middle ? high - 30 : low, high);
        int lowest = band(Lowest).Low;
        bean.rankStartScore = Chance.Range(lowest, lowest + (place < Middle ? 120 : 30));
        // Half of the way from start to target. From 100 to 201 it is 50, so the middle band seems
        // to end at 151 and a lower one at 150. A better place seems to end in the lower half of
        // the middle band, and the real target shows only once the wait is over.
        int way = (bean.rankTargetScore - bean.rankStartScore) / 2;
        var (from, to) = band(Middle);
        bean.rankEndScore =
            place < Middle ? Chance.Range(from, from + (to - from) / 2)
            : place == Middle ? bean.rankTargetScore - way
            : bean.rankStartScore + way;
    }

    /// <summary>The player never posted a look. Ends the challenge.</summary>
    public bool IsOotdMissionExpired(OotdBean? bean)
    {
        // A question with consequences: when the time is up, it ends the challenge and saves. Pass
        // the current bean, because FinishMission works on CurBean and not on the argument.
        if (bean is not { State: < OotdState.TimerStart, Timer: { IsTiming: true } timer })
            return false;
        if (!timer.IsTargetReached)
            return false;
        // Set before the event is sent, since the event carries the bean.
        if (!bean.isCostedEnergy)
            bean.startType = -1;
        DDNA.Send(DDNAType.missionExpired, new() { ["ootdBean"] = bean });
        FinishMission(false, save: true);
        Owner.AchievementUnit.ChangeProgress(AchievementType.OOTDMission, null, save: true);
        return true;
    }

    public void FinishMission(bool natural, bool save)
    {
        if (CurBean is not { } bean)
            return;
        Owner.TimerUnit.FinishTimer(bean.TimerID, save: false);
        // A challenge that ended late is dated back. An uncollected prize counts from when the
        // result was due, and an expired challenge from its deadline less the opening time: 19:30
        // becomes 12:00. The comparison guards beans whose deadline was never set, where the
        // subtraction would fall below the smallest DateTime and throw.
        OotdOverallData.LastFinishTime =
            natural ? GameGlobalData.Now
            : bean.State == OotdState.TimerEnd ? bean.ShouldFinishTimeAfterPrize
            : bean.ShouldFinishTime > default(DateTime) + opening ? bean.ShouldFinishTime - opening
            : default;
        if (!natural)
            Log.Plain(
                (bean.State == OotdState.TimerEnd ? "延迟领奖" : "非自然完成")
                    + $"，折合后的TargetLastFinishTime：{OotdOverallData.LastFinishTime}"
            );
        Owner.BrandUnit.ClearExcludeUnRewardDressIds([bean.rankRewardDressId], save: false);
        OotdOverallData.CurDbOotdBean = null;
        OotdOverallData.FinishOotdCount++;
        SaveIf(save);
        Owner.CountBonusMission();
    }

    /// <summary>
    /// The order matters: the first question may end the challenge and clear CurBean, which the
    /// second then sees.
    /// </summary>
    public bool IsOotdBtnCanShow() => !IsOotdMissionExpired(CurBean) && CurBean is not null;

    /// <summary>
    /// Stays true once a challenge has been finished; before that, the flag mission has to be in
    /// the queue progress or among the current missions.
    /// </summary>
    public bool IsOotdCanShow() =>
        OotdOverallData.FinishOotdCount > 0
        || GLDStateModel.MissionData.QueueProgress.ContainsKey(
            GameGLDConfig.OotdCanShowFlagMissionId
        )
        || GLDStateModel.MissionData.CurMissionBeans.Exists(order =>
            order.MissionID.Contains(GameGLDConfig.OotdCanShowFlagMissionId)
        );

    /// <summary>The challenge is open from half past seven in the morning, for the hours that the row says.</summary>
    public bool WhitInPeriodForDayTime(OotdBean? bean)
    {
        if (OotdOverallData.IsOotdDebug)
            return true;
        if (bean?.ConfigBean is not { } row)
            return false;
        var time = GameGlobalData.Now.TimeOfDay;
        // Opens a minute after the opening time, but the hours count from the opening itself: with
        // 12 hours it is open from 7:31 until just before 19:30. Only the time of day is compared,
        // so the window never reaches past midnight.
        return time >= opening + TimeSpan.FromMinutes(1)
            && time < opening + TimeSpan.FromHours(row.ExpirationTime);
    }
}
