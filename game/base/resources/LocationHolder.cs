namespace Hemline;

/// <summary>A location is a place that bundles are read from. Loading it looks at neither disk nor network.</summary>
public abstract class LocationHolder : LoadHolder<LocationLoadRequest>
{
    public override bool IsSyncLoadSupported => true;
    public virtual bool IsAssetBundleSyncLoadSupported => false;

    public virtual AssetBundle? LoadAssetBundle(AssetBundleHolder bundle) => null;

    public abstract AssetBundleLoadRequest LoadAssetBundleAsync(AssetBundleHolder bundle);

    protected override bool LoadProcess() => IsSyncLoadSupported;

    protected override bool UnloadProcess() => true;

    protected override LocationLoadRequest CreateLoadRequest() =>
        new LocationDefaultLoadRequest(this);
}

/// <summary>This location holds the bundles that come with the game.</summary>
public sealed class StreamingLocationHolder(string rootPath) : LocationHolder
{
    public override bool IsAssetBundleSyncLoadSupported => true;

    public override AssetBundle? LoadAssetBundle(AssetBundleHolder bundle) =>
        AssetBundle.From(
            Web.Get(KivoPlatform.LocalPathProtocalHeader + FileOf(bundle)),
            bundle.Name
        );

    public override AssetBundleLoadRequest LoadAssetBundleAsync(AssetBundleHolder bundle) =>
        new AssetBundlePathLoadRequest(bundle, FileOf(bundle));

    string FileOf(AssetBundleHolder bundle) => $"{rootPath}/{bundle.Name}";
}

/// <summary>This location holds the bundles that a server brings.</summary>
public sealed class ServerLocationHolder(string rootUri) : LocationHolder
{
    public override AssetBundleLoadRequest LoadAssetBundleAsync(AssetBundleHolder bundle) =>
        new AssetBundleUriLoadRequest(bundle, $"{rootUri}/{bundle.Name}");
}

/// <summary>This location stands for a platform's own download service. A desktop has none, so it never loads.</summary>
public sealed class ODRLocationHolder(string tag) : LocationHolder
{
    public override bool IsSyncLoadSupported => false;

    public override AssetBundleLoadRequest LoadAssetBundleAsync(AssetBundleHolder bundle) =>
        new AssetBundleODRLoadRequest(bundle, tag);

    protected override LocationLoadRequest CreateLoadRequest() =>
        new LocationODRLoadRequest(this, tag);
}

/// <summary>This unit keeps the locations' holders.</summary>
public sealed class LocationUnit : LoadHolderUnit<LocationHolder, LocationLoadRequest, LocationData>
{
    protected override LocationHolder? CreateHolder(LocationData data) =>
        data.Location switch
        {
            LocationType.Streaming => new StreamingLocationHolder(
                ResourceStreamingLocation.RuntimeAssetBundleFullRootPath
            ),
            LocationType.Server => new ServerLocationHolder(
                ResourceServerLocation.AssetBundleFullRootUri
            ),
            LocationType.ODR => new ODRLocationHolder(data.Id),
            _ => null,
        };
}

/// <summary>This request loads a location.</summary>
public abstract class LocationLoadRequest(LocationHolder holder) : LoadRequest
{
    public LocationHolder Holder => holder;

    protected override float RequestProgress => 1;
}

/// <summary>This request succeeds in its first step.</summary>
public sealed class LocationDefaultLoadRequest(LocationHolder holder) : LocationLoadRequest(holder)
{
    protected override bool LoadTick() => true;

    protected override bool LoadFinish() => true;
}

/// <summary>This request ends as the download of its tag does.</summary>
public sealed class LocationODRLoadRequest(LocationHolder holder, string tag)
    : LocationLoadRequest(holder)
{
    readonly ResourceODRRequest download = ResourceODRLocation.PreloadAsync([tag]);

    protected override bool LoadTick() => !download.MoveNext();

    protected override bool LoadFinish()
    {
        Note($"->LoadFinish: odr {tag}");
        Error = download.Error;
        return !HasError;
    }
}

/// <summary>This request asks the platform's download service for tags. It always fails on a desktop.</summary>
public sealed class ResourceODRRequest : LoadRequest
{
    public ResourceODRRequest(IReadOnlyList<string> tags)
    {
        Error = "this platform NOT be supported.";
        Log.Error(
            $"{nameof(ResourceODRRequest)}->New: tags [{tags.ElementAtOrDefault(0)}], isVirtual [False], error [{Error}]"
        );
    }

    protected override float RequestProgress => 1;

    protected override bool LoadTick() => true;

    protected override bool LoadFinish() => false;
}
