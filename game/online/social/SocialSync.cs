using System.Collections;
using Newtonsoft.Json.Linq;

namespace Hemline;

/// <summary>
/// Links the player's account on the game server to her identity in a social network.
/// When another player owns that identity already, the game goes on as that player.
/// </summary>
public sealed partial class SocialSync(
    SocialStateModel socialStateModel,
    IGameDB gameDB,
    ModelSyncService modelSyncService,
    SyncStore store,
    ConnectionHandler connectionHandler,
    IRoutineRunner routineRunner
) : ISocialSync
{
    const string Tag = nameof(SocialSync),
        NoTestId = "0";

    [Inject]
    SocialNetworkServerVerificationCompleteSignal handleSocialServerVerificationSignal = null!;

    [Inject]
    SocialSyncStartedSignal socialSyncStartedSignal = null!;

    [Inject]
    SocialSyncCompletedSignal socialSyncCompletedSignal = null!;

    [PostConstruct]
    void Init()
    {
        Log.Plain("SocialSync.Init");
        CoreLogger.RegisterModule(nameof(SocialSync));
    }

    /// <summary>Returns at once; the signals tell how it goes on.</summary>
    public void ConnectToNetwork(SocialConnectData data)
    {
        string testId = TestId(data.network);
        Log.Plain(
            $"SocialSync.ConnectToNetwork: network={data.network} userId={data.userId} "
                + (
                    testId == NoTestId
                        ? "(not overriden by config)"
                        : $"(after config override={testId})"
                ),
            Tag
        );
        if (testId != NoTestId)
            data.userId = testId;
        routineRunner.StartRoutine(ConnectToNetworkCoro(data));
    }

    /// <summary>The id "0" begins as a new player.</summary>
    public void SwitchUser(string playerId)
    {
        Log.Plain(
            playerId == SyncKeys.NoPlayer
                ? "SwitchUser - staring new game"
                : $"SwitchUser - switching to playerId {playerId}",
            Tag
        );
        gameDB.SaveSyncInfo(SyncKeys.PlayerId, playerId);
        gameDB.SaveSyncInfo(SyncKeys.LastStateUpdate, "");
        modelSyncService.SwitchUserAndRestartFlow(playerId);
    }

    /// <summary>The configuration can put an id of its own in the place of the network's.</summary>
    static string TestId(SocialNetwork network)
    {
        string key = network switch
        {
            SocialNetwork.Facebook => "fakeSFacebookId",
            SocialNetwork.GameCenter => "fakeGameCenterId",
            SocialNetwork.PlayServices => "fakePlayServicesId",
            _ => "",
        };
        var connection = GameApplication.GetConfiguration("connection");
        return connection.ContainsKey(key) ? (string)connection[key] : NoTestId;
    }

    IEnumerator ConnectToNetworkCoro(SocialConnectData data)
    {
        if (socialStateModel.GetNetworkUserId(data.network) == data.userId)
        {
            Log.Plain($"ConnectToNetwork - connected to {data.network}", Tag);
            if (data.initiatedByUser)
                handleSocialServerVerificationSignal.Dispatch(data.network);
            socialSyncCompletedSignal.Dispatch();
            yield break;
        }
        Log.Plain(
            $"ConnectToNetworkCoro - attempting to set user id of {data.network} to {data.userId}",
            Tag
        );
        Log.Plain("ConnectToNetworkCoro - waiting for ModelSync to connect", Tag);
        yield return modelSyncService.WaitForState(SyncLoopState.Connected);

        Log.Plain("ConnectToNetworkCoro - sending request", Tag);
        string previous = socialStateModel.GetNetworkUserId(data.network);
        data.firstTimeConnect = previous == "";
        Log.Plain($"firstTimeConnect= {data.firstTimeConnect} previousUserId=[{previous}]", Tag);
        socialSyncStartedSignal.Dispatch();
        yield return connectionHandler.SendRequest(
            ServerRequest.ConnectToSocialNetwork(data),
            (result, response) => HandleConnectToNetworkResponse(data, result, response)
        );
    }

    void HandleConnectToNetworkResponse(
        SocialConnectData data,
        RequestResult result,
        string response
    )
    {
        const string Name = nameof(HandleConnectToNetworkResponse);
        Log.Plain($"{Name} (result={result})\nresponse={ServerReply.ForLog(response)}", Tag);
        if (result != RequestResult.Ok)
        {
            modelSyncService.HandleErrorResponse(result, response);
            return;
        }
        if (!ServerReply.TryRead("a link", response, ReadLink, out var link))
            return;
        if (link.State is not null)
            Log.Plain("Got social update", Tag);
        if (link.State is not (null or "{}"))
            store.KeepState(SocialStateData.Name, link.State);

        string current = SyncKeys.StoredPlayerId;
        if (link.Owner == SyncKeys.NoPlayer)
            Log.Plain($"{Name} - got \"0\", no action required", Tag);
        else if (link.Owner == current)
        {
            Log.Plain(
                $"{Name} - got same user id, first time connected to this network => saving new network user id in state.",
                Tag
            );
            socialStateModel.SetNetworkUserId(data.network, data.userId);
        }
        else
        {
            Log.Plain(
                $"{Name} - got new user id from server: {link.Owner}, switching to it from {current}",
                Tag
            );
            SwitchUser(link.Owner);
            return;
        }
        socialSyncCompletedSignal.Dispatch();
    }

    static (string Owner, string? State) ReadLink(JToken json)
    {
        string? state = json.Optional(SocialStateData.Name)?.AsObject().Compact();
        if (state is not null)
            Json.ReadForeign(state, typeof(SocialStateData));
        return ($"{(long)json.Needed(SyncKeys.PlayerId)}", state);
    }
}
