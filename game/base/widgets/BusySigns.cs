/*
 * Animates three waiting signs, each on its own. The ring is stepped at each update, the icon by
 * tweens and the dots by a routine; the last two start when enabled.
 */
using System.Collections;
using SkiaSharp;

namespace Hemline;

/// <summary>A ring that empties and fills, turn and turn about, while the player waits.</summary>
public sealed class CircularProgressBar : Component
{
    const float Speed = 1.2f;

    public Image? progressBarFront;
    public int fillDirection = 1;

    protected override void OnUpdate()
    {
        if (progressBarFront is not { } ring)
            return;
        // At 1.2 a second a full sweep takes about 0.83 seconds. Clamping lands on exactly 0 or 1,
        // by which the next test notices the end.
        ring.Fill = Math.Clamp(ring.Fill - World.Delta * Speed * fillDirection, 0, 1);
        if (ring.Fill is > 0 and < 1)
            return;
        ring.FillBack = !ring.FillBack;
        fillDirection = ring.Fill > 0 ? 1 : -1;
    }
}

/// <summary>An icon that breathes while a connection is made.</summary>
public sealed class ConnectingAnim : Component
{
    const float Leg = .4f;

    protected override void OnEnabled()
    {
        // Disabling can stop the tween midway, so each start goes back to full size.
        Node.Scale = new(1);
        Tween.Scale(Node, .6f, Leg).PingPong();
        Tween.Alpha(Node, .2f, Leg).PingPong();
    }

    protected override void OnDisabled()
    {
        // Cancelled first, or a running fade could overwrite the restored tint.
        Tween.Cancel(Node);
        if (Node.Get<ITinted>() is { } icon)
            icon.Tint = SKColors.White;
    }
}

/// <summary>" ", ".", "..", "..."</summary>
public sealed class DotAnim : Component
{
    public float m_Interval = .4f;

    protected override void OnEnabled()
    {
        // Keeps an earlier count from running beside the new one.
        StopRoutines();
        StartRoutine(Count());
    }

    IEnumerator Count()
    {
        var text = Node.Get<Label>()!;
        for (int dots = 0; ; dots = (dots + 1) % 4)
        {
            text.Value = dots == 0 ? " " : new string('.', dots);
            yield return Wait.Seconds(m_Interval);
        }
    }
}
