namespace Hemline;

/// <summary>These are the game's texts.</summary>
public static class KivoLocalization
{
    public const string File = TextTable.File;
    public const string DEFAULT_LANGUAGE = TextTable.DEFAULT_LANGUAGE;

    static readonly TextTable table = new(Resources.Load<string>);

    /// <summary>Where the table and the languages' own files come from.</summary>
    public static Func<string, string?> Source
    {
        get => table.Source;
        set => table.Source = value;
    }

    /// <summary>The column in use.</summary>
    public static string language
    {
        get => table.language;
        set => table.language = value;
    }

    public static Dictionary<string, string[]> dictionary
    {
        get => table.dictionary;
        set => table.dictionary = value;
    }

    public static string[] knownLanguages => table.knownLanguages;
    public static bool IsDictionaryLoaded => table.IsDictionaryLoaded;
    public static bool isActive => true;

    public static void SetLanguage(string name) => language = name;

    /// <summary>Answers the key itself when there is no such text.</summary>
    public static string Get(string key) => table.Get(key);

    public static string Localize(string key) => Get(key);

    public static string Format(string key, params object[] values) =>
        string.Format(Get(key), values);

    public static bool Exists(string key) => table.Exists(key);

    /// <summary>Drops all texts; the next look-up loads them anew.</summary>
    public static void Forget() => table.Forget();

    public static bool LoadAndSelect(string name) => table.LoadAndSelect(name);

    public static bool LoadDictionary(string name) => table.LoadDictionary(name);

    public static bool SelectLanguage(string name) => table.SelectLanguage(name);

    public static void Load(string name, string lines) => table.Load(name, lines);

    public static void Set(string name, byte[] bytes) => table.Set(name, bytes);

    public static void Set(string name, Dictionary<string, string> dictionary) =>
        table.Set(name, dictionary);

    public static bool LoadCSV(string? rows, bool merge = false) => table.LoadCSV(rows, merge);
}

/// <summary>A second table beside the game's. It is chosen and loaded by itself, yet what it answers are the game's texts.</summary>
public sealed class GameLocalization : Component
{
    /// <summary>A language without texts gives way to English, and is never stored under another's name.</summary>
    sealed class Table() : TextTable(Resources.Load<string>)
    {
        protected override string FileOf(string name) => Source(name) ?? "";

        protected override void OnMissing(string name) => _ = LoadAndSelect(DEFAULT_LANGUAGE);
    }

    static readonly Table table = new();

    public static string language
    {
        get => table.language;
        set => table.language = value;
    }

    public static Dictionary<string, string[]> dictionary
    {
        get => table.dictionary;
        set => table.dictionary = value;
    }

    public static string[] knownLanguages => table.knownLanguages;
    public static bool isActive => true;

    public static string Get(string key) => KivoLocalization.Get(key);

    public static string Localize(string key) => Get(key);

    public static string Format(string key, params object[] values) =>
        KivoLocalization.Format(key, values);

    public static bool Exists(string key) => table.Exists(key);

    public static bool LoadAndSelect(string name) => table.LoadAndSelect(name);

    public static bool LoadDictionary(string name) => table.LoadDictionary(name);

    public static bool SelectLanguage(string name) => table.SelectLanguage(name);

    public static void Load(string name, string lines) => table.Load(name, lines);

    public static void Set(string name, byte[] bytes) => table.Set(name, bytes);

    public static void Set(string name, Dictionary<string, string> dictionary) =>
        table.Set(name, dictionary);

    public static bool LoadCSV(string? rows, bool merge = false) => table.LoadCSV(rows, merge);
}
