using System.Text.RegularExpressions;

namespace Bake.Sprites;

/// <summary>The colours of all sprites by name. A sprite may give a name another meaning for what it draws.</summary>
sealed partial class Palette
{
    readonly Dictionary<string, string> colours;

    public Palette(TextLine block) =>
        colours = block.Inside.ToDictionary(
            line => line.Name,
            line => line.Words.ElementAtOrDefault(1) ?? "#FF00FF"
        );

    Palette(Dictionary<string, string> colours) => this.colours = colours;

    public IEnumerable<string> Names => colours.Keys;

    /// <summary>Whether a pair gives a name a colour, such as "it=rose".</summary>
    public bool Knows(string pair) =>
        pair.Split('=') is [_, var colour] && this[colour] is not null;

    /// <summary>"lipstick=sky": what was lipstick is sky from here on.</summary>
    public Palette With(IEnumerable<string> pairs)
    {
        var changed = new Dictionary<string, string>(colours);
        foreach (string[] pair in pairs.Select(p => p.Split('=')).Where(p => p.Length == 2))
            changed[pair[0]] = this[pair[1]] ?? "#FF00FF";
        return new(changed);
    }

    /// <summary>A name, "#CF2350", or either mixed: "butter+ink*.2" is butter with a fifth of ink.</summary>
    public string? this[string text]
    {
        get
        {
            if (
                text.Split('+') is [var first, var second]
                && second.Split('*') is [var other, var part]
            )
                return this[first] is { } a && this[other] is { } b ? Mix(a, b, part) : null;
            return Hex().IsMatch(text) ? text : colours.GetValueOrDefault(text);
        }
    }

    static string? Mix(string a, string b, string part)
    {
        if (
            !float.TryParse(part, System.Globalization.CultureInfo.InvariantCulture, out float much)
        )
            return null;
        string mixed = "#";
        for (int i = 1; i < 7; i += 2)
            mixed += (
                (int)(
                    Convert.ToInt32(a[i..(i + 2)], 16) * (1 - much)
                    + Convert.ToInt32(b[i..(i + 2)], 16) * much
                )
            ).ToString("X2");
        return mixed;
    }

    [GeneratedRegex("^#[0-9A-Fa-f]{6}$")]
    private static partial Regex Hex();
}
