using System.Text;

namespace Bake.Sprites;

/// <summary>Recipes become drawings under the names that the game asks for. They stay vectors: the canvas paints them at any size.</summary>
sealed class SpriteBaker : Baker
{
    public override IEnumerable<Job> Jobs(Content content)
    {
        var book = new SpriteBook(content);
        var shapes = new Shapes(content);
        string[] inputs = [book.Digest];
        return book
            .All.Where(sprite => sprite.Drawn is null)
            .Select(sprite => new Job(
                sprite.Name + ".svg",
                inputs,
                () => Encoding.UTF8.GetBytes(new Drawing(book, shapes).Draw(sprite, book.Palette))
            ));
    }
}
