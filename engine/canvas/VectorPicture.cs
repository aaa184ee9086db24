using SkiaSharp;

namespace Engine;

/// <summary>
/// A drawing, kept as pixels in exactly the sizes it is shown in, so that it is sharp at every size.
/// A size has to be asked for twice: while something grows, every frame asks for another one, and the nearest serves.
/// </summary>
public sealed class VectorPicture(SKPicture drawing) : Picture
{
    const int Kept = 6;

    /// <summary>A backdrop would hold up one core for several frames: the cores share it in bands of this size.</summary>
    const int BandPixels = 120_000;

    readonly List<(int Width, int Height, SKImage Image)> sizes = [];
    readonly (int Width, int Height)[] asked = new (int, int)[4];
    int next;

    public override float Width => drawing.CullRect.Width;
    public override float Height => drawing.CullRect.Height;

    public override SKImage? Pixels(int width, int height)
    {
        (width, height) = (Math.Clamp(width, 1, 2048), Math.Clamp(height, 1, 2048));
        SKImage? larger = null;
        foreach (var size in sizes)
            if (size.Width == width && size.Height == height)
                return size.Image;
            else if (size.Width >= width && (larger is null || larger.Width > size.Width))
                larger = size.Image;
        if (larger is not null && Array.IndexOf(asked, (width, height)) < 0)
        {
            asked[next++ % asked.Length] = (width, height);
            return larger;
        }
        if (sizes.Count == Kept)
        {
            sizes[0].Image.Dispose();
            sizes.RemoveAt(0);
        }
        var image = Draw(width, height);
        sizes.Add((width, height, image));
        return image;
    }

    SKImage Draw(int width, int height)
    {
        using var whole = Pictures.Blank(
            new(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul)
        );
        int rows = Math.Max(1, BandPixels / width);
        Parallel.For(0, (height + rows - 1) / rows, band => Draw(whole, band * rows, rows));
        whole.SetImmutable();
        return SKImage.FromBitmap(whole);
    }

    void Draw(SKBitmap whole, int top, int rows)
    {
        using var band = SKSurface.Create(
            whole.Info.WithSize(whole.Width, Math.Min(rows, whole.Height - top)),
            whole.GetPixels() + top * whole.RowBytes,
            whole.RowBytes
        );
        var canvas = band.Canvas;
        canvas.Clear();
        canvas.Translate(0, -top);
        canvas.Scale(whole.Width / Width, whole.Height / Height);
        canvas.Translate(-drawing.CullRect.Left, -drawing.CullRect.Top);
        canvas.DrawPicture(drawing);
    }

    public override void Dispose()
    {
        foreach (var size in sizes)
            size.Image.Dispose();
        sizes.Clear();
        drawing.Dispose();
    }
}
