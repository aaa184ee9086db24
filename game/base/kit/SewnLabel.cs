/*
 * Draws a label on a rounded ground with a column of stitches near each side. Measure sets a size
 * from the words and the font size, and Paint draws shadow, ground and stitches before Label
 * writes between the margins.
 */
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>Titles and speakers' names: a woven label, held by two rows of stitches. It widens with its words, up to a limit.</summary>
public sealed class SewnLabel : Label
{
    public SKColor Ground = SKColors.Black,
        Thread = SKColors.Gold;
    public Shadow Shadow;
    public float Widest = 560;

    float Margin => Size * .95f;

    public SewnLabel()
    {
        Wrap = false;
        Align = .5f;
    }

    /// <summary>
    /// At Size 40 each margin is 38 and the height is 64.8, rounded to 65.
    /// </summary>
    public override Vector2 Measure(float width) =>
        new(MathF.Min(Widest, PreferredWidth + Margin * 2), MathF.Round(Size * 1.62f));

    protected override void Paint(Painter p, float width, float height)
    {
        var area = new SKRect(0, 0, width, height);
        p.Shadow(area, 5, Shadow);
        p.Round(area, 5, Ground);
        float stitch = height * .13f,
            step = height * .24f;
        var thread = p.Line(Thread, 2);
        // At height 100 stitches start at 16, 40 and 64; one at 88 would end at 101, past the
        // limit of 87.
        for (float y = height * .16f; y + stitch <= height * .87f; y += step)
        {
            p.Canvas.DrawLine(9, y, 9, y + stitch, thread);
            p.Canvas.DrawLine(width - 9, y, width - 9, y + stitch, thread);
        }
        p.Canvas.Translate(Margin, 0);
        base.Paint(p, width - Margin * 2, height);
        p.Canvas.Translate(-Margin, 0);
    }
}
