/*
 * Wraps the publisher's game service and sharing behind the game's own interfaces. Both classes
 * fetch their object from ZUZUMgr after construction and then only pass calls on. While that
 * object is missing, calls do nothing and no login is reported.
 */
namespace Hemline;

/// <summary>The platform's game service, through the publisher's.</summary>
public sealed class SocialService : ISocialService
{
    /// <summary>
    /// Null until Setup has run, so calls before that, Init among them, have no effect.
    /// </summary>
    ZuzuSocialService? social;

    public event Action<bool>? onAuthenticateEvent;
    public event Action? onSignOutEvent;

    public bool IsAuthenticated => social?.IsAuthenticated == true;
    public string SocialId => social?.SocialId ?? "";

    [PostConstruct]
    void Setup()
    {
        social = ZUZUMgr.Instance.GetSocial();
        // The lambda reads the event when it fires, so it also reaches handlers that were added
        // after Setup.
        ZuzuEventSystem.Instance.onSocialAuthenticate += success =>
            onAuthenticateEvent?.Invoke(success);
        ZuzuEventSystem.Instance.onSocialSignOut += () => onSignOutEvent?.Invoke();
    }

    public void Init() => social?.Init();

    public void Authenticate() => social?.Authenticate();

    public void SignOut() => social?.SignOut();

    public void ReportProgress(string achievementID, double progress) =>
        social?.ReportProgress(achievementID, progress);

    public void ResetAllAchievements() => social?.ResetAllAchievements();

    public void SetPlayerScore(string leaderboardId, long score) =>
        social?.SetPlayerScore(leaderboardId, score);

    public void ShowLeaderboard() => social?.ShowLeaderboard();

    public void ShowAchievements() => social?.ShowAchievements();
}

/// <summary>Shares through the publisher's service, where there is one.</summary>
public sealed class ShareService : IShareService
{
    IZuzuShare? share;

    [PostConstruct]
    public void Init()
    {
        Log.Plain("ShareService : Init");
        share = ZUZUMgr.Instance.GetShare();
    }

    public void ShareWithImage(
        string shareSubject,
        string shareBodyText,
        string appStoreUrl,
        string shareHeadLine
    )
    {
        // Only the warning tells that nothing was shared, since the call below is skipped silently
        // when there is no service.
        if (share is null)
            Log.Warning("ShareService : the publisher offers no sharing");
        share?.ShareWithImage(shareSubject, shareBodyText, appStoreUrl, shareHeadLine);
    }
}
