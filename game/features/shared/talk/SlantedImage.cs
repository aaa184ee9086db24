using SkiaSharp;

namespace Hemline;

/// <summary>
/// A picture that ends at the right in a slanted edge. The edge is a stair that a bar must cover:
/// upright clips cost nothing without a graphics card, a slanted one nearly a frame.
/// </summary>
public sealed class SlantedImage : Image
{
    const int Stairs = 24;

    /// <summary>From the left, where the edge meets the top and the foot.</summary>
    public float Top,
        Foot;

    protected override void Paint(Painter p, float width, float height)
    {
        for (int i = 0; i < Stairs; i++)
        {
            float right = float.Lerp(Top, Foot, (i + .5f) / Stairs);
            p.Canvas.Save();
            p.Canvas.ClipRect(
                new SKRect(0, height * i / Stairs, right, height * (i + 1) / Stairs),
                antialias: false
            );
            base.Paint(p, width, height);
            p.Canvas.Restore();
        }
    }
}
