/*
 * Gives developers a direct line to the cross-device store: a popup that reads or writes one key,
 * and a component that shows the store's events and sends back the chosen answer. Both reach the
 * store through ZUZUMgr, and a read, a write or an answer is dropped when it has none. The
 * component listens from its start until it is destroyed.
 */
namespace Hemline;

/// <summary>Lets a developer read or write any key of the shared store.</summary>
public sealed class CDPDebugPanel : GameGenericPopupBase
{
    [Bind]
    TextInput m_Key = null!,
        m_Value = null!;

    [Bind]
    Toggle m_Read = null!,
        m_Write = null!;

    [Bind]
    Button m_Run = null!;

    protected override void Init()
    {
        base.Init();
        m_Key.Value = CDPControl.REMOTE_DATA_KEY;
        // One handler serves both toggles, so OnMode asks which is on instead of using the value
        // it is passed.
        m_Read.Changed = m_Write.Changed = _ => OnMode();
    }

    void OnMode()
    {
        // The field is emptied on a change of mode, so that a value just read is not written back
        // by a careless press.
        m_Run.Value = (m_Write.On ? m_Write : m_Read).Value;
        m_Value.Value = "";
    }

    void OnRun()
    {
        if (m_Key.Value == "" || ZUZUMgr.Instance.GetCrossDevicePersistency() is not { } store)
            return;
        // The store takes the value first and the key second. A key that yields null leaves the
        // field empty, just as empty text does.
        if (m_Write.On)
            store.SetObjectForKey(m_Value.Value, m_Key.Value);
        else
            m_Value.Value = store.ObjectForKey(m_Key.Value) ?? "";
    }
}

/// <summary>Shows a developer what the shared store reports, and lets her answer a change of the store by hand.</summary>
public sealed class CDPManagerDemo : Component
{
    protected override void Start()
    {
        ZuzuEventSystem.Instance.OnCDPUpdateEvent += OnCDPUpdateEvent;
        ZuzuEventSystem.Instance.OnCDPStoreChangeEvent += OnCDPStoreChangeEvent;
    }

    protected override void OnDestroyed()
    {
        // The event system outlives this component, and would go on calling it if the handlers
        // stayed.
        ZuzuEventSystem.Instance.OnCDPUpdateEvent -= OnCDPUpdateEvent;
        ZuzuEventSystem.Instance.OnCDPStoreChangeEvent -= OnCDPStoreChangeEvent;
    }

    void OnCDPUpdateEvent(string[] keys)
    {
        Log.Error($"CDPManagerDemo->OnCDPUpdateEvent: keysChanged {keys.Length}");
        KivoNative.ShowPrompt($"CDP: [{string.Join(", ", keys)}] are updated.");
    }

    void OnCDPStoreChangeEvent(string[] keys, CDPReason reason)
    {
        Log.Error(
            $"CDPManagerDemo->OnCDPStoreChangeEvent: keysChanged {keys.Length}, reason {reason}"
        );
        // A reason that CDPReason does not name is logged, but brings no question and so no
        // answer.
        if (Enum.IsDefined(reason))
            StartRoutine(
                KivoNative.ShowAlertView(
                    "Account Change",
                    "Please select the data version what you want to use.",
                    "Remote",
                    static () => Answer(CDPResponse.REMOTE),
                    "Local",
                    static () => Answer(CDPResponse.LOCAL)
                )
            );
    }

    static void Answer(CDPResponse response) =>
        ZUZUMgr.Instance.GetCrossDevicePersistency()?.OnStoreChangeResponse(response);
}
