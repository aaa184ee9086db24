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

/// <summary>The typefaces of content/fonts. Letters that they lack come from the system. Fonts need no graphics context.</summary>
public static class Fonts
{
    static readonly string[] files =
    [
        "Inter-Regular",
        "Inter-Medium",
        "Inter-SemiBold",
        "Inter-Bold",
        "Lora_700Bold_Italic",
    ];
    static readonly SKTypeface[] faces = Array.ConvertAll(
        files,
        static name => SKTypeface.FromFile(Path.Combine(Files.Content, "fonts", name + ".ttf"))
    );
    static readonly Dictionary<(SKTypeface, float), SKFont> fonts = [];
    static readonly Dictionary<SKTypeface, SKShaper> shapers = [];
    static readonly Dictionary<(int Character, SKFontStyleWeight Weight), SKTypeface?> others = [];
    static string language = "en";

    /// <summary>Chinese, Japanese and Korean share characters but not their shapes.</summary>
    public static string Language
    {
        get => language;
        set
        {
            if (language == value)
                return;
            language = value;
            others.Clear();
            Changed++;
        }
    }

    /// <summary>Counts up when text has to be shaped anew.</summary>
    internal static int Changed { get; private set; }

    /// <summary>Shared: it must not be disposed.</summary>
    public static SKTypeface Typeface(Face face) => faces[(int)face];

    /// <summary>Shared: one native font for each face and size.</summary>
    internal static SKFont Get(SKTypeface face, float size)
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

    internal static SKShaper Shaper(SKTypeface face) =>
        shapers.TryGetValue(face, out var shaper) ? shaper : shapers[face] = new(face);

    public static bool CanShow(string text) => text.EnumerateRunes().All(CanShow);

    /// <summary>Says whether a character would be drawn as itself, not as an empty box. Joiners and variation selectors need no shape.</summary>
    internal static bool CanShow(Rune character) =>
        character.Value is 0x200C or 0x200D or (>= 0xFE00 and <= 0xFE0F)
        || Get(For(character, Face.Body), 20).ContainsGlyph(character.Value);

    /// <summary>Says whether a text shows nothing, as blanks, joiners and direction marks do.</summary>
    public static bool IsBlank(string text) =>
        !new ShapedText(text, Face.Body, false, false).HasInk;

    /// <summary>The face that can show a character: the wanted one, or the system's.</summary>
    internal static SKTypeface For(Rune character, Face face)
    {
        var own = Typeface(face);
        if (Get(own, 20).ContainsGlyph(character.Value))
            return own;
        var weight = face switch
        {
            Face.Body => SKFontStyleWeight.Normal,
            Face.Medium => SKFontStyleWeight.Medium,
            _ => SKFontStyleWeight.Bold,
        };
        if (!others.TryGetValue((character.Value, weight), out var other))
        {
            using var style = new SKFontStyle(
                weight,
                SKFontStyleWidth.Normal,
                SKFontStyleSlant.Upright
            );
            others[(character.Value, weight)] = other = SKFontManager.Default.MatchCharacter(
                null,
                style,
                [language],
                character.Value
            );
        }
        return other ?? own;
    }
}
