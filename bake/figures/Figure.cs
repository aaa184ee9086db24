/*
 * Builds the mesh files of a person and of the shop dummy. Make gathers drafts from the face parts
 * and from SkinMesh, picks a material for each by its name, and turns them into meshes with Done.
 * Mannequin goes the same way with a blank head and one paint, then adds the plate from Stand.
 * Both start from File, which sets the skeleton and the two holding spots. Shapes and materials
 * have to be set while a part is still a draft.
 */
using System.Numerics;

namespace Bake;

/// <summary>A whole person without hair and clothes, as the game loads it.</summary>
public static class Figure
{
    /// <summary>
    /// These paths follow the pattern of FigureBaker.PicturePath and the names of its jobs, so a
    /// picture renamed there has to be renamed here too.
    /// </summary>
    const string Skin =
            "skin _MainTex=textures/faces/head_001.png _MaskTex=textures/faces/mask.png",
        BodySkin = "skin _MainTex=textures/faces/body_001.png",
        Inside = "eye _MainTex=textures/mouth.png";

    public static MeshFile Make(Body body, FigureDetail detail)
    {
        bool near = detail == FigureDetail.Near;
        FacePart[] face =
        [
            HeadMesh.Make(body, detail),
            new EyeBalls(body, near),
            new Brows(body, near),
            new Lashes(body, near),
        ];
        // Teeth and tongue join before the loop below, so that they get shapes like the rest of
        // the face.
        if (near)
            face = [.. face, Mouth.Teeth(body), Mouth.Tongue(body)];
        foreach (var part in face)
            part.AddShapes(body.RestingFace, near);

        var skin = new SkinMesh(body, detail);
        var file = File(body);
        // The area goes into the material as left, top, width and height. Invariant formatting
        // keeps a point in each number, since a decimal comma would mix with the commas between
        // them.
        var lips = LipPaint.Area;
        foreach (
            var draft in (Draft[])[.. face.Select(part => part.Draft), .. skin.Trunk(), skin.Feet()]
        )
        {
            // The hands never turn up here by name, because Trunk appends them to "Body". Whatever
            // has no case of its own gets the picture of the mouth's inside, as teeth and tongue
            // do, so a draft with a new name needs a new case.
            draft.Material = draft.Name switch
            {
                "Head" => FormattableString.Invariant(
                    $"{Skin} _MouthArea={lips.Left},{lips.Top},{lips.Width},{lips.Height}"
                ),
                "Body" or "Foot" => BodySkin,
                "Suit" => body == Body.Woman ? "cloth _Color=#F1D9CF" : "cloth _Color=#9FB4C4",
                "EyeBall" =>
                    "eye _MainTex=textures/eyecolor/eyecolor_001.png _GlintTex=textures/glint.png",
                "EyeBrow" => "decal _MainTex=textures/faces/eyebrow_001.png",
                "Eyelash" => "decal _MainTex=textures/eyelash/eyelash_001.png",
                _ => Inside,
            };
            file.Meshes.Add(draft.Done());
        }
        return file;
    }

    /// <summary>The same body without a face, in a shade that white and black both stand out against, on a brass foot.</summary>
    public static MeshFile Mannequin()
    {
        const string paint = "gloss _Color=#DDC5B0 _TrimColor=#DDC5B0 _Gloss=0.10",
            brass = "gloss _Color=#C9A45C _Gloss=0.5";
        var body = Body.Woman;
        // Records compare by value, so this detail still differs from Far and SkinMesh makes the
        // elbows as for a near figure.
        var skin = new SkinMesh(body, FigureDetail.Near with { Trunk = 2500 });
        var file = File(body);
        foreach (var draft in (Draft[])[skin.BlankHead(), .. skin.Trunk(suit: false), skin.Feet()])
        {
            draft.Material = paint;
            file.Meshes.Add(draft.Done());
        }
        var stand = Stand();
        stand.Material = brass;
        file.Meshes.Add(stand.Done());
        return file;
    }

    static MeshFile File(Body body)
    {
        var file = new MeshFile { Skeleton = body.Skeleton() };
        file.Spots["HoldL"] = body.Hold;
        file.Spots["HoldR"] = body.Hold with { X = -body.Hold.X };
        return file;
    }

    /// <summary>A round plate under the feet.</summary>
    static Draft Stand()
    {
        const int around = 33;
        // radius, height, and which way it looks there
        (float Radius, float Height, Vector2 Normal)[] profile =
        [
            (0.001f, 0.002f, new(0, 1)),
            (0.176f, 0.002f, new(0, 1)),
            (0.182f, -0.001f, new(0.7f, 0.7f)),
            (0.184f, -0.012f, new(1, 0)),
        ];
        var stand = new Draft("Stand", "");
        var (bones, weights) = new BoneShares(Bone.Hips).Pack();
        for (int i = 0; i < around; i++)
        {
            // Dividing by 32 and not 33 makes steps of 11.25 degrees, so the last column lands on
            // the first and closes the ring.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (around - 1));
            foreach (var (radius, height, normal) in profile)
                stand.Add(
                    new()
                    {
                        Place = new(sin * radius, height, cos * radius + 0.035f),
                        Normal = Vector3.Normalize(new(sin * normal.X, normal.Y, cos * normal.X)),
                        Tangent = Vector3.UnitY,
                        Colour = Draft.Colour(1),
                        Bones = bones,
                        Weights = weights,
                    }
                );
        }
        // Corners were added column by column, four of the profile in each, which makes 33 * 4 =
        // 132; swapping the two loops would break this grid.
        stand.Grid(0, around, profile.Length);
        return stand;
    }
}
