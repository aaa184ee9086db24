/*
 * Holds an on/off value and paints it as a lid that slides across a rounded ground. Tapped and
 * outside code both go through On, which changes the value at once and reports it. The lid only
 * follows: OnLateUpdate moves it a little each frame, and Paint takes place and ground colour from
 * it, while the sign switches immediately.
 */
using SkiaSharp;

namespace Engine;

/// <summary>Shows on by a check and off by a cross, never by colour alone.</summary>
public sealed class Switch : Control
{
    float lid; // where it is drawn: 0 off, 1 on
    bool on;

    public SKColor OnColour = SKColors.Green;
    public Picture? OnSign,
        OffSign;
    public Shadow LidShadow;
    public Action<bool>? Changed;

    public bool On
    {
        get => on;
        set
        {
            if (on == value)
                return;
            on = value;
            // Before Start there is nothing to animate, so the lid jumps to its end.
            if (Node is null || !Started)
                lid = on ? 1 : 0;
            Changed?.Invoke(value);
        }
    }

    protected override void Tapped() => On = !On;

    protected internal override void Start() => lid = on ? 1 : 0;

    /// <summary>
    /// A whole slide takes .12 of World.Delta's unit; the clamp stops it at either end.
    /// </summary>
    protected internal override void OnLateUpdate() =>
        lid = Math.Clamp(lid + (on ? 1 : -1) * World.Delta / .12f, 0, 1);

    protected internal override void Paint(Painter p, float width, float height)
    {
        var ground = Colour.Mix(OnColour, lid);
        p.Round(new(0, 0, width, height), height / 2, LooksOff ? DimColour : ground);
        float radius = height / 2 - 5,
            x = height / 2 + (width - height) * lid;
        var disc = new SKRect(x - radius, 5, x + radius, height - 5);
        p.Shadow(disc, radius, LidShadow);
        p.Round(disc, radius, SKColors.White);
        if ((on ? OnSign : OffSign) is { } sign)
            p.Draw(
                sign,
                SKRect.Create(x - 10, height / 2 - 10, 20, 20),
                on ? OnColour : DimTextColour
            );
    }
}
