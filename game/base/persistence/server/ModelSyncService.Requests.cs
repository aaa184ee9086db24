/*
 * Carries the sync from login to a connected state and then uploads changed rows. Connect takes
 * one step per call, chosen by State: a login stores id and token and moves on to GettingSync, and
 * the download that follows leads to Connected. TrySyncData uploads from there. All requests go
 * through Ask, which drops replies meant for an earlier account, and most handlers read theirs
 * through Accept. Failures meet in HandleErrorResponse, which sets the reason and either puts the
 * flow on hold or starts a new game.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json.Linq;

namespace Hemline;

// The requests of the sync, and what their replies do.
public sealed partial class ModelSyncService
{
    /// <summary>
    /// Compared with the whole message, and only together with code 500.
    /// </summary>
    const string UnknownPlayer = "User not foundPlayer not found";

    /// <summary>Counts the switches to another player. A reply that was meant for an earlier one is dropped.</summary>
    int account;

    /// <summary>Only one login, download or upload is under way at a time, however many flows run.</summary>
    bool isBusy;

    /// <summary>The game has asked for a new account, and has not been connected since.</summary>
    bool isStartingAnew;

    /// <summary>Every request that fails ends here, those of the social services too.</summary>
    public void HandleErrorResponse(RequestResult result, string response)
    {
        Log.Plain(
            $"ModelSync.HandleErrorResponse (result={result})\nresponse: {ServerReply.ForLog(response, 200)}",
            Tag.Italics()
        );
        // The text is parsed only when the result says that it holds an error, so error is null
        // for failures of the connection.
        var error =
            result == RequestResult.OkWithErrorInside ? ServerErrorData.Read(response) : null;
        if (error is not null)
            Log.Plain($"Handling server error message: {error}", Tag);
        // The first matching arm wins, so failures of the connection come before codes in the
        // reply. A reply with an error of code 401 inside gives ExpiredToken, just as UnAuthorized
        // does. An unlisted code keeps the reason from before.
        flowDisconnectReason = (result, error?.code) switch
        {
            (RequestResult.NoInternet, _) => FlowDisconnectReason.NoInternet,
            (RequestResult.CantReachServer, _) => FlowDisconnectReason.CantReachServer,
            (RequestResult.InternalServerError, _) => FlowDisconnectReason.ServerInternalError,
            (RequestResult.UnAuthorized, _) or (_, 401) => FlowDisconnectReason.ExpiredToken,
            (_, 17) => FlowDisconnectReason.ClientUpdateStarted,
            _ => flowDisconnectReason,
        };
        // A server that does not know the new player either would else be asked for ever.
        if (error is { code: 500, message: UnknownPlayer } && !isStartingAnew)
            StartNewGame();
        else
            State = SyncLoopState.DisconnectedOnHold;
        // Sent after State is settled, so listeners see the new one. It is sent when a new game
        // starts, too.
        connectionDisconnectedSignal.Dispatch(flowDisconnectReason);
    }

    /// <summary>Brings one configuration row to the server, for developers.</summary>
    public IEnumerator UploadConfig(IConfigData row)
    {
        if (!Device.IsDeveloper)
        {
            Log.Error("Uploading is allowed only in a developer's run", Tag);
            yield break;
        }
        string table = SyncMessages.AdjustTableToServerTableName(row);
        yield return Ask(
            ServerRequest.UploadConfig(table, SyncMessages.PreSend(row)),
            HandleUploadConfigRepsonse
        );
    }

    void StartNewGame()
    {
        Log.Plain(
            "ModelSync.HandleErrorResponse() - PlayerId not found on server => staring new game",
            Tag
        );
        // Set before the new login: if the server does not know that player either,
        // HandleErrorResponse goes on hold. A successful download clears it.
        isStartingAnew = true;
        // The old id and the time of the last update must be gone before LogInAgain, or the new
        // account would begin with them.
        SyncKeys.StoredPlayerId = SyncKeys.NoPlayer;
        gameDB.SaveSyncInfo(SyncKeys.LastStateUpdate, "");
        LogInAgain();
    }

    /// <summary>Takes the next step towards Connected.</summary>
    IEnumerator Connect()
    {
        // Gives up its turn instead of queueing, so the caller has to call again to make progress.
        if (isBusy)
        {
            yield return null;
            yield break;
        }
        isBusy = true;
        // Any state other than LoggingIn asks for the player's data. The flag stays up through all
        // retries of the request.
        yield return State == SyncLoopState.LoggingIn ? TryLogin() : TryGetPlayerData();
        isBusy = false;
    }

    IEnumerator TryLogin()
    {
        Log.Plain(nameof(TryLogin), Tag);
        // The request's headers take their token from this store, so a login goes out without the
        // old one.
        gameDB.SaveSyncInfo(SyncKeys.Token, "");
        return Ask(ServerRequest.Login(), HandleLoginResponse);
    }

    IEnumerator TryGetPlayerData()
    {
        Log.Plain(nameof(TryGetPlayerData), Tag);
        return Ask(ServerRequest.GetData(gameDB), HandleGetdataResponse);
    }

    /// <summary>Uploads only while connected: in the middle of a switch, one player's rows would land in another's account.</summary>
    IEnumerator TrySyncData()
    {
        // Waits where Connect would leave, so that an upload once asked for is not lost.
        while (isBusy)
            yield return null;
        // Tested after the wait, because the request that was under way may have changed the
        // state.
        if (State != SyncLoopState.Connected)
            yield break;
        isBusy = true;
        string body = SyncMessages.Upload(gameDB.GetOutdatedData());
        Log.Plain($"TrySyncData updates:\n{body}", Tag);
        yield return Ask(ServerRequest.SyncData(gameDB, body), HandleSyncStateResponse);
        // A confirmed upload has already turned its rows from InProgress to Updated in
        // HandleSyncStateResponse, so this catches only those of a failed or dropped one.
        gameDB.SetSyncStatus(SyncStatus.InProgress, SyncStatus.Outdated); // what the server has not confirmed goes again
        isBusy = false;
    }

    IEnumerator Ask(ServerRequest request, Action<RequestResult, string> handle)
    {
        // Taken when asking and compared when the reply comes: asked under account 3 and answered
        // under 4, the reply is dropped without reaching its handler. The coroutine still ends, so
        // isBusy is freed.
        int askedFor = account;
        return connectionHandler.SendRequest(
            request,
            (result, response) =>
            {
                if (askedFor == account)
                    handle(result, response);
            }
        );
    }

    void HandleLoginResponse(RequestResult result, string response)
    {
        // A late login stores nothing and leaves State alone.
        if (IsTimeOut)
        {
            Warn("ModelSync - the login reply came after the time out");
            return;
        }
        LogReply(nameof(HandleLoginResponse), result, response, 300);
        // On false, Accept has already dealt with the failure, so the handlers just return.
        if (!Accept("a login", result, response, ReadLogin, out var login))
            return;
        Log.Plain($"Got playerId:{login.Id}", Tag);
        SyncKeys.StoredPlayerId = $"{login.Id}";
        Log.Plain("Got a token", Tag);
        gameDB.SaveSyncInfo(SyncKeys.Token, login.Token);
        // Makes the next call of Connect ask for the player's data.
        State = SyncLoopState.GettingSync;

        // Both values are read before either is stored, so an incomplete login leaves no new id
        // without its token.
        static (long Id, string Token) ReadLogin(JToken json) =>
            ((long)json.Needed(SyncKeys.PlayerId), json.Needed(SyncKeys.Token).Text());
    }

    void HandleGetdataResponse(RequestResult result, string response)
    {
        if (IsLate())
            return;
        LogReply(nameof(HandleGetdataResponse), result, response, 200);
        if (!Accept("the player's data", result, response, SyncReply.OfDownload, out var reply))
            return;
        // In this mode only the configuration rows are kept, and the flow stops on hold without
        // touching the player's state.
        if (editorMode)
        {
            store.KeepConfigs(reply);
            State = SyncLoopState.DisconnectedOnHold;
            return;
        }
        SetTime(reply.ServerTime);
        RaiseMaxProgress(reply.MaxProgress);
        // When the rows cannot be kept the flow goes on hold, though the time and the progress
        // from the reply have been taken over by then.
        if (!store.Keep(reply))
        {
            State = SyncLoopState.DisconnectedOnHold;
            connectionDisconnectedSignal.Dispatch(FlowDisconnectReason.Undefined);
            return;
        }
        loggedIn = true;
        isStartingAnew = false;
        // Must come before the full sync starts, as TrySyncData leaves in any other state.
        State = SyncLoopState.Connected;
        if (reply.RunFullSync)
        {
            Log.Plain("ModelSync - Running full sync", Tag);
            gameDB.SetStateDataAsOutdated();
            // This handler runs inside Connect's request, which still holds isBusy, so the upload
            // waits until Connect has finished.
            Start(TrySyncData());
        }
        Log.Plain("Sending event OnModelSyncCompleted", Tag);
        modelSyncCompletedSignal.Dispatch();
        // Comes last, so listeners of the signal have been told before the promise is settled.
        promise.Resolve();
    }

    void HandleSyncStateResponse(RequestResult result, string response)
    {
        if (IsLate() || !Accept("a receipt", result, response, SyncReply.OfUpload, out var reply))
            return;
        // Must happen before TrySyncData goes on, which marks whatever is still InProgress as
        // Outdated.
        gameDB.SetSyncStatus(SyncStatus.InProgress, SyncStatus.Updated);
        // The level in a receipt replaces the stored one even if it is lower, unlike in
        // RaiseMaxProgress. Without a level nothing changes.
        if (reply.MaxProgress is { } level)
        {
            Log.Plain($"Got MaxProgress:{level}", Tag);
            store.MaxProgress = level;
        }
        SetTime(reply.ServerTime);
        store.Keep(reply);
    }

    /// <summary>
    /// Not subject to the time out; a reply without a time leaves the clock as it was.
    /// </summary>
    void HandleServerTimeResponse(RequestResult result, string response)
    {
        static string? Read(JToken json) => SyncReply.Time(json, SyncKeys.ServerTime);

        if (Accept("a time", result, response, Read, out string? time))
            SetTime(time);
    }

    /// <summary>
    /// Success is only logged. A failure goes the common way, so it also changes the state of the
    /// sync.
    /// </summary>
    void HandleUploadConfigRepsonse(RequestResult result, string response)
    {
        if (result == RequestResult.Ok)
            LogReply(nameof(HandleUploadConfigRepsonse), result, response, 200);
        else
        {
            Log.Error($"Error response: {result} response: {ServerReply.ForLog(response)}", Tag);
            HandleErrorResponse(result, response);
        }
    }

    /// <summary>A reply that cannot be read puts the flow on hold, as a failure of the server does.</summary>
    bool Accept<T>(
        string what,
        RequestResult result,
        string response,
        Func<JToken, T> read,
        [MaybeNullWhen(false)] out T value
    )
    {
        value = default;
        // A failed result is passed on without reading the text as the expected data.
        if (result != RequestResult.Ok)
            HandleErrorResponse(result, response);
        else if (ServerReply.TryRead(what, response, read, out value))
            return true;
        else
            HandleErrorResponse(RequestResult.InternalServerError, response);
        return false;
    }

    bool IsLate()
    {
        if (IsTimeOut)
            Warn("ModelSync - Stopping sync flow due to time out");
        return IsTimeOut;
    }

    void SetTime(string? time)
    {
        if (time is not null)
            serverTime.Set(time);
    }

    /// <summary>
    /// Progress from a download can only rise: with 12 stored, 15 is taken, while 10 or 12 is
    /// ignored. Null means that the reply named none.
    /// </summary>
    void RaiseMaxProgress(int? remote)
    {
        if (remote is not { } level)
            return;
        Log.Plain($"ModelSync - got MaxProgress:{level}", Tag);
        if (store.MaxProgress < level)
            store.MaxProgress = level;
        else
            Log.Plain("ModelSync - got a lower remote maxProgress, ignoring it", Tag);
    }

    static void LogReply(string handler, RequestResult result, string response, int length) =>
        Log.Plain(
            $"{handler} (result={result})\nresponse={ServerReply.ForLog(response, length)}",
            Tag
        );
}
