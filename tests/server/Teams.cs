/*
 * Keeps teams in a list in memory and answers the team routes from it. Map ties the routes to
 * their handlers; those that name a team go through With, which finds it by id or answers with an
 * error. Joining and founding also use the World, for the caller and the country. Nothing here
 * locks, so the handlers rely on being run one at a time.
 */
namespace StandIn;

/// <summary>Teams, their members and their scores. Three are there from the start.</summary>
sealed class Teams(World world)
{
    sealed class Team(string id, string name, string countryId, int score)
    {
        public string Id => id;
        public string Name => name;
        public string Country => countryId;
        public int Score { get; set; } = score;
        public Dictionary<long, object> Members { get; } = [];
        /// <summary>
        /// Built anew at each read, so fansCount follows Members. The one that Join stores in a
        /// member's record stays as it was then.
        /// </summary>
        public object Info =>
            new
            {
                id,
                name,
                countryId,
                fansCount = Members.Count,
            };
        public object Data =>
            new
            {
                id,
                teamInfo = Info,
                fansCount = Members.Count,
                score = Score,
                rankChange = 0,
                properties = (object[])
                    [
                        new
                        {
                            id = "gold",
                            type = 3,
                            value = "2",
                        },
                    ],
            };
    }

    readonly List<Team> teams =
    [
        new("t1", "Ivory Needles", "GB", 95),
        new("t2", "Indigo Club", "IT", 240),
        new("t3", "Velvet", "GB", 10),
    ];

    /// <summary>
    /// Sorted at each read, so a new score counts at once. The sort is stable: teams with equal
    /// scores keep the order of the list. At the start it gives t2, t1, t3.
    /// </summary>
    IEnumerable<Team> Best => teams.OrderByDescending(static team => team.Score);

    public void Map(WebApplication app)
    {
        app.MapPost("/teams", Add);
        app.MapGet(
            "/teams",
            (string query) =>
                teams.Where(team => team.Name.StartsWith(query)).Select(static team => team.Data)
        );
        app.MapGet(
            "/teams/leaderboard",
            (bool rankChange) => Best.Select(static team => team.Data)
        );
        // The fixed path /teams/leaderboard wins over this pattern whatever the order of mapping,
        // because routing prefers literal segments.
        app.MapGet("/teams/{id}", (string id) => With(id, static team => team.Data));
        app.MapGet(
            "/teams/{id}/leaderboard",
            (string id) => With(id, static team => team.Members.Values)
        );
        app.MapGet(
            "/teams/{id}/top",
            (string id, string? country) => With(id, team => Top(team, country))
        );
        // The score sent is added, not set: 5 sent to t3 at the start makes 15, and the answer
        // holds that new total.
        app.MapPost(
            "/teams/{id}/score",
            (string id, int score) => With(id, team => new { score = team.Score += score })
        );
        app.MapPost(
            "/teams/{id}/players",
            (HttpRequest request, string id) => With(id, team => Join(team, request))
        );
    }

    object With(string id, Func<Team, object> answer) =>
        teams.Find(team => team.Id == id) is { } found
            ? answer(found)
            : World.Error(404, "No such team");

    object Add(JsonObject body)
    {
        // The id comes from the count, so the first team added is t4. That stays unique as long as
        // no team is removed from the list.
        teams.Add(new($"t{teams.Count + 1}", $"{body["teamInfo"]?["name"]}", world.Country, 0));
        return teams[^1].Data;
    }

    object Join(Team team, HttpRequest request)
    {
        if (world.Caller(request) is not { } player)
            return World.Error(401, "Token expired");
        // Leaving every team first keeps a player in one team at most. Joining the same team again
        // just writes a new record.
        teams.ForEach(other => other.Members.Remove(player.Id));
        var (playerName, playerImage) = (
            $"{request.Query["playerName"]}",
            $"{request.Query["playerImage"]}"
        );
        return team.Members[player.Id] = new
        {
            teamInfo = team.Info,
            id = player.Id,
            score = 0,
            playerName,
            playerImage,
        };
    }

    /// <summary>
    /// Without a country topTeams is empty, since no team's country equals null.
    /// </summary>
    object Top(Team team, string? country) =>
        new
        {
            topPlayers = team.Members.Keys.Select(static id => $"{id}"),
            topTeams = Best.Where(other => other.Country == country)
                .Select(static other => other.Id),
        };
}
