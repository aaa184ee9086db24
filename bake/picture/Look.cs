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
    /// <summary>Over the second coordinates. Cloth: seams and folds, grey leaves the cloth as it is. Skin: red gloss, green unlit, blue no shadow. Eye: the window's glint.</summary>
    public Texels? Detail { get; init; }
    public Vector3 Tint { get; init; } = Vector3.One;

    /// <summary>Of the scalp, where the vertex colour's blue is 0.</summary>
    public Vector3 HairColour { get; init; } = new(0.30f, 0.17f, 0.11f);
    public float Shine { get; init; } = 0.05f;

    /// <summary>From "#F2C4B0".</summary>
    public static Vector3 Rgb(string hex)
    {
        var c = Convert.ToUInt32(hex.TrimStart('#'), 16);
        return new Vector3((c >> 16) & 255, (c >> 8) & 255, c & 255) / 255;
    }
}
