/*
 * Draws one photo once for each filter, in a grid, to compare them at a glance. The strips come
 * from the jobs of FilterBaker itself, so the sheet shows what is baked rather than a second
 * version of the sums.
 */
using SkiaSharp;

namespace Bake.Filters;

/// <summary>filters-sheet FILE PHOTO: the photo through every filter.</summary>
sealed class FiltersSheet : Command
{
    const int Columns = 5;

    public override string Name => "filters-sheet";
    public override string Needs => "FILE PHOTO";

    public override int Run(Content content, string[] args)
    {
        // Checked before anything is baked or written, so an unreadable photo leaves the output
        // file untouched.
        if (SKBitmap.Decode(args[1]) is not { } photo)
        {
            Console.Error.WriteLine($"'{args[1]}' is no picture");
            return 1;
        }
        var jobs = new FilterBaker().Jobs(content).ToList();
        // Multiplying first keeps the whole-number division exact enough: 1200 by 800 becomes 300
        // by 200. Rows are rounded up, so 18 filters take (18 + 4) / 5 = 4.
        int width = 300,
            height = photo.Height * width / photo.Width;
        using var sheet = new SKBitmap(
            width * Columns,
            height * ((jobs.Count + Columns - 1) / Columns)
        );
        using var canvas = new SKCanvas(sheet);
        using var seen = SKImage.FromBitmap(photo);
        for (int i = 0; i < jobs.Count; i++)
        {
            using var strip = SKImage.FromEncodedData(jobs[i].Make());
            using var paint = new SKPaint { ColorFilter = Filter.Table(strip).Colours };
            int x = i % Columns * width,
                y = i / Columns * height;
            canvas.DrawImage(
                seen,
                new SKRect(x, y, x + width, y + height),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear),
                paint
            );
        }
        using var stream = File.Create(args[0]);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 90);
        return 0;
    }
}
