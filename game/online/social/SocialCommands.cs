/*
 * Reacts to events of the social services with small commands, and links the player's accounts.
 * SocialServiceEvents waits for the game service's first answer and sends it on as a signal. Two
 * commands, one for the game service and one for the network of friends, pass an account to
 * SocialSync.ConnectToNetwork once there is a login. The others store an email, open achievements
 * or leaderboards, report progress, or do nothing when executed.
 */
namespace Hemline;

/// <summary>Passes the first answer of the platform's game service on as a signal.</summary>
public sealed class SocialServiceEvents(
    ISocialService socialService,
    SocialServiceAuthenticateSignal authenticateSignal
) : ISocialServiceEvents
{
    [PostConstruct]
    void Init()
    {
        // A login may be complete before this object exists. Its event would then be missed, so
        // the state is asked first and the event is awaited only if needed.
        if (socialService.IsAuthenticated)
            OnAuthenticate(true);
        else
            socialService.onAuthenticateEvent += OnAuthenticate;
    }

    void OnAuthenticate(bool result)
    {
        CoreLogger.LogDebug(nameof(SocialServiceEvents), $"OnAuthenticate {result}");
        // Removed before the dispatch, so that later answers, or one during the dispatch, send no
        // second signal. When Init calls this directly, nothing was added and the removal has no
        // effect.
        socialService.onAuthenticateEvent -= OnAuthenticate;
        authenticateSignal.Dispatch(result, socialService.SocialId);
    }
}

/// <summary>Links the player's id in the platform's game service.</summary>
public sealed class SocialServiceAuthenticateCommand(
    ISocialService socialService,
    SocialSync socialSync
) : GameCommand
{
    public override void Execute()
    {
        CoreLogger.LogDebug(
            Tag,
            $"Execute IsAuthenticated:{socialService.IsAuthenticated} SocialId:{socialService.SocialId}"
        );
        // Asks the service for its present state instead of taking the result from the signal.
        // Without a login there is no id to link.
        if (!socialService.IsAuthenticated)
            return;
        var network =
            Device.Platform == Platform.Phone
                ? SocialNetwork.PlayServices
                : SocialNetwork.GameCenter;
        socialSync.ConnectToNetwork(new() { network = network, userId = socialService.SocialId });
    }
}

/// <summary>Links the player's id in the network of friends.</summary>
public sealed class SocialNetworkAuthenticateCommand(
    bool isLoggedIn,
    ISocialNetworkService socialNetworkService,
    SocialSync socialSync,
    SocialStateModel socialStateModel
) : GameCommand
{
    public override void Execute()
    {
        CoreLogger.LogDebug(LoggerModules.SocialServices, $"Execute IsLoggedIn {isLoggedIn}");
        // Cleared before the test below, so that a failed or cancelled login ends the waiting too.
        socialStateModel.WaitingForSocialLogin = false;
        if (!isLoggedIn)
            return;
        // Missing texts become empty, while the token is passed on as it is. Unlike the link to
        // the game service, this one is marked as started by the user.
        socialSync.ConnectToNetwork(
            new()
            {
                network = SocialNetwork.Facebook,
                email = socialNetworkService.Email ?? "",
                photoUrl = socialNetworkService.PhotoUrl ?? "",
                userName = socialNetworkService.UserName ?? "",
                userId = socialNetworkService.UserId ?? "",
                userToken = socialNetworkService.UserToken,
                initiatedByUser = true,
            }
        );
    }
}

/// <summary>
/// Stores the email through its own command, apart from the login command, which sends whatever
/// email is there at that moment or an empty text.
/// </summary>
public sealed class SocialNetworkUserEmailReadyCommand(
    string email,
    SocialStateModel socialStateModel
) : GameCommand
{
    public override void Execute() => socialStateModel.SetEmail(email);
}

/// <summary>A game that wants to confirm a link to the player does it here. This one shows nothing.</summary>
public sealed class HandleSocialServerVerificationCompleteCommand(SocialNetwork network)
    : GameCommand
{
    public override void Execute() { }

    public void RemoveLoadingDialog() { }

    public void ShowConnectedDialog() { }

    /// <summary>
    /// These names are texts for display, not keys. A network outside the three gives "No Network".
    /// </summary>
    public string GetSocialNetworkName() =>
        network switch
        {
            SocialNetwork.Facebook => "facebook",
            SocialNetwork.GameCenter => "Game Center",
            SocialNetwork.PlayServices => "Google Play",
            _ => "No Network",
        };
}

public sealed class OnSocialNetworkInitCommand : GameCommand
{
    public override void Execute() { }
}

/// <summary>Hears how a notice to friends went. It tells the player only when somebody asks it to.</summary>
public sealed class SocialNetworkAppRequestResultCommand(
    string result,
    IGeneralDialogService dialog
) : GameCommand
{
    public override void Execute() { }

    /// <summary>
    /// The result is shown word for word as the message. A tap outside does not close the dialog,
    /// so the player has to answer it.
    /// </summary>
    public void ShowAppRequestDialog() =>
        dialog.Show(
            new() { title = "Notification", message = result },
            isOverriding: true,
            isCloseOnOutSideTap: false,
            stacking: false
        );
}

/// <summary>
/// Its log lines appear under AchievementsButtonCommand, not under the name of the class.
/// </summary>
public sealed class ShowAchievementsCommand(ISocialService socialService) : GameCommand
{
    public override void Execute()
    {
        CoreLogger.LogDebug("AchievementsButtonCommand", nameof(Execute));
        socialService.ShowAchievements();
    }
}

/// <summary>
/// Its log lines appear under ShowLeaderboardCommand, not under the name of the class.
/// </summary>
public sealed class ShowLeaderboardButtonCommand(ISocialService socialService) : GameCommand
{
    public override void Execute()
    {
        CoreLogger.LogDebug("ShowLeaderboardCommand", nameof(Execute));
        socialService.ShowLeaderboard();
    }
}

/// <summary>Notes a new highest level, for the next upload.</summary>
public sealed class ReportMaxProgressCommand(int levelReached, ISyncService syncService)
    : GameCommand
{
    public override void Execute()
    {
        Log.Plain(
            $"ReportMaxProgressCommand.Execute : reporting max progress for new level reached - {levelReached}"
        );
        // The level is handed on as it came; no comparison with an earlier one is made here.
        syncService.ReportMaxProgress(levelReached);
    }
}
