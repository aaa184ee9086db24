using System.Numerics;

namespace Bake;

/// <summary>Every piece of clothing: its mesh, the fabrics it is made of, and its picture for the catalogs.</summary>
public sealed class WardrobeBaker : Baker
{
    const int pictureSize = 256;

    public override string[] Code =>
        ["bake/geometry", "bake/garments", "bake/picture", "engine/render/MeshFile.cs"];

    public override IEnumerable<Job> Jobs(Content content)
    {
        var wardrobe = new Wardrobe(content);
        foreach (var recipe in wardrobe.Items.Select(i => wardrobe.Recipe(i["ID"])!).Distinct())
        {
            foreach (var far in (bool[])[false, true])
                yield return new(
                    Wardrobe.Shape(recipe, far),
                    [recipe.Text],
                    () => wardrobe.Piece(recipe, far).File().Write()
                );
            // It comes with the shape, so it need not keep a core waiting before.
            if (Wardrobe.Drawing(recipe) is { Length: > 0 } path)
                yield return new(path, [], () => wardrobe.Piece(recipe).Drawing!)
                {
                    Uses = [Wardrobe.Shape(recipe)],
                };
        }
        foreach (var item in wardrobe.Items)
        {
            var id = item["ID"];
            string[] materials = wardrobe.TryMake(item) is { } make ? [make.Cloth, make.Metal] : [];
            foreach (var far in (bool[])[false, true])
                yield return new(
                    Wardrobe.MeshPath(id, far),
                    materials,
                    () => wardrobe.Mesh(item, far).Write()
                )
                {
                    Uses = [Wardrobe.Shape(wardrobe.Recipe(id)!, far)],
                    StandIn = () => wardrobe.OrStandIn(item, far).File.Write(),
                };
            yield return new(
                $"pictures/items/{id}.png",
                [item["CategoryID"]],
                () => Picture(wardrobe, item, wardrobe.OrStandIn(item))
            )
            {
                Uses = [.. wardrobe.FilesOf(id)],
            };
        }
        foreach (var fabric in wardrobe.Drapery.Jobs)
            yield return fabric;
    }

    /// <summary>The piece alone, a little from its left, filling the picture. Shoes are turned to show their heels, and rings so that one looks through them.</summary>
    static byte[] Picture(
        Wardrobe wardrobe,
        IReadOnlyDictionary<string, string> item,
        (string Id, MeshFile File) piece
    )
    {
        var (id, file) = piece;
        if (item["CategoryID"] == "Earring")
            foreach (var mesh in file.Meshes)
                Closer(mesh.Vertices);
        var studio = wardrobe.Show(file, id);
        Vector3 from = item["CategoryID"] switch
        {
            "Shoes" => new(0.85f, 0.42f, 1),
            "Earring" => new(0.8f, 0.10f, 1),
            "Bracelet" => new(0.18f, 0.65f, 1),
            _ => new(0.18f, 0.10f, 1),
        };
        return studio.Png(Lens.Around(studio.Exhibits, from, 1, 0.02f), pictureSize, pictureSize);
    }

    /// <summary>Earrings lie side by side, not a head's width apart.</summary>
    static void Closer(Vertex[] vertices)
    {
        var apart = vertices.Average(v => MathF.Abs(v.Place.X)) - 0.018f;
        foreach (ref var vertex in vertices.AsSpan())
            vertex.Place.X -= MathF.Sign(vertex.Place.X) * apart;
    }
}
