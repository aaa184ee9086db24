/*
 * Paints a horizontal bar filled to a share of its width, with tick marks on the filled part only.
 * Amount and IFilled.Fill share one field, and both setters clamp it to 0 to 1, so Paint can use
 * it unchecked.
 */
using SkiaSharp;

namespace Engine;

/// <summary>A bar that fills up, with marks like a measuring tape.</summary>
public sealed class Tape : Graphic, IFilled
{
    float amount;

    /// <summary>From 0 to 1.</summary>
    public float Amount
    {
        get => amount;
        set => amount = Math.Clamp(value, 0, 1);
    }

    float IFilled.Fill
    {
        get => amount;
        set => Amount = value;
    }

    public SKColor Ground = SKColors.LightGray,
        Marks = SKColors.Black;
    public float Radius = 6;

    /// <summary>Each fifth one is longer; 0 for a plain bar.</summary>
    public int Count = 20;

    public Tape() => Colour = SKColors.Gold;

    protected internal override void Paint(Painter p, float width, float height)
    {
        p.Canvas.Save();
        // The clip rounds the corners of both plain rectangles; Restore must follow, or it would
        // cut later painting too.
        p.Clip(new(0, 0, width, height), Radius);
        p.Canvas.DrawRect(0, 0, width, height, p.Fill(Ground));
        p.Canvas.DrawRect(0, 0, width * amount, height, p.Fill(Colour));
        var mark = p.Line(Marks, 1.4f, SKStrokeCap.Butt);
        // Marks stop 2 units short of the fill's end. With width 200, Count 20 and amount .5 they
        // stand at 10, 20 and on to 90, as 100 is not below 98. A Count of 0 ends the loop before
        // the division.
        for (int i = 1; i < Count && width * i / Count < width * amount - 2; i++)
            p.Canvas.DrawLine(
                width * i / Count,
                0,
                width * i / Count,
                height * (i % 5 == 0 ? .62f : .34f),
                mark
            );
        p.Canvas.Restore();
    }
}
