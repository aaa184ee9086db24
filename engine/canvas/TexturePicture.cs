using SkiaSharp;

namespace Engine;

/// <summary>A texture as a canvas shows it, or a part of one: left, top, right and bottom, from 0 to 1.</summary>
public sealed class TexturePicture(Texture texture, Edges? part = null) : Picture
{
    readonly Edges part = part ?? new(0, 0, 1, 1);
    SKImage? cut,
        cutFrom;

    public Texture Texture => texture;
    public override float Width => texture.Width * (part.Right - part.Left);
    public override float Height => texture.Height * (part.Bottom - part.Top);

    public override SKImage? Pixels(int width, int height)
    {
        if (texture.IsGone)
            return null;
        var whole = texture.Image;
        if (part == new Edges(0, 0, 1, 1))
            return whole;
        if (cut is not null && ReferenceEquals(cutFrom, whole))
            return cut;
        cut?.Dispose();
        cutFrom = whole;
        var area = new SKRectI(
            (int)(part.Left * whole.Width),
            (int)(part.Top * whole.Height),
            (int)(part.Right * whole.Width),
            (int)(part.Bottom * whole.Height)
        );
        return cut =
            Graphics.Current is { } graphics && whole.IsTextureBacked
                ? whole.Subset(graphics.Skia, area)
                : whole.Subset(area);
    }

    /// <summary>Frees only this view of the texture, which belongs to whoever made it.</summary>
    public override void Dispose() => cut?.Dispose();
}
