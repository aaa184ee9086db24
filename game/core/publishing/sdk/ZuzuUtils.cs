namespace Hemline;

public static class ZuzuUtils
{
    internal const string Folder = "config/publishing/";
    const string TestConfig = "zuzu_google_.json";

    /// <summary>The publisher's own corner, within whichever folder.</summary>
    public static string ZuzuRootPath { get; } = Path.Combine("Orvell", "ZUZU");

    public static void MakeDir(string path) => Directory.CreateDirectory(path);

    public static void NativeLog(string line) =>
        Log.Plain(FormattableString.Invariant($"{Host.Current.World.RealTime:F1}:{line}"));

    /// <summary>One of the publisher's files that come with the game, or null.</summary>
    public static string? ReadStreamingAssetsFile(string path)
    {
        try
        {
            return Files.Text(Folder + path);
        }
        catch (Exception fault) when (Files.IsOfDisk(fault))
        {
            Log.Error($"{Folder}{path}: {fault.Message}");
            return null;
        }
    }

    public static bool CopyStreamingAssetsFile(string path, string destination) =>
        AssetUtils.CopyStreamingAssetsFile(Folder + path, destination);

    /// <summary>Answers the first configuration that is there, or an empty one.</summary>
    public static string ReadZuzuConfigFromFile()
    {
        foreach (
            string name in new[] { ZUZUMgr.ConfigFile, "zuzu_amazon.json", "zuzu.json", TestConfig }
        )
        {
            if (ReadStreamingAssetsFile(name) is not { } text)
                continue;
            if (name == TestConfig)
                Log.Warning("ZUZU - You are using test json configuration file  !!");
            return text;
        }
        Log.Error(
            "ZUZUMgr::ReadZuzuConfigFromFile failed reading json file Assets/StreamingAssets/zuzu.json !!"
        );
        return "{}";
    }

    /// <summary>Files that are there already stay as they are. Throws when the source is missing.</summary>
    public static void DirectoryCopy(string source, string destination, bool withSubfolders)
    {
        var from = new DirectoryInfo(source);
        if (!from.Exists)
            throw new DirectoryNotFoundException(
                $"Source directory does not exist or could not be found: {source}"
            );
        var subfolders = withSubfolders ? from.GetDirectories() : [];
        Directory.CreateDirectory(destination);
        foreach (var file in from.GetFiles())
            if (Path.Combine(destination, file.Name) is var copy && !File.Exists(copy))
                file.CopyTo(copy);
        foreach (var folder in subfolders)
            DirectoryCopy(folder.FullName, Path.Combine(destination, folder.Name), true);
    }

    /// <summary>Unpacks one of the publisher's archives. False, logged, when it is missing or damaged, or names a place outside the folder.</summary>
    public static bool Unzip(string path, string folder)
    {
        string copy = Path.Combine(folder, "tmpqxvela.zip");
        if (!CopyStreamingAssetsFile(path, copy))
        {
            Log.Error($"Unzip:: Didn't read streaming assets zip file {path}");
            return false;
        }
        bool isDone = ZipUtil.Unzip(copy, folder);
        if (!isDone)
            Log.Error($"ZuzuUtils::Unzip file {path} was not unzipped to {folder}");
        File.Delete(copy);
        return isDone;
    }

    public static ConsentType StringToConsentType(string? text) =>
        Named<ConsentType>(text) ?? ConsentType.UNKNOWN;

    /// <summary>The exact name counts first: "npa" contains "pa", and means the opposite.</summary>
    public static T? GetEnumFromString<T>(string text)
        where T : struct, Enum
    {
        const StringComparison anyCase = StringComparison.OrdinalIgnoreCase;
        var found =
            Named<T>(text)
            ?? First<T>(name => name.Contains(text, anyCase) || text.Contains(name, anyCase));
        if (found is null)
            Log.Error($"Didn't match enum {typeof(T).Name} value of {text}");
        return found;
    }

    /// <summary>Finds a value by its name, in any case.</summary>
    public static T? Named<T>(string? text)
        where T : struct, Enum =>
        First<T>(name => name.Equals(text, StringComparison.OrdinalIgnoreCase));

    static T? First<T>(Predicate<string> fits)
        where T : struct, Enum =>
        Array.Find(Enum.GetNames<T>(), fits) is { } name ? Enum.Parse<T>(name) : null;

    public static string? BuildJsonStringFromDict(Dictionary<string, string>? texts) =>
        texts is null
            ? null
            : $"{{{string.Join(',', texts.Select(pair => $"{Json.Write(pair.Key)} : {Json.Write(pair.Value)}"))}}}";
}
