using System.Text.RegularExpressions;
using SkiaSharp;

namespace Bake;

/// <summary>"budgets": what dressed people cost, from the baked files: everybody as they come, and outfits drawn at random.</summary>
sealed partial class BudgetsCommand : Command
{
    const int NearTriangles = 18_000,
        FarTriangles = 5_000,
        TextureKilobytes = 8 * 1024,
        Drawn = 300;

    /// <summary>Pictures of the face that no mesh names: the game lays them over the skin.</summary>
    static readonly string[] layers =
    [
        "textures/faces/lipstick_001.png",
        "textures/lipstick/color_001.png",
        "textures/eyeshadow/eyeshadow_001.png",
    ];

    Baked baked = null!;

    public override string Name => "budgets";

    public override int Run(Content content, string[] args)
    {
        baked = new(content.Root);
        var wardrobe = new Wardrobe(content);
        var women = Cast.Clients(content).ToArray();
        var chance = new Random(7);
        Tell("as they come", [.. women, .. Cast.Others(content).Where(p => p.Dress.Length > 0)]);
        Tell(
            "at random",
            [
                .. Enumerable
                    .Range(0, Drawn)
                    .Select(i =>
                        women[i % women.Length] with
                        {
                            Dress = OutfitsCommand.Draw(wardrobe, chance),
                        }
                    ),
            ]
        );
        Console.WriteLine(
            string.Join(
                ", ",
                Load("figures/woman").Meshes.Select(m => $"{m.Name} {m.Triangles.Length / 3}")
            )
        );
        Console.WriteLine(
            "hair: "
                + string.Join(
                    ", ",
                    HairStyle
                        .All(content)
                        .Select(s =>
                            Load($"hair/hair_{s.Number:D3}").Meshes.Sum(m => m.Triangles.Length / 3)
                        )
                )
        );
        foreach (var category in wardrobe.Items.GroupBy(i => i["CategoryID"]))
        {
            var sizes = category
                .Select(i => Load($"garments/{i["ID"]}").Meshes.Sum(m => m.Triangles.Length / 3))
                .ToList();
            Console.WriteLine(
                $"{category.Key}: {sizes.Count} pieces of {sizes.Average():F0} triangles, at most {sizes.Max()}"
            );
        }
        return 0;
    }

    void Tell(string group, Person[] people)
    {
        void Line(string what, int budget, Func<Person, int> cost)
        {
            var costs = people.Select(cost).Order().ToList();
            Console.WriteLine(
                $"{group}, {what}: median {costs[costs.Count / 2]}, most {costs[^1]}; {costs.Count(c => c > budget)} of {costs.Count} above {budget}"
            );
        }
        Line("triangles", NearTriangles, who => Triangles(Files(who, "")));
        Line("triangles in a crowd", FarTriangles, who => Triangles(Files(who, "_far")));
        Line("KB of textures", TextureKilobytes, who => Textures(Files(who, "")));
    }

    /// <summary>The figure, her hair, her clothes.</summary>
    MeshFile[] Files(Person who, string form) =>
        [
            Load($"figures/{who.Face.Body.Name}{form}"),
            Load($"hair/hair_{who.Look.Hair:D3}{form}"),
            .. who.Dress.Select(id => Load($"garments/{id}{form}")),
        ];

    MeshFile Load(string path) => MeshFile.Read(Bytes(path + ".mesh"));

    byte[] Bytes(string path) =>
        baked.Load(path) ?? throw new FileNotFoundException($"{path} is not baked yet");

    static int Triangles(MeshFile[] files) =>
        Hemline.Dressing.Fit(files[0], files[1..]).Values.Sum(fit => fit.Hidden.Count(h => !h));

    int Textures(MeshFile[] files) =>
        files
            .SelectMany(file => file.Meshes)
            .SelectMany(mesh => Picture().Matches(mesh.Material).Select(found => found.Value))
            .Union(layers)
            .Sum(path => SKBitmap.DecodeBounds(Bytes(path)).BytesSize) / 1024;

    [GeneratedRegex(@"[^= ]+\.png")]
    private static partial Regex Picture();
}
