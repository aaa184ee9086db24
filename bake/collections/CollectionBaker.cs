using Row = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Bake;

/// <summary>
/// The figures of the collections, and of the brands that sell their pieces one by one for gems: as many models as it takes to wear them all,
/// with a layer for each piece.
/// </summary>
sealed class CollectionBaker : Baker
{
    const string Shirt = "casual_shirt_001_001",
        Pants = "swag_pants_001_002",
        Shoes = "glam_shoes_001_001";

    static readonly string[] Poses = ["hip-left", "curve", "bevel", "model", "hips-both"];

    /// <summary>What takes the most room is dealt first.</summary>
    static readonly string[] Order = ["Dress", "Skirt", "Pants", "Shirt", "Coat"];

    public override IEnumerable<Job> Jobs(Content content)
    {
        var wardrobe = new Wardrobe(content);
        var room = new Showroom(content, wardrobe);
        var people = Cast.Others(content).Take(4).ToList();
        var gems = new Table(content.Text("tables/items_price.csv")).Rows.ToLookup(
            row => row["ID"],
            row => int.TryParse(row.GetValueOrDefault("unlockGem"), out int price) ? price : 0
        );
        // men's clothes are not for sale, though one sweater is of brand 34
        var sold = wardrobe
            .Items.Where(piece => gems.Contains(piece["ID"]))
            .ToLookup(piece => int.TryParse(piece["BrandID"], out int brand) ? brand : -1);
        var shown = sold.Where(pieces =>
            Hemline.CatalogsDataExtension.IsCollection(pieces.Key)
            || pieces.Key >= 0 && pieces.Any(piece => gems[piece["ID"]].First() > 0)
        );
        foreach (var pieces in shown)
        {
            int brand = pieces.Key;
            var models = Looks(pieces)
                .Select(
                    (look, place) =>
                        new CollectionModel(
                            people[(brand + place) % people.Count] with
                            {
                                Dress = Completed(look),
                            },
                            Poses[(brand + place) % Poses.Length],
                            [.. look.Select(piece => piece["ID"])]
                        )
                )
                .ToList();
            yield return new(
                $"pose/pose_{brand}",
                [
                    .. models.SelectMany(model => room.Movement(model.Pose).Inputs),
                    .. models.Select(model => $"{model.Who} {string.Join(' ', model.Pieces)}"),
                ],
                () => CollectionPhoto.Take(room, wardrobe, models)
            )
            {
                Uses = [.. models.SelectMany(model => room.FilesOf(model.Who)).Distinct()],
            };
        }
    }

    /// <summary>Each piece goes to the look that has the fewest so far, of those that have a place for it.</summary>
    static List<List<Row>> Looks(IEnumerable<Row> pieces)
    {
        var looks = new List<List<Row>>();
        foreach (var piece in pieces.OrderBy(p => (uint)Array.IndexOf(Order, p["CategoryID"])))
        {
            var free = looks.Where(look => !look.Exists(worn => Clash(worn, piece)));
            if (free.MinBy(look => Crowding(look, piece)) is { } found)
                found.Add(piece);
            else
                looks.Add([piece]);
        }
        return looks;
    }

    /// <summary>A dress would hide the shoes: they rather go with separates.</summary>
    static int Crowding(List<Row> look, Row piece) =>
        look.Count + (piece["CategoryID"] == "Shoes" && Has(look, "Dress") ? 9 : 0);

    /// <summary>A model wears only what a player could put on her.</summary>
    static bool Clash(Row one, Row other) =>
        Hemline.CatalogsDataExtension.IsCatogoryConflict(Category(one), Category(other));

    static Hemline.CatalogsCategoryID Category(Row piece) =>
        Enum.Parse<Hemline.CatalogsCategoryID>(piece["CategoryID"]);

    static string[] Covers(Row piece) =>
        piece["CategoryID"] switch
        {
            "Dress" => ["top", "legs"],
            "Shirt" => ["top"],
            "Skirt" or "Pants" => ["legs"],
            _ => [],
        };

    static bool Has(List<Row> look, string category) =>
        look.Exists(piece => piece["CategoryID"] == category);

    /// <summary>Plain black clothes stand in for what a look lacks.</summary>
    static string[] Completed(List<Row> look)
    {
        var covered = look.SelectMany(Covers).ToList();
        var worn = look.ConvertAll(piece => piece["ID"]);
        if (!covered.Contains("top"))
            worn.Add(Shirt);
        if (!covered.Contains("legs"))
            worn.Add(Pants);
        if (!Has(look, "Shoes"))
            worn.Add(Shoes);
        return [.. worn];
    }
}

/// <summary>One model of a figure, and the pieces of the collection among her clothes.</summary>
sealed record CollectionModel(Person Who, string Pose, string[] Pieces);
