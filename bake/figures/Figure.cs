using System.Numerics;

namespace Bake;

/// <summary>A whole person without hair and clothes, as the game loads it.</summary>
public static class Figure
{
    const string Skin =
            "skin _MainTex=textures/faces/head_001.png _MaskTex=textures/faces/mask.png",
        BodySkin = "skin _MainTex=textures/faces/body_001.png",
        Mouth = "eye _MainTex=textures/mouth.png";

    public static MeshFile Make(Body body, FigureDetail detail)
    {
        var near = detail == FigureDetail.Near;
        var file = new MeshFile { Skeleton = body.Skeleton() };
        var rest = body.RestingFace;

        FacePart[] face =
        [
            HeadMesh.Make(body, detail.Head),
            new EyeBalls(body),
            Bake.Mouth.Teeth(body),
            Bake.Mouth.Tongue(body),
            new Brows(body),
            new Lashes(body),
        ];
        Draft[] drafts =
        [
            .. face.Select(part => part.Draft),
            .. new SkinMesh(body, detail).Trunk(),
            new SkinMesh(body, detail).Feet(),
        ];
        foreach (var part in face)
            part.AddShapes(rest, near);
        foreach (var draft in drafts)
        {
            draft.Material = draft.Name switch
            {
                "Head" => Skin,
                "Body" or "Foot" => BodySkin,
                "Suit" => body == Body.Woman ? "cloth _Color=#F1D9CF" : "cloth _Color=#9FB4C4",
                "EyeBall" =>
                    "eye _MainTex=textures/eyecolor/eyecolor_001.png _GlintTex=textures/glint.png",
                "EyeBrow" => "decal _MainTex=textures/faces/eyebrow_001.png",
                "Eyelash" => "decal _MainTex=textures/eyelash/eyelash_001.png",
                _ => Mouth,
            };
            file.Meshes.Add(draft.Done());
        }

        // where a bag hangs
        var hold = body.Wrist + body.ArmAxis * 0.088f * body.Hand.Size + new Vector3(0, 0, 0.004f);
        file.Spots["HoldL"] = hold;
        file.Spots["HoldR"] = hold with { X = -hold.X };
        return file;
    }
}
