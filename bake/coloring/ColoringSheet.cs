/*
 * Draws each baked colouring picture into its own cell of a sheet five columns wide and saves the
 * sheet as a PNG under the first argument. On the way it prints what the head of each picture's
 * data file says about areas and colours.
 */
using SkiaSharp;

namespace Bake.Coloring;

/// <summary>coloring-sheet FILE: every picture as the player leaves it. Its counts of areas and colours are printed.</summary>
sealed class ColoringSheet : Command
{
    const int Cell = 400,
        Columns = 5;

    public override string Name => "coloring-sheet";
    public override string Needs => "FILE";

    public override int Run(Content content, string[] args)
    {
        var files = new ColoringBaker().Jobs(content).Select(job => job.Path);
        // Each picture has a "_bytes" file beside its ".png". Cutting those six characters off
        // leaves the stem from which both paths are made again below.
        var names = files
            .Where(path => path.EndsWith("_bytes"))
            .Select(path => path[..^6])
            .Order()
            .ToList();
        // The rows are rounded up: 11 pictures give (11 + 4) / 5 = 3 rows, so 1200 dots of height.
        using var sheet = new SKBitmap(
            Cell * Columns,
            Cell * ((names.Count + Columns - 1) / Columns)
        );
        using var canvas = new SKCanvas(sheet);
        foreach (var (place, name) in names.Index())
        {
            using var picture = SKImage.FromEncodedData(content.Oven.Read(name + ".png"));
            var cell = SKRect.Create(
                place % Columns * Cell,
                place / Columns * Cell,
                Cell - 6,
                Cell - 6
            );
            canvas.DrawImage(
                picture,
                cell,
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
            );
            byte[] bytes = content.Oven.Read(name + "_bytes");
            // The number of areas stands behind the colours, which take 12 bytes each after a head
            // of 12. With 10 colours it is at byte 132.
            int colours = BitConverter.ToInt32(bytes, 8),
                areas = BitConverter.ToInt32(bytes, 12 + colours * 12);
            Console.WriteLine(
                $"{name}: {areas} areas, {colours} colours, {bytes.Length / 1024} KB"
            );
        }
        using var stream = File.Create(args[0]);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 90);
        return 0;
    }
}
