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

    sealed record Size(int Width, int Height, SKImage Image)
    {
        public long Shown { get; set; }
    }

    /// <summary>Those with more than one size.</summary>
    static readonly HashSet<VectorPicture> several = [];

    readonly List<Size> sizes = [];
    readonly (int Width, int Height)[] asked = new (int, int)[4];
    int next;

    public override float Width => drawing.CullRect.Width;
    public override float Height => drawing.CullRect.Height;

    public override SKImage? Pixels(int width, int height)
    {
        (width, height) = (Math.Clamp(width, 1, 2048), Math.Clamp(height, 1, 2048));
        Size? larger = null;
        foreach (var size in sizes)
            if (size.Width == width && size.Height == height)
                return Show(size);
            else if (size.Width >= width && (larger is null || larger.Width > size.Width))
                larger = size;
        if (larger is not null && Array.IndexOf(asked, (width, height)) < 0)
        {
            asked[next++ % asked.Length] = (width, height);
            return Show(larger);
        }
        if (sizes.Count == Kept)
        {
            sizes[0].Image.Dispose();
            sizes.RemoveAt(0);
        }
        var drawn = new Size(width, height, Draw(width, height));
        sizes.Add(drawn);
        if (sizes.Count > 1)
            several.Add(this);
        return Show(drawn);
    }

    static SKImage Show(Size size)
    {
        size.Shown = Environment.TickCount64;
        return size.Image;
    }

    /// <summary>
    /// What grew or shrank leaves sizes behind that nobody sees any more. Of those that were not shown since that time stamp only the
    /// largest stays: it serves when the same grows again.
    /// </summary>
    internal static void LetGo(long since)
    {
        foreach (var picture in several)
            picture.Drop(since);
        several.RemoveWhere(static picture => picture.sizes.Count <= 1);
    }

    void Drop(long since)
    {
        var largest = sizes.MaxBy(static size => size.Width);
        foreach (var size in sizes.FindAll(size => size != largest && size.Shown < since))
        {
            size.Image.Dispose();
            sizes.Remove(size);
        }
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
