using System.Collections.Concurrent;
using SkiaSharp;

namespace Bake;

/// <summary>All colours, prints and brands of the wardrobe, and every fabric made of them. Fabrics are shared by name.</summary>
public sealed class Drapery
{
    const string folder = "fabrics/";

    readonly Dictionary<string, SKColor[]> colours;
    readonly Dictionary<string, Brand> brands;
    readonly Dictionary<string, Motif> motifs;
    readonly Dictionary<string, Step> prints;
    readonly ConcurrentDictionary<string, Lazy<byte[]>> made = new();

    /// <summary>What every fabric depends on.</summary>
    public string[] Texts { get; }

    public Drapery(Content content)
    {
        string Read(string name) => content.Text(folder + name);
        Texts = [Read("colours.txt"), Read("motifs.txt"), Read("prints.txt"), Read("brands.txt")];
        colours = new Recipe(folder + "colours.txt", Texts[0]).Steps.ToDictionary(
            s => s.Word,
            s => Enumerable.Range(0, 4).Select(i => Bake.Brand.Colour(s, i)).ToArray()
        );
        motifs = Motif.Read(folder + "motifs.txt", Texts[1]);
        prints = new Recipe(folder + "prints.txt", Texts[2]).Steps.ToDictionary(s => s.Word);
        brands = Bake.Brand.Read(folder + "brands.txt", Texts[3]);
    }

    public Brand Brand(string number) => brands.GetValueOrDefault(number, Bake.Brand.None);

    public SKColor Colour(string name, Brand brand) =>
        colours.GetValueOrDefault(name)?[brand.Shade] ?? SKColors.Gray;

    /// <summary>The path of a fabric in these colours, so many dots wide. Everything that tells it from others stands in its name.</summary>
    public string Path(string weave, string print, Colours colours, int size)
    {
        var name =
            print == "none"
                ? $"{weave}_{colours.Ground.Hex()}"
                : $"{weave}_{print}_{colours.Ground.Hex()}_{colours.Accent.Hex()}_{colours.Second.Hex()}";
        var path = $"{folder}{name}_{size}.png";
        made.GetOrAdd(path, _ => new(() => Make(weave, print, colours, size)));
        return path;
    }

    public IEnumerable<string> Paths => made.Keys.Order(StringComparer.Ordinal);

    /// <summary>Null when it is no fabric.</summary>
    public byte[]? Png(string path) => made.GetValueOrDefault(path)?.Value;

    byte[] Make(string weave, string print, Colours colours, int size)
    {
        using var tile = new Tile(colours.Ground);
        var cloth =
            Weaves.All.GetValueOrDefault(weave)
            ?? throw new Fault(folder, $"nobody weaves '{weave}'");
        // Sequins and knitting cover what lies below them; other cloths are printed on.
        if (print != "none")
            new Print(
                prints.GetValueOrDefault(print)
                    ?? throw new Fault(folder + "prints.txt", $"there is no print '{print}'"),
                motifs
            ).Paint(tile, colours);
        cloth.Paint(tile);
        return tile.Png(size);
    }
}
