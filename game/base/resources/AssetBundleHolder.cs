namespace Hemline;

/// <summary>
/// This holds one bundle, loaded or not. While the bundle is loaded it has one reference on each bundle that it needs;
/// a failed load has none.
/// </summary>
public sealed class AssetBundleHolder(
    string name,
    List<AssetBundleHolder> dependencies,
    LocationHolder inLocation
) : LoadHolder<AssetBundleLoadRequest>
{
    readonly List<AssetBundleHolder> held = [];

    public string Name => name;
    public List<AssetBundleHolder> Dependencies => dependencies;
    public AssetBundle? Entity { get; private set; }
    public int ReferenceCount { get; private set; }
    public bool HasReference => ReferenceCount > 0;
    public override bool IsSyncLoadSupported => inLocation.IsAssetBundleSyncLoadSupported;

    public event Action? OnUnload;

    public void InitReference() => ReferenceCount = Entity is null ? 0 : 1;

    public void Reference()
    {
        if (Entity is not null)
            Note($"->Reference: [{Name}] count ({++ReferenceCount})");
    }

    public void UnReference()
    {
        if (Entity is not null && HasReference)
            Note($"->UnReference: [{Name}] count ({--ReferenceCount})");
    }

    /// <summary>A bundle that is loaded only for this one's sake goes with it.</summary>
    protected override bool LoadProcess()
    {
        foreach (var dependency in Dependencies)
        {
            dependency.Reference();
            if (dependency.Load())
                held.Add(dependency);
        }
        Entity = inLocation.LoadAssetBundle(this);
        InitReference();
        if (Entity is null)
            ReleaseDependencies();
        return Entity is not null;
    }

    protected override AssetBundleLoadRequest CreateLoadRequest() =>
        inLocation.LoadAssetBundleAsync(this);

    protected override void OnLoadRequestReceived(AssetBundleLoadRequest finished)
    {
        Entity = finished.Asset;
        InitReference();
        if (Entity is null)
            return;
        held.AddRange(Dependencies.Where(static dependency => dependency.IsLoaded));
        held.ForEach(static dependency => dependency.Reference());
    }

    protected override bool UnloadProcess()
    {
        UnReference();
        if (HasReference)
            return false;
        ReleaseDependencies();
        Entity?.Unload();
        Entity = null;
        OnUnload?.Invoke();
        return true;
    }

    void ReleaseDependencies()
    {
        held.ForEach(static dependency => dependency.Unload());
        held.Clear();
    }
}

/// <summary>This unit keeps the bundles' holders. A bundle gets one only once its location is loaded.</summary>
public sealed class AssetBundleUnit
    : LoadHolderUnit<AssetBundleHolder, AssetBundleLoadRequest, AssetBundleData>
{
    protected override AssetBundleHolder? CreateHolder(AssetBundleData data)
    {
        if (ResourceManager.GetLoadedLocationHolder(data.InLocation.Id) is { } location)
            return new(data.Id, GetDependencies(data.DependencyDatas), location);
        ResourceDebug.Log(
            this,
            $"->CreateHolder: can NOT create asset bundle holder because location [{data.InLocation.Id}] not be loaded."
        );
        return null;
    }

    /// <summary>The bundles that this one needs; those that can have no holder are left out.</summary>
    public List<AssetBundleHolder> GetDependencies(List<AssetBundleData> datas) =>
        [.. datas.Select(GetOrCreateHolder).OfType<AssetBundleHolder>()];
}
