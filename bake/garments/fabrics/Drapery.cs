using System.Collections.Concurrent;
using SkiaSharp;

namespace Bake;

/// <summary>All colours, prints and brands of the wardrobe, and every fabric made of them. Fabrics are shared by name.</summary>
public sealed class Drapery
{
    const string Folder = "fabrics/";

    readonly Dictionary<string, SKColor[]> colours;
    readonly Dictionary<string, Brand> brands;
    readonly Dictionary<string, Motif> motifs;
    readonly Dictionary<string, Step> prints;
    readonly ConcurrentDictionary<string, Job> fabrics = new();

    public Drapery(Content content)
    {
        string Read(string name) => content.Text(Folder + name);
        colours = new Recipe(Folder + "colours.txt", Read("colours.txt")).Steps.ToDictionary(
            s => s.Word,
            s => Enumerable.Range(0, 4).Select(i => Bake.Brand.Colour(s, i)).ToArray()
        );
        motifs = Motif.Read(Folder + "motifs.txt", Read("motifs.txt"));
        prints = new Recipe(Folder + "prints.txt", Read("prints.txt")).Steps.ToDictionary(s =>
            s.Word
        );
        brands = Bake.Brand.Read(Folder + "brands.txt", Read("brands.txt"));
    }

    public Brand Brand(string number) => brands.GetValueOrDefault(number, Bake.Brand.None);

    public SKColor Colour(string name, Brand brand) =>
        colours.GetValueOrDefault(name)?[brand.Shade] ?? SKColors.Gray;

    /// <summary>The path of a fabric in these colours, so many dots wide. Everything that tells it from others stands in its name.</summary>
    public string Path(string weave, string print, Colours colours, int size)
    {
        string name =
            print == "none"
                ? $"{weave}_{colours.Ground.Hex()}"
                : $"{weave}_{print}_{colours.Ground.Hex()}_{colours.Accent.Hex()}_{colours.Second.Hex()}";
        string path = $"{Folder}{name}_{size}.png";
        fabrics.GetOrAdd(
            path,
            _ => new(path, Texts(print), () => Make(weave, print, colours, size))
        );
        return path;
    }

    /// <summary>The fabrics whose path has been asked for.</summary>
    public IEnumerable<Job> Jobs => fabrics.Values.OrderBy(job => job.Path, StringComparer.Ordinal);

    /// <summary>What a print is made from: its step, and the motif that it repeats.</summary>
    string[] Texts(string print) =>
        prints.TryGetValue(print, out var step)
            ? [step.ToString(), motifs.GetValueOrDefault(step.Text(1, ""))?.Written ?? ""]
            : [];

    byte[] Make(string weave, string print, Colours colours, int size)
    {
        using var tile = new Tile(colours.Ground);
        var cloth =
            Weaves.All.GetValueOrDefault(weave)
            ?? throw new Fault(Folder, $"nobody weaves '{weave}'");
        // Sequins and knitting cover what lies below them; other cloths are printed on.
        if (print != "none")
            new Print(
                prints.GetValueOrDefault(print)
                    ?? throw new Fault(Folder + "prints.txt", $"there is no print '{print}'"),
                motifs
            ).Paint(tile, colours);
        cloth.Paint(tile);
        return tile.Png(size);
    }
}
