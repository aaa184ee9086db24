/*
 * Paints a vertical gradient from clear at the top to Colour at the foot, keeping its shader
 * between paints until the key changes or the node is destroyed.
 */
using SkiaSharp;

namespace Hemline;

/// <summary>Gets darker towards the foot, so that light words can stand on a picture.</summary>
public sealed class Shade : Graphic
{
    SKShader? shader;
    (float, SKColor) shaderFor;

    public Shade() => Touch = false;

    protected override void Paint(Painter p, float width, float height)
    {
        // Width is not in the key, since the gradient only runs downwards.
        if (shader is null || shaderFor != (height, Colour))
        {
            shader?.Dispose();
            shaderFor = (height, Colour);
            shader = SKShader.CreateLinearGradient(
                new(0, 0),
                new(0, height),
                [Colour.WithAlpha(0), Colour],
                SKShaderTileMode.Clamp
            );
        }
        p.Fill(shader, width, height);
    }

    protected override void OnDestroyed() => shader?.Dispose();
}
