/*
 * Registers rows that drive EventSystemService through a tournament: entering one, reading two
 * leaderboards and sending a score. Init ties the rows to preconditions, which also protect the
 * code that takes the first event of a list. Entering works on the first available event, and the
 * other server rows on the first current one. Replies come as promises and are turned into reports
 * when they settle.
 */
using static Hemline.TestCaseResultCode;

namespace Hemline;

/// <summary>Enters the open tournament on the configured server, and reads its leaderboards.</summary>
public sealed class EventsTestSuite : TestSuite
{
    const int TestScore = 10;

    [Inject]
    EventSystemService eventSystemService = null!;

    [Inject]
    SocialStateModel socialStateModel = null!;

    [Inject]
    NetworkCheck networkCheck = null!;

    /// <summary>
    /// Looked up at each use, so it follows the service's list. An empty list would throw here,
    /// which is why the rows that use it require the current precondition.
    /// </summary>
    string Current => eventSystemService.GetCurrentEvents()[0].id;

    [PostConstruct]
    void Init()
    {
        // The conditions are handed over as methods, not as results, so they can be evaluated
        // after Init has finished.
        TestPrecondition network = new(networkCheck.HasInternetConnection, "No Network Connection"),
            available = new(eventSystemService.HaveAvailableEvents, "No Available Events"),
            current = new(eventSystemService.HaveCurrentEvents, "No Current Events"),
            name = new(HasName, "Cannot register to an event without a defined player name");
        if (HasName())
            AddTest(TestSetPlayerNameForEvent, "Set Player Name");
        AddTest(TestRegisterToEvent, "Register to Event", "", [network, available, name]);
        AddTest(TestGetTopLeaderboard, "Get top leaderboard", "", [network, current]);
        AddTest(TestGetNeighborsLeaderboard, "Get neighbors leaderboard", "", [network, current]);
        AddTest(TestUpdateEventScore, "Update Event Score", "", [network, current]);
    }

    /// <summary>
    /// Null and an empty name both count as having none.
    /// </summary>
    bool HasName() => !string.IsNullOrEmpty(socialStateModel.GetPlayerName());

    void TestSetPlayerNameForEvent(Action<TestCaseResult> report)
    {
        string name = $"TestUser{Chance.Range(100, 1000)}";
        // This overwrites the name in the social state, and the test does not put the earlier one
        // back.
        socialStateModel.SetPlayerName(name);
        report(new(Success, $"Set player name: {name}"));
    }

    /// <summary>
    /// The available precondition covers the index 0, and the name precondition covers what
    /// registering needs. A rejection is reported as a failure with the fault's message.
    /// </summary>
    void TestRegisterToEvent(Action<TestCaseResult> report) =>
        eventSystemService
            .RegisterToEvent(eventSystemService.GetAvailableEvents()[0].id)
            .Then(entered => report(new(Success, entered.ToLogString())))
            .Fail(fault => report(new(Failure, ServerReply.ForLog(fault.Message))));

    void TestGetTopLeaderboard(Action<TestCaseResult> report) =>
        Report(eventSystemService.GetTopLeaderboard(Current), "Got Top leaderboard:", report);

    void TestGetNeighborsLeaderboard(Action<TestCaseResult> report) =>
        Report(
            eventSystemService.GetRankAndNeighbours(Current),
            "Got Neighbors leaderboard:",
            report
        );

    void TestUpdateEventScore(Action<TestCaseResult> report) =>
        eventSystemService.UpdateEventScore(Current, TestScore);

    /// <summary>
    /// Both leaderboard rows end here, so they differ only in the promise and the heading. The
    /// heading appears only on success, and a rejected promise reports the fault instead.
    /// </summary>
    static void Report(
        Promise<EventLeaderboardData> asked,
        string heading,
        Action<TestCaseResult> report
    ) =>
        asked
            .Then(board =>
                report(
                    new(
                        Success,
                        $"{heading}\nPlayer Rank::{board.rank}\nLeaderboard data::{board.leaderboardData.ArrayString()}"
                    )
                )
            )
            .Fail(fault => report(new(Failure, ServerReply.ForLog(fault.Message))));
}
