using Newtonsoft.Json;

namespace Hemline;

public enum LocationType
{
    /// <summary>Files that come with the game.</summary>
    Streaming,
    Server,

    /// <summary>A platform's own download service; there is none on a desktop.</summary>
    ODR,
}

/// <summary>Which bundles there are, where they lie and what they hold. Of two with one name the first counts.</summary>
public sealed class ConfigData
{
    public List<LocationData> LocationDatas = [];

    readonly Dictionary<string, LocationData> locations = [];
    readonly Dictionary<string, AssetBundleData> bundles = [];
    readonly Dictionary<string, AssetBundleData> resources = [];

    public static string KeyOf(string path, Type type) => $"{type.FullName}|{path}";

    public void Index()
    {
        foreach (var location in LocationDatas)
            if (Add(locations, location.Id, location))
                foreach (var bundle in location.AssetBundleDatas)
                    if (Add(bundles, bundle.Id, bundle))
                    {
                        bundle.InLocation = location;
                        foreach (var resource in bundle.ResourceDatas)
                            Add(resources, $"{resource.Type}|{resource.Path}", bundle);
                    }
    }

    static bool Add<T>(Dictionary<string, T> known, string id, T data)
    {
        if (known.TryAdd(id, data))
            return true;
        Log.Warning($"resource_config.json: [{id}] duplicated !");
        return false;
    }

    public LocationData? Location(string id) => locations.GetValueOrDefault(id);

    public AssetBundleData? Bundle(string id) => bundles.GetValueOrDefault(id);

    /// <summary>The bundle that serves a path for exactly this type.</summary>
    public AssetBundleData? BundleOf(string path, Type type) =>
        resources.GetValueOrDefault(KeyOf(path, type));
}

public sealed class LocationData
{
    public string Id = "";
    public LocationType Location;
    public List<AssetBundleData> AssetBundleDatas = [];
}

public sealed class AssetBundleData
{
    public string Id = "";
    public List<ResourceData> ResourceDatas = [];

    /// <summary>Bundles that have to be there first.</summary>
    public List<string> Dependencies = [];

    [JsonIgnore]
    public LocationData InLocation = null!;
}

public sealed class ResourceData
{
    public string Path = "",
        Type = "";
}
