/*
 * Starts the publisher's services and turns their events into the game's signals. Init attaches
 * its handlers first and then runs the manager's Setup; a ready event becomes a session start, and
 * a resume that asks for a restart becomes a restart signal. Two small adapters pass the back key
 * and crash breadcrumbs to the manager.
 */
namespace Hemline;

/// <summary>The publisher's services are ready, or the game has begun.</summary>
public sealed class ZuzuSessionStartSignal : Signal;

/// <summary>
/// Sent when a resume asks for a restart and the first scene has already loaded.
/// </summary>
public sealed class ZuzuRestartAppSignal : Signal;

/// <summary>Sets the services up during the start, without waiting for them.</summary>
public sealed class ZuzuCoreInitializer(
    ZuzuSessionStartSignal zuzuSessionStartSignal,
    ZuzuRestartAppSignal zuzuRestartAppSignal,
    FirstSceneLoadedSignal firstSceneLoadedSignal
) : IZuzuCoreInitializer
{
    bool firstSceneLoaded;

    public Promise Init()
    {
        firstSceneLoadedSignal.AddOnce(_ => firstSceneLoaded = true);
        // Attached before Setup and not removed after the first event, so each ready report
        // dispatches another session start.
        ZuzuEventSystem.Instance.onZuzuReady += OnZuzuReady;
        ZuzuEventSystem.Instance.onResumeEvent += OnZuzuResumed;
        Log.Plain("--------- Initializing ZUZU Core");
        ConsentData.Create(Host.Current.World);
        PublisherPages.Announce();
        ZUZUMgr.Instance.Setup();
        // Already resolved, so the start goes on; readiness is told later by the signal.
        return Promise.Resolved();
    }

    /// <summary>Nothing is collected: events go out as they happen.</summary>
    public static void CollectAnalytics() => Log.Plain("ZUZU Core Initalizer.CollectAnalytics");

    void OnZuzuReady()
    {
        Log.Plain("ZuzuCoreInitialzer : ZUZU is Ready - attempting to display session start");
        zuzuSessionStartSignal.Dispatch();
    }

    void OnZuzuResumed(AppLifeCycleResumeState state)
    {
        Log.Plain($"Zuzu.OnZuzuResumed :{state}, First scene loaded: {firstSceneLoaded}");
        if (state != AppLifeCycleResumeState.ALCRS_RESTART_APP)
            return;
        Log.Plain($"OnZuzuResumed.AppRestart -{firstSceneLoaded}");
        // A restart asked for before the first scene has loaded is logged and dropped, not kept
        // for later.
        if (firstSceneLoaded)
            zuzuRestartAppSignal.Dispatch();
    }
}

public sealed class ZuzuCoreServices : IZuzuCoreServices
{
    public bool OnBackPressed() => ZUZUMgr.Instance.OnBackPressed();
}

public sealed class ZuzuCrashTools : ICrashTools
{
    /// <summary>
    /// The manager is fixed at construction, but the crash tool is looked up at each call, so
    /// breadcrumbs from before Setup are dropped and later ones get through.
    /// </summary>
    readonly ZUZUMgr manager = ZUZUMgr.Instance;

    public void AddBreadCrumb(string text) =>
        manager.GetCrashMonitoringToolService()?.AddBreadCrumb(text);

    public void ClearAllBreadCrumbs() =>
        manager.GetCrashMonitoringToolService()?.ClearAllBreadCrumbs();
}
