using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>Small values by key that outlive the game: whole numbers, fractions and texts in one readable file.</summary>
public static class Settings
{
    static readonly Dictionary<string, string> values = new(StringComparer.Ordinal);
    static SettingsFile? file;
    static bool changed;

    /// <summary>The file is about to be written, by whatever thread. What its values speak of must be on the disk before them.</summary>
    public static event Action? Saving;

    /// <summary>What was wrong with the file when it was read.</summary>
    public static Damage? Damage => Loaded().Damage;

    /// <summary>The player has read of it.</summary>
    public static void ForgetDamage() => Loaded().ForgetDamage();

    static Dictionary<string, string> Values
    {
        get
        {
            Loaded();
            return values;
        }
    }

    public static bool Has(string key) => Values.ContainsKey(key);

    public static int GetInt(string key, int otherwise = 0) =>
        Values.TryGetValue(key, out string? text)
        && int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value)
            ? value
            : otherwise;

    public static float GetFloat(string key, float otherwise = 0) =>
        Values.TryGetValue(key, out string? text)
        && float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
            ? value
            : otherwise;

    public static string GetText(string key, string otherwise = "") =>
        Values.GetValueOrDefault(key, otherwise);

    public static void Set(string key, int value) =>
        Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, float value) =>
        Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, string value)
    {
        if (Values.TryGetValue(key, out string? old) && old == value)
            return;
        values[key] = value;
        changed = true;
    }

    public static void Delete(string key) => changed |= Values.Remove(key);

    public static void DeleteAll()
    {
        Values.Clear();
        changed = true;
    }

    /// <summary>Has what changed written. The disk takes it a moment later, on another thread, so that no frame waits for it.</summary>
    public static void Save()
    {
        if (file?.Folder != Files.Data || !changed && !file.IsBehind)
            return;
        var text = new StringBuilder();
        foreach (var (key, value) in values.OrderBy(v => v.Key, StringComparer.Ordinal))
            text.Append(Escape(key)).Append('\t').Append(Escape(value)).Append('\n');
        changed = false;
        file.Send(text.ToString());
    }

    /// <summary>Returns when the disk has what changed. False when it refuses: the values stay in memory and the old file stays whole.</summary>
    public static bool SaveNow()
    {
        Save();
        return Finish();
    }

    /// <summary>The same for what was saved so far, and no more than that.</summary>
    public static bool Finish() => file?.Folder != Files.Data || file.Finish();

    static SettingsFile Loaded()
    {
        if (file?.Folder == Files.Data)
            return file;
        file = new(Files.Data, static () => Saving?.Invoke());
        values.Clear();
        foreach (string line in file.Read().Split('\n', '\r'))
            if (line.Split('\t') is [var key, var value])
                values[Unescape(key)] = Unescape(value);
        changed = file.Damage is not null;
        if (changed) // else the next start finds the same damage
            Save();
        return file;
    }

    static string Escape(string text) =>
        text.Replace("\\", "\\\\").Replace("\t", "\\t").Replace("\n", "\\n").Replace("\r", "\\r");

    static string Unescape(string text)
    {
        if (!text.Contains('\\'))
            return text;
        var plain = new StringBuilder();
        for (int i = 0; i < text.Length; i++)
            plain.Append(
                text[i] != '\\' || i + 1 == text.Length ? text[i]
                : text[++i] == 't' ? '\t'
                : text[i] == 'n' ? '\n'
                : text[i] == 'r' ? '\r'
                : text[i]
            );
        return plain.ToString();
    }
}
