/*
 * Builds wardrobe items afresh and draws three pictures of each on a single sheet: from the front,
 * turned about, and worn on a bare body. Run makes the body's skin once, picks items by how their
 * IDs start, then takes them one by one and prints triangles and time. Near picks the lens of the
 * worn picture by category.
 */
using System.Diagnostics;
using System.Numerics;

namespace Bake;

/// <summary>"clothes [NAME…] [all]": one of each family from before and behind, and on the figure; or all of them.</summary>
sealed class ClothesCommand : Command
{
    public override string Name => "clothes";

    public override int Run(Content content, string[] args)
    {
        const int width = 420,
            height = 560;
        var body = Body.Woman;
        Field whole = p => body.Whole(p);
        var surface = Nets.Mesh(whole, new(-0.5f, 0.08f, -0.2f), new(0.5f, 1.8f, 0.25f), 0.010f)
            .Keep(p => p.Y - 0.105f);
        var skin = Draft.From("body", "skin", surface, whole, new Rigging(body)).Done();
        var wardrobe = new Wardrobe(content);
        var sheet = new Sheet(6, width, height);
        string[] names = args.Except(["all"]).ToArray();
        var asked = wardrobe.Items.Where(i => names.Length == 0 || names.Any(i["ID"].StartsWith));
        // Items with the same recipe path are one family, and the first stands for it. An item
        // asked for by its full ID has that ID as its key, so it stays even when a sibling came
        // before it.
        if (!args.Contains("all"))
            asked = asked.DistinctBy(i =>
                args.Contains(i["ID"]) ? i["ID"] : wardrobe.Recipe(i["ID"])!.Path
            );
        if (!asked.Any())
            return Nothing(names);
        foreach (var item in asked)
            try
            {
                var watch = Stopwatch.StartNew();
                var file = wardrobe.Mesh(item);
                Console.WriteLine(
                    $"{item["ID"]}: {file.Meshes.Sum(m => m.Triangles.Length / 3)} triangles, {watch.ElapsedMilliseconds} ms"
                );
                var studio = wardrobe.Show(file, item["ID"]);
                // The back view gets exhibits of its own, as the front view still needs the
                // unturned places. A turn of 2.7 radians is about 155 degrees, so the piece is
                // seen from behind and a little aside.
                var turned = new Studio();
                foreach (var exhibit in studio.Exhibits)
                    turned.Add(
                        new(exhibit.Mesh, exhibit.Look)
                        {
                            Place = exhibit.Place * Matrix4x4.CreateRotationY(2.7f),
                        }
                    );
                sheet.Add(
                    item["ID"],
                    studio,
                    Lens.Around(studio.Exhibits, new(0.25f, 0.1f, 1), (float)width / height)
                );
                sheet.Add(
                    "behind",
                    turned,
                    Lens.Around(turned.Exhibits, new(0, 0.1f, 1), (float)width / height)
                );
                // This must follow the two views above, which are worked out from the old places.
                // With all places at identity, garment, feet and skin share one origin.
                foreach (var exhibit in studio.Exhibits)
                    exhibit.Place = Matrix4x4.Identity;
                foreach (var foot in file.Meshes.Where(m => m.Name == "Foot"))
                    studio.Add(new(foot, new(Finish.Skin) { Tint = new(0.93f, 0.76f, 0.66f) }));
                studio.Add(new(skin, new(Finish.Skin) { Tint = new(0.93f, 0.76f, 0.66f) }));
                sheet.Add("worn", studio, Near(item["CategoryID"]));
            }
            catch (Fault fault)
            {
                // A faulty item does not stop the run: the loop goes on, and pictures added before
                // the fault stay on the sheet.
                content.Report(fault.Place, fault.Message);
            }
        sheet.Save("out/clothes.png");
        return 0;
    }

    static Lens Near(string category) =>
        category switch
        {
            "Shoes" => new(new(0.9f, 0.35f, 1.9f), new(0, 0.12f, 0.03f), 13),
            "Shades" or "Earring" or "Necklace" => new(
                new(0.5f, 1.65f, 1.9f),
                new(0, 1.55f, 0.02f),
                15
            ),
            "Bracelet" => new(new(-0.9f, 1.2f, 1.2f), new(-0.34f, 0.95f, 0), 12),
            "Bag" => new(new(1.8f, 1.1f, 2.2f), new(0.38f, 0.75f, 0), 20),
            _ => Lens.Standing,
        };
}
