using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;

namespace Bake;

/// <summary>Brings people before the studio's lens as the game would show them: shapes mixed, paint laid over the skin, hair on.</summary>
public sealed class Dressing(Content content)
{
    readonly Dictionary<int, HairStyle> styles = HairStyle.All(content).ToDictionary(s => s.Number);
    readonly ConcurrentDictionary<(Body, FigureDetail), Lazy<MeshFile>> bodies = [];
    readonly ConcurrentDictionary<(int, bool), MeshFile> hairs = [];
    readonly Texels mask = new(SkinPaint.Mask()),
        glint = new(EyePaint.Glint()),
        mouth = new(LipPaint.Inside()),
        strands = new(HairPaint.Strands()),
        curls = new(HairPaint.Curls());

    public IEnumerable<Exhibit> Exhibits(
        Person who,
        FaceState mood,
        bool hair = true,
        FigureDetail? detail = null
    )
    {
        var body = who.Face.Body;
        var (face, complexion) = (who.Face.Shape + mood, who.Face.Complexion);
        foreach (
            var mesh in bodies
                .GetOrAdd(
                    (body, detail ?? FigureDetail.Near),
                    key => new(() => Figure.Make(key.Item1, key.Item2))
                )
                .Value.Meshes
        )
            yield return new(
                Shaped(mesh, face),
                mesh.Name switch
                {
                    "Head" => new(Finish.Skin, new(Skin(who)))
                    {
                        Detail = mask,
                        HairColour = who.HairColour,
                        Tint = who.Tint,
                    },
                    "Body" or "Foot" => new(Finish.Skin, new(SkinPaint.Body(complexion)))
                    {
                        Tint = who.Tint,
                    },
                    "Suit" => new(Finish.Cloth) { Tint = new(0.78f, 0.66f, 0.60f) },
                    "EyeBall" => new(Finish.Eye, new(PaintSets.Iris(who.Look.Eyes)))
                    {
                        Detail = glint,
                    },
                    "EyeBrow" => new(Finish.Decal, new(BrowPaint.Brow(complexion))),
                    "Eyelash" => new(Finish.Decal, new(PaintSets.Lashes(who.Look.Lashes))),
                    _ => new Look(Finish.Eye, mouth),
                }
            );
        if (!hair)
            yield break;
        var grown = hairs.GetOrAdd(
            (who.Look.Hair, detail == FigureDetail.Far),
            key => styles[key.Item1].Make(key.Item2)
        );
        foreach (var mesh in grown.Meshes)
            yield return new(
                mesh,
                new(Finish.Hair, mesh.Name == "Curls" ? curls : strands)
                {
                    Tint = who.HairColour,
                    Shine = mesh.Name == "Curls" ? 0.05f : 0.2f,
                }
            );
    }

    static SKBitmap Skin(Person who)
    {
        var head = SkinPaint.Head(who.Face.Complexion);
        using var canvas = new SKCanvas(head);
        void Lay(SKBitmap layer, SKRect area)
        {
            using var image = SKImage.FromBitmap(layer);
            canvas.DrawImage(image, area, new SKSamplingOptions(SKCubicResampler.Mitchell));
        }
        Lay(PaintSets.Shadow(who.Look.Shadow), new(0, 0, head.Width, head.Height));
        Lay(LipPaint.Bare(who.Face.Complexion), LipPaint.On(head.Width));
        Lay(PaintSets.Lips(who.Look.Lips), LipPaint.On(head.Width));
        return head;
    }

    internal static MeshData Shaped(MeshData mesh, FaceState face)
    {
        if (mesh.Shapes.Length == 0)
            return mesh;
        var vertices = (Vertex[])mesh.Vertices.Clone();
        foreach (var shape in mesh.Shapes)
        {
            var strength = ShapeMix.Strength(shape.Name, name => face[name]);
            if (strength == 0)
                continue;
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
