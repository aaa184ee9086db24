using System.Numerics;
using SkiaSharp;

namespace Hemline;

public enum MirrorType
{
    HORIZONTAL,
    VERTICAL,
    ALL,
}

/// <summary>Shows a picture of one half, or one quarter, mirrored over the whole.</summary>
public sealed class MirrorImage : Image
{
    public MirrorType mirrorType;

    bool Sideways => mirrorType != MirrorType.VERTICAL;
    bool Upright => mirrorType != MirrorType.HORIZONTAL;

    /// <summary>Makes the node as large as the mirrored picture.</summary>
    public void SetNativeSize()
    {
        if (Picture is not null)
            Node.Size = new(Picture.Width * (Sideways ? 2 : 1), Picture.Height * (Upright ? 2 : 1));
    }

    protected override void Paint(Painter p, float width, float height)
    {
        if (Form == ImageForm.Tiled && Picture is { } tile)
        {
            PaintTiles(p, tile, width, height);
            return;
        }
        for (int right = 0; right <= (Sideways ? 1 : 0); right++)
        for (int below = 0; below <= (Upright ? 1 : 0); below++)
        {
            p.Canvas.Save();
            p.Canvas.Translate(right * width, below * height);
            p.Canvas.Scale(right == 0 ? 1 : -1, below == 0 ? 1 : -1);
            base.Paint(p, Sideways ? width / 2 : width, Upright ? height / 2 : height);
            p.Canvas.Restore();
        }
    }

    /// <summary>Every second column and row is flipped, counted from the lower left.</summary>
    void PaintTiles(Painter p, Picture tile, float width, float height)
    {
        var area = SKRect.Create(-tile.Width / 2f, -tile.Height / 2f, tile.Width, tile.Height);
        p.Canvas.Save();
        p.Canvas.ClipRect(new(0, 0, width, height));
        for (int row = 0; row * tile.Height < height; row++)
        for (int column = 0; column * tile.Width < width; column++)
        {
            p.Canvas.Save();
            p.Canvas.Translate((column + .5f) * tile.Width, height - (row + .5f) * tile.Height);
            p.Canvas.Scale(Sideways && column % 2 == 1 ? -1 : 1, Upright && row % 2 == 1 ? -1 : 1);
            p.Draw(tile, area, Colour);
            p.Canvas.Restore();
        }
        p.Canvas.Restore();
    }
}

/// <summary>An image that only takes taps inside a polygon; others pass through.</summary>
public sealed class CustomImage : Image
{
    /// <summary>Corners in canvas units from the upper left.</summary>
    public List<Vector2> polygon = [];

    public override bool Hits(Vector2 point)
    {
        bool inside = false;
        for (int i = 0, j = polygon.Count - 1; i < polygon.Count; j = i++)
        {
            var (a, b) = (polygon[i], polygon[j]);
            if (
                a.Y > point.Y != b.Y > point.Y
                && point.X < (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) + a.X
            )
                inside = !inside;
        }
        return inside;
    }
}

/// <summary>A line under the words of the label on the same node.</summary>
public sealed class TextUnderLine : Graphic
{
    public TextUnderLine() => Touch = false;

    protected override void Paint(Painter p, float width, float height)
    {
        if (Node.Get<Label>() is not { } label)
            return;
        float words = MathF.Min(width, label.PreferredWidth),
            left = (width - words) * label.Align;
        p.Canvas.DrawRect(SKRect.Create(left, height - 2, words, 2), p.Fill(label.Colour));
    }
}
