using System.Text;

namespace Hemline;

/// <summary>
/// The store that devices share is a folder, with a file for each key. Two profiles can name the same one, and so can two computers that
/// share it. It is visited every few seconds, and whenever the game stores something; on another thread, since a folder on the network may
/// be slow.
/// </summary>
public sealed class DesktopCrossDevice(DesktopProvider provider)
{
    const string LastFolderKey = "publisher_cross_device_folder",
        Ending = ".txt";
    const float VisitSeconds = 2;

    /// <summary>No save has more bytes, and nobody should read a longer file over and over.</summary>
    const int LongestFile = 2 << 20;

    static readonly TimeSpan lastWait = TimeSpan.FromSeconds(1);

    /// <summary>What the game has stored since the last visit.</summary>
    readonly Dictionary<string, string> waiting = [];

    /// <summary>The texts by their keys, as the last visit left them. Null before the first one to this folder.</summary>
    Dictionary<string, string>? known;
    Task<Visit?>? visit;
    double nextVisit;

    /// <summary>What could not be read at the last visit: the whole folder, or the files of some keys.</summary>
    HashSet<string> away = [];

    /// <param name="Seen">A key whose file cannot be read keeps its last text.</param>
    sealed record Visit(
        Dictionary<string, string> Brought,
        Dictionary<string, string> Seen,
        HashSet<string> Unread
    );

    /// <summary>There is no store while this is empty. A path that is not absolute begins in the player's folder.</summary>
    public string Folder
    {
        get => provider.Config.crossDeviceFolder;
        set
        {
            waiting.Clear();
            provider.Config.crossDeviceFolder = value;
            known = null;
            visit = null;
            nextVisit = 0;
        }
    }

    string Place => Path.GetFullPath(Folder, Files.Data);

    public object? Call(string method, object?[] arguments)
    {
        switch (method)
        {
            case "objectForKey":
                string asked = $"{arguments[0]}";
                return waiting.GetValueOrDefault(asked) ?? known?.GetValueOrDefault(asked);
            case "setObjectForKey":
                waiting[$"{arguments[1]}"] = $"{arguments[0]}";
                nextVisit = 0;
                break;
            case "onStoreChangeResponse":
                var response = (CDPResponse)arguments[0]!;
                Log.Plain($"cross-device store: answered {response}");
                if (response != CDPResponse.LOCAL)
                    Tell("OnCDPUpdate", [.. known?.Keys.AsEnumerable() ?? []]);
                break;
        }
        return null;
    }

    /// <summary>Writes as another device would: the game hears of it at the next visit.</summary>
    public void Plant(string key, string text) => Write(Place, key, text);

    public void Update()
    {
        if (Folder == "")
            return;
        if (visit is null && provider.World.RealTime >= nextVisit)
            visit = Go();
        if (visit is { IsCompleted: true })
            Return(visit.Result);
    }

    /// <summary>The game closes. What it has stored last still goes, unless the folder is too slow.</summary>
    public void Close()
    {
        if (visit?.Wait(lastWait) == true)
            Return(visit.Result);
        if (visit is null && waiting.Count > 0)
            Go().Wait(lastWait);
    }

    void Return(Visit? ended)
    {
        visit = null;
        if (nextVisit > 0) // nothing was stored meanwhile
            nextVisit = provider.World.RealTime + VisitSeconds;
        var unread = ended?.Unread ?? [Place];
        foreach (string path in unread.Except(away))
            Log.Warning($"cross-device store: {path} cannot be read now");
        away = unread;
        if (ended is null)
            return;
        var (brought, seen, _) = ended;
        foreach (var (key, text) in brought)
            if (waiting[key] == text)
                waiting.Remove(key);
        var before = known;
        known = seen;
        if (before is null)
            Greet();
        else
            Tell(
                "OnCDPUpdate",
                [
                    .. seen.Keys.Where(key =>
                        seen[key] != before.GetValueOrDefault(key)
                        && seen[key] != brought.GetValueOrDefault(key)
                    ),
                ]
            );
    }

    /// <summary>Another folder than last time is another account.</summary>
    void Greet()
    {
        string last = Settings.GetText(LastFolderKey, Place);
        Settings.Set(LastFolderKey, Place);
        Tell(last == Place ? "OnCDPUpdate" : "OnCDPStoreChange", [.. known!.Keys]);
    }

    /// <summary>The message about changed values ignores the reason.</summary>
    void Tell(string message, string[] keys)
    {
        if (keys.Length > 0)
            provider.Tell(
                message,
                QXPJson.Write(
                    ("keysChanged", string.Join(';', keys)),
                    ("reason", (int)CDPReason.ACCOUNT_CHANGE)
                ),
                NativeNames.EventSystem
            );
    }

    /// <summary>Scripted runs are faster than the clock, and are back at once.</summary>
    Task<Visit?> Go()
    {
        nextVisit = double.MaxValue;
        var (place, bring, last) = (Place, new Dictionary<string, string>(waiting), known);
        return Web.IsPrompt
            ? Task.FromResult(Exchange(place, bring, last))
            : Task.Run(() => Exchange(place, bring, last));
    }

    /// <summary>
    /// Looks first: what another device has stored since the last visit is not written over, for nobody has seen it yet. Nor is a file that
    /// cannot be read; the others are exchanged without it. Null when the folder cannot be read; all that waits is brought again later.
    /// </summary>
    static Visit? Exchange(
        string place,
        Dictionary<string, string> bring,
        Dictionary<string, string>? last
    )
    {
        var unread = new HashSet<string>();
        if (ReadAll(place, last, unread) is not { } seen)
            return null;
        foreach (var (key, text) in bring)
            if (unread.Contains(PathOf(place, key)))
                bring.Remove(key); // it still waits
            else if (
                seen.TryGetValue(key, out string? there)
                && there != last?.GetValueOrDefault(key)
            )
                Log.Plain($"cross-device store: '{key}' has come from elsewhere, and stays");
            else if (Write(place, key, text))
                seen[key] = text;
            else
                bring.Remove(key);
        return new(bring, seen, unread);
    }

    static Dictionary<string, string>? ReadAll(
        string place,
        Dictionary<string, string>? last,
        HashSet<string> unread
    )
    {
        string[] files;
        try
        {
            files = Directory.Exists(place) ? Directory.GetFiles(place, "*" + Ending) : [];
        }
        catch (Exception fault) when (Files.IsOfDisk(fault))
        {
            return null;
        }
        var texts = new Dictionary<string, string>();
        foreach (string file in files)
        {
            string key = Uri.UnescapeDataString(Path.GetFileNameWithoutExtension(file));
            try
            {
                texts[key] = TextOf(file);
            }
            catch (Exception fault) when (Files.IsOfDisk(fault))
            {
                unread.Add(PathOf(place, key));
                if (last?.GetValueOrDefault(key) is { } before)
                    texts[key] = before;
            }
        }
        return texts;
    }

    static string PathOf(string place, string key) =>
        Path.Combine(place, Uri.EscapeDataString(key) + Ending);

    /// <summary>A file that is too long stands as a remark, which is no save either and so reaches the log.</summary>
    static string TextOf(string path) =>
        new FileInfo(path).Length > LongestFile
            ? "(a file that is too long)"
            : File.ReadAllText(path);

    static bool Write(string place, string key, string text) =>
        Files.TryWrite(PathOf(place, key), Encoding.UTF8.GetBytes(text));
}
