/*
 * Collects named pictures and lays them out in equal cells, row by row in the order they were
 * added. Save draws each with its name beneath and writes a single PNG.
 */
using SkiaSharp;

namespace Bake;

/// <summary>Many pictures in rows, each with its name, to be looked at together.</summary>
public sealed class Sheet(int columns, int width, int height)
{
    const int Label = 16;
    static readonly SKColor ground = new(0xEC, 0xED, 0xE4);
    readonly List<(string Name, SKBitmap Picture)> cells = [];

    /// <summary>
    /// The picture is kept, not copied, so it must not be disposed before Save.
    /// </summary>
    public void Add(string name, SKBitmap picture) => cells.Add((name, picture));

    public void Add(string name, Studio studio, Lens lens) =>
        Add(name, studio.Take(lens, width, height));

    public void Save(string path)
    {
        // Rounds up: 7 pictures in 3 columns need (7 + 2) / 3 = 3 rows.
        int rows = (cells.Count + columns - 1) / columns;
        // An empty sheet still gets one row, so the bitmap has a height.
        using var sheet = new SKBitmap(columns * width, Math.Max(1, rows) * (height + Label));
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont(SKTypeface.Default, 12);
        using var ink = new SKPaint { Color = new(0x40, 0x40, 0x48), IsAntialias = true };
        canvas.Clear(ground);
        for (int i = 0; i < cells.Count; i++)
        {
            int x = i % columns * width,
                y = i / columns * (height + Label);
            canvas.DrawBitmap(cells[i].Picture, x, y, SKSamplingOptions.Default);
            canvas.DrawText(
                cells[i].Name,
                x + width / 2f,
                y + height + 12,
                SKTextAlign.Center,
                font,
                ink
            );
        }
        // A bare file name has no folder part to create, so the path is made full first.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var data = sheet.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, data.ToArray());
        Console.WriteLine(path);
    }
}
