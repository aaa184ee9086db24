using SkiaSharp;

namespace Engine;

/// <summary>Shows on a canvas what a camera films.</summary>
public class Film : RawPicture
{
    /// <summary>One with a picture of its own: <see cref="Camera.Film"/> says how large.</summary>
    public Camera? Camera;

    protected internal override void Paint(Painter p, float width, float height)
    {
        var filmed = Camera.Live()?.Target;
        if (filmed != (Picture as TexturePicture)?.Texture)
            Picture = filmed is null ? null : new TexturePicture(filmed);
        base.Paint(p, width, height);
    }
}
