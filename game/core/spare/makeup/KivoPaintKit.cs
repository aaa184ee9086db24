using SkiaSharp;

namespace Hemline.Spare;

/// <summary>Paints straight into the texture, without layers. Only the eraser makes a pixel clearer than it was.</summary>
public sealed class KivoPaintKit : PaintKitBase
{
    /// <summary>The kit cannot paint before <see cref="ResetTexture"/>.</summary>
    public KivoPaintKit() { }

    /// <summary>Paints over the texture of this node's model.</summary>
    public KivoPaintKit(Node? target, string? property = null)
        : base(target, property) { }

    /// <summary>Paints over the texture that the material has there.</summary>
    public KivoPaintKit(Material? material, string? property = null)
        : base(material, property, null) { }

    /// <summary>Paints over one plain colour.</summary>
    public KivoPaintKit(Material? material, string? property, int width, int height, SKColor color)
        : base(material, property, KivoTexture.CreateColorTexture(width, height, color)) { }

    /// <summary>Starts over on a copy of this texture. Without one it paints nothing any more.</summary>
    public void ResetTexture(Material material, Texture? texture)
    {
        var old = TargetTexture;
        if (texture is null)
            CleanTexture();
        InitTexture(material, texture);
        old.Live()?.Destroy(); // only now, for it may be the very texture that was handed in
    }

    protected override int Thicken(byte under, byte brushAlpha) => brushAlpha;

    protected override SKColor PixelAt(int x, int y) => TargetTexture![x, y];

    protected override void UpdateTargetPixel(int x, int y, SKColor painted) =>
        TargetTexture![x, y] = IsEraseMode
            ? painted
            : painted.WithAlpha(Math.Max(painted.Alpha, PixelAt(x, y).Alpha));
}
