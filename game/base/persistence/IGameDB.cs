namespace Hemline;

/// <summary>A record of the player's state: one row of the table "state".</summary>
public interface IStateData : ICloneable
{
    string GetStateName();
    string ToLogString();

    /// <summary>What the record's key "recordVersion" says once this game has saved it; 0 for records without one.</summary>
    int Version => 0;
}

/// <summary>A row of a table that many rows share, such as one row for each level.</summary>
public interface ISharedData : ICloneable
{
    string GetTableName();
    string GetId();
    string ToLogString();
}

/// <summary>A row of a configuration table.</summary>
public interface IConfigData : ICloneable
{
    string GetTableName();
    string GetId();
    string ToLogString();
    bool IsBlob => false;
}

/// <summary>Where a stored row stands between here and the game server.</summary>
public enum SyncStatus
{
    Updated,
    Outdated,
    InProgress,
    NoChange,
}

/// <summary>Rows on their way to the server: states by name, and the rows of each shared table.</summary>
public sealed class SyncUpdates
{
    public Dictionary<string, string> playerData = [];
    public Dictionary<string, List<string>> listStateData = [];
}

/// <summary>The store behind all models. Nothing here throws but <see cref="LoadState{T}"/>, when the file cannot be read at all.</summary>
public interface IGameDB
{
    /// <summary>What was wrong with the player's file at the start; null when nothing was.</summary>
    Damage? Damage { get; }

    /// <summary>The player has read of it.</summary>
    void ForgetDamage();

    void Terminate();

    /// <summary>Null without a row, and for one that cannot be understood: that one is kept in a file of its own.</summary>
    /// <param name="into">A record that others hold parts of: it is filled, not replaced, and stays as it is when the row cannot be understood.</param>
    T? LoadState<T>(T? into = null)
        where T : class, IStateData, new();

    /// <summary>The record's text as it is stored; null without a row.</summary>
    string? StateText(string stateId);

    /// <summary>Changes only rows that exist; the shipped database has one for each record.</summary>
    bool UpdateState(string stateId, string data);

    /// <summary>All of them or none.</summary>
    bool UpdateStates(params IReadOnlyList<(string StateId, string Data)> states);

    /// <summary>States and shared rows that are changed meanwhile are written at its end, all of them or none.</summary>
    void Together(Action changes);

    /// <summary>Writes every row that is saved meanwhile, of whatever table. False: it wrote none, and will not try again by itself.</summary>
    bool AllOrNothing(Action changes);

    /// <summary>Runs something once the changes so far are written: at once, or at the end of <see cref="Together"/>.</summary>
    void WhenWritten(Action then);

    /// <summary>Stores a record as it was received from the server.</summary>
    bool SyncState(string stateId, string data);

    /// <summary>Stores several states from the server, all of them or none.</summary>
    bool SyncStates(IReadOnlyList<(string StateId, string Data)> states);
    bool SetStateDataAsOutdated();

    List<T> LoadConfig<T>()
        where T : class, IConfigData, new();
    bool SaveConfig(string configTable, string configId, string configData);
    List<string> GetAllConfigTableNames();

    /// <summary>False for a table that is known already.</summary>
    bool RegisterAndInitSharedState(string tableName);
    List<T> LoadSharedState<T>()
        where T : class, ISharedData, new();
    bool UpdateSharedState<T>(T shared)
        where T : ISharedData;
    bool SyncSharedState<T>(T shared)
        where T : ISharedData;
    bool SaveSharedState(string shared, string sharedId, string sharedData);
    bool DeleteSharedState<T>(T shared)
        where T : ISharedData;
    bool ClearSharedStateData<T>()
        where T : ISharedData, new();

    string LoadSyncInfo(string key);
    bool SaveSyncInfo(string key, string value);
    int SetSyncStatus(SyncStatus oldStatus, SyncStatus newStatus);

    /// <summary>
    /// Whether a row from the server is only what was last sent there, while the one here still waits to go. The server never confirmed it, and
    /// the player has gone on since.
    /// </summary>
    bool IsEcho(string table, string id, string data);

    /// <summary>Another account begins, which has received nothing yet.</summary>
    void ForgetSentRows();

    /// <summary>Hands out every outdated row and marks it as being on its way.</summary>
    SyncUpdates GetOutdatedData();

    /// <summary>Does the same for the states alone, into the caller's map. It answers how many they were.</summary>
    int GetOutdatedData(Dictionary<string, string> outdated);
}
