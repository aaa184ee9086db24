/*
 * Enabling a gesture stores its listener and subscribes to the matching signal, whose gestures all
 * arrive in OnGesture. Two sets of flags decide what goes on from there: the active ones tell what
 * the fingers are doing, the processing ones what a listener gets. A gesture may not start while a
 * higher one is active, and its own start cancels the lower ones. Multi-touch input is switched on
 * with the first gesture that needs it and put back when the listeners are removed.
 */
namespace Hemline;

/// <summary>
/// Hands one view the gestures that it asks for, and settles which of them wins. Enable all gestures first, then set their priorities.
/// </summary>
public sealed class GameTouchControl : GameView
{
    [Inject]
    TapGestureSignal tapGestureSignal = null!;

    [Inject]
    DragGestureSignal dragGestureSignal = null!;

    [Inject]
    SwipeGestureSignal swipeGestureSignal = null!;

    [Inject]
    PinchGestureSignal pinchGestureSignal = null!;

    [Inject]
    TwoFingerDragGestureSignal twoFingerDragGestureSignal = null!;

    readonly Dictionary<KivoGestureType, GameTouchGestureConfigData> gestureConfigDataDic = [];

    /// <summary>The gestures that reach their listeners now.</summary>
    KivoGestureType processingGestureTypes;

    /// <summary>The gestures under way on the screen, whether they reach anybody or not.</summary>
    KivoGestureType activeGestureTypes;
    /// <summary>
    /// Not zero once a multi-touch gesture is registered, which is when the former switch has been
    /// recorded, if it is to be recorded at all.
    /// </summary>
    KivoGestureType registeredMultiTouchGestureTypeFlags;
    bool originMultiTouchEnabled;

    /// <summary>A second finger counts for as long as a gesture needs it. False leaves that switch alone.</summary>
    public bool IsOriginMultiTouchRecorded { get; set; } = true;

    /// <summary>A gesture keeps its first listener.</summary>
    public void EnabledGesture<T>(KivoGestureType type, Action<T> onGesture)
        where T : Gesture, new()
    {
        // A second call for the same type adds nothing, so the signal is not subscribed twice.
        if (gestureConfigDataDic.TryAdd(type, new GameTouchGestureConfigData<T>(type, onGesture)))
            ListenGesture(type);
    }

    /// <summary>
    /// Types that are not enabled yet are skipped without a word, hence the order of calls. The
    /// lower list is replaced by each call, while the higher flags on the other side add up.
    /// Priorities must not run in a circle, because cancelling follows them downwards without a
    /// check.
    /// </summary>
    public void AddGesturePrioritySettings(KivoGestureType type, params KivoGestureType[] lower)
    {
        if (Config(type) is not { } config)
            return;
        config.LowPriorityGestureTypes = lower;
        foreach (var other in lower)
            Config(other)?.HighPriorityGestureTypes |= type;
    }

    public bool IsGestureEnabled(KivoGestureType type) => gestureConfigDataDic.ContainsKey(type);

    public bool IsGestureProcessing(KivoGestureType type) => (processingGestureTypes & type) != 0;

    /// <summary>
    /// Asks for active gestures, not processing ones: a higher gesture holds this one back even
    /// when it was itself refused.
    /// </summary>
    public bool IsHighPriorityGestureActiving(KivoGestureType type) =>
        Config(type) is { } config && (config.HighPriorityGestureTypes & activeGestureTypes) != 0;

    /// <summary>Ends it for its listener, and all that it overrules too.</summary>
    public void CancelGestureProcess(KivoGestureType type)
    {
        if (IsGestureProcessing(type))
        {
            // Cleared before the listener is told, so a listener that asks or cancels again finds
            // the gesture ended.
            EndGestureProcess(type);
            Config(type)?.CancelGestureProcess();
        }
        CancelLowPriorityGestureProcess(type);
    }

    protected override void RemoveListeners()
    {
        // Only a control that registered a multi-touch gesture has a recorded value to give back.
        if (registeredMultiTouchGestureTypeFlags != 0 && IsOriginMultiTouchRecorded)
            Input.MultiTouch = originMultiTouchEnabled;
        registeredMultiTouchGestureTypeFlags = 0;
        base.RemoveListeners();
    }

    GameTouchGestureConfigData? Config(KivoGestureType type) =>
        gestureConfigDataDic.GetValueOrDefault(type);

    void ListenGesture(KivoGestureType type)
    {
        RegisterView(); // on a hidden node nobody has injected it yet
        switch (type)
        {
            case KivoGestureType.Tap:
                Listen(tapGestureSignal, type);
                break;
            case KivoGestureType.Drag:
                Listen(dragGestureSignal, type);
                break;
            case KivoGestureType.Swipe:
                Listen(swipeGestureSignal, type);
                break;
            case KivoGestureType.Pinch:
                Listen(pinchGestureSignal, type);
                break;
            case KivoGestureType.TwoFingerDrag:
                Listen(twoFingerDragGestureSignal, type);
                break;
            default:
                Log.Error(
                    $"{nameof(GameTouchControl)}->ListenGesture: gesture [{type}] NOT be supported now."
                );
                break;
        }
        RegisterMultiTouchGesture(type);
    }

    void Listen<T>(Signal<T> signal, KivoGestureType type)
        where T : Gesture => Listen(signal, gesture => OnGesture(type, gesture));

    void RegisterMultiTouchGesture(KivoGestureType type)
    {
        if ((type & KivoGestureType.All_MultiTouch) == 0)
            return;
        // Only the first one records; a second would take the true set here for the former value.
        if (registeredMultiTouchGestureTypeFlags == 0 && IsOriginMultiTouchRecorded)
        {
            originMultiTouchEnabled = Input.MultiTouch;
            Input.MultiTouch = true;
        }
        registeredMultiTouchGestureTypeFlags |= type;
    }

    void OnGesture(KivoGestureType type, Gesture gesture)
    {
        switch ((gesture as LastingGesture)?.Phase)
        {
            // A gesture without phases starts, is handed over and ends in one go. When a higher
            // one is active it matches no case and is dropped.
            case null when StartGestureProcess(type):
                ProcessGesture(type, gesture);
                EndGestureProcess(type);
                break;
            case GesturePhase.Started:
                // Set even if the start is refused, since the fingers are at it all the same and
                // lower gestures must wait.
                activeGestureTypes |= type;
                if (StartGestureProcess(type))
                    ProcessGesture(type, gesture);
                break;
            case GesturePhase.Updated:
                // One that was refused or cancelled stays silent until its next start, even if the
                // higher one ends meanwhile.
                ProcessGesture(type, gesture);
                break;
            case GesturePhase.Ended:
                // The listener gets the end first, because ProcessGesture passes nothing on once
                // the processing flag is gone.
                ProcessGesture(type, gesture);
                EndGestureProcess(type);
                activeGestureTypes &= ~type;
                break;
        }
    }

    bool StartGestureProcess(KivoGestureType type)
    {
        if (IsHighPriorityGestureActiving(type))
            return false;
        processingGestureTypes |= type;
        // With Pinch set above Drag, a pinch that starts during a drag ends the drag for its
        // listener; the drag's later updates then find no flag and go nowhere.
        CancelLowPriorityGestureProcess(type);
        return true;
    }

    void ProcessGesture(KivoGestureType type, Gesture gesture)
    {
        if (IsGestureProcessing(type))
            Config(type)?.ProcessGesture(gesture);
    }

    void EndGestureProcess(KivoGestureType type) => processingGestureTypes &= ~type;

    void CancelLowPriorityGestureProcess(KivoGestureType type)
    {
        foreach (var lower in Config(type)?.LowPriorityGestureTypes ?? [])
            CancelGestureProcess(lower);
    }
}
