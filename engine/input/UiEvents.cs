using System.Numerics;

namespace Engine;

/// <summary>The switchboard between fingers and canvases.</summary>
public static class UiEvents
{
    internal static Stage? Stage { get; set; }

    /// <summary>Off: canvases get no events at all; gestures still come.</summary>
    public static bool Enabled { get; set; } = true;

    /// <summary>How far a finger moves before it drags, in pixels.</summary>
    public static float DragThreshold { get; set; } = 10;

    /// <summary>Whether a finger there would touch any canvas.</summary>
    public static bool AnythingAt(Vector2 screen) => NodeAt(screen) is not null;

    public static Node? NodeAt(Vector2 screen) => Stage?.NodeAt(screen);
}
