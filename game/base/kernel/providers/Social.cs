namespace Hemline;

/// <summary>The platform's game service: sign-in, achievements, leaderboards.</summary>
public interface ISocialService
{
    event Action<bool> onAuthenticateEvent;
    event Action onSignOutEvent;
    bool IsAuthenticated { get; }
    string SocialId { get; }
    void Init();
    void Authenticate();
    void SignOut();
    void ReportProgress(string achievementID, double progress);
    void ResetAllAchievements();
    void SetPlayerScore(string leaderboardId, long score);
    void ShowLeaderboard();
    void ShowAchievements();
}

/// <summary>Serves without a game service: it notes what was asked, and nobody is ever signed in.</summary>
public sealed class NullSocialProvider : NullService, ISocialService
{
    public event Action<bool> onAuthenticateEvent
    {
        add { }
        remove { }
    }
    public event Action onSignOutEvent
    {
        add { }
        remove { }
    }
    public bool IsAuthenticated => false;
    public string SocialId => "";

    public void Init() => Note("init called");

    public void Authenticate() => Note("authenticate user called");

    public void SignOut() => Note("sign out");

    public void ReportProgress(string achievementID, double progress) =>
        Note($"reporting achievement {achievementID}: {progress}");

    public void ResetAllAchievements() => Note("resetting achievements");

    public void SetPlayerScore(string leaderboardId, long score) =>
        Note($"reporting for leaderboard {leaderboardId}: {score}");

    public void ShowLeaderboard() => Note("Leaderboard showing");

    public void ShowAchievements() => Note("Achievements showing");

    static void Note(string text) => CoreLogger.LogDebug(nameof(NullSocialProvider), text);
}

/// <summary>Asks the game server about the player's friends.</summary>
public interface ISocialSync
{
    /// <summary>Fetches the friends' scores of a level, unless that was done a short while ago.</summary>
    void RefreshRelationsScores(string levelConfigId);

    /// <summary>Asks the server to look for friends anew. They arrive with the next sync.</summary>
    void RefreshRelationships();
}

/// <summary>Listens to the game service from the start on.</summary>
public interface ISocialServiceEvents;

/// <summary>A network of friends. What it knows of the player is null until she has logged in.</summary>
public interface ISocialNetworkService
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }
    string? UserId { get; }
    string? AppId { get; }
    string? UserToken { get; }
    string? UserName { get; }
    string? Email { get; }
    string? PhotoUrl { get; }
    void Init();
    void Login();
    void Logout();
    void GetFriendList();
    void Publish();
    void RequestPhoto(string id, int width, int height);

    /// <summary>Shows the recipients a notice.</summary>
    void FacebookNotificationRequest(
        string message,
        string title,
        string? data,
        List<string> recipients
    );
    void GetPermissions();
    void InviteFriends();
}

/// <summary>Serves without a network of friends: it notes what was asked, and no login ever ends.</summary>
public sealed class NullSocialNetworkProvider : ISocialNetworkService
{
    public bool IsInitialized { get; set; }
    public bool IsLoggedIn { get; set; }
    public string? UserId { get; set; }
    public string? AppId { get; set; }
    public string? UserToken { get; set; }
    public string? UserName { get; set; }
    public string? Email { get; set; }
    public string? PhotoUrl { get; set; }

    public void Init() => Note(nameof(Init));

    public void Login() => Note(nameof(Login));

    public void Logout() => Note(nameof(Logout));

    public void GetFriendList() => Note(nameof(GetFriendList));

    public void Publish() => Note(nameof(Publish));

    public void RequestPhoto(string id, int width, int height) => Note(nameof(RequestPhoto));

    public void FacebookNotificationRequest(
        string message,
        string title,
        string? data,
        List<string> recipients
    ) => Note("RecommendToFriends");

    public void GetPermissions() => Note(nameof(GetPermissions));

    public void InviteFriends() => Note(nameof(InviteFriends));

    static void Note(string text) => CoreLogger.LogDebug(nameof(NullSocialNetworkProvider), text);
}

public interface IShareService
{
    void Init();
    void ShareWithImage(
        string shareSubject,
        string shareBodyText,
        string appStoreUrl,
        string shareHeadLine
    );
}

public sealed class NullShareServiceProvider : IShareService
{
    public void Init() => Log.Plain("NullShareServiceProvider - Initialisaion complete");

    public void ShareWithImage(
        string shareSubject,
        string shareBodyText,
        string appStoreUrl,
        string shareHeadLine
    ) => Log.Plain("NullShareServiceProvider - Sharing an image");
}

/// <summary>Matches against other players in real time.</summary>
public interface IRealtimeMultiplayerService
{
    void Init();
    void ShowMatchmakerWithMinMaxPlayers(int minPlayers, int maxPlayers);
    void StartQuickMatch(int minPlayers, int maxPlayers);
    string SendRawMessageToAllPeers(byte[] bytes, bool reliably);
    void DisconnectFromMatch();
    bool IsMaster();
}

/// <summary>Serves a game without such matches: the player is alone, and so the master.</summary>
public sealed class NullRealtimeService : FrameService, IRealtimeMultiplayerService
{
    public void Init() { }

    public void ShowMatchmakerWithMinMaxPlayers(int minPlayers, int maxPlayers) { }

    public void StartQuickMatch(int minPlayers, int maxPlayers) { }

    public string SendRawMessageToAllPeers(byte[] bytes, bool reliably) => "";

    public void DisconnectFromMatch() { }

    public bool IsMaster() => true;
}
