using System.Text;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Engine;

public enum Face
{
    Body,
    Medium,
    Strong,
    Bold,
    Display,
}

/// <summary>Inter comes inside its package's assembly, the display face as a file. Needs no graphics context.</summary>
static class Fonts
{
    static readonly string[] files =
    [
        "Inter-Regular",
        "Inter-Medium",
        "Inter-SemiBold",
        "Inter-Bold",
        "Lora_700Bold_Italic",
    ];
    static readonly Dictionary<string, SKTypeface> faces = Load();
    static readonly Dictionary<(SKTypeface, float), SKFont> fonts = [];
    static readonly Dictionary<SKTypeface, SKShaper> shapers = [];
    static readonly Dictionary<int, SKTypeface?> others = []; // by character: the system's face for what ours lack

    public static SKTypeface Typeface(Face face) => faces[files[(int)face]];

    /// <summary>Shared: one native font for each face and size.</summary>
    public static SKFont Get(SKTypeface face, float size)
    {
        if (!fonts.TryGetValue((face, size), out var font))
            fonts[(face, size)] = font = new(face, size)
            {
                Subpixel = true,
                Hinting = SKFontHinting.None,
                Edging = SKFontEdging.Antialias,
            };
        return font;
    }

    public static SKShaper Shaper(SKTypeface face) =>
        shapers.TryGetValue(face, out var shaper) ? shaper : shapers[face] = new(face);

    /// <summary>Pieces that one face can show each.</summary>
    public static IEnumerable<(string Part, SKTypeface Face)> Split(string text, SKTypeface own)
    {
        int from = 0,
            at = 0;
        var current = own;
        foreach (var rune in text.EnumerateRunes())
        {
            var face =
                Rune.IsWhiteSpace(rune) ? current
                : Get(own, 20).ContainsGlyph(rune.Value) ? own
                : Other(rune.Value) ?? own;
            if (face != current && at > from)
            {
                yield return (text[from..at], current);
                from = at;
            }
            current = face;
            at += rune.Utf16SequenceLength;
        }
        if (at > from)
            yield return (text[from..at], current);
    }

    static SKTypeface? Other(int character) =>
        others.TryGetValue(character, out var face)
            ? face
            : others[character] = SKFontManager.Default.MatchCharacter(character);

    static Dictionary<string, SKTypeface> Load()
    {
        var all = new Dictionary<string, SKTypeface>();
        using var stream = System
            .Reflection.Assembly.Load("Avalonia.Fonts.Inter")
            .GetManifestResourceStream("!AvaloniaResources")!;
        using var reader = new BinaryReader(stream, Encoding.UTF8);
        int index = reader.ReadInt32();
        reader.ReadInt32();
        var entries = new (string Path, int Offset, int Size)[reader.ReadInt32()];
        for (int i = 0; i < entries.Length; i++)
            entries[i] = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());
        foreach (var e in entries)
        {
            if (!e.Path.EndsWith(".ttf"))
                continue;
            stream.Position = 4 + index + e.Offset;
            using var data = SKData.CreateCopy(reader.ReadBytes(e.Size));
            all[Path.GetFileNameWithoutExtension(e.Path)] = SKTypeface.FromData(data);
        }
        foreach (
            var f in Directory.GetFiles(
                Path.Combine(AppContext.BaseDirectory, "content/fonts"),
                "*.ttf"
            )
        )
            all[Path.GetFileNameWithoutExtension(f)] = SKTypeface.FromFile(f);
        return all;
    }
}
