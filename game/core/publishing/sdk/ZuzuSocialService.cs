/*
 * Passes the game's calls for sign-in, scores and achievements on to QXPSocial, and reports the
 * results of signing in and out as events of ZuzuEventSystem. Init and Authenticate differ only in
 * the flag given to SignIn and share OnAuthenticate, so listeners cannot tell from the event which
 * of them asked.
 */
namespace Hemline;

/// <summary>The platform's sign-in, achievements and leaderboards. Answers come through the event system.</summary>
public sealed class ZuzuSocialService(QXPSocial social, ZuzuEventSystem events) : IZuzuService
{
    public bool IsAuthenticated => social.IsSignedIn;
    public string SocialId => social.PlayerId;

    /// <summary>Signs in without troubling the player.</summary>
    public void Init() => social.SignIn(false, OnAuthenticate);

    public void Authenticate() => social.SignIn(true, OnAuthenticate);

    void OnAuthenticate(bool success)
    {
        Log.Plain($"SocialService::OnAuthenticate: {success}");
        events.NotifyOnSocialAuthenticate(success);
    }

    public void SignOut()
    {
        Log.Plain("SocialService::SignOut");
        // The event waits until QXPSocial calls back; the request alone does not raise it.
        social.SignOut(() =>
        {
            Log.Plain("SocialService::OnSignOut");
            events.CallSocialSignOutEvent();
        });
    }

    public void ReportProgress(string achievementID, double progress) =>
        social.ReportProgress(achievementID, progress);

    public void ResetAllAchievements() =>
        Log.Plain("QXPSocial: ResetAllAchievements not implemented.");

    public void SetPlayerScore(string leaderboardId, long score)
    {
        Log.Plain($"SocialService::SetPlayerScore:{score},Leaderboard id:{leaderboardId}");
        // The wrapper takes the score first, the reverse of this method's order.
        social.SetPlayerScore(score, leaderboardId);
    }

    public void ShowLeaderboard(string? gameId = null) => social.ShowLeaderboard(gameId);

    public void ShowAchievements() => social.ShowAchievements();
}
