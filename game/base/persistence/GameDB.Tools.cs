using static Hemline.SaveFile;

namespace Hemline;

/// <summary>A row of the table "state" as it is stored, for tools that edit it.</summary>
public sealed class StateRawData(string id)
{
    public string ID = id;
    public string RawData = "{}";
    public SyncStatus Sync;

    /// <summary>The name under which it was read: a tool may give it another.</summary>
    public string OriginalId { get; } = id;

    public string GetTableName() => "state";

    public StateRawData Clone() => new(ID) { RawData = RawData, Sync = Sync };
}

// These are for developers' tools. The game itself only adds rows that its records lack at the start.
public sealed partial class GameDB
{
    /// <summary>Opens the shipped database without any player's rows. It works on a fresh copy, since the baked file must keep its checksum.</summary>
    public static GameDB InitLocalDB(string shipped)
    {
        Debugger.Assert(Device.IsDeveloper, "only developers use the shipped database itself");
        string folder = Path.Combine(Files.Data, "ShippedDB");
        if (Directory.Exists(folder))
            Directory.Delete(folder, true);
        return new(folder, shipped);
    }

    /// <summary>Raises the version of the file in use by one.</summary>
    public bool IncrementLocalDBVersion()
    {
        Debugger.Assert(Device.IsDeveloper, "only developers raise the version");
        return file.Write(() =>
                file.Changed("UPDATE db_version SET db_version_version = db_version_version + 1")
            ) > 0;
    }

    /// <summary>The rows of every configuration table.</summary>
    public List<IConfigData> LoadAllConfigs() =>
        [
            .. from kind in Subsystems.Make<IConfigData>()
            let table = kind.GetTableName()
            from text in file.Texts($"SELECT {Column(table, "data")} FROM {Quoted(table)}")
            select (IConfigData)Json.Read(text, kind.GetType())!,
        ];

    public List<StateRawData> LoadStateRawData() =>
        file.Rows("SELECT state_id, state_data, ifnull(state_sync, 0) FROM state")
            .ConvertAll(static row => new StateRawData(row[0])
            {
                RawData = row[1],
                Sync = Enum.Parse<SyncStatus>(row[2]),
            });

    public bool SaveStateRawData(string stateTable, StateRawData row)
    {
        if (!file.HasTable(stateTable))
        {
            Log.Warning($"GameDB - Skipping save of non existing state table: {stateTable}");
            return false;
        }
        string id = Column(stateTable, "id"),
            sync = Column(stateTable, "sync");
        return file.Write(() =>
                file.UpdateOrInsert(stateTable, row.OriginalId, row.RawData)
                + file.Changed(
                    $"UPDATE {Quoted(stateTable)} SET {id} = $1, {sync} = $2 WHERE {id} = $3",
                    row.ID,
                    (int)row.Sync,
                    row.OriginalId
                )
            ) > 0;
    }

    public bool DeleteConfig(string configTable, string configId) =>
        Delete(configTable, $"WHERE {Column(configTable, "id")} = $1", configId);

    public bool DeleteAllConfigs(string configTable) => Delete(configTable, "");

    public bool DeleteStateRawData(string stateTable, string stateId) =>
        DeleteConfig(stateTable, stateId);

    public bool DeleteAllStateRawDatas(string stateTable) => DeleteAllConfigs(stateTable);

    bool Delete(string table, string which, params object[] values)
    {
        Debugger.Assert(Device.IsDeveloper, "only developers delete rows");
        if (!file.HasTable(table))
        {
            Log.Warning($"GameDB - Skipping delete from non existing config table: {table}");
            return false;
        }
        if (file.Write(() => file.Changed($"DELETE FROM {Quoted(table)} {which}", values)) > 0)
            return true;
        Log.Plain(
            values is [var id]
                ? $"GameDB Delete failed ({id}), config already deleted or did not exist"
                : "GameDB Delete failed, table already empty"
        );
        return false;
    }
}
