using System.Globalization;
using System.Numerics;

namespace Bake;

public enum Finish
{
    Cloth,

    /// <summary>Leather, satin, metal, lacquer.</summary>
    Gloss,
    Skin,
    Hair,

    /// <summary>Eyeballs: nearly unlit, so that they never die in a shadow.</summary>
    Eye,

    /// <summary>Lashes and brows: lie on what is below them, drawn last.</summary>
    Decal,
}

/// <summary>What a mesh is drawn with.</summary>
public sealed record Look(Finish Finish, Texels? Colour = null)
{
    /// <summary>
    /// What lies over the second coordinates. Cloth: seams and folds, grey leaves the cloth as it is. Skin: red gloss, green unlit, blue no
    /// shadow. Eye: the window's glint.
    /// </summary>
    public Texels? Detail { get; init; }
    public Vector3 Tint { get; init; } = Vector3.One;

    /// <summary>Second colour of cloth, where the vertex colour's green is 0.</summary>
    public Vector3 Trim { get; init; } = Vector3.One;

    /// <summary>1 / the cloth's own brightness, so that the second colour can show its weave where the vertex colour's blue is 0; 0 for prints.</summary>
    public float Weave { get; init; }

    /// <summary>How often the texture repeats in one unit of the coordinates.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>The colour of the scalp, where the vertex colour's blue is 0.</summary>
    public Vector3 HairColour { get; init; } = new(0.30f, 0.17f, 0.11f);
    public float Shine { get; init; } = 0.05f;

    /// <summary>Reads the line that a mesh names its material with: "cloth _MainTex=fabrics/linen.png _Scale=4 _Gloss=0.1".</summary>
    public static Look Parse(string material, Func<string, Texels?> textures)
    {
        string[] words = material.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var set = words
            .Skip(1)
            .Select(w => w.Split('=', 2))
            .Where(w => w.Length == 2)
            .ToDictionary(w => w[0], w => w[1]);
        Vector3 Colour(string name) =>
            set.TryGetValue(name, out string? hex) ? Rgb(hex) : Vector3.One;
        float Number(string name, float otherwise) =>
            set.TryGetValue(name, out string? text)
                ? float.Parse(text, CultureInfo.InvariantCulture)
                : otherwise;
        Texels? Texture(string name) =>
            set.TryGetValue(name, out string? path) ? textures(path) : null;
        var finish =
            words.Length > 0 && Enum.TryParse<Finish>(words[0], true, out var known)
                ? known
                : Finish.Cloth;
        return new(finish, Texture("_MainTex"))
        {
            Detail = Texture("_DetailTex") ?? Texture("_MaskTex") ?? Texture("_GlintTex"),
            Tint = Colour("_Color"),
            Trim = Colour("_TrimColor"),
            Weave = Number("_Weave", 0),
            Scale = Number("_Scale", 1),
            Shine = Number(
                "_Gloss",
                finish == Finish.Gloss ? 0.32f
                    : finish == Finish.Hair ? 0.2f
                    : 0.03f
            ),
        };
    }

    /// <summary>Reads "#F2C4B0".</summary>
    public static Vector3 Rgb(string hex)
    {
        uint c = Convert.ToUInt32(hex.TrimStart('#'), 16);
        return new Vector3((c >> 16) & 255, (c >> 8) & 255, c & 255) / 255;
    }
}
