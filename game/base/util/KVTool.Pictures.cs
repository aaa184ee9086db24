using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using SkiaSharp;

namespace Hemline;

public static partial class KVTool
{
    const float Faintest = .004f;

    public static void SetColor(Node? node, SKColor colour)
    {
        if (node?.Get<Model>()?.Parts is [var first, ..])
            first.Material.Colour = colour;
    }

    public static void SetOpacity(Node? node, string colourName, float opacity)
    {
        foreach (var part in node?.Get<Model>()?.Parts ?? [])
            part.Material.Set(colourName, WithAlpha(part.Material.GetColour(colourName), opacity));
    }

    public static void SetMaterialAlpha(Material? material, float alpha) =>
        material?.Colour = WithAlpha(material.Colour, alpha);

    public static void SetImageOpacity(Graphic? image, float opacity) =>
        image?.Colour = WithAlpha(image.Colour, opacity);

    /// <summary>Fades a picture, but never until it is quite invisible.</summary>
    public static void SetImageAlpha(Graphic? image, float alpha)
    {
        if (image == null)
            Log.Error("找不到图片");
        SetImageOpacity(image, alpha > 0 ? alpha : Faintest);
    }

    // Colours whose channels go up to 255, and the same up to 1.

    public static SKColorF Color255To1(SKColorF c) => Color255To1(c.Red, c.Green, c.Blue, c.Alpha);

    public static SKColorF Color255To1(float red, float green, float blue, float alpha = 255) =>
        new(red / 255, green / 255, blue / 255, alpha / 255);

    /// <summary>In whole numbers.</summary>
    public static SKColorF Color1To255(SKColorF c) =>
        new(
            MathF.Round(c.Red * 255),
            MathF.Round(c.Green * 255),
            MathF.Round(c.Blue * 255),
            MathF.Round(c.Alpha * 255)
        );

    static SKColor WithAlpha(SKColor colour, float alpha) =>
        colour.WithAlpha((byte)MathF.Round(Math.Clamp(alpha, 0, 1) * 255));

    /// <summary>Two colours are equal to one step in each channel, whatever their opacity.</summary>
    public static bool ColorEqual(SKColor a, SKColor b) =>
        Math.Abs(a.Red - b.Red) <= 1
        && Math.Abs(a.Green - b.Green) <= 1
        && Math.Abs(a.Blue - b.Blue) <= 1;

    /// <summary>Reads RRGGBB or RRGGBBAA, with one digit or two for each; white for anything else.</summary>
    public static SKColor StringToColor(string? text)
    {
        int opacity = text is { Length: 4 or 8 } ? text.Length / 4 : 0;
        return SKColor.TryParse(text?[^opacity..] + text?[..^opacity], out var colour)
            ? colour
            : SKColors.White;
    }

    public static string ColorToString(SKColor c) =>
        $"{c.Red:X2}{c.Green:X2}{c.Blue:X2}{c.Alpha:X2}";

    [return: NotNullIfNotNull(nameof(texture))]
    public static Picture? TextureToSprite(Texture? texture) =>
        texture is null ? null : new TexturePicture(texture);

    /// <summary>Reads a PNG or JPEG file; null when there is none.</summary>
    public static Picture? GetSprite(string path) =>
        File.Exists(path) ? TextureToSprite(Texture.Decode(File.ReadAllBytes(path), path)) : null;

    /// <summary>Shows a file's picture as large as the box allows.</summary>
    public static bool SetImageSprite(Image? image, string path, Vector2 box)
    {
        if (image == null || GetSprite(path) is not { } picture)
            return false;
        var size = new Vector2(picture.Width, picture.Height);
        image.Picture = picture;
        image.Node.Size = size * MathF.Min(box.X / size.X, box.Y / size.Y);
        return true;
    }

    /// <summary>The middle part of a texture that fills a node without being squeezed, from 0 to 1.</summary>
    public static Edges AutoAdaptImage(Node node, Texture texture)
    {
        var share = node.Size / texture.Size;
        var margin = (Vector2.One - share / MathF.Max(share.X, share.Y)) / 2;
        return new(margin.X, margin.Y, 1 - margin.X, 1 - margin.Y);
    }
}
