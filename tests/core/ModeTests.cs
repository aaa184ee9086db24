using Bake;

namespace Tests;

/// <summary>The rules of everything beside the clients' orders.</summary>
public sealed class ModeTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("hemline-test-").FullName;
    readonly Career career;

    public ModeTests()
    {
        Files.Data = data;
        TableSource.Use(new(Files.Root));
        Chance.Seed = 1;
        career = new(new(2026, 3, 2, 8, 0, 0));
    }

    public void Dispose()
    {
        Clock.Follow(null);
        GameGLDControl.SetInstance(null);
        Directory.Delete(data, true);
    }

    GameGLDControl Game => career.Game;

    int Level
    {
        set => Game.gldStateModel.MissionData.CurLevel = value;
    }

    [Fact]
    public void Rivals_wear_what_was_asked()
    {
        var wishes = GLDSync
            .OOTD.data.Concat<ChallengeConfig>(GLDSync.Outfit.data)
            .Select(row => row.RequestBeans);
        foreach (var requests in wishes)
        {
            var worn = Game.BrandUnit.GetRandomSuitByRequests(requests);
            Assert.StartsWith("hair_", worn[^1]);
            worn.RemoveAt(worn.Count - 1);
            Assert.True(
                Game.BrandUnit.CheckRequest(worn, requests),
                $"{string.Join(' ', worn)} for {string.Join(", ", requests.Select(GameMultiLanguageTool.CheckOotdDescText))}"
            );
        }
    }

    [Fact]
    public void An_outfit_of_the_day_has_its_place_from_the_start()
    {
        var bean = Game.OotdUnit.CreateDebugBean(0)!;
        Game.OotdUnit.AcceptOotdBean(bean, true);
        Game.OotdUnit.AcceptOotdBean(Game.OotdUnit.CreateDebugBean(1)!, true);
        Assert.Same(bean, Game.OotdUnit.CurBean);
        Assert.InRange(bean.rankPlace, 1, 5);
        Assert.Contains(
            bean.rankRewardDressId,
            Game.gldStateModel.BrandData.ExcludeUnRewardDressIds
        );
        var likes = Game.gldStateModel.RoleProfileDic.Values.Select(role => role.OotdRankScore);
        Assert.DoesNotContain(bean.rankTargetScore, likes);

        Game.TimerUnit.StartTimer(bean.TimerID, true);
        Assert.True(Game.OotdUnit.IsOotdBtnCanShow());
        career.Wait(TimeSpan.FromHours(3));
        Assert.False(Game.OotdUnit.IsOotdBtnCanShow());
        Assert.Empty(Game.gldStateModel.BrandData.ExcludeUnRewardDressIds);
    }

    [Theory]
    [InlineData(7, 30, false)]
    [InlineData(7, 31, true)]
    [InlineData(19, 29, true)]
    [InlineData(19, 30, false)]
    public void The_day_of_a_challenge_begins_after_half_past_seven(int hour, int minute, bool open)
    {
        var bean = Game.OotdUnit.CreateDebugBean(0)!;
        bean.ConfigBean!.ExpirationTime = 12;
        career.Wait(new DateTime(2026, 3, 2, hour, minute, 0) - career.Now);
        Assert.Equal(open, Game.OotdUnit.WhitInPeriodForDayTime(bean));
    }

    [Fact]
    public void Battles_come_one_after_the_other()
    {
        Assert.Null(Game.OutfitUnit.CreateOutfitMission());
        Level = GameGLDConfig.OUTFIT_OPEN_LEVEL;
        var battle = Game.OutfitUnit.CreateOutfitMission()!;
        Assert.Equal("Outfit001", battle.MissionID);
        Game.OutfitUnit.AcceptOutfitBean(battle, true);
        Assert.Null(Game.OutfitUnit.CreateOutfitMission());

        var scores = Game
            .OutfitUnit.GetOutfitLeadBoardById(battle.ConfigBean!.LeaderboardId)!
            .LeaderBoardValues;
        battle.Score = scores[2];
        battle.Place = Game.OutfitUnit.GetRoleRankPlace(battle);
        Assert.Equal(17, battle.Place);
        var board = Game.OutfitUnit.GenerateOutfitRoleDatas(battle).Values;
        Assert.Equal(Enumerable.Range(1, 20), board.Select(role => role.Ranking).Order());

        Game.OutfitUnit.FinishMission(true);
        Game.OutfitUnit.StartOutfitCoolDownTimer();
        Assert.Null(Game.OutfitUnit.CreateOutfitMission());
        career.Wait(TimeSpan.FromHours(GameGLDConfig.OUTFIT_INTERVAL_HOUR));
        Assert.Equal("Outfit002", Game.OutfitUnit.CreateOutfitMission()?.MissionID);
    }

    [Fact]
    public void More_likes_than_the_best_lead_into_the_next_league()
    {
        var league = Game.GeneralRankUnit;
        var places = league.GetGeneralRankDataDic.Values.OrderBy(rival => rival.RankId).ToList();
        Assert.Equal(100, places.Count);
        Assert.Equal(places.OrderByDescending(rival => rival.Likes), places);
        foreach (var row in league.GetRewardDatasByLeague(1)!)
            Assert.Equal(row.LikeFlag, places[row.RankFlag - 1].Likes);
        Assert.Equal(100, league.GeneralRank);
        Assert.Empty(league.IsNeedPickReward());

        Game.RoleProfileUnit.IncreaseMainRoleLikesAmount(places[0].Likes, true);
        Assert.Equal(1, league.GeneralRank);
        Assert.Equal("league_promotion_1", league.IsNeedPickReward()[^1]);
        int best = places[0].Likes;
        league.PromoteToNextLeagua();
        Assert.All(league.GetGeneralRankDataDic.Values, rival => Assert.True(rival.Likes >= best));
        Assert.Equal(100, league.GeneralRank);
    }

    [Fact]
    public void A_league_follows_its_table()
    {
        var league = Game.GeneralRankUnit;
        var saved = league.GetRewardDatasByLeague(1)!;
        saved[^1].LikeFlag -= 40; // as it was in an older version
        league.CheckAndResetCurLeagueRankLikes();
        league.ResetCurLeagueRewardData();
        var best = league.GetGeneralRankDataDic.Values.Single(rival => rival.RankId == 1);
        Assert.Equal(league.GetRewardDatasByLeague(1)![^1].LikeFlag, best.Likes);
    }
}
