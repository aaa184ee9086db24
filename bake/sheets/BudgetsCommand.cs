using System.Collections.Concurrent;
using System.Numerics;
using System.Text.RegularExpressions;
using Hemline;
using SkiaSharp;

namespace Bake;

/// <summary>
/// "budgets": what dressed people cost, from the baked files: everybody as they come, and the heaviest of all outfits that can be put
/// together. It fails when one costs too much. "budgets each" also lists every hairstyle and shape of the wardrobe.
/// </summary>
sealed partial class BudgetsCommand : Command
{
    const int NearTriangles = 18_000,
        FarTriangles = 5_000,
        TextureKilobytes = 8 * 1024;

    /// <summary>So many outfits are measured at once.</summary>
    const int AtOnce = 64;

    /// <summary>An outfit may have so many more triangles than estimated: three layers push each other further than two.</summary>
    const int Astray = 120;

    /// <summary>Pictures of the face that no mesh names: the game lays them over the skin.</summary>
    static readonly string[] layers =
    [
        "textures/faces/lipstick_001.png",
        "textures/lipstick/color_001.png",
        "textures/eyeshadow/eyeshadow_001.png",
    ];

    /// <summary>Something to wear, named as its baked file, and the places on the body that it takes.</summary>
    sealed record Wearable(string Path, KivoDressCoverLayer Places, string Shape);

    readonly ConcurrentDictionary<string, MeshFile> files = [];
    readonly ConcurrentDictionary<string, int> sizes = [];
    readonly ConcurrentDictionary<(string, string), (ulong[], ulong[])> hidden = [];
    Baked baked = null!;

    public override string Name => "budgets";

    public override int Run(Content content, string[] args)
    {
        baked = new(content.Root);
        var all = Wearables(content).ToArray();
        var shapes = all.DistinctBy(w => w.Shape).ToArray();
        if (args.Contains("each"))
            foreach (var one in shapes.OrderBy(w => w.Places).ThenBy(w => -Size(w.Path)))
                Console.WriteLine(
                    $"{one.Path}: {Size(one.Path)} triangles, {Size(one.Path + "_far")} in a crowd, {Kilobytes(Pictures(one.Path))} KB"
                );
        string[][] people =
        [
            .. Cast.Clients(content)
                .Concat(Cast.Others(content).Where(p => p.Dress.Length > 0))
                .Select(who =>
                    (string[])
                        [
                            $"figures/{who.Face.Body.Name}",
                            $"hair/hair_{who.Look.Hair:D3}",
                            .. who.Dress.Select(id => $"garments/{id}"),
                        ]
                ),
        ];
        bool[] kept =
        [
            Tell(
                "triangles",
                NearTriangles,
                people.Concat(Fitted(shapes, "")),
                o => Estimate(o, ""),
                o => Triangles(o, "")
            ),
            Tell(
                "triangles in a crowd",
                FarTriangles,
                people.Concat(Fitted(shapes, "_far")),
                o => Estimate(o, "_far"),
                o => Triangles(o, "_far")
            ),
            Tell(
                "KB of textures",
                TextureKilobytes,
                people.Concat(Painted(all)),
                Textures,
                Textures
            ),
        ];
        Console.WriteLine($"budgets: {kept.Count(k => k)} passed, {kept.Count(k => !k)} failed");
        return kept.All(k => k) ? 0 : 1;
    }

    /// <summary>All that a woman can put on.</summary>
    static IEnumerable<Wearable> Wearables(Content content)
    {
        foreach (var style in HairStyle.All(content).Where(s => s.Body == Body.Woman))
            yield return new(
                $"hair/hair_{style.Number:D3}",
                KivoDressCoverLayer.Head_Hair,
                style.Text
            );
        var wardrobe = new Wardrobe(content);
        foreach (var item in wardrobe.Items.Where(i => !i["ID"].StartsWith("man_")))
            yield return new(
                $"garments/{item["ID"]}",
                KivoAssetConfigHolder.CoverOf[Enum.Parse<CatalogsCategoryID>(item["CategoryID"])],
                wardrobe.Recipe(item["ID"])!.Path
            );
    }

    /// <summary>Pieces that feel each other hide a part of each other, so all of them are tried. Of the others only the largest can be in the heaviest outfit.</summary>
    IEnumerable<string[]> Fitted(Wearable[] shapes, string form) =>
        Outfits(
            shapes,
            place =>
            {
                var felt = place.ToLookup(w => Load(w.Path + form).Grids.Count > 0);
                return [.. felt[true], felt[false].MaxBy(w => Size(w.Path + form))];
            }
        );

    /// <summary>Pictures are never hidden: the largest of each place, or nothing there for the sake of a piece that needs it too.</summary>
    IEnumerable<string[]> Painted(Wearable[] all) =>
        Outfits(all, place => [place.MaxBy(w => Kilobytes(Pictures(w.Path))), null]);

    /// <summary>The figure with one choice for each place, wherever they may be worn together; null leaves a place bare.</summary>
    static IEnumerable<string[]> Outfits(
        Wearable[] all,
        Func<IEnumerable<Wearable>, Wearable?[]> choices
    )
    {
        IEnumerable<Wearable[]> outfits =
        [
            [],
        ];
        foreach (var place in all.GroupBy(w => w.Places).Select(choices))
            outfits = outfits.SelectMany(worn =>
                place
                    .Where(next => next is null || worn.All(w => (w.Places & next.Places) == 0))
                    .Select(next => next is null ? worn : [.. worn, next])
            );
        return outfits.Select(worn => (string[])["figures/woman", .. worn.Select(w => w.Path)]);
    }

    /// <param name="estimate">A quick one. Only outfits are measured that may be the dearest one, or too dear.</param>
    static bool Tell(
        string what,
        int budget,
        IEnumerable<string[]> outfits,
        Func<string[], int> estimate,
        Func<string[], int> cost
    )
    {
        var ranked = outfits
            .AsParallel()
            .Select(outfit => (Outfit: outfit, Estimate: estimate(outfit)))
            .OrderByDescending(one => one.Estimate)
            .ToArray();
        var measured = new List<(string[] Outfit, int Cost)>();
        int most = 0;
        foreach (var some in ranked.Chunk(AtOnce))
        {
            if (some[0].Estimate + Astray <= Math.Min(most, budget))
                break;
            measured.AddRange(
                some.AsParallel().AsOrdered().Select(one => (one.Outfit, cost(one.Outfit)))
            );
            most = measured.Max(one => one.Cost);
        }
        Console.WriteLine(
            $"{what}: at most {most} of {budget}; {measured.Count(one => one.Cost > budget)} of {ranked.Length} outfits above, {measured.Count} measured"
        );
        Console.WriteLine(
            $"  {string.Join(' ', measured.First(one => one.Cost == most).Outfit.Select(Path.GetFileName))}"
        );
        return most <= budget;
    }

    /// <summary>The triangles of all pieces, less those that another one hides when only the two are worn.</summary>
    int Estimate(string[] outfit, string form)
    {
        int sum = 0;
        foreach (string piece in outfit)
        {
            ulong[]? all = null;
            foreach (string other in outfit[1..])
                if (other != piece && Hidden(piece + form, other + form) is { Length: > 0 } some)
                    all = all is null ? some : [.. all.Zip(some, (a, b) => a | b)];
            sum += Size(piece + form) - (all?.Sum(BitOperations.PopCount) ?? 0);
        }
        return sum;
    }

    /// <summary>The triangles of a piece, or of the bare figure, that another piece hides: a bit for each. Empty if it hides none.</summary>
    ulong[] Hidden(string piece, string other)
    {
        bool isFirst = string.CompareOrdinal(piece, other) < 0;
        var (first, second) = hidden.GetOrAdd(isFirst ? (piece, other) : (other, piece), Together);
        return isFirst ? first : second;
    }

    /// <summary>What each of two hides of the other. A figure is the first.</summary>
    (ulong[], ulong[]) Together((string First, string Second) pair)
    {
        var (first, second) = (Load(pair.First), Load(pair.Second));
        bool isFigure = first.Skeleton is not null;
        if (!isFigure && (first.Grids.Count == 0 || second.Grids.Count == 0))
            return ([], []);
        var fitted = isFigure
            ? Hemline.Dressing.Fit(first, [second])
            : Hemline.Dressing.Fit(new(), [first, second]);
        return (Gone(first), Gone(second));

        ulong[] Gone(MeshFile file)
        {
            bool[] gone = [.. file.Meshes.SelectMany(mesh => fitted[mesh].Hidden)];
            if (!gone.Contains(true))
                return [];
            ulong[] bits = new ulong[(gone.Length + 63) / 64];
            for (int i = 0; i < gone.Length; i++)
                if (gone[i])
                    bits[i / 64] |= 1ul << i % 64;
            return bits;
        }
    }

    MeshFile Load(string path) => files.GetOrAdd(path, _ => MeshFile.Read(Bytes(path + ".mesh")));

    byte[] Bytes(string path) =>
        baked.Load(path) ?? throw new FileNotFoundException($"{path} is not baked yet");

    int Size(string path) => Load(path).Meshes.Sum(m => m.Triangles.Length / 3);

    int Triangles(string[] outfit, string form) =>
        Hemline
            .Dressing.Fit(Load(outfit[0] + form), outfit[1..].Select(path => Load(path + form)))
            .Values.Sum(fit => fit.Hidden.Count(h => !h));

    /// <summary>A fabric that two pieces share counts twice, so that no other choice of colours can cost more.</summary>
    int Textures(string[] outfit) => Kilobytes(outfit.SelectMany(Pictures).Concat(layers));

    IEnumerable<string> Pictures(string path) =>
        Load(path)
            .Meshes.SelectMany(mesh => Picture().Matches(mesh.Material))
            .Select(found => found.Value)
            .Distinct();

    int Kilobytes(IEnumerable<string> pictures) =>
        pictures.Sum(path =>
            sizes.GetOrAdd(path, _ => SKBitmap.DecodeBounds(Bytes(path)).BytesSize)
        ) / 1024;

    [GeneratedRegex(@"[^= ]+\.png")]
    private static partial Regex Picture();
}
