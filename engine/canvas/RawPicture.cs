using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Any picture stretched over the rectangle: photos, what a camera films.</summary>
public class RawPicture : Graphic, IMeasured
{
    public Picture? Picture;

    /// <summary>The same for a texture.</summary>
    public Texture? Texture
    {
        get => (Picture as TexturePicture)?.Texture.Live();
        set => Picture = value is null ? null : new TexturePicture(value);
    }

    /// <summary>The part of the picture that shows: left, top, right, bottom, from 0 to 1.</summary>
    public Edges Part = new(0, 0, 1, 1);
    public float Radius;

    /// <summary>How far to the right and up it throws a copy of its shape as a shadow.</summary>
    public Vector2 Cast;
    public SKColor CastColour = new(0x602A1430);

    public Vector2 Measure(float width) =>
        Picture is null ? default : new(Picture.Width, Picture.Height);

    protected internal override void Paint(Painter p, float width, float height)
    {
        if (Picture is null)
            return;
        float across = Part.Right - Part.Left,
            down = Part.Bottom - Part.Top;
        var whole = SKRect.Create(
            -Part.Left / across * width,
            -Part.Top / down * height,
            width / across,
            height / down
        );
        bool clips = Radius > 0 || across != 1 || down != 1;
        if (clips)
        {
            p.Canvas.Save();
            p.Clip(new(0, 0, width, height), Radius);
        }
        if (Cast != Vector2.Zero)
            p.Silhouette(
                Picture,
                SKRect.Create(whole.Left + Cast.X, whole.Top - Cast.Y, whole.Width, whole.Height),
                CastColour
            );
        p.Draw(Picture, whole, Colour);
        if (clips)
            p.Canvas.Restore();
    }
}
