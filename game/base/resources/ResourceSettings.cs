namespace Hemline;

/// <summary>These are the names of the folders in which bundles and their configuration lie.</summary>
public static class ResourceSettings
{
    public const string ROOT_DIRECTORY = "_resources",
        CONFIG_DIRECTORY = "config",
        ASSET_BUNDLE_DIRECTORY = "assetbundle",
        CONFIG_FILE_NAME = "resource_config.json",
        PLATFORM_DIRECTORY_IOS = "ios",
        PLATFORM_DIRECTORY_GP = "google",
        LOCATION_ID_STREAMING = "streaming",
        LOCATION_ID_SERVER = "server";

    public static string CombinePath(string root, params string[] parts) =>
        string.Join('/', [root, .. parts]);

    internal static string BundlesIn(string root, string platform) =>
        CombinePath(root, platform, ASSET_BUNDLE_DIRECTORY);

    internal static string ConfigIn(string root, string platform) =>
        CombinePath(root, platform, CONFIG_DIRECTORY, CONFIG_FILE_NAME);
}

/// <summary>This class knows where the files lie that come with the game as they are.</summary>
public static class KivoPlatform
{
    public const string LocalPathProtocalHeader = "file://";

    public static string StreamingRoot { get; set; } = Path.Combine(Files.Content, "streaming");
    public static string StreamingAssetRootPath => $"{LocalPathProtocalHeader}{StreamingRoot}/";
}

/// <summary>These are the paths of the bundles that come with the game, and of the configuration.</summary>
public static class ResourceStreamingLocation
{
    public static string FullRootPath =>
        Path.Combine(KivoPlatform.StreamingRoot, ResourceSettings.ROOT_DIRECTORY);
    public static string RuntimeFullRootUri => KivoPlatform.LocalPathProtocalHeader + FullRootPath;
    public static string RuntimeConfigFullFileUri =>
        ResourceSettings.ConfigIn(RuntimeFullRootUri, ResourceManager.PlatformDirectory);
    public static string RuntimeAssetBundleFullRootPath =>
        GetAssetBundleFullRootPath(ResourceManager.PlatformDirectory);

    public static string GetAssetBundleFullRootPath(string platformDirectory) =>
        ResourceSettings.BundlesIn(FullRootPath, platformDirectory);

    public static string GetConfigFullFilePath(string platformDirectory) =>
        ResourceSettings.ConfigIn(FullRootPath, platformDirectory);
}

/// <summary>This is the address of the bundles that a server brings: "bundleServer" in the configuration "connection", unless a build sets another.</summary>
public static class ResourceServerLocation
{
    public static string RuntimeRootUri
    {
        get
        {
            string root =
                field != ""
                    ? field
                    : (string)GameApplication.GetConfiguration("connection")["bundleServer"];
            if (root == "")
                ResourceDebug.Log("ResourceWebLocation->RootUri: uri NOT be set !");
            return root;
        }
        set;
    } = "";

    public static string AssetBundleFullRootUri =>
        ResourceSettings.BundlesIn(RuntimeRootUri, ResourceManager.PlatformDirectory);
}

/// <summary>This is the way to a platform's own download service.</summary>
public static class ResourceODRLocation
{
    public static ResourceODRRequest PreloadAsync(IReadOnlyList<string> tags) => new(tags);
}

/// <summary>The resource log tells each step of a load, while a developer has switched it on.</summary>
public static class ResourceDebug
{
    public static void Log(string line)
    {
        if (KivoDebugSettingsData.Instance.IsResourceLogEnabled)
            KivoNative.Log(line);
    }

    /// <summary>The line begins with the writer's class.</summary>
    public static void Log(object writer, string text) => Log(writer.GetType().Name + text);
}

/// <summary>This component runs routines of loading that must outlive a scene.</summary>
public sealed class ResourceAsyncHelper : Component
{
    public static ResourceAsyncHelper Instance =>
        KivoLoad.GetOrAddComponent<ResourceAsyncHelper>(Host.Current.World.Kept);
}
