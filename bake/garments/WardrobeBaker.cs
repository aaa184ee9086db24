using System.Numerics;

namespace Bake;

/// <summary>Every piece of clothing: its mesh, the fabrics it is made of, and its picture for the catalogs.</summary>
public sealed class WardrobeBaker : Baker
{
    const int pictureSize = 256;

    public override string[] Code => ["bake/geometry", "bake/garments", "bake/picture"];

    public override IEnumerable<Job> Jobs(Content content)
    {
        var wardrobe = new Wardrobe(content);
        var drapery = wardrobe.Drapery;
        foreach (var item in wardrobe.Items)
        {
            var id = item["ID"];
            string[] inputs = [wardrobe.Recipe(id)!.Text];
            try
            {
                var make = wardrobe.Make(item);
                inputs = [.. inputs, make.Cloth, make.Metal];
            }
            catch (Fault fault)
            {
                content.Report(fault.Place, fault.Message);
            }
            yield return new($"garments/{id}.mesh", inputs, () => wardrobe.Mesh(item).Write())
            {
                StandIn = () => wardrobe.OrStandIn(item).File.Write(),
            };
            yield return new(
                $"garments/{id}_far.mesh",
                inputs,
                () => wardrobe.Mesh(item, true).Write()
            )
            {
                StandIn = () => wardrobe.OrStandIn(item, true).File.Write(),
            };
            yield return new(
                $"pictures/items/{id}.png",
                [.. inputs, .. drapery.Texts],
                () => Picture(wardrobe, item, (id, wardrobe.Mesh(item)))
            )
            {
                StandIn = () => Picture(wardrobe, item, wardrobe.OrStandIn(item)),
            };
        }
        foreach (var recipe in wardrobe.Items.Select(i => wardrobe.Recipe(i["ID"])!).Distinct())
            if (Wardrobe.Drawing(recipe) is { Length: > 0 } path)
                yield return new(path, [recipe.Text], () => wardrobe.Piece(recipe).Drawing!);
        foreach (var path in drapery.Paths)
            yield return new(path, drapery.Texts, () => drapery.Png(path)!);
    }

    /// <summary>The piece alone, a little from its left, filling the picture. Shoes are turned so far that one sees their heels.</summary>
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
        Vector3 from = item["CategoryID"] == "Shoes" ? new(0.85f, 0.42f, 1) : new(0.18f, 0.10f, 1);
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
