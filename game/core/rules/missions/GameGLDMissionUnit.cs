namespace Hemline;

/// <summary>Clients' orders and the player's level: which comes next, which are done, when the level rises.</summary>
public sealed partial class GameGLDMissionUnit : GameGLDControlUnitBase
{
    List<MissionConfigBean> rows = [];

    protected override string Key => "GameGLDMissionUnit";

    GameGLDMissionData Data => GLDStateModel.MissionData;

    protected override void InitConfig() => rows = GLDSync.NormalMission.data;

    protected override void InitState() => GLDStateModel.MissionData = new();

    /// <summary>An order that the table no longer knows would keep its place for ever.</summary>
    protected override void ValidateInit()
    {
        foreach (
            var mission in Data.CurMissionBeans.FindAll(m =>
                GetMissionConfigBean(m.queueIndex, m.index) is null
            )
        )
        {
            Log.Error(
                $"gameGLDState: MissionData.CurMissionBeans holds {mission.MissionID}, which no table knows"
            );
            Data.CurMissionBeans.Remove(mission);
            Owner.TimerUnit.FinishTimer(mission.TimerID, save: false);
            Owner.RoleProfileUnit.IncreaseMainRoleCurrency(mission.needRevertCoins, save: false);
        }
    }

    public int GetCurLevel() => Data.CurLevel;

    public List<MissionBean> GetCurMissionBeans() => Data.CurMissionBeans;

    public MissionBean? GetMissionBean(string id) =>
        Data.CurMissionBeans.Find(mission => mission.MissionID == id);

    public MissionBean? GetMissionBean(GameGLDTimerID timer) =>
        Data.CurMissionBeans.Find(mission => mission.TimerID == timer);

    /// <summary>The order whose client is in the shop.</summary>
    public MissionBean? GetDeliveryingMissionBean() =>
        Data.CurMissionBeans.Find(mission =>
            mission.State is not (MissionState.Accepted or MissionState.Ordered)
        );

    public MissionConfigBean? GetMissionConfigBean(int queue, int index) =>
        rows.Find(row => row.queueIndex == queue && row.index == index);

    public MissionConfigBean? GetMissionConfigBean(string id) =>
        rows.Find(row => row.MissionID == id);

    public List<MissionConfigBean> GetMissionsByLevel(int level) =>
        rows.FindAll(row => row.needLevel == level);

    public bool IsFinishedMission(string id) => Data.QueueProgress.ContainsKey(id);

    bool IsFinished(MissionConfigBean row) => IsFinishedMission(row.MissionID);

    public bool isFinishAllMiision() => rows.TrueForAll(IsFinished);

    /// <param name="level">-1 for the current one.</param>
    public bool CheckMissionAllFinishByLevel(int level = -1) =>
        GetMissionsByLevel(level < 0 ? GetCurLevel() : level).TrueForAll(IsFinished);

    /// <summary>Finished orders of the level, and all of them.</summary>
    public IntPair GetCurLevelProgress()
    {
        var level = GetMissionsByLevel(GetCurLevel());
        return new(level.Count(IsFinished), level.Count);
    }

    /// <summary>Finds the level of a career that tells only its finished orders. One more than the highest when all are done.</summary>
    public int CalculateLevelByProgress(Dictionary<string, MissionProgressBean> progress) =>
        Math.Min(
            rows.Find(row => !progress.ContainsKey(row.MissionID))?.needLevel ?? int.MaxValue,
            GLDSync.Level.MaxLevel + 1
        );

    /// <summary>A magazine cover takes a place too.</summary>
    public int GetCurMissionCount() =>
        Data.CurMissionBeans.Count + (Owner.CoverUnit.CurBean is null ? 0 : 1);

    public bool isHasQueueMission(int queue) =>
        Data.CurMissionBeans.Exists(mission => mission.queueIndex == queue);

    /// <summary>The first piece that would do.</summary>
    public KivoDressItemHolder? GetDress(IDemand demand) =>
        Owner.ConfigHolder.ItemHolderDic.Values.FirstOrDefault(demand.IsFullyMetBy);

    /// <summary>
    /// The next order to offer, or null. It is stored only when the player accepts it. Each story tells one order at a time, and while an
    /// order of a lower level is open nothing from above is offered.
    /// </summary>
    public MissionBean? CreateMissionBean()
    {
        if (GetCurMissionCount() >= GameGLDConfig.MAX_MISSION_COUNT)
            return null;
        int level = GetCurLevel();
        foreach (var mission in Data.CurMissionBeans)
            if (mission.ConfigBean is { } open)
                level = Math.Min(level, open.needLevel);
        foreach (var row in rows)
            if (row.needLevel > level)
                return null;
            else if (!isHasQueueMission(row.queueIndex) && !IsFinished(row))
                return CreateMissionBean(row.queueIndex, row.index);
        return null;
    }

    public MissionBean? CreateMissionBean(int queue, int index)
    {
        if (!rows.Exists(row => row.queueIndex == queue))
            return null;
        var mission = new MissionBean { queueIndex = queue, index = index };
        mission.CheckDemandInit();
        return mission;
    }

    public bool AddNewMission(MissionBean mission)
    {
        if (GetMissionBean(mission.MissionID) is not null)
            return false;
        Data.CurMissionBeans.Add(mission);
        Owner.SaveState();
        return true;
    }

    public bool RemoveMission(MissionBean mission) => RemoveMission(mission.MissionID, true);

    /// <summary>Marks an open order as finished.</summary>
    /// <param name="remove">It also leaves the list.</param>
    public bool RemoveMission(string id, bool remove)
    {
        if (GetMissionBean(id) is not { } mission)
            return false;
        if (remove)
            Data.CurMissionBeans.Remove(mission);
        MarkFinished(id);
        Owner.SaveState();
        return true;
    }

    /// <summary>The client has left: her order is done, and counts for the level and the achievements. The caller books her stars with it.</summary>
    public void CompleteMission(MissionBean mission, bool afterDoubleDate)
    {
        RemoveMission(mission);
        if (mission.ConfigBean is { VenueType: not VenueType.None })
            Data.ShootMissionID = mission.MissionID;
        if (mission.MissionID == GameGLDConfig.MISSION_ID_NOTIFICATION)
            GameGlobalData.Instance?.isNeedNotificationPopup = true;
        CheckLevelup();
        var achievements = Owner.AchievementUnit;
        if (afterDoubleDate)
            achievements.ChangeProgress(AchievementType.NormalMissionDoubleDate, null, save: true);
        else if (mission.ConfigBean is { VenueType: not VenueType.None })
            achievements.ChangeProgress(AchievementType.NormalMissionEvent, null, save: true);
        achievements.ChangeProgress(AchievementType.NormalMission, null, save: true);
    }

    public void MarkFinished(string id) => Data.QueueProgress.TryAdd(id, new(id));

    public void ClearCurMissions()
    {
        foreach (var mission in Data.CurMissionBeans)
        {
            Owner.TimerUnit.FinishTimer(mission.TimerID, save: true);
            MarkFinished(mission.MissionID);
        }
        Data.CurMissionBeans.Clear();
        Owner.SaveState();
    }

    /// <summary>Gives back what was paid for clothes of orders that were never completed.</summary>
    public void RevertCoins(bool save)
    {
        var paid = Data.CurMissionBeans.FindAll(mission => mission.needRevertCoins > 0);
        foreach (var mission in paid)
        {
            Owner.RoleProfileUnit.IncreaseMainRoleCurrency(mission.needRevertCoins, save: false);
            mission.needRevertCoins = 0;
        }
        if (paid.Count == 0 || !save)
            return;
        Owner.SaveState();
        Owner.ShareProgress();
    }

    /// <summary>The level rises when all its orders and its cover are done.</summary>
    public bool CheckLevelup()
    {
        var rewards = MBLURewardData.Instance; // read while the level is still the old one
        int highest = GLDSync.Level.MaxLevel;
        int before = Data.CurLevel = Math.Min(Data.CurLevel, highest);
        while (
            Data.CurLevel < highest
            && CheckMissionAllFinishByLevel()
            && Owner.CoverUnit.hasFinishCoverByLevel()
        )
        {
            Data.CurLevel++;
            DDNA.Send(DDNAType.levelUp);
        }
        if (Data.CurLevel == before)
            return false;
        rewards.AddReward(Data.CurLevel);
        Owner.FestivalUnit.Plan();
        Owner.SaveState();
        Owner.ShareProgress();
        Owner.AnnounceLevel();
        return true;
    }

    /// <summary>Settles at every start what was left half-way.</summary>
    public void GameStartDeal()
    {
        Owner.FestivalUnit.Plan();
        foreach (var mission in Data.CurMissionBeans.FindAll(m => m.State == MissionState.Event))
            Owner.Together(() =>
            {
                CompleteMission(mission, mission.isCostedEnergy2);
                Owner.RoleProfileUnit.IncreaseMainRoleLikesAmount(
                    mission.ConfigBean?.RewardStars ?? 0,
                    save: true
                );
            });
        PayLostShoot();
        RevertCoins(save: true);
        CheckLevelup();
    }

    /// <summary>A client's shoot is over: the next start owes no likes for it. The caller saves.</summary>
    public void EndShoot() => Data.ShootMissionID = "";

    /// <summary>The game ended before a client's photo was posted. Her shoot does not come again, but its likes do.</summary>
    void PayLostShoot()
    {
        if (Data.ShootMissionID == "")
            return;
        int likes = GetMissionConfigBean(Data.ShootMissionID)?.eventLikes ?? 0;
        EndShoot();
        Owner.RoleProfileUnit.IncreaseMainRoleLikesAmount(likes, save: true);
    }

    /// <summary>Finishes everything below a level for a developer, and gives the likes that it would have brought.</summary>
    public int UpToLevel(int level)
    {
        Log.Plain($"level:{GetCurLevel()} pLevel:{level}");
        if (GetCurLevel() >= level)
            return 0;
        Owner.CoverUnit.UptoLevel(level);
        int likes = 0;
        foreach (var row in rows.Where(row => row.needLevel < level && !IsFinished(row)))
        {
            MarkFinished(row.MissionID);
            likes += row.eventLikes + row.RewardStars;
        }
        Owner.RoleProfileUnit.IncreaseMainRoleLikesAmount(likes, save: true);
        return likes;
    }
}
