namespace Hemline;

/// <summary>State records came from the server; carries their names.</summary>
public sealed class SyncStatesSignal : Signal<ICollection<string>>;

/// <summary>Configuration rows came from the server; carries the names of their tables.</summary>
public sealed class SyncConfigsSignal : Signal<ICollection<string>>;

/// <summary>Shared rows came from the server; carries the names of their tables.</summary>
public sealed class SyncSharedStateSignal : Signal<ICollection<string>>;

public sealed class ModelSyncStartSignal : Signal;

public sealed class ModelSyncCompletedSignal : Signal;

public enum FlowDisconnectReason
{
    Undefined,
    NoInternet,
    CantReachServer,
    ServerInternalError,
    ExpiredToken,
    SwitchUser,
    ClientUpdateStarted,
}

public sealed class ConnectionDisconnectedSignal : Signal<FlowDisconnectReason>;

/// <summary>Keeps stored rows in step with a game server.</summary>
public interface ISyncService
{
    /// <summary>Settled at the latest when the start must not wait any longer.</summary>
    Promise TryConnectToServer();
    void SyncData();
    void GetServerTime();
    int GetMaxProgress();
    void ReportMaxProgress(int progress);
}
