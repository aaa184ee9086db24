/*
 * Builds the garments the arguments choose and puts three pictures of each on one sheet: from the
 * front, from behind and on a woman's body. The wardrobe makes each mesh and its studio, and the
 * sheet is saved once the loop ends. A Fault in one garment is reported and the loop goes on with
 * the next.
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
        var skin = Draft
            .From(
                "body",
                "skin",
                Nets.Mesh(
                    p => body.Whole(p),
                    new(-0.5f, -0.02f, -0.2f),
                    new(0.5f, 1.8f, 0.25f),
                    0.010f
                ),
                p => body.Whole(p),
                new Rigging(body)
            )
            .Done();
        var wardrobe = new Wardrobe(content);
        var sheet = new Sheet(6, width, height);
        var asked = wardrobe.Items.Where(i => args.Length == 0 || args.Any(i["ID"].StartsWith));
        // Items whose recipes share a path count as one family, and the first stands for it. An
        // item named by its full ID is its own key, so two full IDs of one recipe are both shown.
        if (!args.Contains("all"))
            asked = asked.DistinctBy(i =>
                args.Contains(i["ID"]) ? i["ID"] : wardrobe.Recipe(i["ID"])!.Path
            );
        foreach (var item in asked)
            try
            {
                var watch = Stopwatch.StartNew();
                var file = wardrobe.Mesh(item);
                Console.WriteLine(
                    $"{item["ID"]}: {file.Meshes.Sum(m => m.Triangles.Length / 3)} triangles, {watch.ElapsedMilliseconds} ms"
                );
                var studio = wardrobe.Show(file);
                // A copy turned by 2.7 radians, about 155 degrees, so the back is seen a little
                // askew.
                var turned = new Studio();
                foreach (var exhibit in studio.Exhibits)
                    turned.Add(
                        new(exhibit.Mesh, exhibit.Look) { Place = Matrix4x4.CreateRotationY(2.7f) }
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
                // The skin joins last: earlier it would be copied into the view from behind and
                // widen the framing of the garment alone.
                studio.Add(new(skin, new(Finish.Skin) { Tint = new(0.93f, 0.76f, 0.66f) }));
                sheet.Add("worn", studio, Lens.Standing);
            }
            catch (Fault fault)
            {
                content.Report(fault.Place, fault.Message);
            }
        sheet.Save("out/clothes.png");
        return 0;
    }
}
