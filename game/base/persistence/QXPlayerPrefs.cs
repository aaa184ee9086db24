/*
 * Hands each call on to Settings and keeps no state of its own. The type of the default or of the
 * value picks the overload, so a key should be read as the type it was written with.
 */
namespace Hemline;

/// <summary>Small values by key. A failing disk is logged and changes nothing for the caller.</summary>
public static class QXPlayerPrefs
{
    public static string GetValue(string key, string otherwise) => Settings.GetText(key, otherwise);

    public static int GetValue(string key, int otherwise) => Settings.GetInt(key, otherwise);

    public static float GetValue(string key, float otherwise) => Settings.GetFloat(key, otherwise);

    /// <summary>
    /// Flags are stored as the integers 1 and 0, so the default is converted first. Only 1 reads as
    /// true: a stored 2 gives false.
    /// </summary>
    public static bool GetValue(string key, bool otherwise) =>
        Settings.GetInt(key, otherwise ? 1 : 0) == 1;

    public static void SetValue(string key, string value) => Settings.Set(key, value);

    public static void SetValue(string key, int value) => Settings.Set(key, value);

    public static void SetValue(string key, float value) => Settings.Set(key, value);

    public static void SetValue(string key, bool value) => Settings.Set(key, value ? 1 : 0);

    public static void Save() => Settings.Save();

    public static bool HasKey(string key) => Settings.Has(key);

    public static void DeleteKey(string key) => Settings.Delete(key);

    public static void DeleteAll() => Settings.DeleteAll();
}
