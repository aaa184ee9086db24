/*
 * Registers players for a tournament and works out its leaderboard on request. Register puts a row
 * among the caller's Shared rows, Entries gathers those rows from the players and adds the
 * friends, and Board sorts and ranks them. No board is stored, so a score changed in a player's
 * row shows in the next answer.
 */
namespace StandIn;

/// <summary>Entering a tournament, and its one leaderboard, on which the two friends stand already.</summary>
sealed class Tournaments(World world)
{
    const string Table = "event_state";
    /// <summary>
    /// The routes and the row from Register share this number, so the bucket a client is given is
    /// one that is served.
    /// </summary>
    const int Bucket = 7;

    public void Map(WebApplication app)
    {
        app.MapPost("/events/{id}/players/{player:long}", Register);
        app.MapGet(
            $"/events/{{id}}/bucket/{Bucket}/leaderboard/top",
            (string id) => new { topLeaderboard = Board(id) }
        );
        // Ties share a rank here: against the friends' 120 and 5, a score of 50 has one entry
        // above it and gets rank 2.
        app.MapGet(
            $"/events/{{id}}/bucket/{Bucket}/leaderboard/neighbors",
            (string id, int score) =>
                new
                {
                    neighborsLeaderboard = Board(id),
                    rank = 1 + Entries(id).Count(entry => entry.Score > score),
                }
        );
    }

    JsonNode Register(HttpRequest request, string id, long player, string playerName)
    {
        if (world.Caller(request) is not { } caller || caller.Id != player)
            return World.Error(401, "Token expired");
        if (world.Configs.Find("event_config", id) is null)
            return World.Error(404, "No such event");
        // Registering again keeps the score and progress of the row that is there and renews the
        // name.
        var entry =
            caller.Shared.Find(Table, id)
            ?? World.Json(
                new
                {
                    id,
                    score = 0,
                    progressionIndex = 0,
                    bucket = Bucket,
                    isConcluded = false,
                }
            );
        entry["playerName"] = playerName;
        // Find gave a copy, so the new name is kept through this Put, which also stamps the row as
        // changed.
        caller.Shared.Put(Table, entry);
        return entry;
    }

    IEnumerable<(long Id, string Name, int Score)> Entries(string id)
    {
        foreach (var friend in World.Friends)
            yield return (friend.Id, friend.Name, friend.Score);
        foreach (var player in world.Players)
            if (player.Shared.Find(Table, id) is { } entry)
                yield return (player.Id, $"{entry["playerName"]}", (int)entry["score"]!);
    }

    /// <summary>
    /// Ranks are places after sorting, so equal scores get different ranks; the stable sort puts
    /// friends before players then.
    /// </summary>
    object[] Board(string id) =>
        [
            .. Entries(id)
                .OrderByDescending(static entry => entry.Score)
                .Select(
                    static (entry, place) =>
                        new
                        {
                            playerId = entry.Id,
                            score = entry.Score,
                            rank = place + 1,
                            playerName = entry.Name,
                        }
                ),
        ];
}
