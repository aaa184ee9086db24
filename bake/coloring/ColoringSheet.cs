using SkiaSharp;

namespace Bake.Coloring;

/// <summary>coloring-sheet FILE: every picture as the player finds it, and as she leaves it.</summary>
sealed class ColoringSheet : Command
{
    const int Cell = 360;

    public override string Name => "coloring-sheet";

    public override int Run(Content content, string[] args)
    {
        var jobs = new ColoringBaker().Jobs(content).OrderBy(j => j.Path).ToList();
        const int columns = 5;
        using var sheet = new SKBitmap(
            Cell * columns,
            Cell * 2 * ((jobs.Count + columns - 1) / columns)
        );
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.White);
        for (int i = 0; i < jobs.Count; i++)
        {
            var bytes = jobs[i].Make();
            for (int done = 0; done < 2; done++)
                Draw(
                    canvas,
                    bytes,
                    i % columns * Cell,
                    (i / columns * 2 + done) * Cell,
                    done > 0,
                    jobs[i].Path
                );
        }
        using var stream = File.Create(args[0]);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 90);
        return 0;
    }

    static void Draw(SKCanvas canvas, byte[] bytes, float left, float top, bool done, string name)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        int width = reader.ReadInt32(),
            height = reader.ReadInt32();
        var palette = new SKColor[reader.ReadInt32()];
        for (int i = 0; i < palette.Length; i++)
            palette[i] = new(
                (byte)reader.ReadInt32(),
                (byte)reader.ReadInt32(),
                (byte)reader.ReadInt32()
            );
        canvas.Save();
        canvas.Translate(left, top);
        canvas.Scale((Cell - 8f) / width);
        using var paint = new SKPaint { Color = SKColors.Black };
        canvas.DrawRect(0, 0, width, height, paint);
        var count = reader.ReadInt32();
        var corners = 0;
        for (int i = 0; i < count; i++)
        {
            int colour = reader.ReadInt32(),
                x = reader.ReadInt32(),
                y = reader.ReadInt32();
            reader.ReadInt64();
            int numberX = reader.ReadInt32(),
                numberY = reader.ReadInt32(),
                size = reader.ReadInt32();
            var points = new SKPoint[reader.ReadInt32()];
            for (int p = 0; p < points.Length; p++)
                points[p] = new(x + reader.ReadSingle(), height - y - reader.ReadSingle());
            corners += points.Length;
            var triangles = new SKPoint[reader.ReadInt32()];
            for (int t = 0; t < triangles.Length; t++)
                triangles[t] = points[reader.ReadInt32()];
            paint.Color = done ? palette[colour] : SKColors.White;
            canvas.DrawVertices(SKVertexMode.Triangles, triangles, null, paint);
            paint.Color = SKColors.Gray;
            using var font = new SKFont(SKTypeface.Default, size);
            if (!done)
                canvas.DrawText(
                    $"{colour + 1}",
                    numberX,
                    height - numberY + size * .35f,
                    SKTextAlign.Center,
                    font,
                    paint
                );
        }
        canvas.Restore();
        if (!done)
            Console.WriteLine(
                $"{name}: {count} areas, {palette.Length} colours, {corners} corners, {bytes.Length / 1024} KB"
            );
    }
}
