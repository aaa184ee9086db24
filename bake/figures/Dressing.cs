/*
 * Pairs each mesh of a person's body and hair with the finish, pictures and tints to show it with.
 * Exhibits is the way in: it adds the mood to the face, has Shaped move the corners, chooses a
 * look by the mesh's name and appends the hair, which is not reshaped. Meshes and pictures are
 * read or painted on first use and kept as long as this object lives, so people with the same body
 * or paint share them. Shared data must not be altered, which is why Shaped works on a copy.
 */
using System.Collections.Concurrent;
using System.Numerics;
using Hemline;
using SkiaSharp;

namespace Bake;

/// <summary>Brings people before the studio's lens as the game would show them: shapes mixed, paint laid over the skin, hair on.</summary>
public sealed class Dressing(Content content)
{
    /// <summary>
    /// Pictures that FilesOf lists for everybody. Exhibits asks for them by the same names, so a
    /// new one there belongs here too.
    /// </summary>
    static readonly string[] shared =
    [
        "faces/mask",
        "glint",
        "mouth",
        "hair/strands",
        "hair/curls",
    ];

    /// <summary>
    /// Threads that ask at once may each make a Lazy, but only the stored one is run, so a file is
    /// read once. A failure is kept as well and thrown again at the next request.
    /// </summary>
    readonly ConcurrentDictionary<string, Lazy<MeshFile>> meshes = [];
    /// <summary>
    /// Keys are names for pictures and values for paints. A Complexion is a record and compares by
    /// content, so two people with equal complexions share one painting of the brows.
    /// </summary>
    readonly ConcurrentDictionary<object, Lazy<Texels>> paints = [];

    /// <summary>The baked files that it takes to show somebody.</summary>
    public static IEnumerable<string> FilesOf(Person who) =>
        [
            FigureBaker.BodyPath(who.Face.Body),
            HairBaker.HairPath(who.Look.Hair),
            .. shared.Append(Iris(who)).Append(Lashes(who)).Select(FigureBaker.PicturePath),
        ];

    /// <summary>
    /// Three digits with leading zeros: number 7 gives "eyecolor_007".
    /// </summary>
    static string Iris(Person who) => $"eyecolor/eyecolor_{who.Look.Eyes:D3}";

    static string Lashes(Person who) => $"eyelash/eyelash_{who.Look.Lashes:D3}";

    public IEnumerable<Exhibit> Exhibits(
        Person who,
        FaceState mood,
        bool hair = true,
        FigureDetail? detail = null
    )
    {
        var body = who.Face.Body;
        var (face, complexion) = (who.Face.Shape + mood, who.Face.Complexion);
        bool far = detail == FigureDetail.Far;
        foreach (var mesh in Meshes(FigureBaker.BodyPath(body, far)))
            yield return new(
                Shaped(mesh, face),
                mesh.Name switch
                {
                    "Head" => new(
                        Finish.Skin,
                        Paint((complexion, who.Look.Shadow, who.Look.Lips), () => Skin(who))
                    )
                    {
                        Detail = Texture("faces/mask"),
                        HairColour = HairColorData.OnScalp(new(who.HairColour, 1)).AsVector3(),
                        Tint = who.Tint,
                    },
                    "Body" or "Foot" => new(Finish.Skin, new(SkinPaint.Body(complexion)))
                    {
                        Tint = who.Tint,
                    },
                    "Suit" => new(Finish.Cloth) { Tint = new(0.78f, 0.66f, 0.60f) },
                    "EyeBall" => new(Finish.Eye, Texture(Iris(who))) { Detail = Texture("glint") },
                    "EyeBrow" => new(
                        Finish.Decal,
                        Paint(complexion, () => BrowPaint.Brow(complexion))
                    ),
                    "Eyelash" => new(Finish.Decal, Texture(Lashes(who))),
                    _ => new Look(Finish.Eye, Texture("mouth")),
                }
            );
        // Leaves before the hair's file is read, so a bald exhibit does not need it.
        if (!hair)
            yield break;
        foreach (var mesh in Meshes(HairBaker.HairPath(who.Look.Hair, far)))
            yield return new(
                mesh,
                new(Finish.Hair, Texture(mesh.Name == "Curls" ? "hair/curls" : "hair/strands"))
                {
                    Tint = who.HairColour,
                    Shine = mesh.Name == "Curls" ? 0.05f : 0.2f,
                }
            );
    }

    List<MeshData> Meshes(string path) =>
        meshes.GetOrAdd(path, _ => new(() => MeshFile.Read(content.Oven.Read(path)))).Value.Meshes;

    Texels Texture(string name) =>
        Once(name, () => Texels.Read(content.Oven.Read(FigureBaker.PicturePath(name))));

    /// <summary>
    /// The key must hold everything that the painting depends on. For the skin these are
    /// complexion, shadow and lips; if Skin came to read more without a wider key, one person could
    /// get another's face.
    /// </summary>
    Texels Paint(object what, Func<SKBitmap> paint) =>
        Once(
            what,
            () =>
            {
                // The bitmap is disposed of right after the Texels are made, so they must not go
                // on using it.
                using var bitmap = paint();
                return new(bitmap);
            }
        );

    Texels Once(object what, Func<Texels> make) => paints.GetOrAdd(what, _ => new(make)).Value;

    /// <summary>
    /// Paints straight onto the head's bitmap and hands it to the caller, who disposes of it. Each
    /// layer is stretched to the area it is laid on.
    /// </summary>
    static SKBitmap Skin(Person who)
    {
        var head = SkinPaint.Head(who.Face.Complexion);
        using var canvas = new SKCanvas(head);
        void Lay(SKBitmap layer, SKRect area)
        {
            using var image = SKImage.FromBitmap(layer);
            canvas.DrawImage(image, area, new SKSamplingOptions(SKCubicResampler.Mitchell));
        }
        // The order counts: the lips' own colour lies over the skin, and the lipstick over both.
        Lay(PaintSets.Shadow(who.Look.Shadow), new(0, 0, head.Width, head.Height));
        Lay(LipPaint.Bare(who.Face.Complexion), LipPaint.On(head.Width));
        Lay(PaintSets.Lips(who.Look.Lips), LipPaint.On(head.Width));
        return head;
    }

    /// <summary>
    /// Adds each shape's offsets to the corners it lists, times the strength that the face gives
    /// it. An offset of 0.02 at strength 0.5 moves a corner by 0.01, and shapes that touch the same
    /// corner add up. Normals are summed alike and not brought back to length 1 here. A mesh
    /// without shapes is returned itself, not copied.
    /// </summary>
    internal static MeshData Shaped(MeshData mesh, FaceState face)
    {
        if (mesh.Shapes.Length == 0)
            return mesh;
        var vertices = (Vertex[])mesh.Vertices.Clone();
        foreach (var shape in mesh.Shapes)
        {
            float strength = ShapeMix.Strength(shape.Name, name => face[name]);
            if (strength == 0)
                continue;
            for (int i = 0; i < shape.Corners.Length; i++)
            {
                // Taken by reference, so that the sums land in the array.
                ref var vertex = ref vertices[shape.Corners[i]];
                vertex.Place += shape.Places[i] * strength;
                vertex.Normal += shape.Normals[i] * strength;
            }
        }
        return new(mesh.Name, vertices, mesh.Triangles) { Material = mesh.Material };
    }
}
