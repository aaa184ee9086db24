/*
 * Drives the sync with the game server as a small state machine, whose shared State decides what
 * the routines do next. TryConnectToServer picks the mode and starts two routines: WaitForState,
 * which limits how long the start waits, and either the endless AsyncLoop or a single
 * StartOnDemandMode. Both of the latter call Connect until the service is connected or on hold,
 * and TrySyncData to upload. The restart methods set State and dispatch modelSyncStartSignal; some
 * also start a routine, the others rely on AsyncLoop noticing the change. IsTimeOut is shared as
 * well: WaitForState raises it and a new attempt clears it.
 */
using System.Collections;

namespace Hemline;

/// <summary>
/// LoggingIn must stay first: as the zero value it is the State of a new service, and the first
/// connect depends on it.
/// </summary>
public enum SyncLoopState
{
    LoggingIn,
    GettingSync,
    Connected,
    DisconnectedOnHold,
}

/// <summary>
/// Keeps the stored rows in step with a game server: it logs in, downloads what changed there, and uploads what changed here.
/// This file holds the flow, the other one the requests. Without a server nothing runs and nobody waits.
/// </summary>
public sealed partial class ModelSyncService(
    IGameDB gameDB,
    GameApplication application,
    SyncStore store
) : ISyncService
{
    const float UploadPause = 5;
    /// <summary>
    /// Stored as the time of the last update when the account changes, so that the next request
    /// reaches back past everything the new player has.
    /// </summary>
    const string LongAgo = "2015-01-01T12:00:00Z";

    static readonly string Tag = "ModelSync".Bold().Colored(Colors.teal);

    readonly ConnectionHandler connectionHandler = new(gameDB);
    readonly Promise promise = new();

    [Inject]
    ModelSyncStartSignal modelSyncStartSignal = null!;

    [Inject]
    ModelSyncCompletedSignal modelSyncCompletedSignal = null!;

    [Inject]
    ConnectionDisconnectedSignal connectionDisconnectedSignal = null!;

    [Inject]
    ServerTime serverTime = null!;

    /// <summary>
    /// Off until TryConnectToServer reads the real settings, so IsOn is false before that, and
    /// stays false without a server.
    /// </summary>
    SyncSettings settings = new(SyncType.Off);
    FlowDisconnectReason flowDisconnectReason;
    bool loggedIn,
        editorMode;

    public SyncLoopState State { get; private set; }

    /// <summary>The start has given up waiting. Replies that come now are dropped.</summary>
    public bool IsTimeOut { get; private set; }

    /// <summary>False while the game keeps to itself.</summary>
    public bool IsOn => settings.Type != SyncType.Off;

    /// <summary>A developer's tool takes only configuration rows from the server.</summary>
    public void Init(bool editorMode) => this.editorMode = editorMode;

    /// <summary>
    /// With the sync off the promise resolves before it is returned. Otherwise the timeout in
    /// WaitForState resolves it, so a silent server cannot hold up the caller for good.
    /// </summary>
    public Promise TryConnectToServer()
    {
        if (Device.IsDeveloper && !HelmSettingsData.Instance.IsConnectionEnabled)
            Log.Plain(
                "Editor Connection is disabled in helm settings - will not fetch GLD from the server",
                Tag
            );
        else if (connectionHandler.HasServer)
            settings = SyncSettings.Read();

        if (IsOn)
        {
            Start(WaitForState(SyncLoopState.Connected));
            Start(settings.Type == SyncType.Continuous ? AsyncLoop() : StartOnDemandMode(false));
        }
        else
        {
            GetServerTime();
            promise.Resolve();
        }
        return promise;
    }

    /// <summary>
    /// Works in OnDemand mode only, since AsyncLoop uploads by itself in Continuous mode. When
    /// Connected it uploads at once, when logged in but in another state it only warns, and without
    /// a login it runs the whole flow first.
    /// </summary>
    public void SyncData()
    {
        if (settings.Type != SyncType.OnDemand)
        {
            Warn(
                $"SyncData will only work when syncType is OnDemand, sync type is now {settings.Type}"
            );
            return;
        }
        if (!settings.IsEnabled)
        {
            Warn("DataSync is disabled, will not attempt to sync player state");
            return;
        }
        IsTimeOut = false;
        if (State == SyncLoopState.Connected)
            Start(TrySyncData());
        else if (loggedIn)
            Warn(
                $"Sync Data was called before sync state is ready, listen to the ModelSyncCompletedSignal to know when it is safe to sync data. Current Sync State:{State}"
            );
        else
        {
            // Must come before the routine starts: StartOnDemandMode connects only in LoggingIn or
            // GettingSync, and from a hold it would go straight to the upload.
            State = SyncLoopState.LoggingIn;
            Start(StartOnDemandMode(true));
        }
    }

    /// <summary>Without a server the device's clock stands in for it.</summary>
    public void GetServerTime()
    {
        if (IsOn)
            Start(Ask(ServerRequest.GetServerTime(), HandleServerTimeResponse));
        else
            serverTime.Set(serverTime.ToServerString(Clock.Now));
    }

    public int GetMaxProgress() => store.MaxProgress;

    public void ReportMaxProgress(int progress) => store.MaxProgress = progress;

    /// <summary>Waits for a state, but not longer than the configuration allows. Then the start goes on without the server.</summary>
    public IEnumerator WaitForState(SyncLoopState target)
    {
        Log.Plain($"Waiting for state={target} (current={State})", Tag);
        int waited = 0;
        // Counts waits of one second. With LoopLength 3 it checks State at 0, 1 and 2 seconds, and
        // the test after the loop still accepts a state reached during the last wait.
        for (; State != target && waited < settings.LoopLength; waited++)
            yield return Wait.Seconds(1);
        Log.Plain(
            $"ModelSyncService state: {State} Waited for state={target} {waited} seconds.",
            Tag
        );
        if (State == target)
            yield break;
        // Set before the promise and the signal, so that whoever they wake already sees it. It
        // also ends the loop of StartOnDemandMode, while AsyncLoop clears it and tries again.
        IsTimeOut = true;
        Log.Plain("ModelSync - Timing out...", Tag);
        promise.Resolve();
        modelSyncCompletedSignal.Dispatch();
    }

    public IEnumerator WaitWhileInState(float seconds, SyncLoopState state)
    {
        IsTimeOut = false;
        // Waits in steps of at most a second to notice a change of State early: 2.5 seconds become
        // waits of 1, 1 and 0.5.
        for (; seconds > 0; seconds--)
        {
            yield return Wait.Seconds(Math.Min(seconds, 1));
            if (State != state)
                break;
        }
    }

    /// <summary>
    /// Wipes what belongs to the old account before the new login: the token, the times of the last
    /// updates and the notes of sent rows. LastConfigUpdate is left alone, so only player and
    /// shared state are fetched from the beginning.
    /// </summary>
    public void SwitchUserAndRestartFlow(string playerId)
    {
        State = SyncLoopState.LoggingIn;
        account++;
        gameDB.SaveSyncInfo(SyncKeys.Token, "");
        gameDB.SaveSyncInfo(SyncKeys.LastStateUpdate, LongAgo);
        gameDB.SaveSyncInfo(SyncKeys.LastSharedStateUpdate, LongAgo);
        gameDB.ForgetSentRows();
        QXPlayerPrefs.SetValue("SwitchPlayerInProgress", 1);
        SyncKeys.StoredPlayerId = playerId;
        modelSyncStartSignal.Dispatch();
        Start(StartOnDemandMode(true));
    }

    /// <summary>
    /// Enters the flow at GettingSync rather than LoggingIn; with sync set, an upload follows the
    /// connecting.
    /// </summary>
    public void RestartFlow(bool sync)
    {
        State = SyncLoopState.GettingSync;
        modelSyncStartSignal.Dispatch();
        Start(StartOnDemandMode(sync));
    }

    public void RestartFlowAfterUserSwitch() => LogInAgain();

    public void RestartFlowAfterBackground() => LogInAgain();

    public void ResumeConnectionAfterHold() => LogInAgain();

    /// <summary>Tells the player of a failure. The dialog has a button only when it is given a caption, and that button ends the hold.</summary>
    public void ShowErrorDialog(
        IGeneralDialogService dialogs,
        string title,
        string message,
        string? caption = null
    )
    {
        var data = new GeneralDialogData
        {
            title = title,
            message = message,
            hasCloseButton = false,
        };
        if (caption is not null)
            data.buttons.Add(new DialogButtonData(caption, ResumeConnectionAfterHold));
        dialogs.Show(data, isOverriding: true, isCloseOnOutSideTap: false, stacking: false);
    }

    /// <summary>
    /// Starts no routine: a running AsyncLoop finds LoggingIn on its next turn and connects. The
    /// new State also cuts short a WaitWhileInState.
    /// </summary>
    void LogInAgain()
    {
        State = SyncLoopState.LoggingIn;
        modelSyncStartSignal.Dispatch();
    }

    IEnumerator AsyncLoop()
    {
        while (true)
        {
            // A hold is only polled, once a second, until something else changes State, such as
            // the button of the error dialog.
            if (State == SyncLoopState.DisconnectedOnHold)
                yield return WaitWhileInState(1, State);
            else if (State == SyncLoopState.Connected)
            {
                yield return WaitWhileInState(UploadPause, State);
                yield return TrySyncData();
            }
            else
            {
                IsTimeOut = false;
                yield return Connect();
            }
        }
    }

    IEnumerator StartOnDemandMode(bool sync)
    {
        IsTimeOut = false;
        // The timeout applies to both states. A hold ends the loop too, so it is not retried here.
        while (State is SyncLoopState.LoggingIn or SyncLoopState.GettingSync && !IsTimeOut)
            yield return Connect();
        if (sync)
            yield return TrySyncData();
    }

    void Start(IEnumerator routine) => application.StartRoutine(routine);

    static void Warn(string text) => Log.Warning(text, Tag);
}
