using System.Globalization;

namespace Bake;

/// <summary>Something wrong in a text of content/: where, and what.</summary>
public sealed class Fault(string place, string reason) : Exception(reason)
{
    public string Place => place;
}

/// <summary>
/// One line of a recipe: a word, what stands behind it ("front" or "soft=12"), and the rows of numbers below. Lengths are written in
/// millimetres and read in metres.
/// </summary>
public sealed class Step
{
    readonly string line;
    readonly string[] words;
    readonly Dictionary<string, string> named = [];

    public string Place { get; }
    public string Word { get; }
    public List<float[]> Rows { get; } = [];

    public Step(string place, string line)
    {
        Place = place;
        this.line = line;
        string[] all = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Word = all[0];
        words = [.. all.Skip(1).Where(w => !w.Contains('='))];
        foreach (
            string[] pair in all.Skip(1).Where(w => w.Contains('=')).Select(w => w.Split('=', 2))
        )
            named[pair[0]] = pair[1];
    }

    public int Count => words.Length;

    /// <summary>What is set by name, as "soft" in "soft=12".</summary>
    public IEnumerable<string> Names => named.Keys;

    public bool Has(string word) => words.Contains(word);

    public string Text(int index, string? otherwise = null) =>
        index < words.Length
            ? words[index]
            : otherwise ?? throw Fault($"'{Word}' needs more behind it");

    public string Text(string name, string otherwise) => named.GetValueOrDefault(name, otherwise);

    public float Number(int index, float? otherwise = null) =>
        index < words.Length && !char.IsLetter(words[index][0])
            ? Parse(words[index])
            : otherwise ?? throw Fault($"'{Word}' needs more numbers");

    public float Number(string name, float otherwise) =>
        named.TryGetValue(name, out string? text) ? Parse(text) : otherwise;

    /// <summary>How many of something; whoever sets it takes at least so many.</summary>
    public int Many(string name, int otherwise, int least) =>
        !named.ContainsKey(name) ? otherwise
        : Number(name, 0) is var number && number >= least && number <= 1000 ? (int)number
        : throw Fault($"'{name}' is a number from {least} to 1000");

    public float Length(int index, float? otherwise = null) => Number(index, otherwise) / 1000;

    /// <summary>"soft=12"; <paramref name="otherwise"/> is in millimetres too.</summary>
    public float Length(string name, float otherwise) => Number(name, otherwise) / 1000;

    /// <summary>The rows as one curve: the second column over the first, both in metres.</summary>
    public Curve Curve()
    {
        if (Rows.Count < 2 || Rows.Any(r => r.Length < 2))
            throw Fault($"'{Word}' needs at least two rows of 2 numbers");
        return new(Rows.Select(r => (r[0] / 1000, r[1] / 1000)));
    }

    /// <summary>An upright tube from rows of height, middle, half width, half depth and roundness.</summary>
    public Loft Loft(float cap = 20)
    {
        if (Rows.Count < 2 || Rows.Any(r => r.Length < 4))
            throw Fault(
                $"'{Word}' needs at least two rows: height, middle, half width, half depth"
            );
        return new(cap, [.. Rows.Select(r => (float[])[r[0], 0, .. r[1..]])]);
    }

    public Fault Fault(string reason) => new(Place, reason);

    /// <summary>All that it says, its rows included.</summary>
    public override string ToString() =>
        string.Join('\n', Rows.Select(row => string.Join(' ', row)).Prepend(line));

    internal float Parse(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw Fault($"'{text}' is no number");
}
