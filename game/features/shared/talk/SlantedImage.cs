using SkiaSharp;

namespace Hemline;

/// <summary>
/// An edge that slants from the top to the foot, for what ends there at the right. It is a stair that a bar must cover:
/// upright clips cost nothing without a graphics card, a slanted one nearly a frame.
/// </summary>
static class Slant
{
    const int Stairs = 24;

    /// <param name="paint">Paints the whole picture.</param>
    public static void Paint(Painter p, float height, float top, float foot, Action paint)
    {
        for (int stair = 0; stair < Stairs; stair++)
        {
            p.Canvas.Save();
            p.Canvas.ClipRect(
                new SKRect(
                    0,
                    height * stair / Stairs,
                    float.Lerp(top, foot, (stair + .5f) / Stairs),
                    height * (stair + 1) / Stairs
                ),
                antialias: false
            );
            paint();
            p.Canvas.Restore();
        }
    }
}

/// <summary>A picture that ends at the right in a slanted edge.</summary>
public sealed class SlantedImage : Image
{
    /// <summary>From the left, where the edge meets the top and the foot.</summary>
    public float Top,
        Foot;

    protected override void Paint(Painter p, float width, float height) =>
        Slant.Paint(p, height, Top, Foot, () => base.Paint(p, width, height));
}

/// <summary>The same for a filmed figure, whose hands may reach beyond that edge.</summary>
public sealed class SlantedFilm : CharacterFilm
{
    public float Top,
        Foot;

    protected override void Paint(Painter p, float width, float height) =>
        Slant.Paint(p, height, Top, Foot, () => base.Paint(p, width, height));
}
