/*
 * Puts clothes from the wardrobe on a few people and saves the pictures as contact sheets under
 * out/. Run chooses one of four ways by the words given: men, jewels, one of each family, or a
 * random mix. All of them compose a list of item IDs, let the shared Showroom show a person in it,
 * and add the result to a Sheet. Only Each works on several sheets at once, handing every thread a
 * Page with its own Sheet.
 */
using System.Numerics;

namespace Bake;

/// <summary>
/// "outfits": thirty drawn at random from pieces that may be worn together. "outfits each [NAME…]": every family on somebody who stands,
/// walks and poses.
/// </summary>
sealed class OutfitsCommand : Command
{
    static readonly string[] poses =
    [
        "stand",
        "hip-left",
        "walk-on",
        "crossed-arms",
        "over-shoulder",
        "hips-both",
        "waist-chin",
        "skirt",
    ];

    public override string Name => "outfits";

    public override int Run(Content content, string[] args)
    {
        var wardrobe = new Wardrobe(content);
        var room = new Showroom(content, wardrobe);
        // The methods below pick people with % 5, so they need all five to be there.
        var people = Cast.Others(content).Take(5).ToArray();
        // The first word found in this order decides. Without words the seed is 7, and a lone
        // number is taken as the seed.
        if (args.Contains("men"))
            Men(content, room);
        else if (args.Contains("jewels"))
            Jewels(wardrobe, room, people);
        else if (args.Contains("each"))
            return Each(wardrobe, room, people, [.. args.Except(["each"])]);
        else if (args is [])
            Mixed(wardrobe, room, people, 7);
        else if (int.TryParse(args[0], out int seed))
            Mixed(wardrobe, room, people, seed);
        else
            return Nothing(args);
        return 0;
    }

    /// <summary>What is worn on head, neck and wrist, over skin and over a sweater.</summary>
    static void Jewels(Wardrobe wardrobe, Showroom room, Person[] people)
    {
        var sheet = new Sheet(6, 330, 330);
        int number = 0;
        // Items made from the same recipe file count as one, so variants of a piece appear once.
        // Each is drawn twice, which puts three pieces in a row of six.
        foreach (
            var item in wardrobe
                .Items.Where(i =>
                    i["CategoryID"] is "Shades" or "Earring" or "Necklace" or "Bracelet"
                )
                .DistinctBy(i => wardrobe.Recipe(i["ID"])!.Path)
        )
        {
            var who = people[number++ % 5];
            bool wrist = item["CategoryID"] == "Bracelet";
            foreach (string under in (string[])["party_dress_005_003", "romantic_shirt_002_002"])
            {
                // The camera aims at one wrist for bracelets and at the head and neck for the
                // rest, with a narrower angle for the wrist.
                var target = wrist ? new Vector3(-0.25f, 0.86f, 0.05f) : new Vector3(0, 1.52f, 0);
                sheet.Add(
                    item["ID"],
                    room.Show(who, [item["ID"], under], "stand"),
                    new(target + new Vector3(-0.7f, 0.1f, 2), target, wrist ? 8 : 13)
                );
            }
        }
        sheet.Save("out/outfits-jewels.png");
    }

    /// <summary>The designers, and every outfit of the man among them.</summary>
    static void Men(Content content, Showroom room)
    {
        var sheet = new Sheet(8, 250, 470);
        foreach (
            var role in new Table(content.Text("figures/people.csv")).Rows.Where(r =>
                r["Role"].EndsWith("Designer")
            )
        )
        {
            // The Role in the table has to be the Name of somebody in the cast, or First throws.
            var who = Cast.Others(content).First(p => p.Name == role["Role"]);
            foreach (string[] outfit in DesignerOutfits.Of(content, who.Name))
            {
                sheet.Add(who.Name, room.Show(who, outfit, "stand"), From(12));
                sheet.Add("behind", room.Show(who, outfit, "walk", 0.3f), From(200));
            }
        }
        sheet.Save("out/outfits-men.png");
    }

    /// <summary>Pieces that may be worn together.</summary>
    static string[] Draw(Wardrobe wardrobe, Random chance)
    {
        // Picks one ID from all given categories pooled, so with "Skirt" and "Pants" the larger
        // category comes up more often. At least one piece must pass the filter, as an empty array
        // has nothing to index.
        string One(params string[] categories)
        {
            var all = wardrobe
                .Items.Where(i =>
                    categories.Contains(i["CategoryID"])
                    && i["BrandID"] != "-1"
                    && !i["ID"].StartsWith("man_")
                )
                .ToArray();
            return all[chance.Next(all.Length)]["ID"];
        }
        // One outfit in three is a dress. Coats go over half of the others, which again makes one
        // in three of all.
        List<string> outfit =
            chance.Next(3) == 0 ? [One("Dress")] : [One("Shirt"), One("Skirt", "Pants")];
        if (outfit.Count > 1 && chance.Next(2) == 0) // no coat goes over a dress
            outfit.Add(One("Coat"));
        outfit.Add(One("Shoes"));

        // Each extra is drawn on its own, so an outfit may have none of them or all five.
        foreach (string extra in (string[])["Shades", "Earring", "Necklace", "Bracelet", "Bag"])
            if (chance.Next(3) == 0)
                outfit.Add(One(extra));
        return [.. outfit];
    }

    static void Mixed(Wardrobe wardrobe, Showroom room, Person[] people, int seed)
    {
        // One generator serves all thirty draws in turn, so a seed repeats its outfits only while
        // the wardrobe and the order of the draws stay the same.
        var chance = new Random(seed);
        var sheet = new Sheet(10, 250, 470);
        for (int i = 0; i < 30; i++)
        {
            string[] outfit = Draw(wardrobe, chance);
            Console.WriteLine($"{i}: {string.Join(' ', outfit)}");
            // The view goes through -20, 5 and 30 degrees in turn. The number matches the line on
            // the console, where the IDs can be read.
            sheet.Add(
                $"{i}",
                room.Show(people[i % 5], outfit, poses[i % poses.Length]),
                From(i % 3 * 25 - 20)
            );
        }
        sheet.Save("out/outfits.png");
    }

    /// <summary>A piece of each family, of all that women wear or of those whose names begin so.</summary>
    internal static IEnumerable<IReadOnlyDictionary<string, string>> OneOfEach(
        Wardrobe wardrobe,
        string[] names
    ) =>
        wardrobe
            .Items.Where(i => names.Length == 0 || names.Any(i["ID"].StartsWith))
            .Where(i => !i["ID"].StartsWith("man_"))
            .DistinctBy(i => wardrobe.Recipe(i["ID"])!.Path);

    static int Each(Wardrobe wardrobe, Showroom room, Person[] people, string[] names)
    {
        var pages = OneOfEach(wardrobe, names).Chunk(12).ToArray();
        if (pages.Length == 0)
            return Nothing(names);
        // Room and people are shared by the threads. Index counts from 0, so the first page is
        // 01.png.
        Parallel.ForEach(
            pages.Index(),
            page => Page(room, people, page.Item, $"out/each/{page.Index + 1:D2}.png")
        );
        return 0;
    }

    static void Page(
        Showroom room,
        Person[] people,
        IReadOnlyDictionary<string, string>[] items,
        string path
    )
    {
        // Each item takes four pictures, so a row holds three items and a full page of twelve has
        // four rows.
        var sheet = new Sheet(12, 220, 470);
        int number = 0;
        foreach (var item in items)
        {
            string id = item["ID"];
            // The piece comes with fixed companions that complete the outfit, so that only the
            // piece itself differs within a category. Whatever has no case of its own is shown
            // over a dress and shoes.
            string[] outfit = item["CategoryID"] switch
            {
                "Shirt" => [id, "swag_pants_001_001", "casual_shoes_002_002"],
                "Coat" =>
                [
                    id,
                    "casual_shirt_001_003",
                    "swag_pants_001_001",
                    "casual_shoes_002_002",
                ],
                "Pants" or "Skirt" => [id, "casual_shirt_001_003", "casual_shoes_001_001"],
                "Dress" => [id, "glam_shoes_001_001"],
                "Shoes" => [id, "casual_dress_002_001"],
                _ => (string[])[id, "casual_dress_002_001", "casual_shoes_001_001"],
            };
            // The number is raised here, before the pose is chosen below: the first item goes to
            // person 0 but takes pose 1, "hip-left", and "stand" comes with the eighth.
            var who = people[number++ % 5];
            sheet.Add(id, room.Show(who, outfit, "stand"), From(12));
            sheet.Add("behind", room.Show(who, outfit, "stand"), From(200));
            sheet.Add("walking", room.Show(who, outfit, "walk", 0.3f), From(-30));
            sheet.Add("posing", room.Show(who, outfit, poses[number % poses.Length]), From(0));
        }
        sheet.Save(path);
    }

    /// <summary>
    /// 0 degrees looks from the front, 200 from behind and a little to one side; the target is the
    /// middle of the body.
    /// </summary>
    static Lens From(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        var target = new Vector3(0, 0.94f, 0);
        return new(target + new Vector3(sin * 4.6f, 0.2f, cos * 4.6f), target, 25.5f);
    }
}
