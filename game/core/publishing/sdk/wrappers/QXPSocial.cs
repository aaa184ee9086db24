/*
 * Connects sign-in, scores, leaderboards and achievements to the native social service. SignIn and
 * SignOut check the connection, store the caller's callback and start the native call; the result
 * comes later as a message, and Receive passes it to the stored callback. The other methods
 * forward their arguments and wait for nothing.
 */
namespace Hemline;

public sealed class QXPSocial(INativeBridge bridge, QXPCore core)
    : QXPWrapper(bridge, NativeNames.Social)
{
    const string NotConnected = "SocialNotConnectedCanvas";

    /// <summary>
    /// One callback of each kind is held; a new request replaces the earlier one.
    /// </summary>
    Action<bool>? onSignIn;
    Action? onSignOut;

    public bool IsSignedIn => Call("isSignedIn") is true;
    /// <summary>
    /// Empty when the service is missing or gives no text.
    /// </summary>
    public string PlayerId => Call("getPlayerId") as string ?? "";
    public bool ShouldShowSignInButton => Call("shouldShowSignInButton") is true;

    /// <param name="force">The player asked for it. Otherwise being offline passes in silence, without an answer.</param>
    public void SignIn(bool force, Action<bool> answer)
    {
        if (!core.IsConnectedToTheInternet)
        {
            if (force)
                InformNoInternet();
            return;
        }
        // Stored before the call, so that an answer arriving during it finds its receiver.
        onSignIn = answer;
        Call("signIn", force);
        // Without the service no message will come, so the caller gets false right here. Call runs
        // first because it logs the miss.
        if (!IsThere)
            answer(false);
    }

    public void SignOut(Action done)
    {
        // Runs when OnSocialSignOut arrives. Offline, the popup appears without any force flag,
        // and the native sign-out is not started.
        onSignOut = done;
        if (core.IsConnectedToTheInternet)
            Call("signOut");
        else
            InformNoInternet();
    }

    static void InformNoInternet()
    {
        Log.Plain("QXPSocial::InformNoInternet:");
        KivoMainController.ShowPopup(NotConnected);
    }

    public void SetPlayerScore(long score, string leaderboard) =>
        Call("setPlayerScore", score, leaderboard);

    /// <summary>
    /// The brackets build a list of one argument, so a null leaderboard still crosses as one
    /// argument.
    /// </summary>
    public void ShowLeaderboard(string? leaderboard) => Call("showLeaderboard", [leaderboard]);

    public void ReportProgress(string achievement, double progress) =>
        Call("reportProgress", achievement, progress);

    public void ShowAchievements() => Call("showAchievements");

    protected internal override bool Receive(string message, string? text)
    {
        // Both messages share one callback: success passes true, failure false.
        if (message is "OnSocialSignInSuccess" or "OnSocialSignInFail")
            onSignIn?.Invoke(message == "OnSocialSignInSuccess");
        else if (message == "OnSocialSignOut")
            onSignOut?.Invoke();
        else
            return false;
        return true;
    }
}
