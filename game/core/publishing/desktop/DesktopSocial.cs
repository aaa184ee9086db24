/*
 * Answers the game's sign-in, score and achievement calls from the settings alone. DesktopProvider
 * routes them to Call, which returns a value for questions and null for everything else. The
 * outcome of signing in or out goes through provider.Tell, so it is queued and reaches the game
 * only after Call has returned. Scores and achievements are two JSON tables of id to number,
 * written by KeepBest and read again by Show.
 */
using System.Globalization;

namespace Hemline;

/// <summary>A game service with one member: it remembers whether she signed in, her best scores and her achievements.</summary>
sealed class DesktopSocial(DesktopProvider provider)
{
    const string SignedInKey = "publisher_signed_in",
        Scores = "publisher_scores",
        Achievements = "publisher_achievements";

    static bool IsSignedIn
    {
        get => Settings.GetInt(SignedInKey) == 1;
        set => Settings.Set(SignedInKey, value ? 1 : 0);
    }

    public object? Call(string method, object?[] arguments)
    {
        switch (method)
        {
            case "isSignedIn":
                return IsSignedIn;
            case "getPlayerId":
                return IsSignedIn ? provider.Config.socialId : "";
            case "shouldShowSignInButton":
                return !IsSignedIn;
            case "signIn":
                // Once signed in, a call without true still succeeds; otherwise only true signs
                // her in.
                IsSignedIn |= arguments[0] is true;
                provider.Tell(IsSignedIn ? "OnSocialSignInSuccess" : "OnSocialSignInFail");
                break;
            case "signOut":
                IsSignedIn = false;
                provider.Tell("OnSocialSignOut");
                break;
            case "setPlayerScore":
                // The score comes before its id here, while reportProgress has the id first. The
                // casts unbox, so a boxed int would throw.
                KeepBest(Scores, $"{arguments[1]}", (long)arguments[0]!);
                break;
            case "reportProgress":
                KeepBest(Achievements, $"{arguments[0]}", (double)arguments[1]!);
                break;
            case "showLeaderboard":
                Show(Scores, "social_scores");
                break;
            case "showAchievements":
                Show(Achievements, "social_achievements");
                break;
        }
        return null;
    }

    static Dictionary<string, object?> List(string key) =>
        QXPJson.Read(Settings.GetText(key, "{}")) ?? [];

    static void KeepBest(string key, string id, double value)
    {
        var list = List(key);
        // Without an earlier number the new value meets itself, so a first score of -5 is kept as
        // -5, not raised to 0.
        list[id] = Math.Max(value, list.GetValueOrDefault(id) as double? ?? value);
        Settings.Set(key, QXPJson.Write(list));
    }

    void Show(string key, string title)
    {
        // Null means that another panel is open, and the request is dropped.
        if (provider.Open("Notice", static _ => { }) is not { } panel)
            return;
        panel.Node.Find("title")!.Get<Label>()!.Text = title;
        if (List(key) is { Count: > 0 } list)
            panel.Node.Find("text")!.Get<Label>()!.Value = string.Join(
                '\n',
                list.Select(row =>
                    string.Create(CultureInfo.InvariantCulture, $"{row.Key}: {row.Value:0}")
                )
            );
    }
}
