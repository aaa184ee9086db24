using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// What a surface is made of: one of the kinds that the renderer can draw, and its named properties. A property that was never set has
/// the kind's own value.
/// </summary>
public sealed class Material(string kind = "room") : Thing
{
    readonly Dictionary<string, Vector4> numbers = new(StringComparer.Ordinal);
    readonly Dictionary<string, Texture?> textures = new(StringComparer.Ordinal);
    readonly Dictionary<string, Vector4> shifts = new(StringComparer.Ordinal);

    readonly SortedSet<string> keywords = new(StringComparer.Ordinal);

    public string Name { get; set; } = kind;

    /// <summary>"skin", "cloth", "gloss", "hair", "eye", "decal", "room", "glow", "flat" or "toon".</summary>
    public string Kind { get; set; } = kind;

    /// <summary>Materials with a higher order are drawn later: solid things have 2000, what one sees through 3000. -1 leaves it to the kind.</summary>
    public int Order { get; set; } = -1;

    /// <summary>Notes for tools, by name. The renderer reads none of them.</summary>
    public Dictionary<string, string> Tags => field ??= new(StringComparer.Ordinal);

    /// <summary>The keywords that are switched on, with spaces between them.</summary>
    internal string Keywords { get; private set; } = "";

    /// <summary>The material is mixed with what lies behind it. A "_DstBlend" of its own overrules the kind.</summary>
    internal bool Blends =>
        numbers.TryGetValue("_DstBlend", out var factor)
            ? factor.X != 0
            : MaterialKind.Of(Kind).Blends;

    /// <summary>The material hides nothing that is drawn later. A "_ZWrite" of its own overrules the kind.</summary>
    internal bool KeepsDepth =>
        numbers.TryGetValue("_ZWrite", out var writes)
            ? writes.X == 0
            : MaterialKind.Of(Kind).KeepsDepth;

    internal int Changes { get; private set; }

    public SKColor Colour
    {
        get => GetColour("_Color");
        set => Set("_Color", value);
    }

    public Texture? Texture
    {
        get => GetTexture("_MainTex");
        set => Set("_MainTex", value);
    }

    public bool Has(string name) =>
        numbers.ContainsKey(name)
        || textures.ContainsKey(name)
        || MaterialKind.Of(Kind).Defaults.ContainsKey(name);

    public bool HasKeyword(string keyword) => keywords.Contains(keyword);

    /// <summary>A keyword switches a feature of the shader.</summary>
    public void SetKeyword(string keyword, bool on)
    {
        _ = on ? keywords.Add(keyword) : keywords.Remove(keyword);
        Keywords = string.Join(' ', keywords);
        Changes++;
    }

    public float GetFloat(string name) => Vector(name).X;

    public int GetInt(string name) => (int)MathF.Round(Vector(name).X);

    public SKColor GetColour(string name)
    {
        var v = Vector4.Clamp(Vector(name), Vector4.Zero, Vector4.One) * 255;
        return new(
            (byte)MathF.Round(v.X),
            (byte)MathF.Round(v.Y),
            (byte)MathF.Round(v.Z),
            (byte)MathF.Round(v.W)
        );
    }

    internal bool IsUnpacked
    {
        get
        {
            foreach (var texture in textures.Values)
                if (texture is { IsUnpacked: false })
                    return false;
            return true;
        }
    }

    public Texture? GetTexture(string name) => textures.GetValueOrDefault(name).Live();

    public void Set(string name, float value) => Set(name, new Vector4(value, value, value, 1));

    public void Set(string name, SKColor value) => Set(name, Engine.Texture.ToVector(value));

    public void Set(string name, Vector4 value)
    {
        numbers[name] = value;
        Changes++;
    }

    public void Set(string name, Texture? value)
    {
        value?.Unpack();
        textures[name] = value;
        Changes++;
    }

    /// <summary>Somebody is about to wear it: its textures are unpacked beside the game.</summary>
    internal void Unpack()
    {
        foreach (var texture in textures.Values)
            texture?.Unpack();
    }

    /// <summary>Nobody wears it yet: textures that were never drawn stay as small as their files.</summary>
    public void Rest()
    {
        foreach (var texture in textures.Values)
            texture?.Rest();
    }

    /// <summary>Moves a texture over its surface, in parts of its size.</summary>
    public void SetOffset(string texture, Vector2 offset)
    {
        var shift = shifts.GetValueOrDefault(texture, new(0, 0, 1, 1));
        shifts[texture] = new(offset, shift.Z, shift.W);
    }

    internal Vector4 Vector(string name) =>
        numbers.TryGetValue(name, out var v)
            ? v
            : MaterialKind.Of(Kind).Defaults.GetValueOrDefault(name);

    /// <summary>The main colour as it is drawn.</summary>
    public Vector4 Shown =>
        Kind == "hair" ? HairColour.Dye(this, Vector("_Color")) : Vector("_Color");

    internal Vector4 Shift(string texture) =>
        shifts.TryGetValue(texture, out var s) ? s : new(0, 0, 1, 1);

    public Material Copy()
    {
        var copy = new Material(Kind) { Name = Name, Order = Order };
        foreach (var (name, value) in numbers)
            copy.numbers[name] = value;
        foreach (var (name, value) in textures)
            copy.textures[name] = value;
        foreach (var (name, value) in shifts)
            copy.shifts[name] = value;
        foreach (string keyword in keywords)
            copy.SetKeyword(keyword, true);
        foreach (var (name, value) in Tags)
            copy.Tags[name] = value;
        return copy;
    }

    /// <summary>
    /// "cloth _Color=#CF2350 _MainTex=textures/linen.png _Scale=4": a kind and its properties, as meshes name their material.
    /// </summary>
    public static Material Parse(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var material = new Material(words.Length > 0 ? words[0] : "room") { Name = text };
        foreach (string word in words.Skip(1))
        {
            int cut = word.IndexOf('=');
            if (cut < 0)
                throw new FormatException($"'{word}' sets no property of {words[0]}");
            string name = word[..cut],
                value = word[(cut + 1)..];
            if (value.StartsWith('#'))
                material.Set(name, SKColor.Parse(value));
            else if (
                float.TryParse(
                    value,
                    NumberStyles.Float,
                    CultureInfo.InvariantCulture,
                    out float number
                )
            )
                material.Set(name, number);
            else if (value.Split(',') is { Length: 4 } four)
                material.Set(
                    name,
                    new Vector4(
                        Array.ConvertAll(four, n => float.Parse(n, CultureInfo.InvariantCulture))
                    )
                );
            else
            {
                var picture = Resources.Load<Texture>(value);
                if (name == "_MainTex" && MaterialKind.Of(material.Kind).IsWoven)
                    picture?.Fades = true;
                material.Set(name, picture);
            }
        }
        return material;
    }
}
