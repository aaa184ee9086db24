using SkiaSharp;

namespace Hemline;

/// <summary>
/// An edge that slants from the top to the foot, for what ends there at the right. It is a stair that a bar must cover:
/// upright clips cost nothing without a graphics card, a slanted one nearly a frame.
/// </summary>
static class Slant
{
    public const int Stairs = 24;

    public static void Clip(Painter p, int stair, float height, float top, float foot) =>
        p.Canvas.ClipRect(
            new SKRect(
                0,
                height * stair / Stairs,
                float.Lerp(top, foot, (stair + .5f) / Stairs),
                height * (stair + 1) / Stairs
            ),
            antialias: false
        );
}

/// <summary>A picture that ends at the right in a slanted edge.</summary>
public sealed class SlantedImage : Image
{
    /// <summary>From the left, where the edge meets the top and the foot.</summary>
    public float Top,
        Foot;

    protected override void Paint(Painter p, float width, float height)
    {
        for (int stair = 0; stair < Slant.Stairs; stair++)
        {
            p.Canvas.Save();
            Slant.Clip(p, stair, height, Top, Foot);
            base.Paint(p, width, height);
            p.Canvas.Restore();
        }
    }
}

/// <summary>The same for a filmed figure, whose hands may reach beyond that edge.</summary>
public sealed class SlantedFilm : CharacterFilm
{
    public float Top,
        Foot;

    protected override void Paint(Painter p, float width, float height)
    {
        for (int stair = 0; stair < Slant.Stairs; stair++)
        {
            p.Canvas.Save();
            Slant.Clip(p, stair, height, Top, Foot);
            base.Paint(p, width, height);
            p.Canvas.Restore();
        }
    }
}
