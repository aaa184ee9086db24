using System.Numerics;

namespace Engine;

public enum GesturePhase
{
    None,
    Started,
    Updated,
    Ended,
}

/// <summary>Something done with fingers anywhere on the screen. Positions and ways are pixels from the lower left corner.</summary>
public abstract class Gesture
{
    public Vector2 Position { get; init; }
    public Vector2 Start { get; init; }
}

/// <summary>One that lasts. Code may make an ended one, to tell a listener that it is over.</summary>
public abstract class LastingGesture : Gesture
{
    public GesturePhase Phase { get; set; }
}

public sealed class TapGesture : Gesture;

public sealed class SwipeGesture : Gesture
{
    public Vector2 Way => Position - Start;

    /// <summary>Pixels in a second.</summary>
    public float Speed { get; init; }
}

public sealed class DragGesture : LastingGesture
{
    public Vector2 Delta { get; init; }
    public Vector2 Way => Position - Start;
}

public sealed class PinchGesture : LastingGesture
{
    /// <summary>How much farther apart the fingers are than before, in pixels.</summary>
    public float Delta { get; init; }

    /// <summary>No fingers: the wheel was turned.</summary>
    public bool IsWheel { get; init; }
}

public sealed class TwistGesture : LastingGesture
{
    /// <summary>In degrees, counter-clockwise.</summary>
    public float DeltaRotation { get; init; }
}

public sealed class FingerGesture : Gesture
{
    public int Finger { get; init; }
}
