namespace Hemline;

/// <summary>One gesture that a touch control listens to, and its rank among the others.</summary>
public abstract class GameTouchGestureConfigData(KivoGestureType gestureType)
{
    public KivoGestureType GestureType => gestureType;

    /// <summary>The gestures that this one overrules.</summary>
    public KivoGestureType[] LowPriorityGestureTypes { get; set; } = [];

    /// <summary>The gestures that overrule this one.</summary>
    public KivoGestureType HighPriorityGestureTypes { get; set; }

    public abstract void ProcessGesture(Gesture gesture);

    /// <summary>The listener of a lasting gesture sees it end.</summary>
    public abstract void CancelGestureProcess();
}

public sealed class GameTouchGestureConfigData<T>(KivoGestureType gestureType, Action<T> onGesture)
    : GameTouchGestureConfigData(gestureType)
    where T : Gesture, new()
{
    public override void ProcessGesture(Gesture gesture) => onGesture((T)gesture);

    public override void CancelGestureProcess()
    {
        if (new T() is not LastingGesture end)
            return;
        end.Phase = GesturePhase.Ended;
        ProcessGesture(end);
    }
}
