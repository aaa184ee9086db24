namespace Hemline;

/// <summary>A drag that begins on the client's body turns her. Any other paints her hair, while a stripe colour is chosen.</summary>
public sealed class HairSalonRotateControl : GameView
{
    const float DegreesPerUnit = .5f;

    /// <summary>This action runs after a drag that has painted.</summary>
    public Action? afterPaint;

    [Inject]
    DragGestureSignal dragGestureSignal = null!;

    bool paintEnable,
        hasPainted,
        isInRotateRole;

    /// <summary>The drag began on the rail or a button, and is theirs.</summary>
    bool isOnControls;

    DecorationRoleControl Client => Node.Get<DecorationRoleControl>()!;
    HairPaintColorControl Painter => Node.Get<HairPaintColorControl>()!;

    /// <summary>A stroke that is still under way ends, and is kept.</summary>
    public void SetPaintEnable(bool enable)
    {
        EndStroke();
        paintEnable = enable;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(dragGestureSignal, OnPaintDrag);
    }

    void OnPaintDrag(DragGesture drag)
    {
        if (drag.Phase == GesturePhase.Started)
        {
            isOnControls = UiEvents.AnythingAt(drag.Start);
            isInRotateRole = !isOnControls && Client.IsBodyAt(drag.Start);
            hasPainted = false;
        }
        if (drag.Phase == GesturePhase.Ended)
            EndStroke();
        else if (isInRotateRole)
            Client.Role.Node.Turn.Y += drag.Delta.X / Stage.Of(World).Scale * DegreesPerUnit;
        else if (paintEnable && !isOnControls)
            hasPainted |= Painter.Paint(drag.Position, drag.Delta.LengthSquared());
    }

    void EndStroke()
    {
        Painter.PaintEnd();
        if (hasPainted)
            afterPaint?.Invoke();
        hasPainted = false;
    }
}
