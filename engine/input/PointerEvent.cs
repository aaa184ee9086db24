using System.Numerics;

namespace Engine;

/// <summary>A finger or the mouse over a canvas. One object serves from press to release: copy what you keep.</summary>
public sealed class PointerEvent
{
    public int Finger { get; init; }

    /// <summary>Pixels from the lower left corner.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 Start { get; internal set; }

    /// <summary>The way since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>The same in canvas units.</summary>
    public Vector2 CanvasDelta => UiEvents.Stage is { } stage ? Delta / stage.Scale : Delta;

    /// <summary>What lay under the finger when it went down.</summary>
    public Node? Target { get; internal set; }
    public bool IsDragging { get; internal set; }
}

// Implemented by components. An event goes to the nearest node, from the touched one upwards, that has one of them.

public interface IPointerDown
{
    void OnPointerDown(PointerEvent e);
}

public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}

public interface IPointerClick
{
    void OnPointerClick(PointerEvent e);
}

public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent e);
}

/// <summary>Components with this take drags; beginning and end are extras.</summary>
public interface IDrag
{
    void OnDrag(PointerEvent e);
}

public interface IEndDrag
{
    void OnEndDrag(PointerEvent e);
}

public interface IWheel
{
    void OnWheel(PointerEvent e, float notches);
}

/// <summary>Another tap takes back what one has done. So a double click counts once, or nothing would seem to happen.</summary>
public interface IUndoes;
