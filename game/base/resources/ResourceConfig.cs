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

    internal readonly Dictionary<string, LocationData> Locations = [];
    internal readonly Dictionary<string, AssetBundleData> Bundles = [];
    internal readonly Dictionary<string, ResourceData> Assets = [];
    internal readonly Dictionary<string, SceneData> Scenes = [];

    public static string GetResourceKey(string path, string? type) => $"{type}|{path}";

    public static string GetResourceKey(string path, Type type) =>
        GetResourceKey(path, type.FullName);

    public void InitDataDic()
    {
        foreach (var location in LocationDatas)
            if (Add(Locations, location.Id, location, $"location [{location.Id}]"))
                location.AssetBundleDatas.ForEach(bundle => Index(bundle, location));
    }

    void Index(AssetBundleData bundle, LocationData location)
    {
        if (!Add(Bundles, bundle.Id, bundle, $"asset bundle [{bundle.Id}]"))
            return;
        bundle.InLocation = location;
        foreach (var resource in bundle.ResourceDatas)
        {
            string key = GetResourceKey(resource.Path, resource.Type);
            if (Add(Assets, key, resource, $"resource [{key}({bundle.Id})]"))
                resource.InAssetBundle = bundle;
        }
        foreach (var scene in bundle.SceneDatas)
            if (Add(Scenes, scene.SceneName, scene, $"scene [{scene.SceneName}({bundle.Id})]"))
                scene.InAssetBundle = bundle;
    }

    static bool Add<T>(Dictionary<string, T> known, string id, T data, string called)
    {
        if (known.TryAdd(id, data))
            return true;
        Log.Warning($"{nameof(ConfigData)}->InitData: {called} duplicated !");
        return false;
    }

    /// <summary>A dependency that is not configured, or that would close a circle, is left out.</summary>
    public void InitAssetBundleDependencies()
    {
        foreach (var bundle in Bundles.Values)
        foreach (string id in bundle.Dependencies ?? [])
            if (!Bundles.TryGetValue(id, out var needed))
                Log.Warning(
                    $"{nameof(ConfigData)}->GetDependencyDatas: can NOT found dependency data [{id}] for asset bundle [{bundle.Id}]!"
                );
            else if (LeadsTo(needed, bundle))
                Log.Warning($"the asset bundles [{bundle.Id}] and [{id}] need each other");
            else
                bundle.DependencyDatas.Add(needed);
    }

    static bool LeadsTo(AssetBundleData from, AssetBundleData to) =>
        from == to || from.DependencyDatas.Exists(next => LeadsTo(next, to));
}

/// <summary>This is what locations and bundles have in common.</summary>
public abstract class HolderData
{
    public string Id = "";
}

public sealed class LocationData : HolderData
{
    public LocationType Location;
    public List<AssetBundleData> AssetBundleDatas = [];
}

public sealed class AssetBundleData : HolderData
{
    public List<ResourceData> ResourceDatas = [];
    public List<SceneData> SceneDatas = [];

    /// <summary>Bundles that have to be there first.</summary>
    public List<string>? Dependencies = [];

    [JsonIgnore]
    public readonly List<AssetBundleData> DependencyDatas = [];

    [JsonIgnore]
    public LocationData InLocation = null!;
}

/// <summary>An asset lies in its bundle under the last part of its path.</summary>
public sealed class ResourceData
{
    public string Path = "",
        Type = "";

    [JsonIgnore]
    public AssetBundleData InAssetBundle = null!;
}

/// <summary>A scene lies in its bundle as the view "scenes/NAME".</summary>
public sealed class SceneData
{
    public string SceneName = "";

    [JsonIgnore]
    public AssetBundleData InAssetBundle = null!;
}
