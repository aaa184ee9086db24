using SkiaSharp;

namespace Engine;

/// <summary>Changes the colours of what it is laid over.</summary>
public sealed class Filter
{
    const string LookUp = """
        uniform shader strip;
        uniform float side;
        half4 main(half4 c) {
            float3 p = c.rgb / max(c.a, 0.001) * (side - 1);
            float low = floor(p.b), high = min(low + 1, side - 1);
            half4 a = strip.eval(float2(low * side + p.r + .5, p.g + .5));
            half4 b = strip.eval(float2(high * side + p.r + .5, p.g + .5));
            return half4(mix(a, b, p.b - low).rgb * c.a, c.a);
        }
        """;

    internal readonly SKColorFilter Colours;

    Filter(SKColorFilter colours) => Colours = colours;

    /// <summary>For what is locked or sold out: without colour, and paler.</summary>
    public static Filter Grey { get; } =
        new(
            SKColorFilter.CreateColorMatrix([
                .22f,
                .46f,
                .08f,
                0,
                .17f,
                .22f,
                .46f,
                .08f,
                0,
                .17f,
                .22f,
                .46f,
                .08f,
                0,
                .17f,
                0,
                0,
                0,
                1,
                0,
            ])
        );

    /// <summary>A strip of square slices: red to the right, green down, blue from slice to slice.</summary>
    public static Filter Table(SKImage strip)
    {
        using var effect =
            SKRuntimeEffect.CreateColorFilter(LookUp, out string errors)
            ?? throw new InvalidOperationException(errors);
        using var shader = strip.ToShader(
            SKShaderTileMode.Clamp,
            SKShaderTileMode.Clamp,
            new SKSamplingOptions(SKFilterMode.Linear)
        );
        return new(
            effect.ToColorFilter(
                new SKRuntimeEffectUniforms(effect) { ["side"] = (float)strip.Height },
                new SKRuntimeEffectChildren(effect) { ["strip"] = shader }
            )
        );
    }

    /// <summary>A copy of a texture in this filter's colours. It needs no graphics card, so any thread may ask.</summary>
    public Texture Apply(Texture texture)
    {
        using var bitmap = new SKBitmap(texture.Width, texture.Height);
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { ColorFilter = Colours, BlendMode = SKBlendMode.Src };
        canvas.DrawImage(texture.Image, 0, 0, SKSamplingOptions.Default, paint);
        return Texture.From(bitmap, texture.Name);
    }

    /// <summary>"grey", or the name of a picture with a look-up strip.</summary>
    public static Filter? Load(string name) =>
        name == "grey" ? Grey : From(Resources.Load<Picture>(name));

    public static Filter? From(Picture? picture) =>
        picture?.Pixels(1024, 32) is { } strip ? Table(strip) : null;
}
