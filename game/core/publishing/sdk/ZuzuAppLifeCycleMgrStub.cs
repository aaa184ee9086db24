namespace Hemline;

public enum AppLifeCycleResumeState
{
    ALCRS_NONE,
    ALCRS_RESUME,
    ALCRS_NEW_SESSION,
    ALCRS_RESTART_APP,
}

/// <summary>Hears of the application's life, in the words of both kinds of phones. What a manager has no use for does nothing.</summary>
public interface IZuzuAppLifeCycleManager
{
    bool Setup() => true;

    /// <summary>The game has begun, or the player has come back to it.</summary>
    AppLifeCycleResumeState OnResume() => AppLifeCycleResumeState.ALCRS_NONE;

    void OnPaused() { }

    void SetConfigParams(long sessionTime, long restartTime, long readyTimeout) { }

    object GetImplementation() => this;

    /// <summary>True when the key is used up.</summary>
    bool OnBackPressed() => false;

    void AppIsReady() { }

    void OnStop() { }

    void OnStart() { }

    void OnDestroy() { }

    void DidFinishLaunchingWithOptions() { }

    void ApplicationDidEnterBackground() { }

    void ApplicationWillEnterForeground() { }

    void ApplicationDidFinishLaunching() { }

    void WillFinishLaunchingWithOptions() { }

    void ApplicationDidBecomeActive() { }

    void ApplicationWillResignActive() { }
}

/// <summary>Says that the services are ready, after the start and after every return; but never before the question of consent is settled.</summary>
public sealed class ZuzuAppLifeCycleMgrStub(ZUZUMgr manager) : IZuzuAppLifeCycleManager
{
    const float Delay = .2f;

    bool consentProcessDone,
        onZuzuReadyPending;

    public void Init() => manager.ConsentProcessDoneEvent += OnConsentDone;

    public AppLifeCycleResumeState OnResume()
    {
        Tween.Call(Host.Current.World.Kept, Delay, Announce).Unscaled();
        return AppLifeCycleResumeState.ALCRS_RESUME;
    }

    public bool OnBackPressed() => manager.OnBackPressed();

    void OnConsentDone()
    {
        consentProcessDone = true;
        if (onZuzuReadyPending)
            Announce();
    }

    void Announce()
    {
        onZuzuReadyPending = !consentProcessDone;
        if (consentProcessDone)
            manager.Events.OnZUZUReady();
    }
}
