/*
 * Paints a square tile of oak floor, with 16 rows of two boards. Oak lays out the boards and gives
 * each a tone and a seed; Board draws one with its veins and a dark outline. Chance starts from a
 * fixed seed, so the picture is the same in each run. The bitmap passes to the caller, who has to
 * dispose of it.
 */
using SkiaSharp;

namespace Bake;

/// <summary>Wooden floors, drawn so that they repeat without a seam.</summary>
static class Boards
{
    const int Size = 1024,
        Width = 64,
        Length = 512;

    public static SKBitmap Oak()
    {
        var bitmap = new SKBitmap(Size, Size);
        using var canvas = new SKCanvas(bitmap);
        var dice = new Random(4);
        for (int row = 0; row < Size / Width; row++)
        for (int k = 0; k < Size / Length; k++)
        {
            // Each row is shifted by 197 against the one before. In row 1 the boards start at 197
            // and 709; the second would end at 1221, so it is drawn again at -315 and fills the
            // top of the tile.
            float top = (k * Length + row * 197) % Size;
            var tone = Blend(new(0xB9, 0x84, 0x5C), new(0xD6, 0xA4, 0x78), dice.NextSingle());
            // Both parts of a board that is cut by the edge need the same veins, so its seed is
            // drawn once and given to both calls.
            int seed = dice.Next();
            Board(canvas, row * Width, top, tone, seed);
            if (top + Length > Size)
                Board(canvas, row * Width, top - Size, tone, seed);
        }
        return bitmap;
    }

    static void Board(SKCanvas canvas, float left, float top, SKColor tone, int seed)
    {
        using var ground = new SKPaint { Color = tone };
        canvas.DrawRect(left, top, Width, Length, ground);
        var dice = new Random(seed);
        using var vein = new SKPaint { IsStroke = true, IsAntialias = true };
        for (int i = 0; i < 16; i++)
        {
            float x = left + 3 + dice.Next(Width - 6),
                bend = dice.Next(9) - 4;
            vein.Color = new(0x8A, 0x58, 0x3A, (byte)(18 + dice.Next(34)));
            vein.StrokeWidth = 1 + dice.Next(3);
            using var path = new SKPathBuilder();
            path.MoveTo(x, top + 2);
            path.CubicTo(
                x + bend,
                top + Length * .3f,
                x - bend,
                top + Length * .7f,
                x + bend / 2,
                top + Length - 2
            );
            using var line = path.Detach();
            canvas.DrawPath(line, vein);
        }
        vein.Color = new(0x7A, 0x4C, 0x36, 140);
        vein.StrokeWidth = 2.2f;
        canvas.DrawRect(left, top, Width, Length, vein);
    }

    /// <summary>
    /// Here t goes from 0 to 1, and the cast drops fractions: red 185 and 214 at .5 give 199.
    /// </summary>
    static SKColor Blend(SKColor a, SKColor b, float t) =>
        new(
            (byte)(a.Red + (b.Red - a.Red) * t),
            (byte)(a.Green + (b.Green - a.Green) * t),
            (byte)(a.Blue + (b.Blue - a.Blue) * t)
        );
}
