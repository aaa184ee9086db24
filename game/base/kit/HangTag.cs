/*
 * Draws a label on a tag-shaped ground with a white hole near its point. Measure asks for room
 * around the words, Paint draws ground and hole and then lets Label write in a shifted, narrower
 * area. Shape keeps its path between paints and rebuilds it when the size changes.
 */
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>Prices on things one can wear: pointed at the left, with an eyelet. Only on white.</summary>
public sealed class HangTag : Label
{
    const float Point = 13,
        Corner = 6,
        Eyelet = 3.2f;

    SKPath? shape;
    Vector2 shapeFor;

    public SKColor Ground = SKColors.LightGray;

    public HangTag()
    {
        Align = .5f;
        Short = true;
    }

    /// <summary>
    /// Paint takes 24 of the 46 units added here, 19 at the left and 5 at the right, so the words
    /// have 22 to spare.
    /// </summary>
    public override Vector2 Measure(float width) => new(PreferredWidth + Point * 2 + 20, 32);

    protected override void Paint(Painter p, float width, float height)
    {
        p.Canvas.DrawPath(Shape(width, height), p.Fill(Ground));
        p.Canvas.DrawCircle(Point, height / 2, Eyelet, p.Fill(SKColors.White));
        const float left = Point + 6;
        p.Canvas.Translate(left, 0);
        base.Paint(p, width - left - 5, height);
        // Undoes the shift above, so that later drawing on this canvas does not start 19 units too
        // far right.
        p.Canvas.Translate(-left, 0);
    }

    SKPath Shape(float width, float height)
    {
        if (shape is not null && shapeFor == new Vector2(width, height))
            return shape;
        // The path holds native memory, so the old one is released before another takes its place.
        shape?.Dispose();
        shapeFor = new(width, height);
        using var builder = new SKPathBuilder();
        builder.MoveTo(Point, 0);
        builder.LineTo(width - Corner, 0);
        builder.ArcTo(
            Corner,
            Corner,
            0,
            SKPathArcSize.Small,
            SKPathDirection.Clockwise,
            width,
            Corner
        );
        builder.LineTo(width, height - Corner);
        builder.ArcTo(
            Corner,
            Corner,
            0,
            SKPathArcSize.Small,
            SKPathDirection.Clockwise,
            width - Corner,
            height
        );
        builder.LineTo(Point, height);
        // The tip lies at half the height; closing the path draws the upper slant back to the
        // start.
        builder.LineTo(0, height / 2);
        builder.Close();
        return shape = builder.Detach();
    }

    protected override void OnDestroyed()
    {
        shape?.Dispose();
        base.OnDestroyed();
    }
}
