/*
 * Shows the state of the developer's services and lets her change it with switches, buttons and an
 * input field. OnRegister fills the controls and ties them to their services; after that OnUpdate
 * renews clock, player and log. The services hold the truth: a toggle changes the service first,
 * and Refresh then sets the controls from it. The test suites share one path, which creates a
 * suite, injects it and opens its window.
 */
namespace Hemline;

/// <summary>The framework's panel for developers: server, clock, player, switches, the test suites and the log.</summary>
public sealed partial class DebugPanel : MainView
{
    /// <summary>
    /// OnSkipTime parses these names from the text it is given, so a renamed member needs the same
    /// change in its callers.
    /// </summary>
    public enum SkipTimeType
    {
        Day,
        Hour,
        Minute,
    }

    [Inject]
    ServerTime serverTime = null!;

    [Inject]
    NetworkCheck networkCheck = null!;

    [Inject]
    PlayerInfoService playerInfoService = null!;

    [Inject]
    ConfigurationService configurationService = null!;

    [Inject]
    SettingsStateModel settingsStateModel = null!;

    [Inject]
    ISocialService socialService = null!;

    [Inject]
    Binder binder = null!;

    [Inject]
    SocialSync socialSync = null!;

    [Inject]
    ZuzuRestartAppSignal restartAppSignal = null!;

    [Bind]
    Label localTime = null!,
        serverAddress = null!,
        playerId = null!;

    [Bind]
    TextInput playerIdToSwitch = null!;

    [Bind]
    Switch fakeNoNetworkToggle = null!,
        noAdsToggle = null!;

    public Node? AdditionalDebugPanel;

    protected override void OnRegister()
    {
        base.OnRegister();
        // The switches take their state before Follow attaches the handlers, so this first setting
        // toggles nothing.
        Refresh();
        playerIdToSwitch.Ended = SwitchPlayer;
        Follow(fakeNoNetworkToggle, networkCheck.IsFakingNoConnection, ToggleFakeNoConnection);
        Follow(noAdsToggle, () => !settingsStateModel.ShowingAds, ToggleNoAds);
    }

    protected override void OnUpdate()
    {
        // The injected services are used below, so nothing is read until the view is registered.
        if (!IsRegistered)
            return;
        localTime.Value = $"{serverTime.GetLocalTime()}";
        playerId.Value = playerInfoService.PlayerId;
        ShowLog();
    }

    public void OnSkipTime(string unit)
    {
        if (!Enum.TryParse(unit, out SkipTimeType type))
            return;
        // Skips add up: "Day" and then "Hour" put the clock 25 hours ahead. TryParse heeds case
        // and refuses "day", but it accepts a number such as "7", which falls to the last case and
        // adds nothing.
        serverTime.SkipTimeForDebug += type switch
        {
            SkipTimeType.Day => TimeSpan.FromDays(1),
            SkipTimeType.Hour => TimeSpan.FromHours(1),
            SkipTimeType.Minute => TimeSpan.FromMinutes(1),
            _ => TimeSpan.Zero,
        };
    }

    public void ToggleFakeNoConnection()
    {
        networkCheck.SetFakeNoConnection(!networkCheck.IsFakingNoConnection());
        Refresh();
    }

    public void ToggleNoAds()
    {
        // The two flags are opposites, so passing the present ShowingAds flips the setting: while
        // ads show, this asks for none.
        settingsStateModel.SetNoAds(settingsStateModel.ShowingAds);
        Refresh();
    }

    public void ToggleAdditionalDebugPanel() => AdditionalDebugPanel?.Active ^= true;

    public void ResetAchievements() => socialService.ResetAllAchievements();

    public void RestartApp() => restartAppSignal.Dispatch();

    public void OnTestRequests() => LoadModalWithTestSuite<RequestsTestSuite>();

    public void OnTestEvents() => LoadModalWithTestSuite<EventsTestSuite>();

    public void OnTestEnergy() => LoadModalWithTestSuite<EnergyTestSuite>();

    public void OnTestTeams() => LoadModalWithTestSuite<TeamsTestSuite>();

    public void OnTestPublishing() => LoadModalWithTestSuite<PublishingTestSuite>();

    public void OnTestSocial() => LoadModalWithTestSuite<SocialTestSuite>();

    public void OnTestStore() => LoadModalWithTestSuite<StoreTestSuite>();

    public void LoadModalWithTestSuite<T>(string window = TestSuiteView.Window)
        where T : TestSuite, new()
    {
        T suite = new();
        // The suite is made with a bare constructor, so it has to get its services before the
        // window opens with it.
        binder.Inject(suite);
        LoadModal(suite, window);
    }

    /// <summary>
    /// The window opens under the panel's parent, beside the panel and not inside it, so the panel
    /// must have a parent.
    /// </summary>
    public void LoadModal(TestSuite testSuite, string window) =>
        TestSuiteView.Open(testSuite, Node.Parent!, window);

    void Refresh()
    {
        serverAddress.Value = $"Server:{configurationService.GetServerUrl()}";
        fakeNoNetworkToggle.On = networkCheck.IsFakingNoConnection();
        noAdsToggle.On = !settingsStateModel.ShowingAds;
    }

    static void Follow(Switch control, Func<bool> state, Action toggle) =>
        control.Changed = isOn =>
        {
            // Setting a switch from code may call this as well. When the user turns "no ads" on,
            // state() is still false and toggle runs; Refresh then sets the switch to true, which
            // now equals the state, so the circle ends.
            if (isOn != state())
                toggle();
        };

    /// <summary>Merely leaving the field switches nobody; a 0 begins as a new player.</summary>
    void SwitchPlayer(string text)
    {
        // Empty text, words, negative numbers and the present player's own id are all ignored. The
        // parsed number is passed on and not the text, so " 0042 " switches to "42".
        if (
            long.TryParse(text, out long id)
            && id >= 0
            && id != playerInfoService.NumericalPlayerId
        )
            socialSync.SwitchUser($"{id}");
    }
}
