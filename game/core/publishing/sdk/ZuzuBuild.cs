namespace Hemline;

/// <summary>This record describes the build, for the log. What its file in content/config leaves out, the running game says itself.</summary>
public sealed class ZuzuSerializedData
{
    public string engineVersion = Environment.Version.ToString(),
        productName = "",
        bundleIdentifier = Device.PackageId,
        bundleVersion = Device.Version,
        androidBundleVersionCode = "",
        zuzuVersion = "",
        buildTime = $"{File.GetLastWriteTimeUtc(typeof(ZUZUMgr).Assembly.Location):s}",
        engineScriptingBackend = ".NET";

    public static ZuzuSerializedData? Instance =>
        field ??= DataAsset.Load<ZuzuSerializedData>(nameof(ZuzuSerializedData));

    public string zuzuCoreVersion =>
        zuzuVersion.Split("ZUZUCore:") is [_, var rest, ..] ? rest.Split(',')[0] : "";

    public override string ToString() =>
        $"{engineVersion} {productName} {bundleIdentifier} {bundleVersion} {androidBundleVersionCode} {zuzuVersion} {buildTime} {engineScriptingBackend}";
}

/// <summary>This service would name an experiment that the publisher runs from outside. There is none.</summary>
public sealed class ZuzuExternalConfiguration : IZuzuService
{
    public bool Setup() => true;

    public string GetExperimentGroup() => "";
}
