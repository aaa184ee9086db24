/*
 * Plays the social features against a test server: requests between friends, scores, pictures,
 * teams and tournaments. Tell changes how the server behaves, Pass lets the game run on, and Heard
 * and Logged count what reached the server or the log. Value and Refusal unpack a team or event
 * call that is expected to succeed or to fail. The constructor boots the game, so each test starts
 * with a running one.
 */
using static Orvell.RequestType;

namespace Tests;

/// <summary>Friends, requests, teams and tournaments.</summary>
public sealed class OnlineSocialTests : Served
{
    public OnlineSocialTests() => run.Boot();

    [Fact]
    public void A_friend_gets_no_second_gift_while_the_first_is_open()
    {
        var (manager, requests) = (run.Get<RequestsManager>(), run.Get<RequestStateModel>());
        // The result is the number of requests sent: one for each of two friends, then none while
        // those gifts are open.
        Assert.Equal(
            (2, 0),
            (manager.SendAllFriendsRequest(gift), manager.SendAllFriendsRequest(gift))
        );
        string first = requests.GetAllSharedState()[0].id;
        Assert.Matches(@"^20260301_120000_gift_\d{3}$", first);
        // An open gift does not hold back an invitation, as the two are of different types.
        Assert.Equal(1, manager.SendRequest(["101"], invite));

        Assert.False(requests.HasRequestExpired(first));
        run.Get<ServerTime>().SkipTimeForDebug = TimeSpan.FromHours(1);
        Assert.True(requests.HasRequestExpired(first));
        Assert.Equal(1, manager.SendAllFriendsRequest(gift));
        // Two gifts, one invitation and one renewed gift; the expired request is still stored.
        Assert.Equal(4, Database.LoadSharedState<RequestStateData>().Count);
    }

    [Fact]
    public void A_gift_from_a_friend_is_announced_and_waits_to_be_claimed()
    {
        var requests = run.Get<RequestStateModel>();
        List<RequestStateData> received = [];
        // Listens before the server is told to send the gift, or the signal could be missed.
        run.Get<RequestReceivedSignal>().AddListener(received.AddRange);
        Tell("gift");
        run.Until(() => requests.HasNewRequests);
        requests.MarkReceivedRequest(received.Single().id);
        Assert.Equal(["101"], run.Get<RequestsManager>().RequestClaimMessages());
        Assert.Equal(0, requests.NewRequestsCount);
    }

    /// <summary>
    /// At 0 points Zoë is the next above, at 90 it is Mira, and at 130 nobody is above, so the best
    /// friend is named.
    /// </summary>
    [Theory]
    [InlineData(0, "Zoë")]
    [InlineData(90, "Mira")]
    [InlineData(130, "Mira")]
    public void The_friend_to_beat_is_the_next_above_or_else_the_best(int ownScore, string friend)
    {
        run.Get<SyncStore>().KeepState("progressState", $$"""{"topScore":{{ownScore}}}""");
        Assert.Equal(friend, run.Get<RelationshipStateModel>().GetNextFriendByScore()!.name);
    }

    [Fact]
    public void Scores_are_asked_for_again_only_after_the_cool_down()
    {
        // Moves the clock on and returns the number of requests so far, not just the new ones. The
        // steps add up: at 0 and 59 minutes there has been one request, at 61 a second.
        int Asked(int minutesLater)
        {
            Clock.Offset += TimeSpan.FromMinutes(minutesLater);
            run.Get<ISocialSync>().RefreshRelationsScores("3");
            Pass(1);
            return Heard("/players/1001/realtionshipsScore/3");
        }

        Assert.Equal([1, 1, 2], [Asked(0), Asked(59), Asked(2)]);
        Assert.Equal(120, run.Get<RelationshipScoreStateModel>().GetScores("3")![0].score);
    }

    [Fact]
    public void Only_pictures_are_kept_and_only_from_the_web()
    {
        string url = server.Address + "pictures/101/portrait-of-a-friend.bmp";
        string file = RemoteImageService.CachePath(url);
        (bool Shown, bool Kept) Load(string address)
        {
            var image = run.Get<RemoteImageService>().getCachedWWW(address);
            run.Until(() => image.IsDone);
            return (image.Picture is not null, File.Exists(file));
        }

        // Takes one address through four states: a spoilt cached file is removed, a reply that is
        // no picture is not kept, a real picture is shown and kept, and a file address is refused
        // even though it names that good picture.
        File.WriteAllText(file, "rotten");
        Assert.Equal((false, false), Load(url));
        Tell("answer pictures <html>");
        Assert.Equal((false, false), Load(url));
        Tell("heal");
        Assert.Equal((true, true), Load(url));
        Assert.Equal((false, true), Load("file://" + file));
    }

    [Fact]
    public void A_player_joins_a_team_and_adds_to_its_score()
    {
        var teams = run.Get<ITeamSyncService>();
        Assert.Contains("before a team was joined", Refusal(teams.UpdateTeamScore(25)));
        Assert.Equal(["t1", "t2"], Value(teams.GetTeamsByName("I")).Select(team => team.id));
        // The ampersand has to survive the request, the restart and the reply, and would cut the
        // name short if it were sent unescaped in a query.
        run.Get<SocialStateModel>().SetPlayerName("Ann & Bo");
        Value(teams.JoinTeam("t1"));
        run.Restart();

        teams = run.Get<ITeamSyncService>();
        Assert.Equal(120, Value(teams.UpdateTeamScore(25)));
        Assert.Equal("120", Refusal(teams.GetTeamData("none")));
        Assert.Equal("Ann & Bo", Value(teams.GetTeamTopPlayers()).Single().playerName);
        // The failing call has to be refused, and the same call has to succeed once the server is
        // healed, so a failure must not stick.
        Tell("fail country");
        Refusal(teams.GetTopTeams(true));
        Tell("heal");
        Assert.Equal(2, Value(teams.GetTopTeams(true))[0].GetMedals(TeamMedalType.gold));
        Assert.Equal(["t1", "t3"], Value(teams.RefreshTopIds()).topTeams);

        var adding = run.Get<TeamSyncConnectionHandler>()
            .SendRequest(
                TeamSyncConnectionHandler.TeamRequestType.AddTeam,
                static (_, _) => { },
                teamData: new() { teamInfo = { name = "Zoë" } }
            );
        run.Application.StartRoutine(adding);
        // The string is verbatim, so this looks for the escaped form of ë as it stands in the
        // JSON, while the next line checks that the name comes back whole.
        Assert.Equal(1, Heard(@"Zo\u00eb"));
        Assert.Equal("Zoë", Value(teams.GetTeamsByName("Z")).Single().teamInfo.name);
    }

    /// <summary>
    /// Stands in for a finished match, of which the command is given nothing but the score.
    /// </summary>
    sealed record Match(int LocalScore) : IMatchScore;

    [Theory]
    [InlineData(0, 0)]
    [InlineData(25, 1)]
    public void A_match_with_points_is_reported_to_the_team(int score, int reports)
    {
        var teams = run.Get<ITeamSyncService>();
        Value(teams.JoinTeam("t1"));
        new RefreshTeamStateCommand(teams, run.Get<TeamStateModel>(), new Match(score)).Execute();
        Pass(1);
        Assert.Equal(reports, Logged("Team state score updated successfully"));
    }

    [Fact]
    public void A_tournament_is_entered_scored_ended_once_and_concluded()
    {
        var events = run.Get<EventSystemService>();
        var ended = new List<string>();
        run.Get<EventEndedSignal>().AddListener(ended.Add);
        Assert.Equal(EventDispatch.showAvailable, events.CheckEventState());
        Value(events.RegisterToEvent("gala"));
        events.UpdateEventScore("gala", 10);
        events.UpdateEventScore("gala", 3);
        Pass(6);
        Assert.Equal(EventDispatch.showCurrent, events.CheckEventState());
        Assert.Equal(
            (2, 2),
            (
                Value(events.GetTopLeaderboard("gala")).rank,
                Value(events.GetRankAndNeighbours("gala")).rank
            )
        );
        // A leaderboard that fails yields rank -1 and leaves the connection up; it must not count
        // as a lost server.
        Tell("fail leaderboard");
        Assert.Equal(
            (-1, SyncLoopState.Connected),
            (Value(events.GetTopLeaderboard("gala")).rank, Sync.State)
        );

        var clock = run.Get<ServerTime>();
        // Skips all but 23:59:58 of the remaining time, so less than a day is left and the format
        // with hours is used. One more day then lands two seconds after the end.
        clock.SkipTimeForDebug = events.TimeUntilEventEnds("gala") - new TimeSpan(23, 59, 58);
        Assert.Equal("23:59:58", events.TimeUntilEventEndsFormatted("gala", "{0}d", "{0}:{1}:{2}"));
        clock.SkipTimeForDebug += TimeSpan.FromDays(1);
        Assert.Equal((false, false), (events.HaveCurrentEvents(), events.HaveAvailableEvents()));
        // The state is asked for twice after the end, yet the event may be announced as ended just
        // once.
        Assert.Equal(["gala"], ended);
        run.Get<EventStateModel>().SetConcluded(events.GetEndedEvents().Single().id);
        Assert.Empty(events.GetEndedEvents());
    }
}
