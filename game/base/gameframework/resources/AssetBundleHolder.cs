namespace Hemline;

/// <summary>
/// One bundle, loaded or not. Its file names the things in it: "name = path of the thing". While it is loaded it holds one reference
/// on each bundle that it needs; a failed load holds none.
/// </summary>
public sealed class AssetBundleHolder(AssetBundleData data, string address)
{
    readonly List<AssetBundleHolder> held = [];
    Dictionary<string, string>? entity;
    AssetBundleLoadRequest? request;

    public string Name => data.Id;
    public string Address => address;
    public bool IsLoaded => entity is not null;
    public int ReferenceCount { get; private set; }

    /// <summary>Null when it is loaded already. Two who ask meanwhile get the same request; only one of them steps it.</summary>
    public LoadRequest? LoadAsync()
    {
        if (IsLoaded)
            return null;
        if (request is null)
        {
            request = new(this, data.Dependencies);
            request.OnCompleted += _ => Take();
        }
        return request;
    }

    void Take()
    {
        entity = request!.Names;
        request = null;
        if (!IsLoaded)
            return;
        ReferenceCount = 1;
        foreach (var id in data.Dependencies)
            if (ResourceManager.Holder(id) is { IsLoaded: true } dependency)
            {
                dependency.ReferenceCount++;
                held.Add(dependency);
            }
    }

    public void Unload()
    {
        if (!IsLoaded || --ReferenceCount > 0)
            return;
        entity = null;
        foreach (var dependency in held)
            dependency.Unload();
        held.Clear();
    }

    public T? Load<T>(string name)
        where T : class => entity!.TryGetValue(name, out var path) ? Resources.Load<T>(path) : null;
}

/// <summary>First the bundles that it needs, then its own file. It loads without those that are missing.</summary>
public sealed class AssetBundleLoadRequest(AssetBundleHolder holder, List<string> dependencies)
    : LoadRequest
{
    readonly GroupLoadRequest<string> before = new(
        dependencies,
        static id => ResourceManager.Holder(id)?.LoadAsync()
    );
    WebReply? reply;

    public Dictionary<string, string>? Names { get; private set; }

    protected override float RequestProgress => before.IsDone ? .5f : before.Progress / 2;

    protected override bool LoadTick()
    {
        if (before.MoveNext())
            return false;
        return (reply ??= Web.Get(holder.Address)).IsDone;
    }

    protected override bool LoadFinish()
    {
        if (reply!.Error is { } error)
        {
            Error = error;
            return false;
        }
        Names = [];
        foreach (var line in reply.Text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
            if (line.Split('=', StringSplitOptions.TrimEntries) is [var name, var path])
                Names[name] = path;
            else
            {
                Error = $"'{line}' names nothing"; // a file that is not whole counts as missing
                Names = null;
                return false;
            }
        return true;
    }
}

/// <summary>There at once, or never.</summary>
public sealed class LocationLoadRequest(LocationData location) : LoadRequest
{
    protected override float RequestProgress => 1;

    protected override bool LoadTick() => true;

    protected override bool LoadFinish()
    {
        if (location.Location != LocationType.ODR)
            return true;
        Error = "this platform NOT be supported.";
        Log.Error($"location [{location.Id}]: {Error}");
        return false;
    }
}
