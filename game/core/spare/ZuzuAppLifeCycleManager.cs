namespace Hemline;

/// <summary>Hears all of the application's life and does nothing, for a build without the publisher's services.</summary>
public sealed class ZuzuAppLifeCycleManager
{
    public bool Setup() => true;

    public AppLifeCycleResumeState OnResume() => AppLifeCycleResumeState.ALCRS_NONE;

    public bool OnBackPressed() => false;

    public void SetConfigParams(long sessionTime, long restartTime, long readyTimeout) { }

    public void OnPaused() { }

    public void AppIsReady() { }

    public void OnStart() { }

    public void OnStop() { }

    public void OnDestroy() { }

    public object GetImplementation() => this;
}
