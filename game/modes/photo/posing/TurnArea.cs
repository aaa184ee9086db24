namespace Hemline;

/// <summary>The part of the screen in which a drag turns whoever poses. A drag that begins elsewhere turns nobody.</summary>
public sealed class TurnArea : Component, IDrag
{
    /// <summary>Hears how far each movement went to the right, in canvas units. Null: she cannot be turned now.</summary>
    public Action<float>? Dragged;

    void IDrag.OnDrag(PointerEvent e) => Dragged?.Invoke(e.CanvasDelta.X);
}
