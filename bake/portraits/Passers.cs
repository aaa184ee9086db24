/*
 * Invents people for photographs from the tables of faces, hairstyles and clothes. Both methods
 * are lazy and go by the content and a running number, so a person looks the same in each run and
 * for each caller. A caller may change a person by copying the record, as the audience does with
 * eyes and dress.
 */
namespace Bake;

/// <summary>People whom no table knows.</summary>
static class Passers
{
    /// <summary>Hair as one sees it in the street.</summary>
    static readonly int[] colours = [1, 3, 20, 21, 22, 23, 24, 25, 26, 30];

    /// <summary>"role_1" and so on: the player's rivals in leaderboards, the same ones every day.</summary>
    public static IEnumerable<Person> By(Content content, int count)
    {
        var faces = FaceRecipe.All(content).Where(f => f.Body == Body.Woman).ToArray();
        int[] styles = HairStyle
            .All(content)
            .Where(s => s.Body == Body.Woman)
            .Select(s => s.Number)
            .ToArray();
        string[] tops = new Table(content.Text("tables/items.csv"))
            .Rows.Where(i => i["CategoryID"] is "Shirt" or "Dress")
            .Select(i => i["ID"])
            .ToArray();
        for (int i = 1; i <= count; i++)
        {
            // The seed hangs on the number alone, so a larger count leaves the earlier people as
            // they are. The order of the draws matters too: one more in the middle would change
            // those after it, down to the dress.
            var chance = new Random(i * 7919);
            // Steps of five spread neighbours over the list: with 12 faces, the first four people
            // get entries 5, 10, 3 and 8.
            var face = faces[i * 5 % faces.Length];
            var look = new Hemline.FigureLook
            {
                Face = face.Number,
                Skin = face.Number,
                Hair = styles[i * 3 % styles.Length],
                HairColour = colours[chance.Next(colours.Length)],
                Eyes = chance.Next(1, PaintSets.Count + 1),
                Lashes = chance.Next(1, 9),
                Lips = chance.Next(1, PaintSets.Count + 1),
                Shadow = chance.Next(0, 9),
            };
            yield return new($"role_{i}", look, face) { Dress = [tops[chance.Next(tops.Length)]] };
        }
    }

    /// <summary>"hair_001" and so on: one woman with every hairstyle that is offered, in changing colours.</summary>
    public static IEnumerable<Person> Hairstyles(Content content)
    {
        var face = FaceRecipe.All(content).First(f => f.Number == 9);
        foreach (
            var style in HairStyle
                .All(content)
                .Where(s => s.Number <= Hemline.MakeupData.HairStyles)
        )
        {
            // Steps of three go through all ten colours before one returns: style 1 gets entry 3,
            // style 2 entry 6 and style 4 entry 2.
            var look = new Hemline.FigureLook
            {
                Face = face.Number,
                Skin = face.Number,
                Hair = style.Number,
                HairColour = colours[style.Number * 3 % colours.Length],
                Lips = 1,
            };
            yield return new($"hair_{style.Number:D3}", look, face)
            {
                Dress = ["casual_shirt_001_003"],
            };
        }
    }
}
