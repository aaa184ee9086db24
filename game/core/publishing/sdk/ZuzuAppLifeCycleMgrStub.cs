namespace Hemline;

public enum AppLifeCycleResumeState
{
    ALCRS_NONE,
    ALCRS_RESUME,
    ALCRS_NEW_SESSION,
    ALCRS_RESTART_APP,
}

/// <summary>Says that the services are ready, after the start and after every return; but never before the question of consent is settled.</summary>
public sealed class ZuzuAppLifeCycleMgrStub(ZuzuEventSystem events)
{
    const float Delay = .2f;

    bool consentProcessDone,
        onZuzuReadyPending;

    public AppLifeCycleResumeState OnResume()
    {
        Tween.Call(Host.Current.World.Kept, Delay, Announce).Unscaled();
        return AppLifeCycleResumeState.ALCRS_RESUME;
    }

    public void OnConsentDone()
    {
        consentProcessDone = true;
        if (onZuzuReadyPending)
            Announce();
    }

    void Announce()
    {
        onZuzuReadyPending = !consentProcessDone;
        if (consentProcessDone)
            events.OnZUZUReady();
    }
}
