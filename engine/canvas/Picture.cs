using SkiaSharp;

namespace Engine;

/// <summary>Anything flat that a canvas can show: a sprite, a photo, a filmed figure.</summary>
public abstract class Picture : IDisposable
{
    public string Name { get; init; } = "";

    /// <summary>Natural size in canvas units.</summary>
    public abstract float Width { get; }
    public abstract float Height { get; }

    /// <summary>Its pixels take a megabyte or more.</summary>
    public bool IsLarge => Width * Height >= 512 * 512;

    /// <summary>The pixels to draw when the picture will cover so many of them. They may be more or fewer.</summary>
    public abstract SKImage? Pixels(int width, int height);

    /// <summary>A white sign that takes the colour of the text beside it.</summary>
    public bool IsSign { get; init; }

    public virtual void Dispose() { }
}

/// <summary>Pixels as they are: photos, baked pictures, targets of cameras. Whoever films anew sets the image again.</summary>
public class BitmapPicture(SKImage? image = null) : Picture
{
    public SKImage? Image { get; set; } = image;
    public override float Width => Image?.Width ?? 0;
    public override float Height => Image?.Height ?? 0;

    public override SKImage? Pixels(int width, int height) => Image;

    public override void Dispose()
    {
        Image?.Dispose();
        Image = null;
    }
}
