/*
 * Draws a sheet with a toothed lower edge and a shadow behind it. Paint takes the outline from
 * Shape, which keeps one path for the last size and replaces it when width or height change.
 */
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>A sheet of paper whose lower edge was cut with pinking shears.</summary>
public sealed class Receipt : Graphic
{
    const float Tooth = 20,
        Depth = 11;

    SKPath? shape;
    Vector2 shapeFor;

    public Shadow Shadow;

    protected override void Paint(Painter p, float width, float height)
    {
        // The shadow's box ends where the teeth begin.
        p.Shadow(new(0, 0, width, height - Depth), 0, Shadow);
        p.Canvas.DrawPath(Shape(width, height), p.Fill(Colour));
    }

    SKPath Shape(float width, float height)
    {
        if (shape is not null && shapeFor == new Vector2(width, height))
            return shape;
        shape?.Dispose();
        shapeFor = new(width, height);
        // Whole teeth only, at least one: a width of 305 gives 15 teeth, each about 20.3 wide
        // instead of 20.
        int teeth = Math.Max(1, (int)MathF.Round(width / Tooth));
        float step = width / teeth;
        using var builder = new SKPathBuilder();
        builder.MoveTo(0, 0);
        builder.LineTo(width, 0);
        for (int i = 0; i < teeth; i++)
        {
            // Runs from right to left, as the outline is already at the right edge: first a notch,
            // then half a step on the tip.
            builder.LineTo(width - step * i, height - Depth);
            builder.LineTo(width - step * (i + .5f), height);
        }
        builder.LineTo(0, height - Depth);
        builder.Close();
        return shape = builder.Detach();
    }

    protected override void OnDestroyed() => shape?.Dispose();
}
