/*
 * Serves each location name from one of three ad sources: cross promotion for sessionStart,
 * promotion for moreApps, interstitials for the rest. Setup reads the stored session number and
 * the configured names, then subscribes to the sources, whose ready events Loaded passes on as
 * loaded or failed. Show opens a source and reports shown, and its callback reports closed.
 * sessionStart is also held to one showing for each session number, which is kept in Settings.
 */
namespace Hemline;

/// <summary>Knows which kind of ad serves a location, shows it, and reports every step to the event system.</summary>
public sealed class ZuzuLocationManagerService(QXPCore core, ZuzuEventSystem events) : IZuzuService
{
    const string SESSION_START = "sessionStart",
        MORE_APPS = "moreApps",
        PLAYER_PREFS_SESSION_KEY = "zuzuQxpSessionNum",
        Say = "ZuzuLocationManagerService::";

    readonly List<string> interstitialLocations = [];
    /// <summary>
    /// The session in which sessionStart was last shown, not the current one.
    /// </summary>
    long lastSessionNumber;

    public bool IsViewVisible { get; private set; }

    /// <summary>The publisher's other games are offered once in a session.</summary>
    bool DetermineSessionStart()
    {
        // With 7 stored and the core at 8 this is true; after a showing 8 is stored, and it stays
        // false until the number changes.
        long number = core.SessionNumber;
        Log.Plain($"{Say} DetermineSessionStart: {number}, {lastSessionNumber}");
        return number != lastSessionNumber;
    }

    /// <summary>
    /// Meant to run once: a second call would add the names and handlers again, and each event
    /// would be reported twice.
    /// </summary>
    internal void Setup(string? config)
    {
        lastSessionNumber = (long)Settings.GetFloat(PLAYER_PREFS_SESSION_KEY);
        // A null config or a missing section leaves the list empty. The two special names are
        // taken out because their own sources announce them below.
        if (
            config is not null
            && QXPJson.Read(config)?.GetValueOrDefault("locationMgr")
                is Dictionary<string, object?> manager
            && manager.GetValueOrDefault("locations") is Dictionary<string, object?> locations
        )
            interstitialLocations.AddRange(locations.Keys.Except([SESSION_START, MORE_APPS]));
        // One source serves all these locations, so a single ready event is reported once for each
        // name.
        core.Interstitials.ReadyEvent += ready =>
            interstitialLocations.ForEach(name =>
                Loaded(name, ready ? null : "QXP Interstitial failed to load.")
            );
        core.Promotion.ReadyEvent += ready =>
            Loaded(MORE_APPS, ready ? null : "QXP Promotion failed to load.");
        core.CrossPromotion.ReadyEvent += QXPCrossPromotion_ReadyEvent;
    }

    void QXPCrossPromotion_ReadyEvent(bool ready)
    {
        if (!ready)
            Loaded(SESSION_START, "QXP Cross Promotion failed to load.");
        else if (DetermineSessionStart())
            Loaded(SESSION_START, null);
        else
        {
            Log.Warning(
                $"{Say} QXPCrossPromotion_ReadyEvent called for sessionStart but session hasnt pass. Blocking call."
            );
            Loaded(
                SESSION_START,
                "QXP Cross Promotion loaded but block because its the same session."
            );
        }
    }

    /// <summary>Only a phone's half of the service counts locations and levels.</summary>
    public void ReportLocation(string name) { }

    public void LevelOfFirstPopupStatus(bool enabled) { }

    /// <summary>
    /// With no configured names this gives "sessionStart,moreApps".
    /// </summary>
    public string GetLocations() =>
        string.Join(',', [.. interstitialLocations, SESSION_START, MORE_APPS]);

    /// <summary>The attributes of what is ready to be shown there; 0 when nothing is.</summary>
    public long LocationStatus(string name) => SourceOf(name).IsReady ? AttributesOf(name) : 0;

    /// <summary>
    /// Doesn't look at the session, so sessionStart can be ready here and still get 0 from Show.
    /// </summary>
    public bool IsLocationReady(string name) => LocationStatus(name) != 0;

    /// <summary>The attributes of what is shown; 0 when nothing is.</summary>
    public long Show(string name)
    {
        if (name == SESSION_START && !DetermineSessionStart())
        {
            Log.Warning(
                $"{Say} Show called for sessionStart but session hasnt pass. Blocking show."
            );
            return 0;
        }
        // Declared apart from its assignment because the callback captures it; until the source's
        // Show returns, the callback reads false.
        bool isShown = false;
        isShown = SourceOf(name)
            .Show(
                name,
                _ =>
                {
                    if (!isShown)
                        return; // a source that refuses also closes; but what never opened must not be reported as done
                    IsViewVisible = false;
                    events.OnClosed(Message(name));
                }
            );
        if (!isShown)
            return 0;
        // Stored only after a successful showing, so a refused one can be tried again in the same
        // session.
        if (name == SESSION_START)
            Settings.Set(PLAYER_PREFS_SESSION_KEY, (float)(lastSessionNumber = core.SessionNumber));
        events.PauseGameMusicEventNotification(
            AttributesOf(name),
            true,
            ZuzuEventSystem.MUSIC_PAUSE_CALLER_LOC_MGR
        );
        // Set before the event goes out, so that listeners see the view as visible; the callback
        // likewise clears it before reporting the close.
        IsViewVisible = true;
        events.OnShown(Message(name));
        return AttributesOf(name);
    }

    /// <summary>
    /// A null error means the location is ready.
    /// </summary>
    void Loaded(string name, string? error)
    {
        if (error is null)
            events.OnLocationLoaded(Message(name));
        else
            events.OnLocationFailed(QXPJson.Write(("location", name), ("zuzuError", error)));
    }

    /// <summary>
    /// A name that was never configured also gets interstitials; it doesn't fail.
    /// </summary>
    QXPAds SourceOf(string name) =>
        name switch
        {
            SESSION_START => core.CrossPromotion,
            MORE_APPS => core.Promotion,
            _ => core.Interstitials,
        };

    /// <summary>
    /// Neither value may be 0, since LocationStatus and Show return it and their callers take 0 for
    /// nothing.
    /// </summary>
    static long AttributesOf(string name) =>
        name == MORE_APPS ? ZuzuEventSystem.HasSource : ZuzuEventSystem.PlaysMusic;

    static string Message(string name) =>
        QXPJson.Write(("location", name), ("attributes", AttributesOf(name)));
}
