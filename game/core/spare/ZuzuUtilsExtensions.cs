namespace Hemline.Spare;

public static class ZuzuUtilsExtensions
{
    extension(ZuzuUtils)
    {
        public static string BundleIdentifier => Device.PackageId;
        public static string bundleVersion => Device.Version;

        /// <summary>Empty: the publisher's services keep nothing for a while.</summary>
        public static string temporaryCachePath => "";

        /// <summary>Null: only a phone packs files away from <see cref="ZuzuUtils.ReadStreamingAssetsFile"/>.</summary>
        public static string? ReadAndroidAssetsFile(string path) => null;

        public static string? BuildJsonStringFromDict(Dictionary<string, object?>? values) =>
            values is null ? null : QXPJson.Write(values);
    }
}

/// <summary>The plug-ins read the publisher's files, too.</summary>
public static class QXPUtils
{
    public static string? ReadStreamingAssetsFile(string path) =>
        ZuzuUtils.ReadStreamingAssetsFile(path);

    /// <summary>Null when there is no such file.</summary>
    public static byte[]? ReadDataFromStreamingAssets(string path) =>
        Resources.Load<byte[]>(ZuzuUtils.Folder + path);
}
