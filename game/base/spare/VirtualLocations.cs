/*
 * Builds the paths under which an editor keeps trial bundles and finished ones. The extension
 * blocks add static members to the resource types, so callers read them as if those types declared
 * them. VirtualResourceSettings supplies the common root, to which the streaming, server and ODR
 * locations each add a folder; ResourceOutputLocation starts a separate branch beside it. The only
 * state is the set of downloaded tags in VirtualODRLocation.
 */
namespace Hemline.Spare;

// An editor of resources keeps the bundles that it tries out in "virtual" folders, and writes those to be published into an "output" folder. The
// game reads neither.

public static class VirtualResourceSettings
{
    /// <summary>
    /// The receiver has a type but no name, so the block can add static members only, called as
    /// ResourceSettings.VirtualRootPath without an instance.
    /// </summary>
    extension(ResourceSettings)
    {
        // Names are properties here because an extension block cannot declare constants or fields.
        public static string VIRTUAL_ROOT_DIRECTORY => "virtual";
        public static string RUNTIME_RESOURCES_DIRECTORY => "RuntimeResources";
        public static string DEFAULT_RESOURCES_DIRECTORY => "Resources";
        public static string EDITOR_ROOT_DIRECTORY => "_Resources";
        public static string EDITOR_OUTPUT_DIRECTORY => "output";
        public static string EDITOR_CONFIG_FILE_NAME => "editor_resource_config.json";

        /// <summary>Seen from the editor's project.</summary>
        public static string VirtualRootPath => VirtualIn("Assets");
        // The same folder as VirtualRootPath, but below the data directory instead of "Assets".
        public static string VirtualFullRootPath => VirtualIn(Files.Data);
    }

    /// <summary>
    /// Appends "_Resources" and then "virtual" to the root. Both root paths are made here, so they
    /// cannot differ in anything but their beginning.
    /// </summary>
    static string VirtualIn(string root) =>
        ResourceSettings.CombinePath(
            root,
            ResourceSettings.EDITOR_ROOT_DIRECTORY,
            ResourceSettings.VIRTUAL_ROOT_DIRECTORY
        );
}

/// <summary>
/// Mirrors the streaming location inside the virtual tree. BundlesIn and ConfigIn lay out what lies
/// below the root, so this class decides only where that root is.
/// </summary>
public static class VirtualStreamingLocation
{
    extension(ResourceStreamingLocation)
    {
        public static string VIRTUAL_DIRECTORY => "streaming";
        public static string VirtualFullRootPath =>
            Path.Combine(
                ResourceSettings.VirtualFullRootPath,
                ResourceStreamingLocation.VIRTUAL_DIRECTORY
            );
        // The one path here outside the virtual tree: it hands on the root of the real streaming
        // location.
        public static string RuntimeFullRootPath => ResourceStreamingLocation.FullRootPath;

        public static string GetVirtualAssetBundleFullRootPath(string platformDirectory) =>
            ResourceSettings.BundlesIn(
                ResourceStreamingLocation.VirtualFullRootPath,
                platformDirectory
            );

        public static string GetVirtualConfigFullFilePath(string platformDirectory) =>
            ResourceSettings.ConfigIn(
                ResourceStreamingLocation.VirtualFullRootPath,
                platformDirectory
            );
    }
}

/// <summary>
/// Stands in for a download server with a local folder, which can be had as a path or as an
/// address.
/// </summary>
public static class VirtualServerLocation
{
    extension(ResourceServerLocation)
    {
        public static string VIRTUAL_DIRECTORY => "server";
        public static string VirtualFullRootPath =>
            Path.Combine(
                ResourceSettings.VirtualFullRootPath,
                ResourceServerLocation.VIRTUAL_DIRECTORY
            );
        // The header goes directly before the full path, with no separator added between them.
        public static string VirtualRootUri =>
            KivoPlatform.LocalPathProtocalHeader + ResourceServerLocation.VirtualFullRootPath;

        public static string GetVirtualAssetBundleFullRootPath(string platformDirectory) =>
            ResourceSettings.BundlesIn(
                ResourceServerLocation.VirtualFullRootPath,
                platformDirectory
            );
    }
}

public static class VirtualODRLocation
{
    /// <summary>
    /// Filled only by OnVirtualTagsDownloadFinish, and nothing here takes a tag out again. Being
    /// static, it is shared by all callers and lasts as long as the process. Tags match by exact
    /// case.
    /// </summary>
    static readonly HashSet<string> downloadedVirtualTags = [];

    extension(ResourceODRLocation)
    {
        public static string VIRTUAL_DIRECTORY => "odr";
        public static string VirtualRootPath =>
            ResourceSettings.CombinePath(
                ResourceSettings.VirtualRootPath,
                ResourceODRLocation.VIRTUAL_DIRECTORY
            );
        public static string VirtualFullRootPath =>
            Path.Combine(
                ResourceSettings.VirtualFullRootPath,
                ResourceODRLocation.VIRTUAL_DIRECTORY
            );

        // Relative to the editor's project; GetVirtualFullTagPath gives the same tag's folder
        // below the data directory.
        public static string GetVirtualTagPath(string tag) =>
            Path.Combine(ResourceODRLocation.VirtualRootPath, tag);

        public static string GetVirtualFullTagPath(string tag) =>
            Path.Combine(ResourceODRLocation.VirtualFullRootPath, tag);

        /// <summary>Where a platform's download service would put a file.</summary>
        public static string GetResourcePath(string tag, string name) => "res://" + name;

        /// <summary>Those of them that no pretended download has brought yet.</summary>
        public static List<string> CollectUnDownloadedVirtualTags(IEnumerable<string> tags)
        {
            // Copied into a list at once, so a download that finishes later does not alter the
            // answer. Order and duplicates stay: with "a" downloaded, the tags a, b, b give b, b.
            List<string> missing =
            [
                .. tags.Where(static tag => !downloadedVirtualTags.Contains(tag)),
            ];
            Note(nameof(CollectUnDownloadedVirtualTags), missing);
            return missing;
        }

        // Nothing is fetched; the tags are only remembered, and CollectUnDownloadedVirtualTags
        // leaves them out from then on. Reporting a tag twice changes nothing but the log.
        public static void OnVirtualTagsDownloadFinish(IReadOnlyList<string> tags)
        {
            downloadedVirtualTags.UnionWith(tags);
            Note(nameof(OnVirtualTagsDownloadFinish), tags);
        }
    }

    /// <summary>
    /// Writes one line for each tag, so an empty list leaves no trace in the log.
    /// </summary>
    static void Note(string step, IReadOnlyList<string> tags)
    {
        foreach (string tag in tags)
            ResourceDebug.Log($"{nameof(ResourceODRLocation)}->{step}: [{tag}]");
    }
}

/// <summary>
/// Locates the bundles that are ready to be published, and the editor's own settings.
/// </summary>
public static class ResourceOutputLocation
{
    public static string FullRootPath =>
        ResourceSettings.CombinePath(
            Files.Data,
            ResourceSettings.EDITOR_ROOT_DIRECTORY,
            ResourceSettings.EDITOR_OUTPUT_DIRECTORY
        );
    /// <summary>
    /// Lies in an "Editor" folder next to the output folder, not inside it.
    /// </summary>
    public static string EditorConfigFullFilePath =>
        ResourceSettings.CombinePath(
            Files.Data,
            ResourceSettings.EDITOR_ROOT_DIRECTORY,
            "Editor",
            ResourceSettings.EDITOR_CONFIG_FILE_NAME
        );

    public static string GetAssetBundleFullRootPath(string platformDirectory) =>
        ResourceSettings.BundlesIn(FullRootPath, platformDirectory);
}
