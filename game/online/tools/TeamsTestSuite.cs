/*
 * Registers one row that asks RegionalService for the country and one that searches teams through
 * ITeamSyncService. The country goes to the report callback, whereas the teams found are written
 * to the log.
 */
namespace Hemline;

/// <summary>Asks the configured server for the player's country, and for teams. Joining and reading a team are no rows.</summary>
public sealed class TeamsTestSuite : TestSuite
{
    const string Tag = nameof(TeamsTestSuite);

    [Inject]
    RegionalService regionalService = null!;

    [Inject]
    ITeamSyncService teamSyncService = null!;

    [PostConstruct]
    void Init()
    {
        AddTest(TestGetCountryName, "Get Country");
        AddTest(TestGetTeamsByName, "Get Teams by name");
    }

    public void TestAddTeam(Action<TestCaseResult> report) { }

    /// <summary>
    /// This does more than read: TeamSyncService stores the reply as the player's own team state
    /// before or beside the logging.
    /// </summary>
    public void TestJoinTeam(Action<TestCaseResult> report, string teamId) =>
        teamSyncService.JoinTeam(teamId).Then(state => logger.Log(Tag, state.ToLogString()));

    /// <summary>
    /// In TeamSyncService, a team that arrives also has its score recorded and signalled.
    /// </summary>
    public void TestGetTeam(Action<TestCaseResult> report, string teamId) =>
        teamSyncService.GetTeamData(teamId).Then(team => logger.Log(Tag, team));

    /// <summary>
    /// Both outcomes report, so a rejected request ends as a failure with the fault's text.
    /// </summary>
    void TestGetCountryName(Action<TestCaseResult> report) =>
        regionalService
            .GetCountryName(limitedLength: true)
            .Then(name => report(new(TestCaseResultCode.Success, $"Country name:{name}")))
            .Fail(fault =>
                report(new(TestCaseResultCode.Failure, ServerReply.ForLog(fault.ToString())))
            );

    /// <summary>
    /// The log gets one entry for each team in the reply, and an empty list leaves none.
    /// </summary>
    void TestGetTeamsByName(Action<TestCaseResult> report) =>
        teamSyncService
            .GetTeamsByName("I")
            .Then(teams => teams.ForEach(team => logger.Log(Tag, team)));
}
