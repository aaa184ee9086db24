using Bake.Sprites;

namespace Bake.Coloring;

/// <summary>The pictures that are coloured by numbers, made from the sprites of the same names.</summary>
sealed class ColoringBaker : Baker
{
    public override string[] Code => ["bake/coloring", "bake/sprites"];

    public override IEnumerable<Job> Jobs(Content content)
    {
        var book = new SpriteBook(content);
        var shapes = new Shapes(content);
        string[] inputs = [book.Digest];
        return book
            .All.Where(sprite => sprite.Name.StartsWith("coloring_"))
            .Select(sprite => new Job(
                sprite.Name + "_bytes",
                inputs,
                () =>
                    new ColoringPicture(
                        new Sprites.Drawing(book, shapes).Draw(sprite, book.Palette)
                    ).Write()
            ));
    }
}
