using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>Changes single looks of a person: each is a picture or a colour of one mesh.</summary>
public static class FigurePaint
{
    public static void Eyes(Model person, int number) =>
        Put(person, "EyeBall", "_MainTex", $"eyecolor/eyecolor_{number:D3}");

    public static void Lashes(Model person, int number) =>
        Put(person, "Eyelash", "_MainTex", $"eyelash/eyelash_{number:D3}");

    public static void Shadow(Model person, int number) =>
        Put(person, "Head", "_EyelineTex", $"eyeshadow/eyeshadow_{number:D3}");

    public static void Lips(Model person, int number) =>
        Put(person, "Head", "_MixTex", $"lipstick/color_{number:D3}");

    /// <summary>Mouth and brows belong to the face, the skin may be another's.</summary>
    public static void Face(Model person, int face, int skin)
    {
        Put(person, "Head", "_MouthTex", $"faces/lipstick_{face:D3}");
        Put(person, "EyeBrow", "_MainTex", $"faces/eyebrow_{face:D3}");
        Put(person, "Head", "_MainTex", $"faces/head_{skin:D3}");
        Put(person, "Body", "_MainTex", $"faces/body_{face:D3}");
        Put(person, "Foot", "_MainTex", $"faces/body_{face:D3}");
    }

    public static void Tint(Model person, SKColor tone)
    {
        foreach (var name in (string[])["Head", "Body", "Foot"])
            person
                .Find(name)
                ?.Material.Set(
                    "_Color",
                    new Vector4(SkinTone.On(new Vector3(tone.Red, tone.Green, tone.Blue) / 255), 1)
                );
    }

    /// <summary>The scalp shines through between the roots, so it is dyed with the hair.</summary>
    public static void HairColour(Model hair, Model? person, int number)
    {
        if (HairColorData.Instance.GetPaintData(number) is not { } dye)
            return;
        foreach (var part in hair.Parts)
            dye.Apply(part.Material);
        person
            ?.Find("Head")
            ?.Material.Set("_ScalpColor", HairColorData.Instance.Swatches[number - 1]);
    }

    static void Put(Model person, string part, string property, string picture)
    {
        if (person.Find(part) is { } mesh)
            mesh.Material.Set(property, Resources.Load<Texture>(picture));
    }
}
