using Newtonsoft.Json.Linq;

namespace Hemline;

/// <summary>One row of a table, as the server sent it.</summary>
public sealed record ReceivedRow(string Table, string Id, string Data);

/// <summary>
/// What the server answers to a download or an upload. All of it is read and checked before anything is stored,
/// so a reply that does not fit the game's records changes nothing.
/// </summary>
public sealed class SyncReply
{
    static readonly Lazy<Dictionary<string, Type>> stateKinds = Kinds<IStateData>(static r =>
        r.GetStateName()
    );
    static readonly Lazy<Dictionary<string, Type>> configKinds = Kinds<IConfigData>(static r =>
        r.GetTableName()
    );
    static readonly Lazy<Dictionary<string, Type>> sharedKinds = Kinds<ISharedData>(static r =>
        r.GetTableName()
    );

    /// <summary>The values that the sync remembers, by their keys.</summary>
    public Dictionary<string, string> Info { get; } = [];
    public int? MaxProgress { get; private set; }
    public string? ServerTime { get; private set; }
    public bool RunFullSync { get; private set; }
    public List<ReceivedRow> Configs { get; } = [];
    public List<ReceivedRow> Shared { get; } = [];
    public List<(string StateId, string Data)> States { get; } = [];

    public static SyncReply OfDownload(JToken json)
    {
        var reply = new SyncReply { RunFullSync = (bool?)json.Optional("runFullSync") ?? false };
        reply.ReadInfo(json, timeKey: SyncKeys.LastConfigUpdate);
        if (reply.ServerTime is { } time)
            reply.Info[SyncKeys.LastConfigUpdate] = time;
        reply.ReadConfigs(json.Optional("gameData"));
        reply.ReadShared(json.Optional("sharedData"));
        reply.ReadShared(json.Optional("listStateData"));
        reply.ReadStates(json.Optional("playerData"));
        return reply;
    }

    public static SyncReply OfUpload(JToken json)
    {
        var reply = new SyncReply();
        reply.ReadInfo(json, timeKey: SyncKeys.ServerTime);
        reply.ReadShared(json.Optional("listStateData"));
        return reply;
    }

    /// <summary>Finds a member that must be a date when it is there.</summary>
    public static string? Time(JToken json, string key)
    {
        string? text = json.Optional(key)?.Text();
        if (text is not null && Hemline.ServerTime.Read(text).Year > 9000)
            throw new FormatException($"\"{key}\" lies at the end of the calendar");
        return text;
    }

    /// <summary>Reads one row of a shared table.</summary>
    public static ReceivedRow SharedRow(string table, JToken row) =>
        new(table, row.Needed("id").Text(), Checked(row, sharedKinds.Value, table));

    void ReadInfo(JToken json, string timeKey)
    {
        string[] keys =
        [
            SyncKeys.LastStateUpdate,
            SyncKeys.LastSharedStateUpdate,
            SyncKeys.CreatedDate,
        ];
        foreach (string key in keys)
            if (json.Optional(key) is { } value)
                Info[key] = value.Text();
        MaxProgress = (int?)json.Optional(SyncKeys.MaxProgress);
        ServerTime = Time(json, timeKey);
    }

    void ReadConfigs(JToken? tables)
    {
        foreach (var (table, rows) in tables?.AsObject() ?? [])
        {
            Log.Plain($"Got config updates for config: {table}");
            foreach (var row in rows!.AsArray())
            {
                string data = Checked(SyncMessages.PostReceive(row), configKinds.Value, table);
                Configs.Add(new(table, row.Needed("id").Text(), data));
            }
        }
    }

    void ReadShared(JToken? tables)
    {
        foreach (var (table, rows) in tables?.AsObject() ?? [])
        {
            Log.Plain($"Got sharedItem updates for sharedItem: {table}");
            if (rows!.Type == JTokenType.Null)
                return;
            Shared.AddRange(rows.AsArray().Select(row => SharedRow(table, row)));
        }
    }

    void ReadStates(JToken? states)
    {
        foreach (var (id, value) in states?.AsObject() ?? [])
            if (
                Checked(SyncMessages.PostReceive(value!), stateKinds.Value, id)
                is not "{}"
                    and var data
            )
                States.Add((id, data));
    }

    /// <summary>Gives a row's text, and throws when the record of that name could not be loaded from it.</summary>
    static string Checked(JToken row, Dictionary<string, Type> kinds, string name)
    {
        string text = row.AsObject().Compact();
        if (
            kinds.TryGetValue(name, out var kind)
            && Json.ReadForeign(text, kind) is IStateData record
            && SaveKeeper.IsNewer(record, text)
        )
            throw new NewerProgressException(name);
        return text;
    }

    static Lazy<Dictionary<string, Type>> Kinds<T>(Func<T, string> name)
        where T : notnull =>
        new(() =>
            Subsystems.Make<T>().DistinctBy(name).ToDictionary(name, static r => r.GetType())
        );
}
