using System.Globalization;
using SkiaSharp;

namespace Hemline;

/// <summary>What somebody looks like: the numbers of faces, hair and make-up. See bake/figures/README.md.</summary>
public sealed record FigureLook
{
    /// <summary>"woman" or "man".</summary>
    public string Body { get; init; } = "woman";

    /// <summary>The face's shape, mouth and brows, and its skin; mostly the same number.</summary>
    public int Face { get; init; } = 1;
    public int Skin { get; init; } = 1;

    /// <summary>101 and above are men's.</summary>
    public int Hair { get; init; } = 1;
    public int HairColour { get; init; } = 1;
    public int Eyes { get; init; } = 1;
    public int Lashes { get; init; } = 1;
    public int Lips { get; init; }
    public int Shadow { get; init; }

    /// <summary>The tone that a player's character has of her own.</summary>
    public SKColor? Tint { get; init; }

    /// <summary>The looks that a role starts with ("kivo2", "MaleDesigner"), or null.</summary>
    public static FigureLook? Of(string role) => Roles.Value.GetValueOrDefault(role);

    static readonly Lazy<Dictionary<string, FigureLook>> Roles = new(() =>
        Read(Files.Text("figures/people.csv") ?? "").ToDictionary(r => r.Role, r => r.Look)
    );

    internal static IEnumerable<(string Role, FigureLook Look)> Read(string sheet)
    {
        foreach (var (_, cells) in Csv.Rows(sheet).Skip(1))
        {
            int Number(int column) => int.Parse(cells[column], CultureInfo.InvariantCulture);
            yield return (
                cells[0],
                new()
                {
                    Body = Number(2) > 100 ? "man" : "woman",
                    Face = Number(1),
                    Skin = Number(1),
                    Hair = Number(2),
                    HairColour = Number(3),
                    Eyes = Number(4),
                    Lashes = Number(5),
                    Lips = Number(6),
                    Shadow = Number(7),
                    Tint = Colour(cells[8]),
                }
            );
        }
    }

    static SKColor? Colour(string text)
    {
        string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        byte Part(int index) =>
            (byte)MathF.Round(float.Parse(parts[index], CultureInfo.InvariantCulture) * 255);
        return parts.Length == 3 ? new SKColor(Part(0), Part(1), Part(2)) : null;
    }
}
