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
    bool isAway;

    sealed record Visit(Dictionary<string, string> Brought, Dictionary<string, string> Seen);

    /// <summary>There is no store while this is empty. A path that is not absolute begins in the player's folder.</summary>
    public string Folder
    {
        get => provider.Config.crossDeviceFolder;
        set
        {
            waiting.Clear();
            (provider.Config.crossDeviceFolder, known, visit, nextVisit) = (value, null, null, 0);
        }
    }

    string Place => Path.GetFullPath(Folder, Files.Data);

    public object? Call(string method, object?[] arguments)
    {
        switch (method)
        {
            case "objectForKey":
                var asked = $"{arguments[0]}";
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
        if (ended is null && !isAway)
            Log.Warning($"cross-device store: {Place} cannot be read now");
        isAway = ended is null;
        if (ended is null)
            return;
        var (brought, seen) = ended;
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
        var last = Settings.GetText(LastFolderKey, Place);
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
    /// Looks first: what another device has stored since the last visit is not written over, for nobody has seen it yet. Null when the
    /// folder cannot be read; all that waits is brought again later.
    /// </summary>
    static Visit? Exchange(
        string place,
        Dictionary<string, string> bring,
        Dictionary<string, string>? last
    )
    {
        if (ReadAll(place) is not { } seen)
            return null;
        foreach (var (key, text) in bring)
            if (seen.TryGetValue(key, out var there) && there != last?.GetValueOrDefault(key))
                Log.Plain($"cross-device store: '{key}' has come from elsewhere, and stays");
            else if (Write(place, key, text))
                seen[key] = text;
            else
                bring.Remove(key); // it still waits
        return new(bring, seen);
    }

    static Dictionary<string, string>? ReadAll(string place)
    {
        var texts = new Dictionary<string, string>();
        try
        {
            foreach (
                var file in Directory.Exists(place) ? Directory.GetFiles(place, "*" + Ending) : []
            )
                texts[Uri.UnescapeDataString(Path.GetFileNameWithoutExtension(file))] = TextOf(
                    file
                );
        }
        catch (Exception fault) when (Files.IsOfDisk(fault))
        {
            return null;
        }
        return texts;
    }

    /// <summary>A file that is too long stands as a remark, which is no save either and so reaches the log.</summary>
    static string TextOf(string path) =>
        new FileInfo(path).Length > LongestFile
            ? "(a file that is too long)"
            : File.ReadAllText(path);

    static bool Write(string place, string key, string text) =>
        Files.TryWrite(
            Path.Combine(place, Uri.EscapeDataString(key) + Ending),
            Encoding.UTF8.GetBytes(text)
        );
}
