using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>Turns meshes into dotted toon cloth, on which the rendering modes can be told apart.</summary>
static class MaterialSamples
{
    const int Side = 32;

    public static void Show(List<ModelPart> meshes, ZQShaderRenderingMode mode, string[] keywords)
    {
        var dots = Dots();
        foreach (var material in meshes.Select(static mesh => mesh.Material))
        {
            material.Kind = "toon";
            material.Texture = dots;
            ZQShaderUtil.SetupMaterialWithRenderingMode(material, mode, -1);
            foreach (string keyword in keywords)
                material.SetKeyword(keyword, true);
            Log.Plain($"{mode} in queue {material.Order}");
        }
    }

    /// <summary>The dot is thin enough to be cut out, the ground round it is not.</summary>
    static Texture Dots()
    {
        var dots = new Texture(Side, Side);
        for (int y = 0; y < Side; y++)
        for (int x = 0; x < Side; x++)
        {
            bool inDot = Vector2.Distance(new(x, y), new(Side / 2f)) < Side / 3f;
            dots[x, y] = SKColors.White.WithAlpha(inDot ? (byte)60 : (byte)170);
        }
        return dots;
    }
}
