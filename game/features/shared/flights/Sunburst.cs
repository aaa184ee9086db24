/*
 * Paints a ring of wedges that fade towards the rim, and turns the whole node a little each frame.
 * Path and gradient are made at the first Paint, from the size and colour of that moment, then
 * reused until OnDestroyed frees them.
 */
using SkiaSharp;

namespace Hemline;

/// <summary>Beams of light that wheel slowly behind a reward.</summary>
public sealed class Sunburst : Graphic
{
    const int Beams = 12;
    const float DegreesASecond = 9;

    SKPath? beams;
    SKShader? light;

    public Sunburst() => Touch = false;

    /// <summary>
    /// At 9 degrees a second a full turn takes 40 seconds; the remainder keeps the angle from
    /// growing without end.
    /// </summary>
    protected override void OnUpdate() =>
        Node.Turn.Z = (Node.Turn.Z - DegreesASecond * World.Delta) % 360;

    protected override void Paint(Painter p, float width, float height)
    {
        var middle = new SKPoint(width / 2, height / 2);
        light ??= SKShader.CreateRadialGradient(
            middle,
            width / 2,
            [Colour, Colour.WithAlpha(0)],
            SKShaderTileMode.Clamp
        );
        var paint = p.Fill(SKColors.White);
        paint.Shader = light;
        p.Canvas.DrawPath(beams ??= Fan(middle, width / 2), paint);
        paint.Shader = null;
    }

    static SKPath Fan(SKPoint middle, float radius)
    {
        using var path = new SKPathBuilder();
        // Beams start 30 degrees apart and fill .45 of that step: 13.5 degrees of light, then 16.5
        // of gap.
        for (int i = 0; i < Beams; i++)
            path.AddPoly([middle, Rim(i), Rim(i + .45f)]);
        // Detach hands the finished path over, so it outlives the builder disposed here.
        return path.Detach();

        SKPoint Rim(float beam)
        {
            var (sin, cos) = MathF.SinCos(beam * MathF.Tau / Beams);
            return middle + new SKPoint(cos * radius, sin * radius);
        }
    }

    protected override void OnDestroyed()
    {
        beams?.Dispose();
        light?.Dispose();
    }
}
