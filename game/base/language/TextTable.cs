using System.Text;

namespace Hemline;

/// <summary>Texts in several languages: one table with a column for each, or else one file of "key = text" lines for each.</summary>
public class TextTable(Func<string, string?> source)
{
    public const string File = "GameLocalization.csv";
    public const string DEFAULT_LANGUAGE = "language_en";

    /// <summary>Rows whose key ends so hold a shorter wording for phones. It comes first, in the languages that have one.</summary>
    const string Mobile = " Mobile";

    /// <summary>The row that names the columns.</summary>
    const string Header = "KEY";

    Dictionary<string, string[]> texts = new(StringComparer.Ordinal);
    Dictionary<string, string> words = [];
    int column = -1;
    string current = "";

    /// <summary>Where the table and the languages' own files come from.</summary>
    public Func<string, string?> Source { get; set; } = source;

    public string[] knownLanguages
    {
        get
        {
            Begin();
            return field;
        }
        private set;
    } = [];

    public bool IsDictionaryLoaded => texts.Count > 0 || words.Count > 0;

    string[] Columns => texts.GetValueOrDefault(Header) ?? [];

    /// <summary>The whole table, by its keys; "KEY" names the languages.</summary>
    public Dictionary<string, string[]> dictionary
    {
        get
        {
            Begin();
            return texts;
        }
        set
        {
            texts = value;
            _ = SelectLanguage(language);
        }
    }

    /// <summary>The column in use.</summary>
    public string language
    {
        get => current == "" ? Settings.GetText("Language", DEFAULT_LANGUAGE) : current;
        set
        {
            if (current == value && IsDictionaryLoaded)
                return;
            current = value;
            if (!LoadAndSelect(value))
                OnMissing(value);
            Settings.Set("Language", current);
        }
    }

    protected virtual void OnMissing(string name) => Log.Warning($"no texts in '{name}'", "texts");

    /// <summary>Texts that were not there may have come since.</summary>
    void Begin()
    {
        if (current == "" || !IsDictionaryLoaded)
            language = language;
    }

    /// <summary>Answers the key itself when there is no such text.</summary>
    public string Get(string key)
    {
        Begin();
        return Find(key + Mobile) ?? Find(key) ?? key;
    }

    string? Find(string key) =>
        column >= 0 && texts.TryGetValue(key, out string[]? row)
            ? row.ElementAtOrDefault(column)
            : words.GetValueOrDefault(key);

    public bool Exists(string key)
    {
        Begin();
        return Has(key + Mobile) || Has(key);

        bool Has(string name) => texts.ContainsKey(name) || words.ContainsKey(name);
    }

    /// <summary>Drops all texts; the next look-up loads them anew.</summary>
    public void Forget()
    {
        texts.Clear();
        words = [];
        knownLanguages = [];
        column = -1;
        current = "";
    }

    public bool LoadAndSelect(string name) =>
        (texts.Count > 0 || LoadDictionary(name)) && (SelectLanguage(name) || words.Count > 0);

    /// <summary>Loads the table. Without one it takes the language's own file.</summary>
    public bool LoadDictionary(string name)
    {
        if (LoadCSV(Source(File)))
            return true;
        if (name == "")
            return false;
        Load(name, FileOf(name));
        return IsDictionaryLoaded;
    }

    /// <summary>The English one stands in for a missing file.</summary>
    protected virtual string FileOf(string name) =>
        Source(name) is { Length: > 0 } own ? own : Source(DEFAULT_LANGUAGE) ?? "";

    /// <summary>False when the table has no such column.</summary>
    public bool SelectLanguage(string name)
    {
        column = Array.IndexOf(Columns, name);
        if (column < 0)
            return false;
        words = [];
        knownLanguages = Columns;
        current = name;
        Settings.Set("Language", name);
        return true;
    }

    /// <summary>Takes the texts of one language from lines of "key = text". Lines that begin with two slashes are comments.</summary>
    public void Load(string name, string lines) => Set(name, Encoding.UTF8.GetBytes(lines));

    public void Set(string name, byte[] bytes) =>
        Set(name, new GameByteReader(bytes).ReadDictionary());

    /// <summary>These texts of one language serve from now on, in place of the table's.</summary>
    public void Set(string name, Dictionary<string, string> dictionary)
    {
        words = dictionary;
        knownLanguages = [name];
        column = -1;
        current = name;
        Settings.Set("Language", name);
    }

    /// <summary>False when the text is no table. Of two rows with one key the later holds.</summary>
    /// <param name="merge">The rows join those that are loaded, if both tables have the same number of languages.</param>
    public bool LoadCSV(string? table, bool merge = false)
    {
        var rows = new GameByteReader(Encoding.UTF8.GetBytes(table ?? ""));
        if (Next() is not [_, _, ..] header)
            return false;
        merge &= header.Length - 1 == Columns.Length;
        if (!merge)
        {
            texts.Clear();
            texts[Header] = knownLanguages = header[1..];
            column = Array.IndexOf(Columns, current);
        }
        while (Next() is { } row)
        {
            if (row is not [{ Length: > 0 } key, _, ..])
                continue;
            if (!merge && texts.ContainsKey(key))
                Log.Warning($"Localization key '{key}' is already present", "texts");
            texts[key] = row[1..];
        }
        return true;

        string[]? Next() => rows.ReadCSV() is { } row ? row.buffer![..row.size] : null;
    }
}
