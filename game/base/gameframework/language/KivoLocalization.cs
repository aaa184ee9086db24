using System.Text;

namespace Hemline;

/// <summary>These are the game's texts: one table with a column for each language, or else one file of "key = text" lines for each.</summary>
public static class KivoLocalization
{
    public const string File = "GameLocalization.csv";
    public const string DEFAULT_LANGUAGE = "language_en";

    /// <summary>Rows whose key ends so hold a shorter wording for phones, which takes the other one's place.</summary>
    const string Mobile = " Mobile";

    static readonly Dictionary<string, string[]> texts = new(StringComparer.Ordinal);
    static Dictionary<string, string> words = [];
    static string[] columns = [];
    static int column = -1;
    static string current = "";

    /// <summary>Where the table and the languages' own files come from.</summary>
    public static Func<string, string?> Source { get; set; } = Resources.Load<string>;

    public static string[] knownLanguages { get; private set; } = [];
    public static bool IsDictionaryLoaded => texts.Count > 0 || words.Count > 0;

    /// <summary>The column in use.</summary>
    public static string language
    {
        get => current == "" ? Settings.GetText("Language", DEFAULT_LANGUAGE) : current;
        set
        {
            if (current == value && IsDictionaryLoaded)
                return;
            current = value;
            if (!LoadAndSelect(value))
                Log.Warning($"no texts in '{value}'", "texts");
            Settings.Set("Language", value);
        }
    }

    public static void SetLanguage(string name) => language = name;

    /// <summary>Answers the key itself when there is no such text.</summary>
    public static string Get(string key)
    {
        if (current == "")
            language = language;
        if (column >= 0 && texts.TryGetValue(key, out var row))
            return column < row.Length ? row[column] : key;
        return words.GetValueOrDefault(key, key);
    }

    public static string Localize(string key) => Get(key);

    public static string Format(string key, params object[] values) =>
        string.Format(Get(key), values);

    public static bool Exists(string key)
    {
        if (current == "")
            language = language;
        return texts.ContainsKey(key) || words.ContainsKey(key);
    }

    /// <summary>Drops all texts; the next look-up loads them anew.</summary>
    public static void Forget()
    {
        texts.Clear();
        (words, columns, knownLanguages, column, current) = ([], [], [], -1, "");
    }

    public static bool LoadAndSelect(string name) =>
        (texts.Count > 0 || LoadDictionary(name)) && (SelectLanguage(name) || words.Count > 0);

    /// <summary>Loads the table. Without one it takes the language's own file, and without that the English one.</summary>
    public static bool LoadDictionary(string name)
    {
        if (LoadCSV(Source(File)))
            return true;
        if (name == "")
            return false;
        Load(name, Source(name) is { Length: > 0 } own ? own : Source(DEFAULT_LANGUAGE) ?? "");
        return IsDictionaryLoaded;
    }

    /// <summary>False when the table has no such column.</summary>
    public static bool SelectLanguage(string name)
    {
        column = Array.IndexOf(columns, name);
        if (column < 0)
            return false;
        (words, knownLanguages, current) = ([], columns, name);
        Settings.Set("Language", name);
        return true;
    }

    /// <summary>Takes the texts of one language from lines of "key = text". Lines that begin with two slashes are comments.</summary>
    public static void Load(string name, string lines)
    {
        Dictionary<string, string> read = [];
        foreach (var line in lines.Split('\n', '\r'))
            if (
                line.Split('=', 2) is [not "" and var key, not "" and var text]
                && !key.TrimStart().StartsWith("//")
            )
                read[key.Trim()] = Unescaped(text.Trim());
        Set(name, read);
    }

    public static void Set(string name, byte[] bytes) => Load(name, Encoding.UTF8.GetString(bytes));

    /// <summary>These texts of one language serve from now on, in place of the table's.</summary>
    public static void Set(string name, Dictionary<string, string> dictionary)
    {
        (words, knownLanguages, column, current) = ([], [name], -1, name);
        foreach (var (key, text) in dictionary.OrderBy(entry => entry.Key.EndsWith(Mobile)))
            words[key.Replace(Mobile, "")] = text;
        Settings.Set("Language", name);
    }

    /// <summary>False when the text is no table. Of two rows with one key the later holds.</summary>
    /// <param name="merge">The rows join those that are loaded, if both tables have the same number of languages.</param>
    public static bool LoadCSV(string? table, bool merge = false)
    {
        var rows = Csv.Rows(table ?? "").Select(row => row.Cells).ToList();
        if (rows is not [[_, _, ..] header, ..])
            return false;
        merge &= header.Length - 1 == columns.Length;
        if (!merge)
        {
            texts.Clear();
            knownLanguages = columns = header[1..];
            column = Array.IndexOf(columns, current);
        }
        foreach (var row in rows.Skip(1).OrderBy(row => row[0].EndsWith(Mobile)))
        {
            if (row is not [{ Length: > 0 } key, _, ..])
                continue;
            if (!merge && texts.ContainsKey(key))
                Log.Warning($"Localization key '{key}' is already present", "texts");
            texts[key.Replace(Mobile, "")] = Array.ConvertAll(row[1..], Unescaped);
        }
        return true;
    }

    static string Unescaped(string text) => text.Replace("\\n", "\n");
}
