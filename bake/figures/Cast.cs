/*
 * Joins the rows of two tables with the face recipes and yields the people whom the game shows.
 * Clients takes each look from the columns of its row, while Others asks FigureLook for the look
 * of a role. Both index the recipes by number first, so two recipes with one number throw. They
 * are lazy: nothing is read before somebody enumerates them, and a second enumeration reads it all
 * again.
 */
using System.Globalization;
using System.Numerics;
using Hemline;

namespace Bake;

/// <summary>Somebody whom the game shows, with the numbers of their looks.</summary>
public sealed record Person(string Name, FigureLook Look, FaceRecipe Face)
{
    public string[] Dress { get; init; } = [];

    /// <summary>Number in the names of a client's pictures.</summary>
    public int Client { get; init; }

    /// <summary>As the game dyes it: pale dyes come out paler than their buttons.</summary>
    public Vector3 HairColour
    {
        get
        {
            // Dyes count from 1 and swatches from 0, so dye 3 has swatch 2, while GetPaintData
            // takes the dye's number itself. The result is read from Shown after the paint has
            // been applied, not from the swatch.
            var (dyes, number) = (HairColorData.Instance, Look.HairColour);
            var hair = new Material("hair");
            hair.Set("_Color", dyes.Swatches[number - 1]);
            dyes.GetPaintData(number)!.Apply(hair);
            return new(hair.Shown.X, hair.Shown.Y, hair.Shown.Z);
        }
    }

    /// <summary>
    /// Brings bytes to the range 0 to 1, so 255, 204, 153 become 1, 0.8, 0.6 before SkinTone has
    /// its say. Without a tone the tint is white, which changes nothing when multiplied.
    /// </summary>
    public Vector3 Tint =>
        Look.Tint is { } tone
            ? SkinTone.On(new Vector3(tone.Red, tone.Green, tone.Blue) / 255)
            : Vector3.One;
}

static class Cast
{
    public static IEnumerable<Person> Clients(Content content)
    {
        var faces = FaceRecipe.All(content).ToDictionary(f => f.Number);
        foreach (var row in new Table(content.Text("tables/clients.csv")).Rows)
        {
            int Number(string column) => int.Parse(row[column], CultureInfo.InvariantCulture);
            // A client whose face has no usable recipe is left out, and the others still come.
            if (!faces.TryGetValue(Number("FaceshapeIndex"), out var face))
                continue;
            var look = new FigureLook
            {
                Face = face.Number,
                Skin = Number("SkinIndex"),
                Hair = Number("HairShape"),
                HairColour = Number("HairColor"),
                Eyes = Number("EyecolorIndex"),
                Lashes = Number("EyelashIndex"),
                Lips = Number("LipstickColorIndex"),
            };
            yield return new(row["ClientID"], look, face)
            {
                Client = Number("ClientIndex"),
                Dress = Words(row["DressIds"]),
            };
        }
    }

    /// <summary>The player's characters, and designers.</summary>
    public static IEnumerable<Person> Others(Content content)
    {
        // People from here keep Client at 0. A row is passed over if its role has no look or its
        // face no recipe.
        var faces = FaceRecipe.All(content).ToDictionary(f => f.Number);
        foreach (var row in new Table(content.Text("figures/people.csv")).Rows)
            if (
                FigureLook.Of(row["Role"]) is { } look
                && faces.TryGetValue(look.Face, out var face)
            )
                yield return new(row["Role"], look, face) { Dress = Words(row["Dress"]) };
    }

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
