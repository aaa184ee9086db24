/*
 * Renders wardrobe items on a dressed person from set views and saves them in pages. Run gets the
 * items from OutfitsCommand.OneOfEach and draws the pages in parallel. For each item, Add asks For
 * what else to wear and where to look from, then has the Showroom pose the person. The pages share
 * showroom and person, but each fills a sheet of its own.
 */
using System.Numerics;

namespace Bake;

/// <summary>
/// "close-ups [large] [NAME…]": every shape of the wardrobe where it is tried hardest: on the phone, with both arms up, and in mid-stride. Shoes
/// and jewels are seen from near.
/// </summary>
sealed class CloseUpsCommand : Command
{
    const string Shirt = "casual_shirt_001_003",
        Jeans = "swag_pants_001_001",
        Flats = "casual_shoes_001_001",
        Dress = "casual_dress_002_003";

    /// <summary>A pose or clip, seen from so many degrees to the left, with so many metres about the target in the picture.</summary>
    sealed record View(string Movement, float Degrees, Vector3 Target, float High);

    static readonly View[] top =
    [
        new("phone-ear", -12, new(0, 1.34f, 0), 0.92f),
        new("cheer", 20, new(0, 1.36f, 0), 1.15f),
        new("walk", 140, new(0, 1.10f, 0), 1.4f),
    ];

    static readonly View[] whole =
    [
        new("phone-ear", -12, new(0, 1.22f, 0), 1.2f),
        new("cheer", 10, new(0, 0.96f, 0), 2),
        new("walk", 125, new(0, 0.92f, 0), 1.95f),
    ];

    static readonly View[] bottom =
    [
        new("phone-ear", -12, new(0, 0.66f, 0), 1.4f),
        new("cheer", 165, new(0, 0.66f, 0), 1.4f),
        new("walk", 50, new(0, 0.66f, 0), 1.4f),
    ];

    static View[] Round(string movement, Vector3 target, float high) =>
        [.. ((float[])[0, 45, 95]).Select(degrees => new View(movement, degrees, target, high))];

    /// <summary>
    /// A category without a case of its own gets the last one: a near look at a height of 1.54 m,
    /// 0.5 m high.
    /// </summary>
    static (string[] With, View[] Views) For(string category) =>
        category switch
        {
            "Shirt" => ([Jeans, Flats], top),
            "Coat" => ([Shirt, Jeans, Flats], whole),
            "Dress" => ([Flats], whole),
            "Pants" or "Skirt" => ([Shirt, Flats], bottom),
            "Shoes" => ([Dress], Round("stand", new(0, 0.20f, 0.04f), 0.54f)),
            "Bag" => ([Shirt, Jeans, Flats], Round("stand", new(0.15f, 0.75f, 0), 1)),
            "Bracelet" => ([Dress], Round("phone-ear", new(-0.1f, 1.45f, 0.1f), 0.4f)),
            _ => ([Dress], Round("stand", new(0.02f, 1.54f, 0), 0.5f)),
        };

    public override string Name => "close-ups";

    public override int Run(Content content, string[] args)
    {
        var wardrobe = new Wardrobe(content);
        var room = new Showroom(content, wardrobe);
        var who = Cast.Clients(content).First();
        bool large = args.Contains("large");
        // "large" has to go, or it would be taken for the name of a piece.
        string[] names = args.Except(["large"]).ToArray();
        // Each item has three views, so a large page holds 2 × 3 = 6 pictures and a small one 6 ×
        // 3 = 18.
        var pages = OutfitsCommand.OneOfEach(wardrobe, names).Chunk(large ? 2 : 6).ToArray();
        if (pages.Length == 0)
            return Nothing(names);
        Parallel.ForEach(
            pages.Index(),
            page =>
            {
                var sheet = large ? new Sheet(3, 700, 784) : new Sheet(6, 260, 350);
                foreach (var item in page.Item)
                    Add(sheet, room, who, item["ID"], item["CategoryID"]);
                sheet.Save($"out/close-ups/{page.Index + 1:D2}.png");
            }
        );
        return 0;
    }

    static void Add(Sheet sheet, Showroom room, Person who, string id, string category)
    {
        const float far = 4;
        var (with, views) = For(category);
        foreach (var view in views)
        {
            var studio = room.Show(who, [id, .. with], view.Movement, 0.3f);
            if (view.Movement == "phone-ear")
                HandPhone(studio, who);
            // At 0 degrees the eye stands on the +Z side of the target, at 90 on the +X side, and
            // 0.3 above it either way. The lens angle is height over distance in radians: 0.5 m
            // seen from 4 m is 0.125, about 7.2 degrees.
            var (sin, cos) = float.SinCos(float.DegreesToRadians(view.Degrees));
            var eye = view.Target + new Vector3(sin * far, 0.3f, cos * far);
            sheet.Add(id, studio, new(eye, view.Target, float.RadiansToDegrees(view.High / far)));
        }
    }

    /// <summary>
    /// The phone takes over the bones and place of the first exhibit, so it follows that exhibit's
    /// pose. It must therefore be added after Show has filled the studio.
    /// </summary>
    static void HandPhone(Studio studio, Person who)
    {
        var head = studio.Exhibits[0];
        foreach (var mesh in Phone.Make(who.Face.Body).Meshes)
            studio.Add(
                new(mesh, Look.Parse(mesh.Material, _ => null))
                {
                    Bones = head.Bones,
                    Place = head.Place,
                }
            );
    }
}
