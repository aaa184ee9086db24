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
        Node.Scale = new(1);
        Tween.Scale(Node, .6f, Leg).PingPong();
        Tween.Alpha(Node, .2f, Leg).PingPong();
    }

    protected override void OnDisabled()
    {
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

/// <summary>Plays its clip now and then.</summary>
public sealed class FlashAnimation : Component
{
    protected override void OnEnabled()
    {
        StopRoutines();
        StartRoutine(Play());
    }

    IEnumerator Play()
    {
        while (true)
        {
            bool flashes = Chance.Value < .3f;
            if (flashes)
                Node.Get<ClipPlayer>()?.Play();
            yield return Wait.Seconds(flashes ? .417f : .6f);
        }
    }
}

/// <summary>"59.94 FPS", twice a second.</summary>
public sealed class FpsCounterTxt : Component
{
    const double Interval = .5;

    int frames;
    double since;

    protected override void OnUpdate()
    {
        frames++;
        if (World.RealTime - since < Interval)
            return;
        if (Node.Get<Label>() is { } text)
            text.Value = FormattableString.Invariant($"{frames / (World.RealTime - since):F2} FPS");
        frames = 0;
        since = World.RealTime;
    }
}

/// <summary>The sign of the whole screen that the player has to wait, for as long as this component is there.</summary>
public sealed class ActivityIndicator : Component
{
    protected override void Start() => KivoLoadingControl.ShowLoadingUI();

    protected override void OnDestroyed() => KivoLoadingControl.HideLoadingUI();
}

/// <summary>Makes a graphic paint itself anew whenever its colour has changed.</summary>
public sealed class ColorWatcher : Component
{
    SKColor lastColor;

    protected override void Start() => lastColor = Node.Get<Graphic>()?.Colour ?? default;

    protected override void OnLateUpdate()
    {
        if (Node.Get<Graphic>() is not { } graphic || graphic.Colour == lastColor)
            return;
        lastColor = graphic.Colour;
        graphic.Colour = SKColors.Empty;
        graphic.Colour = lastColor;
    }
}
