/*
 * Turns a baked figure into exhibits for the studio. Person gives each mesh a look by its name and
 * passes it through Shaped, which mixes the face's shapes into the corners. Skin paints the
 * make-up onto the picture of the head beforehand. Pictures that are the same for everybody are
 * kept in lazy fields, painted at first use and shared by later calls.
 */
using System.Numerics;
using SkiaSharp;

namespace Bake;

/// <summary>Make-up in front of the bake's studio: the numbers of the sets that the game picks from.</summary>
public sealed record Makeup(SKColor Iris, int Lashes = 1, int Lips = 0, int Shadow = 0);

/// <summary>Puts a baked figure before the studio's lens as the game would show it: shapes mixed, layers of paint laid over each other.</summary>
public static class Portrayed
{
    static readonly Lazy<Texels> mask = new(() => new(SkinPaint.Mask())),
        glint = new(() => new(EyePaint.Glint())),
        mouth = new(() => new(LipPaint.Inside()));

    /// <summary>
    /// This is an iterator: nothing is painted until it is enumerated, and a second enumeration
    /// paints again. The hair colour only goes to the look of the head; no hair is added.
    /// </summary>
    public static IEnumerable<Exhibit> Person(
        MeshFile figure,
        Complexion who,
        Makeup makeup,
        FaceState face,
        Vector3 hair
    )
    {
        var skin = new Texels(Skin(who, makeup));
        var plain = new Vector3(who.Skin.Red, who.Skin.Green, who.Skin.Blue) / 255;
        foreach (var mesh in figure.Meshes)
        {
            // The names are those that Figure.Make switches on, and the two suit colours repeat
            // its hex values, so both places have to change together. Teeth and tongue take the
            // last case.
            var look = mesh.Name switch
            {
                "Head" => new Look(Finish.Skin, skin) { Detail = mask.Value, HairColour = hair },
                "Body" or "Foot" => new Look(Finish.Skin, Plain(who.Skin)),
                "Suit" => new Look(
                    Finish.Cloth,
                    Plain(who.Man ? new(0x9F, 0xB4, 0xC4) : new(0xF1, 0xD9, 0xCF))
                ),
                "EyeBall" => new Look(Finish.Eye, new(EyePaint.Iris(makeup.Iris)))
                {
                    Detail = glint.Value,
                },
                "EyeBrow" => new Look(Finish.Decal, new(BrowPaint.Brow(who))),
                "Eyelash" => new Look(Finish.Decal, new(PaintSets.Lashes(makeup.Lashes))),
                _ => new Look(Finish.Eye, mouth.Value),
            };
            yield return new(Shaped(mesh, face), look);
        }
    }

    static Texels Plain(SKColor colour) => new(Brush.Picture(4, 4, colour, _ => { }));

    static SKBitmap Skin(Complexion who, Makeup makeup)
    {
        var head = SkinPaint.Head(who);
        using var canvas = new SKCanvas(head);
        // The order counts: lipstick comes last, over the bare lips. Each layer is stretched over
        // the whole head, so its size may differ from the head's.
        foreach (
            var layer in (SKBitmap[])
                [PaintSets.Shadow(makeup.Shadow), LipPaint.Bare(who), PaintSets.Lips(makeup.Lips)]
        )
        {
            using var image = SKImage.FromBitmap(layer);
            canvas.DrawImage(
                image,
                new SKRect(0, 0, head.Width, head.Height),
                new SKSamplingOptions(SKCubicResampler.Mitchell)
            );
        }
        return head;
    }

    public static MeshData Shaped(MeshData mesh, FaceState face)
    {
        if (mesh.Shapes.Length == 0)
            return mesh;
        // The corners are copied because one figure is shown with many faces; moving its own would
        // carry each mood over into the next.
        var vertices = (Vertex[])mesh.Vertices.Clone();
        foreach (var shape in mesh.Shapes)
        {
            var strength = ShapeMix.Strength(shape.Name, name => face[name]);
            if (strength == 0)
                continue;
            // A shape lists only the corners it moves: entry i of Places and Normals belongs to
            // corner Corners[i]. Shapes add up, so a move of 0.004 at strength 0.5 adds 0.002 to
            // what others have done.
            for (var i = 0; i < shape.Corners.Length; i++)
            {
                ref var vertex = ref vertices[shape.Corners[i]];
                vertex.Place += shape.Places[i] * strength;
                vertex.Normal += shape.Normals[i] * strength;
            }
        }
        return new(mesh.Name, vertices, mesh.Triangles) { Material = mesh.Material };
    }
}
