using SkiaSharp;

namespace Bake;

/// <summary>
/// A little drawing: shapes about the middle of a square from -1 to 1, each in a colour of the piece. "petal" changes between the two
/// accents from one to the next; "clear" is the one that stands out from the ground.
/// </summary>
sealed class Motif
{
    readonly List<(string Colour, SKPath Path)> shapes = [];

    /// <summary>The lines that it was read from.</summary>
    public string Written { get; private set; } = "";

    /// <summary>Lines of name, colour and path; a motif has as many lines as shapes.</summary>
    public static Dictionary<string, Motif> Read(string path, string text)
    {
        var motifs = new Dictionary<string, Motif>();
        int number = 0;
        foreach (string line in text.Split('\n'))
        {
            number++;
            if (line.Trim().Length == 0 || line[0] == '#')
                continue;
            string[] parts = line.Split(' ', 3, StringSplitOptions.RemoveEmptyEntries);
            if (parts.Length < 3 || SKPath.ParseSvgPathData(parts[2]) is not { } shape)
                throw new Fault($"{path}:{number}", "a motif needs a name, a colour and a path");
            if (!motifs.TryGetValue(parts[0], out var motif))
                motif = motifs[parts[0]] = new();
            motif.shapes.Add((parts[1], shape));
            motif.Written += line + "\n";
        }
        return motifs;
    }

    public void Paint(
        Tile tile,
        float x,
        float y,
        float size,
        float turn,
        Colours colours,
        int which
    )
    {
        foreach (var (colour, path) in shapes)
            lock (path)
                tile.Shape(path, x, y, size, turn, Colour(colour, colours, which));
    }

    static SKColor Colour(string name, Colours colours, int which) =>
        name switch
        {
            "petal" => which == 0 ? colours.Second : colours.Accent,
            "accent" => colours.Accent,
            "second" => colours.Second,
            "clear" => Clear(colours),
            "light" => (which == 0 ? colours.Second : colours.Accent).Lighter(0.35f),
            "dark" => (which == 0 ? colours.Second : colours.Accent).Darker(0.35f),
            "ground" => colours.Ground,
            "shade" => colours.Ground.Darker(0.25f),
            "leaf" => new(0x7C, 0xA0, 0x78),
            "gold" => new(0xF2, 0xC9, 0x6B),
            _ => SKColor.Parse(name),
        };

    /// <summary>The accent, but on a ground about as light as itself the second: green leaves turn to mud on red.</summary>
    static SKColor Clear(Colours colours) =>
        MathF.Abs(colours.Accent.Light() - colours.Ground.Light()) > 0.3f
            ? colours.Accent
            : colours.Second;
}
