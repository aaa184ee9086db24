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

public sealed class NullSocialProvider : ISocialService
{
    public event Action<bool> onAuthenticateEvent = static _ => { };
    public event Action onSignOutEvent = static () => { };
    public bool IsAuthenticated => false;
    public string SocialId => "";

    public void Init() { }

    public void Authenticate() => onAuthenticateEvent(false);

    public void SignOut() => onSignOutEvent();

    public void ReportProgress(string achievementID, double progress) { }

    public void ResetAllAchievements() { }

    public void SetPlayerScore(string leaderboardId, long score) { }

    public void ShowLeaderboard() { }

    public void ShowAchievements() { }
}

/// <summary>A network of friends.</summary>
public interface ISocialNetworkService
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }
    string UserId { get; }
    void Init();
    void Login();
    void Logout();

    /// <summary>Shows the recipients a notice.</summary>
    void FacebookNotificationRequest(
        string message,
        string title,
        string data,
        List<string> recipients
    );
}

public sealed class NullSocialNetworkProvider : ISocialNetworkService
{
    public bool IsInitialized => false;
    public bool IsLoggedIn => false;
    public string UserId => "";

    public void Init() { }

    public void Login() { }

    public void Logout() { }

    public void FacebookNotificationRequest(
        string message,
        string title,
        string data,
        List<string> recipients
    ) { }
}

public interface IShareService
{
    void ShareWithImage(
        string shareSubject,
        string shareBodyText,
        string appStoreUrl,
        string shareHeadLine
    );
}

public sealed class NullShareServiceProvider : IShareService
{
    public void ShareWithImage(
        string shareSubject,
        string shareBodyText,
        string appStoreUrl,
        string shareHeadLine
    ) { }
}
