/*
 * Registers three rows that call the platform's game service: connecting, leaderboard and
 * achievements. Add wraps each call so that it ends with an inconclusive report, whose text tells
 * the developer what to look for.
 */
namespace Hemline;

/// <summary>Opens the screens of the platform's game service. Only the developer's eyes can tell whether they came.</summary>
public sealed class SocialTestSuite : TestSuite
{
    const string Popup = "Expecting user to see native UI popup";

    [Inject]
    ISocialService socialService = null!;

    [Inject]
    NetworkCheck networkCheck = null!;

    [PostConstruct]
    void Init()
    {
        // The name only labels the row: a phone reads GooglePlay, any other platform Game Center,
        // and the call is the same.
        string service = Device.Platform == Platform.Phone ? "GooglePlay" : "Game Center";
        Add(
            $"Connect to {service}",
            socialService.Init,
            "Expecting user to see native UI notifying of connection"
        );
        Add("Show Leaderboard", socialService.ShowLeaderboard, Popup);
        Add("Show Achievements", socialService.ShowAchievements, Popup);
    }

    /// <summary>
    /// The connection is checked when the row is added, so a network lost or found later does not
    /// change it.
    /// </summary>
    void Add(string description, Action act, string expected) =>
        AddTest(
            report =>
            {
                act();
                // Reported as soon as the call returns, without waiting for a screen to appear.
                report(new(TestCaseResultCode.Inconclusive, expected));
            },
            description,
            "",
            networkCheck.HasInternetConnection(),
            "No network connection"
        );
}
