/*
 * Fills new textures with one colour, and blends a colour into each pixel of existing ones. The
 * creating methods that take a format are checks in front of the plain fill: a format they do not
 * accept goes to Refuse, which logs it and answers null. BlendTextureColor works in place on
 * colours turned into vectors, and BlendTextureColorHSL converts its colour and leaves the rest to
 * it.
 */
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>Makes and recolours whole textures.</summary>
public static class KivoTexture
{
    public static Texture CreateColorTexture(int width, int height, SKColor color)
    {
        var texture = new Texture(width, height);
        for (int y = 0; y < texture.Height; y++)
        for (int x = 0; x < texture.Width; x++)
            texture[x, y] = color;
        return texture;
    }

    /// <summary>Null for a format that cannot be made.</summary>
    public static Texture? CreateColorTexture(
        int width,
        int height,
        bool applied,
        TextureFormat format,
        SKColor color
    )
    {
        // The format only decides whether a texture is made. It is not passed on, so the three
        // accepted ones give the same pixels.
        if (format is not (TextureFormat.Alpha8 or TextureFormat.RGB24 or TextureFormat.ARGB32))
            return Refuse(nameof(CreateColorTexture), format);
        var texture = CreateColorTexture(width, height, color);
        if (applied)
            texture.Apply();
        return texture;
    }

    /// <inheritdoc cref="CreateColorTexture(int, int, bool, TextureFormat, SKColor)"/>
    public static Texture? CreateColor32Texture(
        int width,
        int height,
        bool applied,
        TextureFormat format,
        SKColor color32
    ) =>
        format == TextureFormat.ARGB32
            ? CreateColorTexture(width, height, applied, format, color32)
            : Refuse(nameof(CreateColor32Texture), format);

    /// <summary>
    /// Answers null so that callers can log and return in one expression.
    /// </summary>
    static Texture? Refuse(string caller, TextureFormat format)
    {
        Log.Error($"KivoTexture->{caller}: texture format [{format}] NOT supported.");
        return null;
    }

    /// <summary>The caller applies the texture.</summary>
    /// <param name="mixingFactor">Makes the result lighter or darker.</param>
    public static void BlendTextureColor(
        Texture texture,
        Vector4 color,
        KivoColorBlend.BlendAlgorithm blendFunc,
        float mixingFactor
    )
    {
        // The last component is 1, so the factor leaves the alpha that blendFunc gave. A factor of
        // 1.5 turns (.4, .2, .2, .5) into (.6, .3, .3, .5).
        var factor = new Vector4(new Vector3(mixingFactor), 1);
        for (int y = 0; y < texture.Height; y++)
        for (int x = 0; x < texture.Width; x++)
            texture[x, y] = ToColour(blendFunc(Texture.ToVector(texture[x, y]), color) * factor);
    }

    /// <summary>
    /// The colour is converted once, before the loop over the pixels, so blendFunc gets RGB here
    /// too.
    /// </summary>
    public static void BlendTextureColorHSL(
        Texture texture,
        Vector3 hsl,
        KivoColorBlend.BlendAlgorithm blendFunc,
        float mixingFactor
    ) => BlendTextureColor(texture, KivoColorConvert.Hsl2Rgb(hsl), blendFunc, mixingFactor);

    public static SKColor ToColour(Vector4 c) => (SKColor)new SKColorF(c.X, c.Y, c.Z, c.W);
}
