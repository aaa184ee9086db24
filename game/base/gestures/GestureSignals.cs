namespace Hemline;

// These signals are sent only while the screen takes gestures: see KivoFingerGestureController.

public sealed class TapGestureSignal : Signal<TapGesture>;

public sealed class SwipeGestureSignal : Signal<SwipeGesture>;

public sealed class DragGestureSignal : Signal<DragGesture>;

public sealed class TwoFingerDragGestureSignal : Signal<DragGesture>;

public sealed class PinchGestureSignal : Signal<PinchGesture>;

public sealed class TwistGestureSignal : Signal<TwistGesture>;

public sealed class DownEventSignal : Signal<FingerGesture>;

public sealed class UpEventSignal : Signal<FingerGesture>;

/// <summary>Switches all gestures on or off.</summary>
public sealed class EnableFingerGestureSignal : Signal<bool>;

/// <summary>Bound for games that read touches themselves; nobody here sends or hears it.</summary>
public sealed class EnableTouchGestureSignal : Signal<bool>;

sealed class GestureBindings : GameBindings
{
    public override void Bind(GameContext context)
    {
        context.Share<TapGestureSignal>();
        context.Share<SwipeGestureSignal>();
        context.Share<DragGestureSignal>();
        context.Share<TwoFingerDragGestureSignal>();
        context.Share<PinchGestureSignal>();
        context.Share<TwistGestureSignal>();
        context.Share<DownEventSignal>();
        context.Share<UpEventSignal>();
        context.Share<EnableFingerGestureSignal>();
        context.Share<EnableTouchGestureSignal>();
    }
}
