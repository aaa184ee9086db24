/*
 * Turns a recipe's fabric step, an optional paint step for one item, and the item's colour and
 * brand into the material strings that meshes carry. The constructor does it all in order: ground
 * colour first, then the brand's colours on it, then print and weave, and last the strings built
 * from them. Colours or weaves that nobody knows raise a fault.
 */
using System.Globalization;
using SkiaSharp;

namespace Bake;

/// <summary>
/// What one item is made of. The recipe's "fabric" names weave, print and second colour; the table its colour and brand, whose hand fills
/// in the rest. "fine=2" weaves it twice as fine. "paint 002 print=none" changes a single item.
/// </summary>
sealed class Make
{
    static readonly Step plain = new("", "fabric plain print=none");

    /// <summary>Materials as meshes name them.</summary>
    public string Cloth { get; }
    public string Metal { get; }
    /// <summary>
    /// What drapery gives for weave, print and colours; Cloth names it again as _MainTex.
    /// </summary>
    public string Texture { get; }

    public Make(
        Recipe recipe,
        IReadOnlyDictionary<string, string> item,
        Drapery drapery,
        string drawing
    )
    {
        var fabric = recipe.First("fabric") ?? plain;
        var own = recipe.Steps.Find(s => s.Word == "paint" && item["ID"].EndsWith("_" + s.Text(0)));
        // The item's paint step wins, then the fabric step, then the fallback; an empty value
        // counts as not given. For an item ending in "_002", "paint 002 print=none" beats a print
        // in the fabric step.
        string Choice(string name, string otherwise) =>
            own?.Text(name, "") is { Length: > 0 } text ? text : fabric.Text(name, otherwise);

        var brand = drapery.Brand(item["BrandID"]);
        var ground = Choice("ground", "") is { Length: > 0 } hex
            ? SKColor.TryParse(hex, out var told)
                ? told
                : throw fabric.Fault($"'{hex}' is no colour")
            : drapery.Colour(item["ColorID"], brand);
        var colours = brand.On(ground);
        SKColor Named(string name) =>
            name switch
            {
                "accent" => colours.Accent,
                "second" => colours.Second,
                "dark" => ground.Darker(0.38f),
                "light" => ground.Lighter(0.45f),
                "same" => ground,
                "metal" => brand.Metal,
                "white" => new(0xFB, 0xF8, 0xF3),
                "black" => new(0x24, 0x23, 0x2B),
                "sole" => new(0xE9, 0xE2, 0xD6),
                _ => SKColor.TryParse(name, out var colour)
                    ? colour
                    : throw fabric.Fault($"'{name}' is no colour"),
            };
        // Named reads this same variable. While the new accent is worked out, "accent" still means
        // the brand's; for trim and metal below it means the chosen one.
        colours = new(
            ground,
            Choice("accent", "") is { Length: > 0 } accent ? Named(accent) : colours.Accent,
            colours.Second
        );
        string print = Choice("print", "none");
        if (print == "none" && item["ColorID"] == "Multicolor")
            print = "brand";
        // Settled before "brand" gives way to the brand's own print, so an item that asks for the
        // brand's print counts as printed whatever its name.
        bool printed = print != "none";
        if (print == "brand")
            print = brand.Print;
        string name = fabric.Text(0);
        var weave =
            Weaves.All.GetValueOrDefault(name) ?? throw fabric.Fault($"nobody weaves '{name}'");
        // The category is looked at before the print: a necklace gets 192 dots either way, a plain
        // coat 256, a printed coat 320 and a printed dress 384.
        Texture = drapery.Path(name, print, colours, Dots(item["CategoryID"], printed));
        string shine = fabric
            .Number("shine", weave.Shine)
            .ToString("0.###", CultureInfo.InvariantCulture);
        // Fineness and shine come from the fabric step alone, so a paint step cannot change them.
        // "fine=2" gives _Scale=8.
        Cloth =
            $"{(weave.Gloss ? "gloss" : "cloth")} _MainTex={Texture} _Scale={4 * fabric.Number("fine", 1)} _TrimColor=#{Named(Choice("trim", "dark")).Hex()} _Gloss={shine}";
        // Only unprinted cloth carries this. It is one over the ground's brightness, 2 for a
        // brightness of 0.5, and the floor of 0.002 keeps black from dividing by zero and holds it
        // to 500.
        if (!printed)
            Cloth += string.Create(
                CultureInfo.InvariantCulture,
                $" _Weave={1 / MathF.Max(ground.Brightness(), 0.002f):0.##}"
            );
        if (drawing != "")
            Cloth += $" _DetailTex={drawing}";
        Metal = $"gloss _Color=#{Named(Choice("metal", "metal")).Hex()} _Gloss=0.6";
    }

    /// <summary>A figure may have only so much: prints on clothes get the most, wires and beads the least.</summary>
    static int Dots(string category, bool printed) =>
        category switch
        {
            "Shades" or "Earring" or "Necklace" or "Bracelet" => 192,
            _ when !printed => 256,
            "Shoes" or "Bag" or "Coat" => 320,
            _ => 384,
        };
}
