using System.Text;

namespace Hemline;

/// <summary>
/// The store that devices share is a folder, with a file for each key. Two profiles can name the same one, and so can two computers that
/// share it. It is looked at every few seconds, on another thread: a folder on the network may be slow.
/// </summary>
public sealed class DesktopCrossDevice(DesktopProvider provider)
{
    const string LastFolderKey = "publisher_cross_device_folder",
        Ending = ".txt";
    const float LookSeconds = 2;

    /// <summary>No save has more bytes, and reading a longer file would hold up a frame.</summary>
    const int LongestFile = 2 << 20;

    /// <summary>The texts by their keys, as they were last seen or written. Null before the first look into this folder.</summary>
    Dictionary<string, string>? known;
    Task<Dictionary<string, string>>? looking;
    double nextLook;

    /// <summary>There is no store while this is empty. A path that is not absolute begins in the player's folder.</summary>
    public string Folder
    {
        get => provider.Config.crossDeviceFolder;
        set =>
            (provider.Config.crossDeviceFolder, known, looking, nextLook) = (value, null, null, 0);
    }

    string Place => Path.GetFullPath(Folder, Files.Data);

    public object? Call(string method, object?[] arguments)
    {
        switch (method)
        {
            case "objectForKey":
                return Read(PathOf($"{arguments[0]}"));
            case "setObjectForKey":
                var (text, key) = ($"{arguments[0]}", $"{arguments[1]}");
                looking = null; // it may have seen the older text
                if (Plant(key, text))
                    known?[key] = text;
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

    /// <summary>Writes as another device would: the game hears of it at the next look.</summary>
    public bool Plant(string key, string text) =>
        Files.TryWrite(PathOf(key), Encoding.UTF8.GetBytes(text));

    public void Update()
    {
        if (Folder == "")
            return;
        if (looking is null && provider.World.RealTime >= nextLook)
            looking = Look(Place);
        if (looking is not { IsCompleted: true })
            return;
        var seen = looking.Result;
        (looking, nextLook) = (null, provider.World.RealTime + LookSeconds);
        Announce(seen);
        known = seen;
    }

    void Announce(Dictionary<string, string> seen)
    {
        if (known is not null)
        {
            Tell(
                "OnCDPUpdate",
                [.. seen.Keys.Where(key => known.GetValueOrDefault(key) != seen[key])]
            );
            return;
        }
        var before = Settings.GetText(LastFolderKey, Place);
        Settings.Set(LastFolderKey, Place);
        Tell(before == Place ? "OnCDPUpdate" : "OnCDPStoreChange", [.. seen.Keys]);
    }

    /// <summary>Another folder is another account; the message about changed values ignores the reason.</summary>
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

    /// <summary>Scripted runs are faster than the clock, and look at once.</summary>
    static Task<Dictionary<string, string>> Look(string place) =>
        Web.IsPrompt ? Task.FromResult(ReadAll(place)) : Task.Run(() => ReadAll(place));

    static Dictionary<string, string> ReadAll(string place)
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
            // The folder is away for now. What it holds counts as changed when it is back.
        }
        return texts;
    }

    static string? Read(string path)
    {
        string? text = null;
        if (File.Exists(path))
            KVShot.Try(path, () => text = TextOf(path));
        return text;
    }

    /// <summary>A file that is too long stands as a remark, which is no save either and so reaches the log.</summary>
    static string TextOf(string path) =>
        new FileInfo(path).Length > LongestFile
            ? "(a file that is too long)"
            : File.ReadAllText(path);

    string PathOf(string key) => Path.Combine(Place, Uri.EscapeDataString(key) + Ending);
}
