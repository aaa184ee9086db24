/*
 * Holds the server's data in memory. Rows stores JSON under table and id with the time of its last
 * change; a Player has two such stores, and the World has the players, the configs and the
 * country. Put stamps a row through World.Tick, and Since and Tables compare those stamps with the
 * one a client sends. Found must run before players are made, because the friends' pictures need
 * the address. Nothing here locks, so callers must take turns.
 */
namespace StandIn;

/// <summary>Rows of JSON that know when they last changed, so that a client gets only what is new to it.</summary>
sealed class Rows
{
    /// <summary>
    /// Keeps the order of first insertion. A row put again under its key stays in its place and
    /// gets a new stamp.
    /// </summary>
    readonly OrderedDictionary<(string Table, string Id), (JsonNode Row, DateTime Changed)> all =
    [];

    /// <summary>
    /// Rows are copied on the way in and out, so a caller can change its node without changing the
    /// store. The copies also matter to Tables, since a JsonNode can have just one parent.
    /// </summary>
    public void Put(string table, string id, JsonNode row) =>
        all[(table, id)] = (row.DeepClone(), World.Tick());

    public void Put(string table, JsonNode row) => Put(table, $"{row["id"]}", row);

    /// <summary>
    /// For an unknown key the default pair has a null Row, and the answer is null.
    /// </summary>
    public JsonNode? Find(string table, string id) =>
        all.GetValueOrDefault((table, id)).Row?.DeepClone();

    /// <summary>Everything is newer than a time stamp that is empty.</summary>
    public IEnumerable<(string Table, string Id, JsonNode Row)> Since(
        string? stamp,
        DateTime? before = null
    )
    {
        // A stamp that cannot be parsed leaves the earliest date, so every row is newer. Offsets
        // are converted because rows are stamped in UTC.
        var since = DateTimeOffset.TryParse(stamp, out var time) ? time.UtcDateTime : default;
        // The lower bound is left out and the upper one is included. Comparing with a null before
        // gives false, and the negation lets the row through; writing it as <= would drop every
        // row then.
        return all.Where(entry => entry.Value.Changed > since && !(entry.Value.Changed > before))
            .Select(static entry => (entry.Key.Table, entry.Key.Id, entry.Value.Row.DeepClone()));
    }

    /// <summary>Writes an object with a list of rows for each table.</summary>
    public JsonObject Tables(string? stamp, DateTime? before = null) =>
        new(
            Since(stamp, before)
                .GroupBy(static row => row.Table, static row => row.Row)
                .Select(static rows =>
                    KeyValuePair.Create(rows.Key, (JsonNode?)new JsonArray([.. rows]))
                )
        );
}

/// <summary>One account.</summary>
sealed class Player(long id)
{
    public long Id => id;
    /// <summary>
    /// While this is empty, Caller skips the player, so a request without a token does not match
    /// her.
    /// </summary>
    public string Token { get; set; } = "";
    public string Created { get; } = World.Stamp();
    public int MaxProgress { get; set; }
    public Rows States { get; } = new();
    public Rows Shared { get; } = new();

    /// <summary>Her ids, by the names of their networks.</summary>
    public Dictionary<string, string> Identities { get; } = [];
}

/// <summary>All that the server knows. It begins with an open tournament, and gives every player the same two friends.</summary>
sealed class World
{
    public static readonly (int Id, string Name, int Level, int Score)[] Friends =
    [
        (101, "Mira", 4, 120),
        (102, "Zoë", 9, 5),
    ];

    const int FirstPlayer = 1001;

    /// <summary>
    /// The last time given out. Tick takes the clock or this plus one, whichever is greater: after
    /// 500, a clock still at 500 gives 501. Stamps that strictly rise let Since tell apart two rows
    /// written in the same instant.
    /// </summary>
    static long lastTick;

    string address = "";

    public List<Player> Players { get; } = [];
    public Rows Configs { get; } = new();
    public string Country { get; set; } = "GB";

    /// <summary>Reads the clock, which never shows the same time twice.</summary>
    public static DateTime Tick() =>
        new(lastTick = Math.Max(lastTick + 1, DateTime.UtcNow.Ticks), DateTimeKind.Utc);

    /// <summary>
    /// The format "O" keeps all seven decimals. A shorter one would lose single ticks, and Since
    /// would then return rows the client already has.
    /// </summary>
    public static string Stamp() => Tick().ToString("O");

    public static JsonNode Json(object value) =>
        System.Text.Json.JsonSerializer.SerializeToNode(value)!;

    /// <summary>An error travels inside a reply of success.</summary>
    public static JsonNode Error(int code, string message) =>
        Json(
            new
            {
                error = new
                {
                    message,
                    type = "StandIn",
                    code,
                    title = "Error",
                    when = Stamp(),
                },
            }
        );

    public void Found(string ownAddress)
    {
        address = ownAddress;
        // Counted from today, so the tournament has begun and has between three and four days left
        // when the server starts.
        var today = DateTime.UtcNow.Date;
        object[] assets =
        [
            new
            {
                id = "banner",
                assetType = 0,
                value = $"{address}pictures/banner/of-the-spring-gala.bmp",
            },
            new
            {
                id = "prize",
                assetType = 3,
                value = "prize/of-the-spring-gala-tournament.bmp",
            },
        ];
        Configs.Put(
            "event_config",
            Json(
                new
                {
                    id = "gala",
                    name = "Spring gala",
                    startTime = today.AddDays(-1),
                    endTime = today.AddDays(4),
                    levels = (string[])["1", "2"],
                    assets,
                }
            )
        );
    }

    /// <summary>Finds the player whose token a request carries.</summary>
    public Player? Caller(HttpRequest request) =>
        Players.Find(player => player.Token != "" && player.Token == request.Headers["token"]);

    public Player NewPlayer()
    {
        // The first player gets 1001, the next 1002. Ids stay unique as long as no player is
        // removed.
        var player = new Player(FirstPlayer + Players.Count);
        Players.Add(player);
        Befriend(player);
        return player;
    }

    public void Befriend(Player player)
    {
        foreach (var (id, name, maxLevel, topScore) in Friends)
            player.Shared.Put(
                "relationship_state",
                Json(
                    new
                    {
                        id = $"{id}",
                        name,
                        socialNetworks = (object[])[new { type = 1, id = $"net-{id}" }],
                        progress = new { maxLevel, topScore },
                        image = new
                        {
                            id = "portrait",
                            assetType = 0,
                            value = $"{address}pictures/{id}/portrait-of-a-friend.bmp",
                        },
                    }
                )
            );
    }

    public Player CopyNewestPlayer()
    {
        // Must be read before NewPlayer, after which the newest player is the copy itself. With no
        // player yet the list is empty. States alone are carried over; the friends come from
        // NewPlayer, and the token and identities start empty.
        var states = Players.LastOrDefault()?.States.Since(null).ToList() ?? [];
        var copy = NewPlayer();
        foreach (var (table, id, row) in states)
            copy.States.Put(table, id, row);
        return copy;
    }

    /// <summary>
    /// Does nothing while there are no players. The tick in the id gives each gift a row of its
    /// own, so a second does not replace the first.
    /// </summary>
    public void SendGiftToNewestPlayer() =>
        Players
            .LastOrDefault()
            ?.Shared.Put(
                "request_state",
                Json(
                    new
                    {
                        id = $"gift_{Tick().Ticks}",
                        sender = $"{Friends[0].Id}",
                        receiver = $"{Players[^1].Id}",
                        type = 1,
                        status = 0,
                    }
                )
            );

    /// <summary>
    /// Setting the same id again replaces the row and stamps it anew, so clients receive it once
    /// more. The value stays text whatever the type says.
    /// </summary>
    public void SetParameter(string id, string type, string value) =>
        Configs.Put(
            "general_parameter_config",
            Json(
                new
                {
                    id,
                    type,
                    value,
                    description = "",
                }
            )
        );
}
