using System.Numerics;

namespace Engine;

/// <summary>
/// Dyes hair: "_Hue" gives the new hue. A saturation below "_SaturMin" and a light above "_LightMax" are bent by their ratio and addition.
/// A clear "_Hue" leaves the hair as it grew.
/// </summary>
static class HairColour
{
    /// <summary>All hair takes a dye as if it had this colour: with it dyes come out as their buttons show them.</summary>
    const float Saturation = .78f,
        Light = .87f;

    public static Vector4 Dye(Material hair, Vector4 own)
    {
        var hue = hair.Vector("_Hue");
        if (hue.W == 0)
            return own;
        float saturation = Saturation,
            light = Light;
        if (saturation < hair.GetFloat("_SaturMin"))
            saturation = hair.GetFloat("_SaturAdd") + hair.GetFloat("_SaturRatio") * saturation;
        if (light > hair.GetFloat("_LightMax"))
            light = hair.GetFloat("_LightAdd") + hair.GetFloat("_LightRatio") * light;
        // below 0 a saturation turns to the opposite hue, above 1 it leaves a channel out: only the colour has limits
        var dyed = Paint(HueOf(hue), saturation, light);
        return new(Vector3.Clamp(dyed, Vector3.Zero, Vector3.One), own.W);
    }

    static float HueOf(Vector4 c)
    {
        float high = MathF.Max(c.X, MathF.Max(c.Y, c.Z)),
            span = high - MathF.Min(c.X, MathF.Min(c.Y, c.Z));
        if (span < 1e-5f)
            return 0;
        return high == c.X ? (c.Y - c.Z) / span + 6
            : high == c.Y ? (c.Z - c.X) / span + 2
            : (c.X - c.Y) / span + 4;
    }

    static Vector3 Paint(float hue, float saturation, float light)
    {
        float Part(float shift)
        {
            float k = (shift + hue) % 6;
            return light * (1 - saturation * Math.Clamp(MathF.Min(k, 4 - k), 0, 1));
        }
        return new(Part(5), Part(3), Part(1));
    }
}
