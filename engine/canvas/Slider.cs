/*
 * Turns a touch or drag into a number between two ends and paints it as a filled track with a
 * round knob. Pointer down, drag start and drag run through Follow, which assigns Amount, and the
 * setter rounds, clamps and reports the result. Paint goes the opposite way, from Amount through
 * Part to a knob position, so Follow and Paint must keep the same inset of half a knob at each
 * end.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A knob on a line, from a least to a greatest value.</summary>
public sealed class Slider : Graphic, IPointerDown, IBeginDrag, IDrag
{
    float amount;

    public float From,
        To = 1;

    /// <summary>Only whole numbers can be chosen.</summary>
    public bool Whole;
    public bool Interactable = true;
    public SKColor Ground = SKColors.LightGray,
        KnobColour = SKColors.White;
    public Shadow KnobShadow;
    public float Thickness = 14,
        Knob = 36;
    public Action<float>? Changed;

    public float Amount
    {
        get => amount;
        // Min and Max allow From to lie above To, for a slider that grows leftwards. Changed runs
        // only when the rounded and clamped result differs, so a drag within one whole number
        // stays silent.
        set
        {
            value = Math.Clamp(
                Whole ? MathF.Round(value) : value,
                MathF.Min(From, To),
                MathF.Max(From, To)
            );
            if (amount == value)
                return;
            amount = value;
            Changed?.Invoke(value);
        }
    }

    /// <summary>
    /// Equal ends give 0 instead of a division by zero.
    /// </summary>
    float Part => To == From ? 0 : (amount - From) / (To - From);

    void IPointerDown.OnPointerDown(PointerEvent e) => Follow(e);

    void IBeginDrag.OnBeginDrag(PointerEvent e) => Follow(e);

    void IDrag.OnDrag(PointerEvent e) => Follow(e);

    void Follow(PointerEvent e)
    {
        if (!Interactable || Node.FromScreen(e.Position) is not { } at)
            return;
        float width = Node.Size.X;
        // The pivot term counts the point from the left edge. With width 236, Knob 36, pivot .5
        // and at.X 0 this is (0 + 118 - 18) / 200 = .5, the middle of the range.
        Amount =
            From
            + (To - From)
                * Math.Clamp((at.X + width * Node.Box!.Pivot.X - Knob / 2) / (width - Knob), 0, 1);
    }

    public override bool Hits(Vector2 point) => true;

    protected internal override void Paint(Painter p, float width, float height)
    {
        float top = (height - Thickness) / 2,
            x = Knob / 2 + (width - Knob) * Part;
        p.Round(new(0, top, width, top + Thickness), Thickness / 2, Ground);
        p.Round(new(0, top, x, top + Thickness), Thickness / 2, Colour);
        var disc = SKRect.Create(x - Knob / 2, (height - Knob) / 2, Knob, Knob);
        p.Shadow(disc, Knob / 2, KnobShadow);
        p.Round(disc, Knob / 2, KnobColour);
    }
}
