/*
 * Handles the messages about the application's life and sounds, answers the publisher's questions,
 * and holds the callbacks registered by name. A native call enters through
 * ZuzuEventCallbackFromNative, where a registered callback takes it before Receive gets to see it,
 * or through ZuzuEventCallbackFromNativeWithReturn, which goes by way of Ask and wants an answer.
 * ReceiveOfApp is the last stop for Receive, so a name it does not know is unknown altogether.
 */
namespace Hemline;

// What the publisher tells of the application's life, what it asks the game, and the ways in that are no messages.
public sealed partial class ZuzuEventSystem
{
    static readonly string[] onlyLogged =
    [
        "applicationDidEnterBackground",
        "applicationWillEnterForeground",
        "applicationDidFinishLaunching",
        "willFinishLaunchingWithOptions",
        "didFinishLaunchingWithOptions",
        "OnNativeAndroidStart",
        "OnNativeAndroidStop",
        "OnNativeAndroidDestroy",
        "OnNativeAndroidBackPressed",
    ];
    /// <summary>
    /// Known names that are swallowed without a log. Being listed here makes ReceiveOfApp answer
    /// true, which spares them the warning for unknown messages.
    /// </summary>
    static readonly string[] withoutEffect =
    [
        "onPaused",
        "onStop",
        "onStart",
        "Start",
        "LocationMgrStart",
        "Init",
        "RegisterNativeCallbacksAfterZuzuInitialization",
    ];

    readonly Dictionary<string, Action<string?>?> callbacks = [];
    (string? Path, AudioClip? Clip) lastSound;

    public event Action<AudioClip>? onPlaySoundEvent;
    public event Action? onStartAnimationEndedEvent;
    public event Func<string?>? onGetSceneName;
    public event Func<int>? OnGetPlayerScore;

    bool ReceiveOfApp(string message, string? text)
    {
        if (message == "onPlaySound")
            PlaySound(text);
        else if (message == "onStartAnimationEnded")
            onStartAnimationEndedEvent?.Invoke();
        else if (message == nameof(OnGetSceneName))
            OnGetSceneName();
        else if (onlyLogged.Contains(message))
            Log.Plain($"NATIVE CALL {message}");
        else if (message == "applicationWillResignActive")
        {
            Log.Plain($"NATIVE CALL {message}");
            manager.GetAppLifecycleManager().ApplicationWillResignActive();
        }
        else
            return withoutEffect.Contains(message);
        return true;
    }

    void PlaySound(string? path)
    {
        // Only the latest clip is kept: asking for a, a, b, a reads the disk three times. A failed
        // read leaves a null clip, so the same path is tried again next time.
        if (path != lastSound.Path || lastSound.Clip is null)
            lastSound = (path, ReadSound(path));
        if (lastSound.Clip is { } clip)
            onPlaySoundEvent?.Invoke(clip);
    }

    static AudioClip? ReadSound(string? path)
    {
        try
        {
            return AudioFile.Read(File.ReadAllBytes(path ?? ""), path!);
        }
        catch (Exception fault)
            when (Files.IsOfDisk(fault) || fault is ArgumentException or InvalidDataException)
        {
            Log.Error($"the publisher's sound '{path}' cannot be played: {fault.Message}");
            return null;
        }
    }

    /// <summary>0 when nobody answers.</summary>
    public int CallGetPlayerScore() => OnGetPlayerScore?.Invoke() ?? 0;

    /// <summary>Null when nobody answers.</summary>
    public string? OnGetSceneName() =>
        onGetSceneName?.Invoke() is { } name ? QXPJson.Write(("sceneName", name)) : null;

    public void RegisterNativeCallback(string name, Action<string?> callback) =>
        callbacks[name] = callbacks.GetValueOrDefault(name) + callback;

    /// <summary>
    /// Removing the last callback leaves null under the name, not a missing key, and
    /// ZuzuEventCallbackFromNative treats both alike. A callback registered twice runs twice and
    /// needs two removals.
    /// </summary>
    public void UnregisterNativeCallback(string name, Action<string?> callback) =>
        callbacks[name] = callbacks.GetValueOrDefault(name) - callback;

    /// <summary>Runs the callbacks of that name. Without any, the call counts as a message.</summary>
    public void ZuzuEventCallbackFromNative(string? name, string? text)
    {
        Log.Plain($"P/Invoke ZuzuEventCallbackFromNative({name},{text})");
        if (name is null)
            Log.Error($"P/Invoke ZuzuEventCallbackFromNative( NULL ,{text})");
        else if (callbacks.GetValueOrDefault(name) is { } registered)
            registered(text);
        else if (!Receive(name, text))
            Log.Warning($"{NativeNames.EventSystem} knows no message {name}");
    }

    /// <summary>Takes a message and answers it. Only the question for the scene has an answer.</summary>
    public string? ZuzuEventCallbackFromNativeWithReturn(string name, string? text)
    {
        // Messages other than the question for the scene are carried out inside Ask and still give
        // null, so the log line below appears for them too.
        if (Ask(name, text, out bool isKnown) is { } answer)
            return answer;
        string why = isKnown ? "return object is null or not string." : "not found.";
        Log.Plain($"ZuzuEventCallbackFromNativeWithReturn:: {name} - {why}");
        return null;
    }

    internal string? Ask(string name, string? text, out bool isKnown)
    {
        bool asksForScene = name == nameof(OnGetSceneName);
        // The question for the scene is kept away from Receive, which would run it and drop the
        // answer; its subscribers would then be asked twice.
        isKnown = asksForScene || Receive(name, text);
        return asksForScene ? OnGetSceneName() : null;
    }
}
