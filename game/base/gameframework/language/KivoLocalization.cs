namespace Hemline;

/// <summary>The game's texts: one table with a column for each language.</summary>
public static class KivoLocalization
{
    public const string File = "GameLocalization.csv";
    public const string DEFAULT_LANGUAGE = "language_en";

    /// <summary>Rows whose key ends so hold a shorter wording for phones, which takes the other one's place.</summary>
    const string Mobile = " Mobile";

    static readonly Dictionary<string, string[]> texts = new(StringComparer.Ordinal);
    static int column;
    static string current = "";

    /// <summary>Where the table comes from.</summary>
    public static Func<string, string?> Source { get; set; } = Resources.Load<string>;

    public static string[] knownLanguages { get; private set; } = [];
    public static bool IsDictionaryLoaded => texts.Count > 0;

    /// <summary>The column in use.</summary>
    public static string language
    {
        get => current == "" ? Settings.GetText("Language", DEFAULT_LANGUAGE) : current;
        set
        {
            if (current == value && IsDictionaryLoaded)
                return;
            current = value;
            if (!IsDictionaryLoaded)
                Load();
            column = Array.IndexOf(knownLanguages, value);
            if (column < 0)
                Log.Warning($"no texts in '{value}'", "texts");
            Settings.Set("Language", value);
        }
    }

    public static void SetLanguage(string name) => language = name;

    public static string Get(string key)
    {
        if (current == "")
            language = language;
        return texts.TryGetValue(key, out var row) && column >= 0 && column < row.Length
            ? row[column]
            : key;
    }

    public static bool Exists(string key)
    {
        if (current == "")
            language = language;
        return texts.ContainsKey(key);
    }

    static void Load()
    {
        if (Source(File) is not { } table)
            return;
        var rows = Csv.Rows(table).Select(row => row.Cells).ToList();
        knownLanguages = rows[0][1..];
        foreach (var row in rows.Skip(1).OrderBy(row => row[0].EndsWith(Mobile)))
            if (row is [{ Length: > 0 } key, _, ..])
                texts[key.Replace(Mobile, "")] = Array.ConvertAll(
                    row[1..],
                    cell => cell.Replace("\\n", "\n")
                );
    }
}
