/*
 * A button with a lasting on state, and a group that keeps its toggles exclusive. Turning a toggle
 * on makes its nearest ToggleGroup above switch the others off through the same On setter. The
 * group stores no choice of its own: Chosen searches the toggles below it each time and is null
 * when none is on.
 */
using SkiaSharp;

namespace Engine;

/// <summary>A button that stays chosen: tabs, segments, cells to pick from.</summary>
public class Toggle : Button
{
    bool on;

    /// <summary>Its looks while it is on.</summary>
    public SKColor OnColour = SKColors.White,
        OnTextColour = SKColors.Black;
    public Face OnFace = Face.Strong;
    public Shadow OnShadow;

    /// <summary>0: as when it is off.</summary>
    public float OnIconSize;
    Face offFace;

    public Action<bool>? Changed;

    public bool On
    {
        get => on;
        set
        {
            if (on == value)
                return;
            // The face must be saved before OnFace overwrites it, to come back when turned off.
            if (value)
                offFace = Face;
            on = value;
            Face = value ? OnFace : offFace;
            // The others go off first, so their Changed runs before this one's. They are set to
            // false and therefore do not call Choose again.
            if (value && Node is not null)
                Node.Above<ToggleGroup>()?.Choose(this);
            Changed?.Invoke(value);
        }
    }

    /// <summary>Words stay in place while the picture grows.</summary>
    protected override float IconRoom(float height) => MathF.Max(OnIconSize, base.IconRoom(height));

    protected override float IconSide(float height) =>
        on && OnIconSize > 0 ? OnIconSize : base.IconSide(height);

    protected override SKColor Ground => on && !LooksOff ? OnColour : base.Ground;
    protected override SKColor Ink => on && !LooksOff ? OnTextColour : base.Ink;

    protected override void Tapped()
    {
        // In a group that needs a choice, tapping the chosen toggle does nothing. Without a group
        // it turns off; code can set On to false either way.
        if (on && Node.Above<ToggleGroup>() is { AllowNone: false })
            return;
        On = !On;
        base.Tapped();
    }

    protected internal override void Paint(Painter p, float width, float height)
    {
        // The shadow is swapped only for the base painting, then put back.
        var before = Shadow;
        if (on)
            Shadow = OnShadow;
        base.Paint(p, width, height);
        Shadow = before;
    }
}

/// <summary>One toggle below is on at a time.</summary>
public sealed class ToggleGroup : Component
{
    public bool AllowNone;

    public Toggle? Chosen
    {
        get
        {
            foreach (var toggle in Node.Below<Toggle>(true))
                if (toggle.On && toggle.Node.Above<ToggleGroup>() == this)
                    return toggle;
            return null;
        }
    }

    internal void Choose(Toggle chosen)
    {
        foreach (var toggle in Node.Below<Toggle>(true))
            if (toggle != chosen && toggle.Node.Above<ToggleGroup>() == this)
                toggle.On = false;
    }
}
