/*
 * Gives callers the tables beside the states, mostly by handing each call to one of three helpers
 * that the constructor made. Configuration goes straight to file, shared rows go through shared,
 * and sync records and registered tables go through marks. A shared row saved by Update is marked
 * Outdated, still to be sent, and one saved by Sync is marked Updated.
 */
using static Hemline.SaveFile;

namespace Hemline;

// The tables beside the states.
public sealed partial class GameDB
{
    public List<T> LoadConfig<T>()
        where T : class, IConfigData, new()
    {
        // The table name is an instance method of the row type, so an empty row is made just to
        // ask for it.
        string table = new T().GetTableName();
        try
        {
            // The stored texts are joined into one array and parsed at once: {"a":1} and {"a":2}
            // become [{"a":1},{"a":2}], and no records give []. One text that cannot be parsed
            // therefore costs the whole list, and the caller gets an empty one.
            return Json.Read<List<T>>(
                    $"[{string.Join(',', file.Records(table, nameof(LoadConfig)))}]"
                ) ?? [];
        }
        catch (Exception fault)
        {
            Log.Error(
                $"{typeof(T).FullName}:GameDB Loading config item failed by model exception:\nException message: {fault.Message}"
            );
            return [];
        }
    }

    public bool SaveConfig(string configTable, string configId, string configData)
    {
        // The postfix is tested first, so "state" is turned away without asking the file. Unlike a
        // state, a refused write is not put in owed, so CatchUp will not repeat it and the result
        // is all the caller learns.
        if (configTable.EndsWith("_config") && file.HasTable(configTable))
            return file.Write(() => file.UpdateOrInsert(configTable, configId, configData)) > 0;
        Log.Warning($"GameDB - Skipping save of non existing config table: {configTable}");
        return false;
    }

    public List<string> GetAllConfigTableNames() => GetAllTableNamesWithPostfix("_config");

    public bool RegisterAndInitSharedState(string tableName) => marks.Register(tableName);

    public List<T> LoadSharedState<T>()
        where T : class, ISharedData, new() => shared.Load<T>();

    /// <summary>
    /// The constructor gave shared WriteRows to write with. Inside Together that reports 1 while
    /// the change still waits for the end.
    /// </summary>
    public bool UpdateSharedState<T>(T row)
        where T : ISharedData => shared.Save(row, SyncStatus.Outdated);

    public bool SyncSharedState<T>(T row)
        where T : ISharedData => shared.Save(row, SyncStatus.Updated);

    public bool SaveSharedState(string table, string id, string data)
    {
        // Here marks decides whether the table is known, where SaveConfig asks the file.
        if (marks.Knows(table))
            return shared.Save(table, id, data);
        Log.Warning($"GameDB - Skipping save of non existing state table: {table}");
        return false;
    }

    public bool DeleteSharedState<T>(T row)
        where T : ISharedData => shared.Delete(row);

    public bool ClearSharedStateData<T>()
        where T : ISharedData, new() => shared.Clear<T>();

    public string LoadSyncInfo(string key) => marks.Load(key);

    public bool SaveSyncInfo(string key, string value) => marks.Save(key, value);

    public int SetSyncStatus(SyncStatus oldStatus, SyncStatus newStatus) =>
        marks.SetStatus(oldStatus, newStatus);

    public bool SetStateDataAsOutdated()
    {
        Log.Plain("GameDB - set all updated states as outdated to force sync of all states");
        return marks.SendAllStates();
    }

    public SyncUpdates GetOutdatedData() => marks.TakeOutdated();

    public int GetOutdatedData(Dictionary<string, string> outdated) => marks.TakeOutdated(outdated);

    public bool IsEcho(string table, string id, string data) => marks.IsEcho(table, id, data);

    public void ForgetSentRows() => marks.ForgetSentRows();

    /// <summary>
    /// The table "state" itself has no underscore and so does not end in this postfix.
    /// </summary>
    public List<string> GetAllStateTableNames() => GetAllTableNamesWithPostfix("_state");

    public List<string> GetAllTableNamesWithPostfix(string postfix) => file.Tables(postfix);
}
