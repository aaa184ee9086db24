using SkiaSharp;

namespace Hemline;

/// <summary>A character's face, skin, make-up and hair colour. Each is a picture or a colour of one mesh, so it changes at once.</summary>
public sealed class KivoRoleLooks : KivoRoleUnitBase
{
    public const string HairCategory = "hair";

    /// <summary>The property of hair that holds its colour map.</summary>
    public const string HairMap = "_DyeTex";

    int hairColour;

    IEnumerable<ModelPart> Hair =>
        Owner
            .Dress.GetDressItemsByCategory(HairCategory)
            .SelectMany(static hair => hair.ItemRenderers);

    FigurePaint Paint => new(Owner.Dress.GetRenderer);

    /// <summary>People whose looks no record keeps have them from the start.</summary>
    public override void Init(KivoRoleEntity owner)
    {
        base.Init(owner);
        owner.Dress.OnRendererChanged += OnRendererChanged;
        if (!owner.Dress.IsReady || FigureLook.Of(owner.RoleHolder.id) is not { } look)
            return;
        Paint.Show(look);
        SetFaceShape(look.Face);
        SetHairColour(look.HairColour);
    }

    public void SetSkinColour(SKColor tone) => Paint.Tint(tone);

    public void SetEyes(int number) => Paint.Eyes(number);

    public void SetLashes(int number) => Paint.Lashes(number);

    public void SetLids(int number) => Paint.Shadow(number);

    public void SetLips(int number) => Paint.Lips(number);

    public void SetFace(int face, int skin)
    {
        SetFaceShape(face);
        Paint.Face(face, skin);
    }

    /// <summary>Gives her a face, and the build that belongs to it.</summary>
    public void SetFaceShape(int face)
    {
        if (Owner.Dress.Bones?.Node.Get<FaceShapes>() is not { } shapes)
            return;
        FigureModel.Shape(shapes, face);
        Owner.Animation.Face = $"customer_{face:D3}";
    }

    /// <summary>Dyes her hair. The colour stays when she has her hair done, and washes a colour map out.</summary>
    public void SetHairColour(int number)
    {
        hairColour = number;
        Paint.HairColour(Hair, number);
        foreach (var mesh in Hair)
            mesh.Material.Set(HairMap, (Texture?)null);
    }

    /// <summary>The hairstyle that she wears now takes its colours from this picture alone.</summary>
    public void SetHairMap(Texture? map)
    {
        foreach (var mesh in Hair)
        {
            mesh.Material.Set(HairMap, map);
            mesh.Material.Set("_Hue", SKColors.Empty);
        }
    }

    void OnRendererChanged(ModelPart mesh, bool added)
    {
        if (added && mesh.SharedMaterial.Kind == "hair")
            HairColorData.Instance.GetPaintData(hairColour)?.Apply(mesh.Material);
    }
}
