using System.Text;
using System.Text.RegularExpressions;
using SkiaSharp;
using Svg.Skia;

namespace Engine;

/// <summary>Finds pictures by name: sprites of the content, then what the bake made, then files of the player's own.</summary>
public static partial class Pictures
{
    static readonly string[] endings = ["", ".png", ".jpg"];

    /// <summary>The names of all sprites and baked pictures.</summary>
    public static IEnumerable<string> Names =>
        Directory
            .EnumerateFiles(
                Path.Combine(Files.Content, "sprites"),
                "*.svg",
                SearchOption.AllDirectories
            )
            .Select(f =>
                Path.GetRelativePath(Path.Combine(Files.Content, "sprites"), f)[..^4]
                    .Replace('\\', '/')
            )
            .Concat(Resources.Baked.Paths.Where(p => p.EndsWith(".png")).Select(p => p[..^4]));

    /// <summary>Null when there is none, or when it is damaged.</summary>
    public static Picture? Load(string name)
    {
        string drawing = Path.Combine(Files.Content, "sprites", name + ".svg");
        if (File.Exists(drawing))
            return Draw(File.ReadAllText(drawing), name);
        if (Resources.Baked.Load(name + ".svg") is { } drawn)
            return Draw(Encoding.UTF8.GetString(drawn), name);
        foreach (string ending in endings)
            if (Resources.Baked.Load(name + ending) is { } bytes)
                return Decode(bytes, name);
        return Path.IsPathRooted(name) && File.Exists(name)
            ? Decode(File.ReadAllBytes(name), name)
            : null;
    }

    static VectorPicture? Draw(string text, string name)
    {
        bool isSign = !Coloured().IsMatch(text);
        return new SKSvg().FromSvg(text) is { } drawing
            ? new VectorPicture(drawing) { Name = name, IsSign = isSign }
            : null;
    }

    [GeneratedRegex("\"#(?!fff\"|ffffff\")[0-9a-f]{3,8}\"", RegexOptions.IgnoreCase)]
    private static partial Regex Coloured();

    public static Picture? Decode(byte[] bytes, string name = "") =>
        Unpack(bytes, name) is { } image ? new BitmapPicture(image) { Name = name } : null;

    internal static SKImage? Unpack(byte[] bytes, string name)
    {
        using var bitmap = Whole(bytes, name);
        return bitmap is null ? null : SKImage.FromBitmap(bitmap);
    }

    internal static SKBitmap Blank(SKImageInfo info)
    {
        using (Heap.ApartFor(info.BytesSize))
            return new(info);
    }

    /// <summary>Null, logged, for a damaged file. Left to itself the decoder hands out the half that it could read.</summary>
    internal static SKBitmap? Whole(byte[] bytes, string name)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        if (codec is not null)
        {
            var info = codec.Info.WithColorSpace(null);
            var bitmap = Blank(
                info.AlphaType == SKAlphaType.Unpremul
                    ? info.WithAlphaType(SKAlphaType.Premul)
                    : info
            );
            if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) == SKCodecResult.Success)
            {
                bitmap.SetImmutable(); // an image then shares its pixels, and copies none
                return bitmap;
            }
            bitmap.Dispose();
        }
        Log.Error($"the picture '{name}' is damaged");
        return null;
    }
}
