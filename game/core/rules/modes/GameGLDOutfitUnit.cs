/*
 * Runs the outfit battle: it looks up rows in the synced tables, builds the next battle, keeps the
 * current one in the second record and fills a leader board around the player's score.
 * CreateOutfitMission only builds a bean; AcceptOutfitBean stores it as CurBean, and FinishMission
 * clears it and raises the count that picks the next one. The cooldown is started by a separate
 * call, and while it runs no new battle is created. GetOutfitRoleProfileData reads the board that
 * GenerateOutfitRoleDatas last built, so that has to run first.
 */
namespace Hemline;

/// <summary>The outfit battle: a duel of looks, and a place on a board of twenty.</summary>
public sealed class GameGLDOutfitUnit : GameGLDControlUnitBase
{
    /// <summary>
    /// The player and nineteen rivals. It is also the place of a player who beats nobody, because
    /// GetRoleRankPlace counts down from it.
    /// </summary>
    public const int TOTALRANKITEMS = 20;

    /// <summary>Once every battle was fought they come again in any order, but the first, which explains itself. 0 when none is drawn.</summary>
    int repeated;

    /// <summary>
    /// Replaced as a whole by GenerateOutfitRoleDatas. Until then it is empty and every lookup
    /// gives null.
    /// </summary>
    Dictionary<string, GameGLDRoleProfileData> board = [];

    protected override string Key => "GameGLDOutfitUnit";

    protected override int GetPart() => 2;

    public GameGLDOutfitData OutfitData => GLDStateModel2.OutfitData;
    public OutfitBean? CurBean => OutfitData.CurOutfitBean;

    public OutfitConfigData? GetOutfitConfigDataById(int id) =>
        Find(GLDSync.Outfit.data, row => row.OutfitId == id, "OutfitConfigData: OutfitId", id);

    public OutfitConfigDialogData? GetOutfitConfigDialogDataById(string id) =>
        Find(GLDSync.OutfitDialog.data, row => row.Id == id, "OutfitConfigDialogData: Id", id);

    public OutfitNpcConfigData? GetOutfitNpcById(string id) =>
        Find(GLDSync.OutfitNpc.data, row => row.Id == id, "OutfitNpcConfigData: Id", id);

    public OutfitLeaderBoardConfigData? GetOutfitLeadBoardById(string id) =>
        Find(
            GLDSync.OutfitLeaderBoard.data,
            row => row.Id == id,
            "OutfitLeaderBoardConfigData: Id",
            id
        );

    public OutfitRankBean? GetOutfitRankDataById(int place) =>
        GLDSync.OutfitRank.data.Find(row => row.Place == place);

    /// <summary>
    /// A missing row is logged but still comes back as null, so callers have to cope with that.
    /// </summary>
    static T? Find<T>(List<T> rows, Predicate<T> match, string what, object id)
        where T : class
    {
        var row = rows.Find(match);
        if (row is null)
            Log.Error($"GLDMission-> {what} - {id} = null");
        return row;
    }

    /// <summary>
    /// An outfit of the day in progress holds the battle back, whatever the level.
    /// </summary>
    public bool IsOutfitCanShow() =>
        Owner.MissionUnit.GetCurLevel() >= GameGLDConfig.OUTFIT_OPEN_LEVEL
        && Owner.OotdUnit.CurBean is null;

    public KivoTimerData? GetTimerData() => Owner.TimerUnit.GetTimerData(GameGLDTimerID.Outfit);

    /// <summary>
    /// A missing timer counts as no cooldown, and so does one that has reached its target but is
    /// still marked as timing.
    /// </summary>
    public bool IsCoolDown() => GetTimerData() is { IsTiming: true, IsTargetReached: false };

    /// <summary>The next battle, which nobody has stored yet.</summary>
    public OutfitBean? CreateOutfitMission()
    {
        if (CurBean is not null || !IsOutfitCanShow() || IsCoolDown())
            return null;
        int battles = GLDSync.Outfit.data.Count;
        int next = OutfitData.FinishOutfitCount;
        // The count of finished battles serves as the OutfitId: with 30 rows, 29 finished battles
        // give id 29, and from 30 on the id is drawn. The draw is kept in repeated, so asking
        // again before the battle is finished gives the same one.
        if (next >= battles)
            next = repeated > 0 ? repeated : repeated = Chance.Range(1, battles);
        var battle = Create(next);
        battle?.isLater = true;
        return battle;
    }

    /// <summary>
    /// Ids count from 0 and mission names from 1, so id 0 becomes Outfit001. An unknown id gives
    /// null.
    /// </summary>
    OutfitBean? Create(int id) =>
        GetOutfitConfigDataById(id) is { } row
            ? new()
            {
                CurOutfitId = row.OutfitId,
                MissionID = $"Outfit{id + 1:D3}",
                isNeedFlyIcon = true,
            }
            : null;

    /// <summary>
    /// A battle with a dialog gives null here but is not skipped: the count and repeated stay, so
    /// CreateOutfitMission offers the same one again.
    /// </summary>
    public OutfitBean? TryCreateNextNoDialogOutfitMission() =>
        CreateOutfitMission() is { IsBeanHaveDialog: false } battle ? battle : null;

    /// <summary>
    /// Goes past the checks for level, cooldown and current battle, and leaves isLater unset.
    /// </summary>
    public OutfitBean? CreateDebugBean(int order) => Create(order);

    public void AcceptOutfitBean(OutfitBean bean, bool save)
    {
        // A battle in progress is never replaced; the new bean is dropped without a message.
        if (CurBean is not null)
            return;
        bean.State = OutfitState.Accept;
        OutfitData.CurOutfitBean = bean;
        OutfitData.IsEntryViaRv = false;
        Save2If(save);
    }

    public void FinishMission(bool finishTimer)
    {
        if (CurBean is not { } bean)
            return;
        Owner.Together(() =>
        {
            if (finishTimer)
                Owner.TimerUnit.FinishTimer(bean.TimerID, save: true);
            OutfitData.CurOutfitBean = null;
            OutfitData.FinishOutfitCount++;
            // Forgets the drawn repeat, so that the next battle is drawn afresh.
            repeated = 0;
            Owner.SaveState2();
            Owner.CountBonusMission();
        });
    }

    /// <summary>Starts the countdown to the next battle.</summary>
    public void StartOutfitCoolDownTimer()
    {
        // Does nothing without a timer or while it is timing, so a second call cannot push the
        // next battle further away.
        if (GetTimerData() is not { IsTiming: false } timer)
            return;
        timer.ChangeInterval(TimeSpan.FromHours(GameGLDConfig.OUTFIT_INTERVAL_HOUR), false);
        Owner.TimerUnit.StartTimer(GameGLDTimerID.Outfit, save: true);
        Log.Plain("已开启Outfit冷却计时器！！！");
    }

    /// <summary>
    /// Empty when the battle has no config row or its leader board is missing. The player is then
    /// placed last, and the board holds nobody else.
    /// </summary>
    List<int> Scores(OutfitBean bean) =>
        bean.ConfigBean is { } row
            ? GetOutfitLeadBoardById(row.LeaderboardId)?.LeaderBoardValues ?? []
            : [];

    /// <summary>
    /// The scores have to be in ascending order, for counting stops at the first one above the
    /// player's. A tie counts as beaten: with scores 100, 200, 300 and so on, a player with 200
    /// beats two and takes place 18.
    /// </summary>
    public int GetRoleRankPlace(OutfitBean bean) =>
        TOTALRANKITEMS - Scores(bean).TakeWhile(score => bean.Score >= score).Count();

    /// <summary>Everybody on the board, the player among them, by role key.</summary>
    public Dictionary<string, GameGLDRoleProfileData> GenerateOutfitRoleDatas(OutfitBean bean)
    {
        var names = GLDSync.NpcNames.GetNpcNames().ToList();
        Chance.Shuffle(names);
        var scores = Scores(bean);
        board = [];
        // Rival 1 is the strongest and takes the last score in the list. Rivals ahead of the
        // player keep their number and the others move down by one to leave the player's place
        // free: at place 3, rival 2 stays second and rival 3 becomes fourth. Names are used again
        // when there are fewer of them than rivals, but there must be at least one.
        for (int rival = 1; rival <= scores.Count; rival++)
            Add(
                $"role_{rival}",
                names[rival % names.Count],
                Chance.Range(5000, 10000),
                rival < bean.Place ? rival : rival + 1,
                scores.Count - rival,
                scores[^rival],
                Chance.Range(0, 2) == 0
            );
        Add(
            Owner.MainRoleKey,
            GameGLDRoleProfileData.Unnamed,
            GameGLDConfig.MAIN_ROLE_START_MONEY,
            bean.Place,
            0,
            bean.Score,
            false
        );
        return board;
    }

    void Add(string key, string name, int cash, int place, int fans, int score, bool silhouette) =>
        board[key] = new()
        {
            RoleKey = key,
            NickName = name,
            Currency = new(cash),
            Ranking = place,
            Fans = new(fans),
            OotdRankScore = score,
            IsSilhouette = silhouette,
        };

    public GameGLDRoleProfileData? GetOutfitRoleProfileData(string key) =>
        board.GetValueOrDefault(key);
}
