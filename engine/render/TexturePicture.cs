using SkiaSharp;

namespace Engine;

/// <summary>A texture as canvases take it: a photo, or what a camera films.</summary>
public sealed class TexturePicture(Texture texture) : Picture
{
    public Texture Texture => texture;
    public override float Width => texture.Width;
    public override float Height => texture.Height;

    public override SKImage? Pixels(int width, int height) => texture.Live()?.Image;
}
