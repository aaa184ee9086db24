/*
 * The canvas on which prints and weaves are drawn, always at 512 dots, and scaled only when it is
 * written out as PNG. Lines, ovals and shapes go through Repeat, which draws them again wherever
 * they cross an edge; Column does its own repeating, and Rect does none. All chance comes from one
 * seeded sequence, so the same calls in the same order give the same picture. Dispose of the tile
 * when its PNG has been taken.
 */
using SkiaSharp;

namespace Bake;

/// <summary>A square of cloth, a quarter of a metre wide, that repeats in both directions: whatever leaves it on one side comes in on the other.</summary>
public sealed class Tile : IDisposable
{
    public const int Size = 512;

    readonly SKBitmap bitmap = new(
        new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul)
    );
    readonly SKCanvas canvas;
    /// <summary>
    /// Adding, removing or reordering a single draw changes everything random that is painted after
    /// it.
    /// </summary>
    readonly Random random;

    public Tile(SKColor ground, int seed = 11)
    {
        canvas = new(bitmap);
        canvas.Clear(ground);
        random = new(seed);
        Ground = ground;
    }

    /// <summary>
    /// Stays the colour given at the start, even after Fill, so weaves can go on deriving shades
    /// from it.
    /// </summary>
    public SKColor Ground { get; }

    public float Between(float low, float high) => low + (high - low) * (float)random.NextDouble();

    public int Below(int count) => random.Next(count);

    /// <summary>
    /// True once in so many draws on average: Chance(3) in a third of them.
    /// </summary>
    public bool Chance(int one) => random.Next(one) == 0;

    /// <summary>
    /// Replaces all that was painted so far, a print included.
    /// </summary>
    public void Fill(SKColor colour) => canvas.Clear(colour);

    /// <summary>
    /// Cut off at the edge, and without smoothing, so that rectangles laid side by side leave no
    /// faint seams.
    /// </summary>
    public void Rect(float x, float y, float width, float height, SKColor colour)
    {
        using var paint = new SKPaint { Color = colour };
        canvas.DrawRect(x, y, width, height, paint);
    }

    public void Line(
        float x0,
        float y0,
        float x1,
        float y1,
        SKColor colour,
        float width,
        float blur = 0
    )
    {
        using var paint = Paint(colour, blur);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        paint.StrokeCap = SKStrokeCap.Round;
        // Three times the blur is about as far as a Gaussian blur can be seen; a smaller reach
        // would cut soft lines off at the edge.
        float reach = width + blur * 3;
        Repeat(
            MathF.Min(x0, x1) - reach,
            MathF.Min(y0, y1) - reach,
            MathF.Max(x0, x1) + reach,
            MathF.Max(y0, y1) + reach,
            () => canvas.DrawLine(x0, y0, x1, y1, paint)
        );
    }

    /// <summary>A soft stripe from top to bottom.</summary>
    public void Column(float x, float width, SKColor colour, float blur)
    {
        using var paint = Paint(colour, blur);
        // Runs a whole tile beyond top and bottom, so the blurred ends fall outside and the stripe
        // is even all the way down.
        foreach (int shift in (ReadOnlySpan<int>)[0, -Size, Size])
            canvas.DrawRect(x + shift - width / 2, -Size, width, Size * 3, paint);
    }

    /// <summary>
    /// Wide and high are radii, not full widths.
    /// </summary>
    public void Oval(float x, float y, float wide, float high, SKColor colour, float blur = 0)
    {
        using var paint = Paint(colour, blur);
        float reach = MathF.Max(wide, high) + blur * 3;
        Repeat(
            x - reach,
            y - reach,
            x + reach,
            y + reach,
            () => canvas.DrawOval(x, y, wide, high, paint)
        );
    }

    /// <summary>A shape of the size 1 about its middle, put somewhere.</summary>
    public void Shape(SKPath path, float x, float y, float size, float turn, SKColor colour)
    {
        using var paint = Paint(colour, 0);
        // The corner of a square from -1 to 1 is 1.41 from its middle, so 1.5 covers it at any
        // turn.
        float reach = size * 1.5f;
        Repeat(
            x - reach,
            y - reach,
            x + reach,
            y + reach,
            () =>
            {
                canvas.Save();
                // The order matters: the path is scaled and turned about its own middle, and only
                // then moved into place.
                canvas.Translate(x, y);
                canvas.RotateDegrees(turn);
                canvas.Scale(size);
                canvas.DrawPath(path, paint);
                canvas.Restore();
            }
        );
    }

    /// <summary>
    /// Draws once for each side that is overrun. An oval at x 505 with a reach of 20 ends at 525,
    /// so it is drawn again 512 to the left, at -7; over a corner there are four drawings. Nothing
    /// may overrun a side by more than one tile.
    /// </summary>
    void Repeat(float left, float top, float right, float bottom, Action draw)
    {
        for (int x = right > Size ? -1 : 0; x <= (left < 0 ? 1 : 0); x++)
        for (int y = bottom > Size ? -1 : 0; y <= (top < 0 ? 1 : 0); y++)
        {
            canvas.Save();
            canvas.Translate(x * Size, y * Size);
            draw();
            canvas.Restore();
        }
    }

    static SKPaint Paint(SKColor colour, float blur) =>
        new()
        {
            Color = colour,
            IsAntialias = true,
            MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur, true) : null,
        };

    public byte[] Png(int size)
    {
        // Drawing has to reach the bitmap before its dots are read.
        canvas.Flush();
        using var small = bitmap.Resize(
            new SKSizeI(size, size),
            new SKSamplingOptions(SKFilterMode.Linear)
        );
        using var data = small.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    public void Dispose()
    {
        // The canvas draws into the bitmap, so it goes first.
        canvas.Dispose();
        bitmap.Dispose();
    }
}
