/*
 * Finds the player's test group and hands it to the listeners of OnRecievedConfiguration.
 * Initialize either replays the result held in testData or starts Request, which asks the service
 * and waits. OnAnswer stores group and state when an answer comes; if none does, Request excludes
 * the player itself. These paths end in Report, which may also tell analytics to leave the player
 * out. Subscribe before calling Initialize, since a replay reports at once.
 */
using System.Collections;

namespace Hemline;

/// <summary>Asks the publisher which group of a test the player belongs to. Who gets no answer within six seconds stays out of the test.</summary>
public sealed class AbTestService(ABTestUnit testData)
{
    const string DECISION_POINT = "needGLD",
        Say = "===AB Test Service::",
        Control = "control",
        NoAnswer = "internet",
        AllPacks = "allPacks";
    /// <summary>
    /// 24 passes of .25 seconds make the six seconds, so a change to either number moves the limit.
    /// </summary>
    const int Passes = 24;
    const float Pause = .25f;

    /// <summary>
    /// Set by OnAnswer. It ends the waiting loop and keeps Request from overwriting the result with
    /// an exclusion.
    /// </summary>
    bool isAnswered;

    /// <summary>The group; empty for the usual game.</summary>
    public event Action<string>? OnRecievedConfiguration;

    /// <param name="owner">The request ends with it.</param>
    public void Initialize(Component owner)
    {
        Log.Plain($"{Say}Initializing");
        if (testData.hasReqed)
        {
            Replay();
            return;
        }
        SetState(ABTestState.Pending);
        Log.Plain($"{Say} State is Pending, starting request from ZUZU");
        owner.StartRoutine(Request());
    }

    /// <summary>
    /// The saved group is checked again against the test's list. One without meaning there, other
    /// than control, turns the state to Excluded and is reported as empty.
    /// </summary>
    void Replay()
    {
        bool isIncluded = testData.State == ABTestState.Included;
        string group = isIncluded ? GroupToReport() : "";
        Log.Plain(
            isIncluded
                ? $"{Say}State is Included, Loading cached configuration::{group}"
                : $"{Say} State is Excluded"
        );
        Report(group);
    }

    IEnumerator Request()
    {
        Log.Plain($"{Say}Requesting Response::Waiting for ZUZU");
        Log.Plain($"AB Test Service::Should Remove::{!NetworkCheck.IsOnline}");
        Dictionary<string, object?> question = new()
        {
            ["qxExclude"] = !NetworkCheck.IsOnline,
            ["testName"] = testData.TestKey,
        };
        Log.Plain($"{Say}Requesting Response:: Requesting engagement : {QXPJson.Write(question)}");
        var events = ZuzuEventSystem.Instance;
        // Listen before asking, so that an answer raised during RequestEngagement itself is not
        // missed.
        events.OnRequestEngagementCompleteEvent += OnAnswer;
        bool isAccepted = false;
        double since = Host.Current.World.RealTime;
        for (int pass = 1; pass <= Passes && !isAnswered; pass++)
        {
            // Asks again on each pass until a request is accepted, also while there is no
            // analytics service. After that the left side is true and no second request goes out.
            isAccepted =
                isAccepted
                || ZUZUMgr
                    .Instance.GetAnalyticsService()
                    ?.RequestEngagement(DECISION_POINT, question) == true;
            Log.Plain(
                $"{Say} waiting ... isincoming:{isAccepted}, time:{Host.Current.World.RealTime} "
            );
            // Aims at a fixed time from the start, so that delays do not add up: if pass 3 begins
            // at .55 seconds it waits .2, to end at .75.
            yield return Wait.RealSeconds(since + pass * Pause - Host.Current.World.RealTime);
        }
        // OnAnswer has already stored and reported the result.
        if (isAnswered)
            yield break;
        // Stop listening before the exclusion is reported, or a late answer would change the group
        // and report a second time.
        events.OnRequestEngagementCompleteEvent -= OnAnswer;
        Log.Plain($"{Say}Handling No Response Pending !");
        testData.Group = NoAnswer;
        SetState(ABTestState.Excluded);
        Report("");
    }

    /// <summary>
    /// Unsubscribes first, so that one answer is handled. A null answer becomes an empty one, which
    /// GroupOf turns into NoAnswer and so into an exclusion.
    /// </summary>
    void OnAnswer(string? point, Dictionary<string, object?>? answer)
    {
        isAnswered = true;
        ZuzuEventSystem.Instance.OnRequestEngagementCompleteEvent -= OnAnswer;
        answer ??= [];
        Log.Plain($"{Say}Processing Response For::{point}");
        Log.Plain($"{Say}TEST DATA RECEIVED::{point} ({answer.Count})");
        Log.Plain($"{Say}TEST DATA RECEIVED Json ::{point} ({QXPJson.Write(answer)})");
        var (group, hasParameters) = GroupOf(answer);
        Log.Plain($"{Say}Saving Incoming Group Name::{group} hasParameters:{hasParameters}");
        testData.Group = group;
        SetState(hasParameters ? ABTestState.Included : ABTestState.Excluded);
        // GroupToReport may still turn the state to Excluded. It runs before Report, which reads
        // that state.
        Report(GroupToReport());
    }

    (string Group, bool HasParameters) GroupOf(Dictionary<string, object?> answer)
    {
        Log.Plain($"{Say}Generating Group Name");
        // A null or a value of another type counts as missing too.
        if (answer.GetValueOrDefault("parameters") is not Dictionary<string, object?> parameters)
        {
            Log.Plain(Say + (answer.Count == 0 ? "Empty Response Data" : "Missing Parameters Key"));
            return (NoAnswer, false);
        }
        if (!parameters.TryGetValue("gldVersion", out object? named))
        {
            Log.Plain($"{Say}Missing gldVersion Key");
            return (NoAnswer, answer.ContainsKey("eventParams"));
        }
        // A name that the test does not know becomes control: the player stays included but gets
        // the usual game.
        string group = named is string known && IsKnown(known) ? known : Control;
        Log.Plain($"{Say}Response Group Name::{group}");
        return (group, true);
    }

    /// <summary>
    /// AllPacks is valid whatever the test's own list holds.
    /// </summary>
    bool IsKnown(string group) => group == AllPacks || testData.validResponses.Contains(group);

    /// <summary>
    /// Gives a known group as it is. Control gives an empty string and leaves the state alone;
    /// another name gives an empty string and excludes the player.
    /// </summary>
    string GroupToReport()
    {
        if (IsKnown(testData.Group))
            return testData.Group;
        if (testData.Group != Control)
        {
            Log.Plain(
                $"{Say}saved group [{testData.Group}] has no meaning in test:[{testData.TestKey}]"
            );
            SetState(ABTestState.Excluded);
        }
        return "";
    }

    void SetState(ABTestState state)
    {
        Log.Plain($"{Say}Setting State::{state}");
        testData.State = state;
    }

    /// <summary>
    /// The state must be final by now, because the removal event depends on it. That event is dealt
    /// with before listeners hear the group.
    /// </summary>
    void Report(string group)
    {
        OnSendRemoveUsersEvent(testData);
        OnRecievedConfiguration?.Invoke(group);
    }

    /// <summary>Once, as soon as she is online, the publisher hears that a player is not part of the test.</summary>
    public static void OnSendRemoveUsersEvent(ABTestUnit unit)
    {
        // The first reason that applies is logged, and null means send. A player who is offline is
        // not marked, so a later call can still send the event.
        string? objection =
            !NetworkCheck.IsOnline ? "no internet connection"
            : unit.DidSendRemoveUsers ? "event already sent"
            : unit.State != ABTestState.Excluded ? "state is not excluded"
            : null;
        if (objection is not null)
        {
            Log.Plain($"{Say}ShouldSendRemoveUsers::No, {objection}");
            return;
        }
        Log.Plain($"{Say}Sending remove users");
        // The mark is kept on the unit, so a second call with it stops at the check above.
        unit.DidSendRemoveUsers = true;
        KivoFlurry.LogEventDeltaDNA("removeUsers", new() { ["excludeUser"] = true });
    }
}
