using System.Globalization;
using System.Numerics;

namespace Bake.Places;

/// <summary>What a surface of a place is made of, read from the line that names a mesh's material.</summary>
sealed class Stuff
{
    readonly Vector3 tint;
    readonly Texels? picture;
    readonly float scale,
        waves,
        mottle;

    public Stuff(string material, Func<string, Texels> pictures)
    {
        var set = material
            .Split(' ')
            .Select(word => word.Split('='))
            .Where(pair => pair.Length == 2)
            .ToDictionary(pair => pair[0], pair => pair[1]);
        float Number(string name, float otherwise = 0) =>
            set.TryGetValue(name, out string? text)
                ? float.Parse(text, CultureInfo.InvariantCulture)
                : otherwise;

        tint = Tones.Of(set.GetValueOrDefault("_Color", "FFFFFF"));
        picture = set.TryGetValue("_MainTex", out string? path) ? pictures(path) : null;
        scale = Number("_Scale", 1);
        waves = Number("_Waves");
        mottle = Number("_Mottle");
        Gloss = Number("_Gloss");
        Glow = Number("_Glow");
        Mirror = Number("_Mirror");
        Metal = Number("_Metal");
        Shadowless = Number("_Shadowless") > 0;
    }

    /// <summary>How strong the highlights of sun and lamps are.</summary>
    public float Gloss { get; }

    /// <summary>How much it glows. From 1 upwards it is light itself, and takes none.</summary>
    public float Glow { get; }

    /// <summary>How much of its surroundings it shows when seen straight on; seen flat it shows more.</summary>
    public float Mirror { get; }

    /// <summary>How much of it mirrors in its own colour.</summary>
    public float Metal { get; }
    public bool Shadowless { get; }

    public Vector3 ColourAt(Vector3 place, Vector2 uv, float blur)
    {
        var colour = tint;
        if (picture is not null)
            colour *= Tones.Linear(picture.At(uv * scale, blur).AsVector3());
        if (mottle == 0 || blur > 1)
            return colour;
        var flat = new Vector2(place.X + place.Y * .7f, place.Z + place.Y * 1.3f);
        return colour * (1 + mottle * (Noise.Clouds(flat * 2.5f) - .5f) * 2);
    }

    /// <summary>The normal of water that lies flat.</summary>
    public Vector3 Rippled(Vector3 place, Vector3 normal)
    {
        if (waves == 0)
            return normal;
        const float Step = .05f;
        var at = new Vector2(place.X * .6f, place.Z) / waves;
        float here = Noise.Clouds(at, 2);
        var slope = new Vector3(
            Noise.Clouds(at + new Vector2(Step, 0), 2) - here,
            0,
            Noise.Clouds(at + new Vector2(0, Step), 2) - here
        );
        return Vector3.Normalize(normal + slope * (.11f / Step));
    }
}
