/*
 * Answers the game's account requests from the players held in World. Login hands out a token, and
 * the routes below a player's number pass through a filter that compares the token's owner with
 * that number. Download and Upload both start from Receipt and add their own parts; the stamps
 * they return come back as the limits of the next sync.
 */
namespace StandIn;

/// <summary>Logging in, syncing rows, linking identities, and the small requests.</summary>
sealed class Accounts(World world)
{
    public void Map(WebApplication app)
    {
        app.MapGet("/version", static () => "1.0");
        app.MapGet("/serverTime", static () => new { serverTime = World.Stamp() });
        app.MapGet("/country", () => new { country = world.Country });
        app.MapPost("/analytics/{report}", static () => "{}");
        app.MapPost("/admin/gamedata/{table}", static () => "{}");
        app.MapPost("/players/login", Login);

        // The filter covers the whole group, so its handlers may take the caller as not null.
        // Routes mapped on app itself have no such check.
        var own = app.MapGroup("/players/{player:long}").AddEndpointFilter(OnlyHerself);
        own.MapGet("", Download);
        own.MapPost("", Upload);
        own.MapMethods("/socialstate", ["GET", "POST"], Link);
        own.MapGet("/realtionshipsScore/{level}", Scores);
        own.MapPost(
            "/refreshRelationships",
            (HttpRequest request) => world.Befriend(world.Caller(request)!)
        );
        own.MapGet("/pushToken", static () => "{}");
    }

    async ValueTask<object?> OnlyHerself(
        EndpointFilterInvocationContext context,
        EndpointFilterDelegate next
    )
    {
        var request = context.HttpContext.Request;
        // Both sides are compared as text. Without a known caller the left side is empty and can't
        // equal a number, so the answer is 401.
        return $"{world.Caller(request)?.Id}" == $"{request.RouteValues["player"]}"
            ? await next(context)
            : World.Error(401, "Token expired");
    }

    JsonNode Login(long playerId)
    {
        // Number 0 asks for a new player; any other must already exist. Each login replaces the
        // player's token.
        var player =
            playerId == 0 ? world.NewPlayer() : world.Players.Find(known => known.Id == playerId);
        if (player is null)
            return World.Error(500, "User not foundPlayer not found");
        player.Token = $"secret-{Guid.NewGuid():N}";
        return World.Json(new { playerId = player.Id, token = player.Token });
    }

    JsonNode Download(
        HttpRequest request,
        string? lastStateUpdate,
        string? lastConfigUpdate,
        string? lastSharedUpdate
    )
    {
        var player = world.Caller(request)!;
        var reply = Receipt(player);
        reply["lastConfigUpdate"] = World.Stamp();
        reply["gameData"] = world.Configs.Tables(lastConfigUpdate);
        reply["sharedData"] = player.Shared.Tables(lastSharedUpdate);
        reply["playerData"] = new JsonObject(
            player
                .States.Since(lastStateUpdate)
                .Select(static state => KeyValuePair.Create(state.Id, (JsonNode?)state.Row))
        );
        // Asks whether she has any state at all, whatever lastStateUpdate says. An empty
        // playerData alone therefore doesn't call for a full sync.
        reply["runFullSync"] = !player.States.Since(null).Any();
        return reply;
    }

    JsonNode Upload(HttpRequest request, JsonObject body, string? lastSharedUpdate, int maxProgress)
    {
        var player = world.Caller(request)!;
        // Taken before the first Put, so that the rows of this request count as later and can be
        // left out of the reply.
        var begun = World.Tick();
        // playerData must be present, while listStateData may be missing and then counts as empty.
        foreach (var (id, state) in body["playerData"]!.AsObject())
            player.States.Put("state", id, state!);
        foreach (var (table, rows) in body["listStateData"]?.AsObject() ?? [])
        foreach (var row in rows!.AsArray())
        {
            player.Shared.Put(table, row!);
            // A request row is also put among the receiver's rows, where her next sync finds it.
            // An unknown receiver is passed over, and the sender never gets a second copy. The
            // numbers are compared as text.
            if (table == "request_state")
                world
                    .Players.Find(other =>
                        other != player && $"{other.Id}" == $"{row!["receiver"]}"
                    )
                    ?.Shared.Put(table, row!);
        }
        // Progress never sinks: with 12 stored, an upload of 9 leaves 12.
        player.MaxProgress = Math.Max(player.MaxProgress, maxProgress);

        var reply = Receipt(player);
        reply["serverTime"] = World.Stamp();
        reply["listStateData"] = player.Shared.Tables(lastSharedUpdate, before: begun); // what she has just sent is no news
        return reply;
    }

    /// <summary>An identity belongs to whoever names it first.</summary>
    JsonNode Link(HttpRequest request, string type, string id)
    {
        // If the identity is known, the answer names its owner, who may be another player than the
        // caller. Otherwise the caller gets it, replacing her former identity of that type.
        var owner =
            world.Players.Find(player => player.Identities.GetValueOrDefault(type) == id)
            ?? world.Caller(request)!;
        owner.Identities[type] = id;
        return World.Json(new { playerId = $"{owner.Id}" });
    }

    /// <summary>
    /// The friends and their scores are the same for each level; only the id repeats what was
    /// asked.
    /// </summary>
    static object[] Scores(string level) =>
        [
            new
            {
                id = level,
                scores = World.Friends.Select(static friend => new
                {
                    playerId = $"{friend.Id}",
                    score = friend.Score,
                }),
            },
        ];

    static JsonNode Receipt(Player player) =>
        World.Json(
            new
            {
                lastStateUpdate = World.Stamp(),
                lastSharedStateUpdate = World.Stamp(),
                createdDate = player.Created,
                maxProgress = player.MaxProgress,
            }
        );
}
