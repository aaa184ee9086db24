using System.Numerics;

namespace Hemline;

/// <summary>How one colour dyes hair.</summary>
public sealed class HairPaintingData
{
    /// <summary>The dye takes the place of the hair's hue. Only the hair's own colour does not.</summary>
    public bool replaceHue = true;

    /// <summary>In degrees, up to 359.</summary>
    public float hue;

    /// <summary>Saturations below x become y times themselves and z more.</summary>
    public Vector3 saturationFix = new(0, 1, 0.1f);

    /// <summary>Lights above x become y times themselves and z more.</summary>
    public Vector3 lightFix = new(2, 0.5f, 3);

    /// <summary>The colour's number, from 1.</summary>
    public int index;

    /// <summary>Dyes a hair material.</summary>
    public void Apply(Material hair)
    {
        if (!replaceHue)
        {
            hair.Set("_Hue", Vector4.Zero);
            return;
        }
        hair.Set("_Hue", SkiaSharp.SKColor.FromHsv(hue / 359 * 360, 50, 50));
        hair.Set("_SaturMin", saturationFix.X);
        hair.Set("_SaturRatio", saturationFix.Y);
        hair.Set("_SaturAdd", saturationFix.Z);
        hair.Set("_LightMax", lightFix.X);
        hair.Set("_LightRatio", lightFix.Y);
        hair.Set("_LightAdd", lightFix.Z);
    }
}
