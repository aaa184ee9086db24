/*
 * Tracks in a status column which rows a server still has to get, for the state table and the
 * shared tables alike. Taking outdated rows reads them, notes their text in sent and marks them
 * InProgress; from there SetStatus moves them on, and IsEcho consults the notes. Rows still
 * InProgress at construction, or when a table is registered, become Outdated again. The private
 * methods that change rows start no write of their own, so they have to be called inside
 * file.Write. The values kept by key in sync_info take no part in this cycle.
 */
using static Hemline.SaveFile;

namespace Hemline;

/// <summary>What the sync with a server remembers: a few values by key, and where each row stands between here and there.</summary>
sealed class SyncMarks
{
    readonly SaveFile file;
    readonly SentRows sent;
    readonly List<string> sharedTables;

    /// <summary>What was on its way when the last run ended goes again.</summary>
    public SyncMarks(SaveFile file)
    {
        this.file = file;
        sent = new(file);
        sharedTables = file.Tables("_state");
        // This has to come last, because SetStatus walks Tables, which reads sharedTables.
        SetStatus(SyncStatus.InProgress, SyncStatus.Outdated);
    }

    IEnumerable<string> Tables => sharedTables.Prepend("state");

    /// <summary>
    /// The table "state" does not count as known here, although Tables includes it.
    /// </summary>
    public bool Knows(string sharedTable) => sharedTables.Contains(sharedTable);

    /// <summary>False for a table that is known already.</summary>
    public bool Register(string sharedTable)
    {
        if (Knows(sharedTable))
            return false;
        sharedTables.Add(sharedTable);
        // The constructor could reset only the tables it had found, so one that joins later gets
        // the same reset here.
        file.Write(() => SetStatus(sharedTable, SyncStatus.InProgress, SyncStatus.Outdated));
        return true;
    }

    /// <summary>
    /// A missing key is logged and gives "", which a caller cannot tell from a stored empty value.
    /// </summary>
    public string Load(string key)
    {
        if (
            file.Texts("SELECT sync_info_value FROM sync_info WHERE sync_info_key = $1", key)
            is [var value, ..]
        )
            return value;
        Log.Error($"Missing key in sync_info table :{key}");
        return "";
    }

    /// <summary>
    /// A plain UPDATE: a key without a row is not created, and the result is then false.
    /// </summary>
    public bool Save(string key, string value) =>
        file.Write(() =>
            file.Changed(
                "UPDATE sync_info SET sync_info_value = $1 WHERE sync_info_key = $2",
                value,
                key
            )
        ) > 0;

    public int SetStatus(SyncStatus from, SyncStatus to) =>
        HasAny(from)
            ? file.Write(() => Tables.Aggregate(0, (_, table) => SetStatus(table, from, to)))
            : 0;

    /// <summary>Every state goes to the server again.</summary>
    public bool SendAllStates() =>
        file.Write(() => SetStatus("state", SyncStatus.Updated, SyncStatus.Outdated)) >= 0;

    public SyncUpdates TakeOutdated()
    {
        var updates = new SyncUpdates();
        if (!HasAny(SyncStatus.Outdated))
            return updates;
        file.Write(() =>
        {
            updates.playerData = TakeOutdated("state")
                .ToDictionary(static r => r[0], static r => r[1]);
            foreach (string table in sharedTables)
                if (TakeOutdated(table) is [_, ..] rows)
                {
                    rows.ForEach(static row =>
                        Log.Plain($"GameDB Syncing shared to server: id={row[0]} data={row[1]}")
                    );
                    // A table with nothing outdated gets no entry, and the ids are left out: only
                    // the texts go into the list.
                    updates.listStateData[table] = rows.ConvertAll(static r => r[1]);
                }
            return 0;
        });
        return updates;
    }

    /// <summary>
    /// Takes the state table alone and adds to the caller's dictionary, where a row replaces an
    /// entry with the same id.
    /// </summary>
    public int TakeOutdated(Dictionary<string, string> states) =>
        file.Write(() =>
        {
            var rows = TakeOutdated("state");
            rows.ForEach(row => states[row[0]] = row[1]);
            return rows.Count;
        });

    public bool IsEcho(string table, string id, string data)
    {
        string status =
            $"SELECT {Column(table, "sync")} FROM {Quoted(table)} WHERE {Column(table, "id")} = $1";
        // The table is checked first, so an unknown name is never queried. A missing row gives no
        // echo, and neither does one marked Updated, even if its text was noted. The status is
        // compared as text because Texts returns strings.
        return Tables.Contains(table)
            && file.Texts(status, id) is [var sync]
            && sync != $"{(int)SyncStatus.Updated}"
            && sent.Has(table, id, data);
    }

    public void ForgetSentRows() => file.Write(sent.Forget);

    /// <summary>Reads id and text of a table's outdated rows, and marks them as being on their way.</summary>
    List<string[]> TakeOutdated(string table)
    {
        var rows = file.Rows(
            $"SELECT {Column(table, "id")}, {Column(table, "data")} FROM {Quoted(table)} WHERE {Column(table, "sync")} = $1",
            (int)SyncStatus.Outdated
        );
        file.Tell($"GameDB GetOutdatedData (got {rows.Count} records): {table}");
        rows.ForEach(row => sent.Note(table, row[0], row[1]));
        // Marking follows reading, since the query looks for Outdated and would find nothing once
        // the rows are InProgress.
        SetStatus(table, SyncStatus.Outdated, SyncStatus.InProgress);
        return rows;
    }

    /// <summary>The sync asks every few seconds. Looking first spares the disk a write when nothing has changed.</summary>
    bool HasAny(SyncStatus status) =>
        Tables.Any(table =>
            file.Texts(
                $"SELECT 1 FROM {Quoted(table)} WHERE {Column(table, "sync")} = $1 LIMIT 1",
                (int)status
            ).Count > 0
        );

    int SetStatus(string table, SyncStatus from, SyncStatus to) =>
        file.Changed(
            $"UPDATE {Quoted(table)} SET {Column(table, "sync")} = $1 WHERE {Column(table, "sync")} = $2",
            (int)to,
            (int)from
        );
}
