/*
 * Paints a radial gradient that runs from Colour in the middle to the same colour at zero alpha.
 * Paint rebuilds the shader only when size or colour differ from the stored key, and OnDestroyed
 * disposes the last one.
 */
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>Light that gets weaker towards the edge.</summary>
public sealed class Glow : Graphic
{
    SKShader? shader;
    (Vector2, SKColor) shaderFor;

    public Glow() => Touch = false;

    protected override void Paint(Painter p, float width, float height)
    {
        var key = (new Vector2(width, height), Colour);
        if (shader is null || shaderFor != key)
        {
            shader?.Dispose();
            shaderFor = key;
            // The gradient is a circle of radius width / 2, squeezed into an oval: at 200 by 100,
            // y is scaled by .5, then the centre moves to (100, 50).
            var oval = SKMatrix
                .CreateScale(1, height / width)
                .PostConcat(SKMatrix.CreateTranslation(width / 2, height / 2));
            shader = SKShader.CreateRadialGradient(
                new(0, 0),
                width / 2,
                [Colour, Colour.WithAlpha(0)],
                null,
                SKShaderTileMode.Clamp,
                oval
            );
        }
        p.Fill(shader, width, height);
    }

    protected override void OnDestroyed() => shader?.Dispose();
}
