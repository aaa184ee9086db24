using SkiaSharp;

namespace Engine;

/// <summary>
/// A drawing, kept as pixels in exactly the sizes it is shown in, so that it is sharp at every size.
/// A size has to be asked for twice: while something grows, every frame asks for another one, and the nearest serves.
/// </summary>
public sealed class VectorPicture(SKPicture drawing) : Picture
{
    const int Kept = 6;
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
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Scale(width / Width, height / Height);
        surface.Canvas.Translate(-drawing.CullRect.Left, -drawing.CullRect.Top);
        surface.Canvas.DrawPicture(drawing);
        return surface.Snapshot();
    }

    public override void Dispose()
    {
        foreach (var size in sizes)
            size.Image.Dispose();
        sizes.Clear();
        drawing.Dispose();
    }
}
