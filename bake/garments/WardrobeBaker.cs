/*
 * Lists the bake jobs for clothes: each recipe's shape, near and far, then a dyed mesh and a
 * catalog picture per item, and last the fabrics. The jobs share one Wardrobe, whose cache lets
 * the near shape and its drawing come from a single tailoring. Uses names the baked files that a
 * job builds on.
 */
namespace Bake;

/// <summary>Every piece of clothing: its mesh, the fabrics it is made of, and its picture for the catalogs.</summary>
public sealed class WardrobeBaker : Baker
{
    public override IEnumerable<Job> Jobs(Content content)
    {
        var wardrobe = new Wardrobe(content);
        // No recipe is null here, since the Wardrobe puts an empty one where none is found.
        // Colours of one family share a recipe, and Distinct keeps their shape from being listed
        // twice.
        foreach (var recipe in wardrobe.Items.Select(i => wardrobe.Recipe(i["ID"])!).Distinct())
        {
            foreach (bool far in (bool[])[false, true])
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
            string id = item["ID"];
            // A fault leaves this empty instead of ending the list of jobs; the mesh job meets it
            // again while dyeing.
            string[] materials = wardrobe.TryMake(item) is { } make ? [make.Cloth, make.Metal] : [];
            foreach (bool far in (bool[])[false, true])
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
                () => Card.Of(wardrobe, item)
            )
            {
                Uses = [.. wardrobe.FilesOf(id)],
            };
        }
        foreach (var fabric in wardrobe.Drapery.Jobs)
            yield return fabric;
    }
}
