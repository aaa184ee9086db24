namespace Hemline.Spare;

public enum EventTriggerType
{
    PointerDown,
    PointerUp,
    PointerClick,
}

/// <summary>Tells listeners, which may come at any time, what a finger or the mouse does on its node.</summary>
public sealed class EventTrigger : Component, IPointerDown, IPointerUp, IPointerClick
{
    readonly List<(EventTriggerType Type, Action<PointerEvent> Callback)> entries = [];

    /// <summary>Who is added twice hears it twice.</summary>
    public void AddTriggertListener(EventTriggerType type, Action<PointerEvent> callback) =>
        entries.Add((type, callback));

    void IPointerDown.OnPointerDown(PointerEvent e) => Tell(EventTriggerType.PointerDown, e);

    void IPointerUp.OnPointerUp(PointerEvent e) => Tell(EventTriggerType.PointerUp, e);

    void IPointerClick.OnPointerClick(PointerEvent e) => Tell(EventTriggerType.PointerClick, e);

    void Tell(EventTriggerType type, PointerEvent e)
    {
        foreach (var entry in entries.ToArray())
            if (entry.Type == type)
                entry.Callback(e);
    }
}
