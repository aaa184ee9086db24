/*
 * Paints the chosen sprites into one PNG, each in a cell with a large and a small picture and its
 * name. Run sizes the bitmap from the number of sprites, gets each one as SVG and lets Paint fit
 * it into its two places. The file is created only after all cells are painted.
 */
using SkiaSharp;
using Svg.Skia;

namespace Bake.Sprites;

/// <summary>sprites-sheet FILE [NAME…]: all sprites, or those whose names begin so, at 96 and at 28 units on the ground of a panel.</summary>
sealed class SpritesSheet : Command
{
    public override string Name => "sprites-sheet";
    public override string Needs => "FILE";

    public override int Run(Content content, string[] args)
    {
        var book = new SpriteBook(content);
        var shapes = new Shapes(content);
        var chosen = book
            .All.Where(s => args.Length < 2 || args.Skip(1).Any(s.Name.StartsWith))
            .ToList();
        if (chosen.Count == 0)
            return Nothing(args[1..]);
        // One sprite of 600 or less keeps the whole sheet at the small scale. At 4 a cell is 600
        // wide and three stand in a row.
        int scale = chosen.Min(s => s.Width) > 600 ? 4 : 1; // whole scenes want to be seen larger
        // Rows are rounded up: 13 sprites in 12 columns give 24 / 12 = 2.
        int cell = 150 * scale,
            columns = 12 / scale,
            rows = (chosen.Count + columns - 1) / columns;
        using var sheet = new SKBitmap(Math.Min(columns, chosen.Count) * cell, rows * cell);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(new(0xFFFBECEC));
        using var font = new SKFont(SKTypeface.Default, 11);
        using var ink = new SKPaint { Color = new(0xFF6B5470), IsAntialias = true };
        for (int i = 0; i < chosen.Count; i++)
        {
            var sprite = chosen[i];
            using var svg = new SKSvg();
            var picture = svg.FromSvg(
                sprite.Drawn ?? new Drawing(book, shapes).Draw(sprite, book.Palette)
            );
            if (picture is null)
                return 1;
            // The matrix starts afresh for each cell. Scaling comes last, so the places below stay
            // in units of a 150 cell at either scale.
            canvas.ResetMatrix();
            canvas.Translate(i % columns * cell, i / columns * cell);
            canvas.Scale(scale);
            Paint(canvas, picture, new(6, 6, 102, 102), sprite.Name.StartsWith("logo_"));
            Paint(canvas, picture, new(112, 74, 140, 102), sprite.Name.StartsWith("logo_"));
            canvas.DrawText(sprite.Name.Split('/')[^1], 6, 120, SKTextAlign.Left, font, ink);
        }
        using var stream = File.Create(args[0]);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 90);
        // Faults are asked for after saving, so the sheet can be looked at even when the command
        // fails.
        return content.Faults > 0 ? 1 : 0;
    }

    static void Paint(SKCanvas canvas, SKPicture picture, SKRect place, bool isSign)
    {
        var bounds = picture.CullRect;
        // The smaller ratio keeps the whole picture inside: 200 by 100 in a place of 96 becomes 96
        // by 48, centred.
        float scale = Math.Min(place.Width / bounds.Width, place.Height / bounds.Height);
        // SrcIn keeps only the transparency of a logo and fills its shape with one dark colour.
        using var tint = new SKPaint
        {
            ColorFilter = isSign
                ? SKColorFilter.CreateBlendMode(new(0xFF2A1430), SKBlendMode.SrcIn)
                : null,
        };
        canvas.Save();
        canvas.Translate(
            place.MidX - bounds.Width * scale / 2,
            place.MidY - bounds.Height * scale / 2
        );
        canvas.Scale(scale);
        canvas.DrawPicture(picture, tint);
        canvas.Restore();
    }
}
