/*
 * Keeps the league board: the player's place among drawn rivals, the rewards for places reached,
 * and the step into the next league. The stored reward rows are copies of the design table's rows
 * and set the likes at the paying places, so they have to be filled before InitGeneralRankDatas
 * draws the rivals. The player is not among the rivals; GeneralRank is counted from their likes on
 * each read. LastRank remembers an earlier place and limits both GetUncollectedDatas and the
 * adjustment after a table change.
 */
namespace Hemline;

/// <summary>Eight leagues by likes. Of a hundred rivals those at certain places have fixed likes, the others lie between them.</summary>
public sealed partial class GameGLDGeneralRankUnit : GameGLDControlUnitBase
{
    const int Everybody = 100;
    const int Portraits = 50;

    protected override string Key => "GameGLDGeneralRankUnit";

    public GameGldGeneralRankOverallData GeneralRankOverallData =>
        GLDStateModel.GeneralRankOverallData;
    public Dictionary<string, GeneralRankData> GetGeneralRankDataDic =>
        GLDStateModel.GeneralRankDic;
    public Dictionary<string, GeneralRankRewardData> GetGeneralRankRewardDataDic =>
        GLDStateModel.GeneralRankRewardDic;

    int League => GeneralRankOverallData.CurLeagueNumber;

    public int GeneralLike => Owner.RoleProfileUnit.MainFans.Value;

    /// <summary>Equal likes put the player first.</summary>
    public int GeneralRank =>
        Math.Min(
            GetGeneralRankDataDic.Values.Count(rival => rival.Likes > GeneralLike) + 1,
            Everybody
        );

    protected override void InitState()
    {
        // Rewards come first: without stored rows for the league, Likes yields nothing and the
        // board stays empty.
        InitGeneralRankRewardDatas(League);
        InitGeneralRankDatas();
    }

    public GeneralRankData? GetGeneralRankData(string key) =>
        GetGeneralRankDataDic.GetValueOrDefault(key);

    /// <summary>
    /// Reads the design table, unlike GetRewardDatasByLeague, which reads the player's stored
    /// copies. The two can differ after the table has changed.
    /// </summary>
    static List<GeneralRankRewardData> Rows(int league) =>
        GLDSync.GeneralRank.data.FindAll(row => row.LeagueNumber == league);

    /// <summary>The lowest place that pays comes first.</summary>
    public List<GeneralRankRewardData>? GetRewardDatasByLeague(int league) =>
        GetGeneralRankRewardDataDic
            .Values.Where(row => row.LeagueNumber == league)
            .OrderByDescending(row => row.RankFlag)
            .ToList()
            is { Count: > 0 } rows
            ? rows
            : null;

    public string GetLeagueName(int league = -1, bool localize = false)
    {
        if (league == -1)
            league = League;
        string name =
            GLDSync.GeneralRankNames.data.Find(row => row.LeagueNumber == league)?.LeagueNumberName
            ?? "";
        return localize ? Language.Get(name) : name;
    }

    /// <summary>
    /// The last row of the league below gives the floor, so the table has to list the best place
    /// last. Without such a league the floor is 0.
    /// </summary>
    public int GetCurLeagueMinLikes() => Rows(League - 1).LastOrDefault()?.LikeFlag ?? 0;

    /// <summary>Takes the table's rows over. What the player has collected stays collected.</summary>
    public void InitGeneralRankRewardDatas(int league)
    {
        foreach (var row in Rows(league))
        {
            string id = row.RewardDataId.ToString();
            // A copy, because HaveCollected belongs to the player and must not be written into the
            // shared table row.
            var own = Json.Copy(row);
            own.HaveCollected =
                GetGeneralRankRewardDataDic.GetValueOrDefault(id)?.HaveCollected == true;
            GetGeneralRankRewardDataDic[id] = own;
        }
    }

    public void ResetCurLeagueRewardData() => InitGeneralRankRewardDatas(League);

    public void InitGeneralRankDatas()
    {
        var names = GLDSync.NpcNames.GetNpcNames().ToList();
        // Places 1 to 50 of this list are portraits and the rest silhouettes; the shuffle below
        // spreads them over the board.
        var portraits = Enumerable
            .Range(1, Everybody)
            .Select(i => i <= Portraits ? $"role_{i}" : "role_silhouette")
            .ToList();
        Chance.Shuffle(names);
        Chance.Shuffle(portraits);
        GetGeneralRankDataDic.Clear();
        foreach (var (place, likes) in Likes(GetRewardDatasByLeague(League) ?? []))
            GetGeneralRankDataDic[place.ToString()] = new()
            {
                RankId = place,
                Likes = likes,
                Name = names[place % names.Count],
                AvatarIconName = portraits[place - 1],
            };
        RefreshRoleRanking();
    }

    /// <summary>Fixed where a place pays; in between somewhere between its neighbours.</summary>
    IEnumerable<(int Place, int Likes)> Likes(List<GeneralRankRewardData> rows)
    {
        // Each row fills the places between itself and the row before it. With flags 50, 10 and 1,
        // the first row covers 50 to 100, the second 10 to 49 and the third 1 to 9.
        int below = Everybody + 1;
        int low = GetCurLeagueMinLikes();
        foreach (var row in rows)
        {
            yield return (row.RankFlag, row.LikeFlag);
            for (int place = row.RankFlag + 1; place < below; place++)
                yield return (place, Chance.Range(low, row.LikeFlag));
            (below, low) = (row.RankFlag, row.LikeFlag);
        }
    }

    /// <summary>
    /// Renumbers the rivals by likes. The dictionary keys keep the places of the first draw, so the
    /// current place has to be read from RankId or RankingIds, not from the key.
    /// </summary>
    public void RefreshRoleRanking()
    {
        var order = GetGeneralRankDataDic.OrderByDescending(entry => entry.Value.Likes).ToList();
        for (int i = 0; i < order.Count; i++)
            order[i].Value.RankId = i + 1;
        GeneralRankOverallData.RankingIds = order.ConvertAll(entry => entry.Key);
    }

    /// <summary>After an update of the table: rivals above the player's last place move with the likes that the places ask for now.</summary>
    public void CheckAndResetCurLeagueRankLikes()
    {
        // Compares the table with the stored copies, so it has to run before
        // ResetCurLeagueRewardData; afterwards both are equal and nothing would move.
        var now = Rows(League);
        if (
            GetRewardDatasByLeague(League) is not { } before
            || now.Count < before.Count
            || now[^1].LikeFlag == before[^1].LikeFlag
        )
            return;
        int changed = before.Where((row, i) => row.LikeFlag != now[i].LikeFlag).Count();
        // Sorted once, so index 0 is place 1. The list keeps this order while the likes are
        // rewritten below.
        var rivals = GetGeneralRankDataDic.Values.OrderByDescending(rival => rival.Likes).ToList();
        for (int step = 1; step <= changed && step < before.Count; step++)
        {
            // A band runs from upper to the place before lower. With flags 50, 10 and 1 and two
            // changed rows, step 1 covers places 1 to 9 and step 2 places 10 to 49.
            int lower = before[^(step + 1)].RankFlag;
            int upper = changed == 1 ? 1 : before[^step].RankFlag;
            // Only bands wholly above the player's last place move. At LastRank 30 the band up to
            // 9 is redrawn, but the one up to 49 is left alone.
            if (lower >= GeneralRankOverallData.LastRank)
                continue;
            var (low, high) = (now[^(step + 1)].LikeFlag, now[^step].LikeFlag);
            var likes = Enumerable
                .Range(0, lower - upper)
                .Select(_ => Chance.Range(low + 1, high - 1))
                .OrderDescending()
                .ToList();
            // The best rival of the band gets exactly the likes that its paying place asks for
            // now.
            likes[0] = high;
            for (int i = 0; i < likes.Count; i++)
                rivals[upper - 1 + i].Likes = likes[i];
        }
        RefreshRoleRanking();
    }

    /// <summary>
    /// A smaller number is a better place, so a row is reached when its flag is not below the rank:
    /// at rank 7 the rows for 50 and 10 count, the row for 1 does not.
    /// </summary>
    IEnumerable<GeneralRankRewardData> Uncollected(int rank) =>
        (GetRewardDatasByLeague(League) ?? []).Where(row =>
            row.RankFlag >= rank && !row.HaveCollected
        );

    /// <summary>Rewards that wait, and the way into the next league.</summary>
    public List<string> IsNeedPickReward()
    {
        int rank = GeneralRank;
        var waiting = Uncollected(rank).Select(row => row.RewardDataId.ToString()).ToList();
        // The promotion entry shares the list with numeric reward ids, so readers have to tell it
        // apart by its text. It is added even while rewards are waiting.
        if (rank == 1 && League < GameGLDConfig.MAX_LEAGUE_NUMBER)
            waiting.Add($"league_promotion_{League}");
        return waiting;
    }

    /// <summary>At most one reward is left to take at the player's place.</summary>
    public bool IsLastReward => Uncollected(GeneralRank).Count() < 2;

    /// <summary>
    /// True only at exactly a paying place; rewards of places already passed do not count here.
    /// </summary>
    public bool ShouldGetReward(int rank) => Uncollected(rank).Any(row => row.RankFlag == rank);

    /// <summary>What the player could have taken when the board was last closed.</summary>
    public List<GeneralRankRewardData> GetUncollectedDatas() =>
        [.. Uncollected(GeneralRankOverallData.LastRank)];

    /// <summary>The caller saves.</summary>
    public void PromoteToNextLeagua()
    {
        // League reads this number, so everything below already works on the new league. In the
        // highest league the number stays and only the board is drawn anew.
        GeneralRankOverallData.CurLeagueNumber = Math.Min(
            League + 1,
            GameGLDConfig.MAX_LEAGUE_NUMBER
        );
        Log.Plain($"现在的段位是：{League}");
        GeneralRankOverallData.LastRank = Everybody;
        InitGeneralRankRewardDatas(League);
        InitGeneralRankDatas();
    }
}
