using System.Numerics;
using SkiaSharp;

namespace Engine;

public enum ImageForm
{
    /// <summary>The picture is stretched over the whole rectangle.</summary>
    Simple,

    /// <summary>The picture is as large as fits without changing its proportions.</summary>
    Whole,

    /// <summary>Covers the rectangle without changing its proportions; what hangs over is cut off.</summary>
    Cover,

    /// <summary>Corners keep their size, the middle stretches.</summary>
    Sliced,
    Tiled,
}

public enum FillWay
{
    None,

    /// <summary>It fills from the left.</summary>
    Sideways,

    /// <summary>It fills from the foot.</summary>
    Upright,

    /// <summary>It fills around the middle, clockwise from the top.</summary>
    Radial,
}

/// <summary>A sprite. As large as it is drawn, unless the node has a size of its own.</summary>
public class Image : Graphic, IMeasured, IFilled
{
    public Picture? Picture;
    public ImageForm Form = ImageForm.Whole;
    public Edges Keep = 30;

    /// <summary>The part that shows, along <see cref="FillBy"/>.</summary>
    public float Fill { get; set; } = 1;
    public FillWay FillBy;

    /// <summary>The other way round: from the right, from the top, counter-clockwise.</summary>
    public bool FillBack;

    /// <summary>Taps count only where the picture is at least so opaque.</summary>
    public float HitAlpha;

    SKPath? sector;
    (SKRect, float) sectorFor;

    public Vector2 Measure(float width) =>
        Picture is null ? default : new(Picture.Width, Picture.Height);

    /// <summary>Makes the node as large as the picture.</summary>
    public void UseNativeSize()
    {
        if (Picture is not null)
            Node.Size = new(Picture.Width, Picture.Height);
    }

    protected internal override void Paint(Painter p, float width, float height)
    {
        if (Picture is null || Fill <= 0 && FillBy != FillWay.None)
            return;
        var area = new SKRect(0, 0, width, height);
        bool part = Fill < 1 && FillBy != FillWay.None;
        if (part || Form == ImageForm.Cover)
            p.Canvas.Save();
        if (part)
            ClipPart(p.Canvas, area);
        switch (Form)
        {
            case ImageForm.Simple or ImageForm.Whole:
                p.Draw(Picture, Drawn(width, height), Colour);
                break;
            case ImageForm.Cover:
                p.Clip(area);
                p.Draw(Picture, Drawn(width, height), Colour);
                break;
            case ImageForm.Sliced:
                p.Stretch(Picture, area, Keep, Colour);
                break;
            case ImageForm.Tiled:
                Tile(p, Picture, area);
                break;
        }
        if (part || Form == ImageForm.Cover)
            p.Canvas.Restore();
    }

    /// <summary>Where the picture lies in the node's rectangle.</summary>
    SKRect Drawn(float width, float height)
    {
        if (Form is not (ImageForm.Whole or ImageForm.Cover))
            return new(0, 0, width, height);
        float across = width / Picture!.Width,
            down = height / Picture.Height,
            scale = Form == ImageForm.Whole ? MathF.Min(across, down) : MathF.Max(across, down),
            wide = Picture.Width * scale,
            high = Picture.Height * scale;
        return SKRect.Create((width - wide) / 2, (height - high) / 2, wide, high);
    }

    void Tile(Painter p, Picture tile, SKRect area)
    {
        p.Canvas.Save();
        p.Clip(area);
        for (float y = 0; y < area.Height; y += tile.Height)
        for (float x = 0; x < area.Width; x += tile.Width)
            p.Draw(tile, SKRect.Create(x, y, tile.Width, tile.Height), Colour);
        p.Canvas.Restore();
    }

    void ClipPart(SKCanvas canvas, SKRect area)
    {
        switch (FillBy)
        {
            case FillWay.Sideways:
                float wide = area.Width * Fill;
                canvas.ClipRect(
                    FillBack ? area with { Left = area.Right - wide } : area with { Right = wide }
                );
                break;
            case FillWay.Upright:
                float high = area.Height * Fill;
                canvas.ClipRect(
                    FillBack ? area with { Bottom = high } : area with { Top = area.Bottom - high }
                );
                break;
            case FillWay.Radial:
                canvas.ClipPath(Sector(area), SKClipOperation.Intersect, true);
                break;
        }
    }

    SKPath Sector(SKRect area)
    {
        if (sector is not null && sectorFor == (area, Fill))
            return sector;
        sector?.Dispose();
        sectorFor = (area, Fill);
        float reach = area.Width + area.Height;
        using var builder = new SKPathBuilder();
        builder.MoveTo(area.MidX, area.MidY);
        builder.ArcTo(
            new(area.MidX - reach, area.MidY - reach, area.MidX + reach, area.MidY + reach),
            -90,
            (FillBack ? -360 : 360) * Fill,
            false
        );
        builder.Close();
        return sector = builder.Detach();
    }

    protected internal override void OnDestroyed() => sector?.Dispose();

    public override bool Hits(Vector2 point)
    {
        if (HitAlpha <= 0 || Picture is null)
            return true;
        var size = Node.Box!.Size;
        var area = Drawn(size.X, size.Y);
        if (!area.Contains(point.X, point.Y))
            return false;
        if (Picture.Pixels((int)area.Width, (int)area.Height) is not { } image)
            return true;
        using var pixel = new SKBitmap(1, 1);
        image.ReadPixels(
            pixel.Info,
            pixel.GetPixels(),
            pixel.RowBytes,
            (int)((point.X - area.Left) / area.Width * image.Width),
            (int)((point.Y - area.Top) / area.Height * image.Height)
        );
        return pixel.GetPixel(0, 0).Alpha >= HitAlpha * 255;
    }
}
