using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>Changes single looks of a person: each is a picture or a colour of one mesh.</summary>
/// <param name="find">Her meshes by name.</param>
public readonly struct FigurePaint(Func<string, ModelPart?> find)
{
    /// <summary>All but the hair.</summary>
    public void Show(FigureLook look)
    {
        Face(look.Face, look.Skin);
        Eyes(look.Eyes);
        Lashes(look.Lashes);
        Lips(look.Lips);
        Shadow(look.Shadow);
        if (look.Tint is { } tone)
            Tint(tone);
    }

    public void Eyes(int number) => Put("EyeBall", "_MainTex", $"eyecolor/eyecolor_{number:D3}");

    public void Lashes(int number) => Put("Eyelash", "_MainTex", $"eyelash/eyelash_{number:D3}");

    public void Shadow(int number) =>
        Put("Head", "_EyelineTex", $"eyeshadow/eyeshadow_{number:D3}");

    public void Lips(int number) => Put("Head", "_MixTex", $"lipstick/color_{number:D3}");

    /// <summary>Mouth and brows belong to the face, the skin may be another's.</summary>
    public void Face(int face, int skin)
    {
        Put("Head", "_MouthTex", $"faces/lipstick_{face:D3}");
        Put("EyeBrow", "_MainTex", $"faces/eyebrow_{face:D3}");
        Put("Head", "_MainTex", $"faces/head_{skin:D3}");
        Put("Body", "_MainTex", $"faces/body_{face:D3}");
        Put("Foot", "_MainTex", $"faces/body_{face:D3}");
    }

    public void Tint(SKColor tone)
    {
        var colour = new Vector4(
            SkinTone.On(new Vector3(tone.Red, tone.Green, tone.Blue) / 255),
            1
        );
        foreach (string name in (string[])["Head", "Body", "Foot"])
            find(name)?.Material.Set("_Color", colour);
    }

    /// <summary>The scalp shines through between the roots, so it is dyed with the hair.</summary>
    public void HairColour(IEnumerable<ModelPart> hair, int number)
    {
        if (HairColorData.Instance.GetPaintData(number) is not { } dye)
            return;
        foreach (var part in hair)
        {
            dye.Apply(part.Material);
            find("Head")?.Material.Set("_ScalpColor", HairColorData.OnScalp(part.Material.Shown));
        }
    }

    void Put(string part, string property, string picture) =>
        find(part)?.Material.Set(property, Resources.Load<Texture>(picture));
}
