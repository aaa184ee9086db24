/*
 * Stands between the Gestures events and the signals that the game listens to. OnRegister hooks
 * one small handler to each event, and each handler hands its gesture and its signal to Pass. Pass
 * alone decides: it asks EnableGesture whether the screen takes gestures now, and the set of begun
 * signals whether an end is still owed. OnUnRegister takes the handlers off again.
 */
namespace Hemline;

/// <summary>
/// Passes gestures on as signals, but not under a popup or while the screen is locked. A mouse has them all: the wheel pinches,
/// the right button twists, the middle button drags with two fingers.
/// </summary>
public sealed class KivoFingerGestureController : GameView
{
    [Inject]
    TapGestureSignal tapGestureSignal = null!;

    [Inject]
    SwipeGestureSignal swipeGestureSignal = null!;

    [Inject]
    DragGestureSignal dragGestureSignal = null!;

    [Inject]
    TwoFingerDragGestureSignal twoFingerDragGestureSignal = null!;

    [Inject]
    PinchGestureSignal pinchGestureSignal = null!;

    [Inject]
    TwistGestureSignal twistGestureSignal = null!;

    [Inject]
    DownEventSignal downEventSignal = null!;

    [Inject]
    UpEventSignal upEventSignal = null!;

    [Inject]
    EnableFingerGestureSignal enableFingerGestureSignal = null!;

    [Inject]
    IModalityManager modalityManager = null!;

    /// <summary>
    /// Signals whose lasting gesture was passed on at its start and has not ended yet. The key is
    /// the signal, so a drag and a pinch are tracked apart.
    /// </summary>
    readonly HashSet<SignalBase> begun = [];
    bool enableGestures = true;

    /// <summary>Popups that take gestures themselves switch this on while they listen.</summary>
    public bool ForceEnable { get; set; }

    /// <summary>
    /// ForceEnable outweighs the switch, the popup check and the screen lock together, since
    /// &amp;&amp; binds tighter than ||. Without a live main controller the pattern fails and
    /// gestures are off.
    /// </summary>
    public bool EnableGesture =>
        ForceEnable
        || enableGestures
            && !modalityManager.IsModalPresent
            && KivoMainController.Instance.Live() is { TouchEnable: true };

    protected override void OnRegister()
    {
        base.OnRegister();
        enableFingerGestureSignal.AddListener(EnableGestureSignalEvent);
        Gestures.Tapped += OnSceneTap;
        Gestures.Swiped += OnSceneSwipe;
        Gestures.Dragged += OnSceneDrag;
        Gestures.TwoFingerDragged += OnSceneTwoFingerDrag;
        Gestures.Pinched += OnScenePinch;
        Gestures.Twisted += OnSceneTwist;
        Gestures.FingerDown += OnSceneDown;
        Gestures.FingerUp += OnSceneUp;
    }

    protected override void OnUnRegister()
    {
        enableFingerGestureSignal.RemoveListener(EnableGestureSignalEvent);
        Gestures.Tapped -= OnSceneTap;
        Gestures.Swiped -= OnSceneSwipe;
        Gestures.Dragged -= OnSceneDrag;
        Gestures.TwoFingerDragged -= OnSceneTwoFingerDrag;
        Gestures.Pinched -= OnScenePinch;
        Gestures.Twisted -= OnSceneTwist;
        Gestures.FingerDown -= OnSceneDown;
        Gestures.FingerUp -= OnSceneUp;
        base.OnUnRegister();
    }

    void EnableGestureSignalEvent(bool enable) => enableGestures = enable;

    void OnSceneTap(TapGesture gesture) => Pass(tapGestureSignal, gesture);

    void OnSceneSwipe(SwipeGesture gesture) => Pass(swipeGestureSignal, gesture);

    void OnSceneDrag(DragGesture gesture) => Pass(dragGestureSignal, gesture);

    void OnSceneTwoFingerDrag(DragGesture gesture) => Pass(twoFingerDragGestureSignal, gesture);

    void OnScenePinch(PinchGesture gesture) => Pass(pinchGestureSignal, gesture);

    void OnSceneTwist(TwistGesture gesture) => Pass(twistGestureSignal, gesture);

    void OnSceneDown(FingerGesture gesture) => Pass(downEventSignal, gesture);

    void OnSceneUp(FingerGesture gesture) => Pass(upEventSignal, gesture);

    /// <summary>Who heard a gesture begin hears it end, whatever has opened meanwhile.</summary>
    void Pass<T>(Signal<T> signal, T gesture)
    {
        // Null for a gesture that is not lasting, such as one that has no phases; it is then
        // neither owed nor remembered.
        var phase = (gesture as LastingGesture)?.Phase;
        // Remove runs only at an end, and both tests and clears the debt. A drag starts, a popup
        // opens: the moves are dropped, the end still gets through, once.
        bool isOwed = phase == GesturePhase.Ended && begun.Remove(signal);
        if (!isOwed && !(Enabled && EnableGesture))
            return;
        // Reached only by gestures that are let through, so a start that was refused leaves no
        // debt.
        if (phase == GesturePhase.Started)
            begun.Add(signal);
        signal.Dispatch(gesture);
    }
}
