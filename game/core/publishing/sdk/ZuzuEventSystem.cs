/*
 * Sorts the publisher's messages by name and raises the events that belong to them. Receive tries
 * its own cases first, then ReceiveOfAds, then ReceiveOfApp, and its answer tells whether one of
 * them took the message. Payloads come as text, mostly JSON, and are read here so that listeners
 * get typed values. An event without listeners is skipped, but a change of the cross-device store
 * is then answered here.
 */
namespace Hemline;

public enum ConsentFormType
{
    NONE,
    ANY,
    NO_PURCHASE,
}

/// <summary>Turns the publisher's messages into events. The game's own services tell it things in the same words, so that both take one path.</summary>
public sealed partial class ZuzuEventSystem(ZUZUMgr manager)
{
    public static ZuzuEventSystem Instance => ZUZUMgr.Instance.Events;

    public event Action? onZuzuReady,
        onConfigurationReady,
        OnGLDReady,
        onConfigurationLoaded,
        onSocialSignOut;
    public event Action<AppLifeCycleResumeState>? onResumeEvent;
    public event Action<bool>? onSocialAuthenticate;
    public event Action<ConsentFormType>? OnRemoteConsentModeReadyEvent;
    public event Action<string[], bool[]>? OnRequestPermissionsResultEvent;

    /// <summary>These keys of the cross-device store have new values.</summary>
    public event Action<string[]>? OnCDPUpdateEvent;

    /// <summary>The store itself has changed, and waits to be told whose copy holds.</summary>
    public event Action<string[], CDPReason>? OnCDPStoreChangeEvent;

    /// <summary>The decision point and its answer.</summary>
    public event Action<string?, Dictionary<string, object?>?>? OnRequestEngagementCompleteEvent;

    /// <summary>False for a message that it does not know.</summary>
    public bool Receive(string message, string? text)
    {
        switch (message)
        {
            case "OnZUZUReady":
                OnZUZUReady();
                break;
            case "OnConfigurationReady":
                // One message raises both events, and the listeners of onConfigurationReady have
                // finished before those of OnGLDReady start.
                onConfigurationReady?.Invoke();
                OnGLDReady?.Invoke();
                break;
            case "OnConfigurationLoaded":
                OnConfigurationLoaded();
                break;
            case "OnRemoteConsentModeReady":
                OnRemoteConsentModeReady(text);
                break;
            case "OnPermissionsRequestResult":
                OnPermissionsRequestResult(text);
                break;
            case "OnRequestEngagementComplete":
                OnRequestEngagementComplete(text);
                break;
            case "OnCDPUpdate":
                OnCDPUpdateEvent?.Invoke(KeysChanged(QXPJson.Read(text) ?? []));
                break;
            case "OnCDPStoreChange":
                OnCDPStoreChange(QXPJson.Read(text) ?? []);
                break;
            case "applicationDidBecomeActive" or "OnNativeAndroidResume":
                Log.Plain($"NATIVE CALL {message}");
                Resume();
                break;
            default:
                return ReceiveOfAds(message, text) || ReceiveOfApp(message, text);
        }
        return true;
    }

    public void OnZUZUReady() => onZuzuReady?.Invoke();

    public void OnConfigurationLoaded() => onConfigurationLoaded?.Invoke();

    public void NotifyOnSocialAuthenticate(bool success) => onSocialAuthenticate?.Invoke(success);

    public void CallSocialSignOutEvent() => onSocialSignOut?.Invoke();

    public void OnRemoteConsentModeReady(string? text)
    {
        Log.Plain($"ZuzuEventSystem::OnRemoteConsentModeReady jsonMessage: {text}");
        if (OnRemoteConsentModeReadyEvent is null)
            Log.Plain("ZuzuEventSystem::OnRemoteConsentModeReadyEvent is null");
        // Without listeners the text is not parsed at all, as the null check skips the arguments
        // too.
        OnRemoteConsentModeReadyEvent?.Invoke(QXPPrivacySettings.FormOf(QXPJson.Read(text)));
    }

    public void OnRequestEngagementComplete(string? text)
    {
        // Text that cannot be read raises nothing; a readable object without these keys is passed
        // on with nulls.
        if (QXPJson.Read(text) is { } told)
            OnRequestEngagementCompleteEvent?.Invoke(
                told.GetValueOrDefault("decisionPoint") as string,
                told.GetValueOrDefault("parameters") as Dictionary<string, object?>
            );
    }

    /// <summary>"name;true;name;false". A name without a result is dropped.</summary>
    void OnPermissionsRequestResult(string? text)
    {
        Log.Plain($"ZuzuEventSystem::OnPermissionsRequestResult jsonMessage: {text}");
        // Yields two arrays with matching indexes. "camera;true;mic;yes;gps" splits into
        // camera/true, mic/yes and a lone gps, so the names are camera and mic and the results
        // true and false: whatever bool.TryParse refuses counts as not granted.
        string[][] pairs = (text ?? "")
            .Split(';')
            .Chunk(2)
            .Where(pair => pair.Length == 2)
            .ToArray();
        OnRequestPermissionsResultEvent?.Invoke(
            [.. pairs.Select(pair => pair[0])],
            [.. pairs.Select(pair => bool.TryParse(pair[1], out bool granted) && granted)]
        );
    }

    void OnCDPStoreChange(Dictionary<string, object?> told)
    {
        // The store waits for an answer, so without listeners one is given at once; otherwise
        // answering is left to them. A reason that is missing or anything but a long 1 is told as
        // SERVER_CHANGE.
        if (OnCDPStoreChangeEvent is null)
            manager.GetCrossDevicePersistency()?.OnStoreChangeResponse(CDPResponse.INTERNAL_ZUZU);
        else
            OnCDPStoreChangeEvent(
                KeysChanged(told),
                told.GetValueOrDefault("reason") is 1L
                    ? CDPReason.ACCOUNT_CHANGE
                    : CDPReason.SERVER_CHANGE
            );
    }

    /// <summary>
    /// A missing value gives an empty array, and empty pieces are dropped: "gold;;gems;" gives gold
    /// and gems.
    /// </summary>
    static string[] KeysChanged(Dictionary<string, object?> told) =>
        $"{told.GetValueOrDefault("keysChanged")}".Split(
            ';',
            StringSplitOptions.RemoveEmptyEntries
        );

    void Resume()
    {
        // Runs even when nobody listens, as this call is what yields the state. ALCRS_NONE is
        // logged and goes no further.
        var state = manager.LifeCycle.OnResume();
        Log.Plain($"zuzuService resume with state:{state}");
        if (state != AppLifeCycleResumeState.ALCRS_NONE)
            onResumeEvent?.Invoke(state);
    }

    /// <summary>Tells the listeners of a return to the game, once this frame's work is done.</summary>
    public void OnResumeEvent(AppLifeCycleResumeState state)
    {
        Log.Plain($"ZUZUEventSystem: OnResumeEvent - {state}");
        // The listeners are taken now and called later: one that subscribes in between is not
        // called, one that leaves in between still is.
        if (onResumeEvent is { } heard)
            Tween.Call(Host.Current.World.Kept, 0, () => heard(state));
    }
}
