/*
 * Answers every load by looking up the path and type in the configuration: a listed asset or scene
 * is taken from its bundle, anything else from the game's own content. Init has to come first for
 * bundles to count at all, and a bundle has to be loaded before its assets are asked for, because
 * Load and LoadAsync never load one themselves. The configuration says what exists, while the two
 * units remember by id what has been loaded.
 */
using Engine.Stored;

namespace Hemline;

/// <summary>
/// Everything loadable, by path. What the configuration puts into a bundle comes from there, once the bundle is loaded;
/// everything else is the game's own. A view is asked for as a <see cref="Plan"/>.
/// </summary>
public static class ResourceManager
{
    /// <summary>
    /// Holders are found by id alone and outlast a new Init, so an id that was used before keeps
    /// the holder made from the earlier data.
    /// </summary>
    static readonly LocationUnit locations = new();
    static readonly AssetBundleUnit bundles = new();
    /// <summary>
    /// While this is null the lookups answer null or an empty list, and loads go to the game's own
    /// content.
    /// </summary>
    static ConfigData? config;

    public static string PlatformDirectory
    {
        get
        {
            if (field == "")
                Note("PlatformDirectory: platform directory NOT be set !");
            return field;
        }
        set;
    } = "";

    public static string ServerRootUri
    {
        get => ResourceServerLocation.RuntimeRootUri;
        set => ResourceServerLocation.RuntimeRootUri = value;
    }

    public static ResourceAsyncHelper AsyncHelper => ResourceAsyncHelper.Instance;

    /// <summary>False when the text is no configuration. What an earlier one has loaded stays loaded.</summary>
    public static bool Init(string text)
    {
        try
        {
            config = Json.Read<ConfigData>(text);
        }
        catch (Newtonsoft.Json.JsonException fault)
        {
            Log.Error($"{ResourceSettings.CONFIG_FILE_NAME}: {fault.Message}");
            // A failed read also drops the earlier configuration, so lookups do not go on with
            // outdated entries.
            config = null;
        }
        // The order matters: dependencies are resolved through the bundle dictionary, which is
        // filled here.
        config?.InitDataDic();
        config?.InitAssetBundleDependencies();
        return config is not null;
    }

    /// <summary>
    /// The key holds the exact type's full name, so asking for a base type misses the entry and the
    /// load turns to the game's own content.
    /// </summary>
    public static ResourceData? GetResourceData(string path, Type type) =>
        config is { Assets.Count: > 0 }
            ? config.Assets.GetValueOrDefault(ConfigData.GetResourceKey(path, type))
            : null;

    public static SceneData? GetSceneData(string name) => config?.Scenes.GetValueOrDefault(name);

    public static LocationData? GetLocationData(string id) =>
        config?.Locations.GetValueOrDefault(id);

    public static AssetBundleData? GetAssetBundleData(string id) =>
        config?.Bundles.GetValueOrDefault(id);

    /// <summary>
    /// Read from the raw list, not the dictionary, so a duplicated id shows up twice.
    /// </summary>
    public static List<string> GetAllLocationIds() =>
        config?.LocationDatas.ConvertAll(static l => l.Id) ?? [];

    public static List<string> GetAllAssetBundleIds() =>
        config
            ?.LocationDatas.SelectMany(static l => l.AssetBundleDatas)
            .Select(static b => b.Id)
            .ToList()
        ?? [];

    /// <summary>All that a bundle needs, each after what it needs itself. One that is needed twice comes twice.</summary>
    public static List<AssetBundleData> GetAssetBundleDependenceDatas(AssetBundleData data)
    {
        // If A needs B and C, and both need D, the answer for A is D, B, D, C. The recursion ends
        // because links that would close a circle were left out of DependencyDatas.
        List<AssetBundleData> all = [];
        foreach (string id in data.Dependencies ?? [])
            if (data.DependencyDatas.Find(d => d.Id == id) is { } needed)
                all.AddRange([.. GetAssetBundleDependenceDatas(needed), needed]);
            else
                Note(
                    $"GetAssetBundleDependenceDatas: assetBundle data [{data.Id}]: dependency data [{id}] NOT found."
                );
        return all;
    }

    public static T? Load<T>(string path)
        where T : class => (T?)Load(path, typeof(T));

    /// <summary>
    /// A configured asset whose bundle is not loaded gives null and a warning; the game's own
    /// content is not tried instead.
    /// </summary>
    public static object? Load(string path, Type type) =>
        GetResourceData(path, type) is { } data
            ? Loaded(data.InAssetBundle, nameof(Load))?.Load(AssetName(path), type)
            : LoadBuiltIn(path, type);

    public static ResourceLoadRequest? LoadAsync<T>(string path) => LoadAsync(path, typeof(T));

    /// <summary>Null when the asset's bundle is not loaded.</summary>
    public static ResourceLoadRequest? LoadAsync(string path, Type type)
    {
        // An asset outside the configuration gets a request even if it does not exist; that
        // request then ends with an error.
        if (GetResourceData(path, type) is not { } data)
            return new ResourceDefaultLoadRequest(path, type);
        return Loaded(data.InAssetBundle, nameof(LoadAsync)) is { } bundle
            ? new ResourceInAssetBundleLoadRequest(AssetName(path), type, bundle)
            : null;
    }

    internal static object? LoadBuiltIn(string path, Type type) =>
        type == typeof(Plan) ? Host.Current.Views.Plan(path) : Resources.Load(type, path);

    /// <summary>
    /// "icons/shop/coin" gives "coin". Without a slash LastIndexOf is -1, so the cut starts at 0
    /// and the whole path stays.
    /// </summary>
    static string AssetName(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>True when the game has such a scene, or a loaded bundle brings it.</summary>
    public static bool HasScene(string name) =>
        GetSceneData(name) is { } data
            ? GetLoadedAssetBundleHolder(data.InAssetBundle.Id) is not null
            : Host.Current.Scenes.Exists(name);

    /// <summary>Nothing happens when the scene's bundle is not loaded.</summary>
    public static void LoadScene(string name, bool additive = false)
    {
        if (MayLoadScene(name, nameof(LoadScene), out var brought))
            Host.Current.Scenes.Load(name, additive, brought);
    }

    /// <summary>Null when the scene's bundle is not loaded.</summary>
    public static SceneLoading? LoadSceneAsync(string name, bool additive = false) =>
        MayLoadScene(name, nameof(LoadSceneAsync), out var brought)
            ? Host.Current.Scenes.LoadLater(name, additive, brought)
            : null;

    /// <summary>
    /// An unconfigured scene may load with no plan, and the host finds it by name. For a configured
    /// one the answer depends on the bundle alone: true with a null plan is possible when the
    /// bundle lacks the view.
    /// </summary>
    static bool MayLoadScene(string name, string operation, out Plan? brought)
    {
        brought = null;
        if (GetSceneData(name) is not { } data)
            return true;
        var bundle = Loaded(data.InAssetBundle, operation);
        brought = bundle?.Load<Plan>("scenes/" + name);
        return bundle is not null;
    }

    static AssetBundle? Loaded(AssetBundleData data, string operation)
    {
        var bundle = GetLoadedAssetBundleHolder(data.Id)?.Entity;
        if (bundle is null)
            Log.Warning(
                $"ResourceManager->{operation}: can NOT load because the asset bundle [{data.Id}] not loaded."
            );
        return bundle;
    }

    public static LocationHolder? GetLoadedLocationHolder(string id) =>
        locations.GetLoadedHolder(id);

    /// <summary>
    /// A holder in the answer does not prove success, since it comes back after a failed load too;
    /// IsLoaded tells.
    /// </summary>
    public static LocationHolder? LoadLocation(string id) =>
        ConfiguredLocation(id) is { } data ? locations.Load(data) : null;

    /// <summary>Null when there is nothing to do: it is loaded, or cannot be.</summary>
    public static LocationLoadRequest? LoadLocationAsync(string id) =>
        ConfiguredLocation(id) is { } data ? locations.LoadAsync(data) : null;

    public static AssetBundleHolder? GetLoadedAssetBundleHolder(string id) =>
        bundles.GetLoadedHolder(id);

    public static AssetBundleHolder? LoadAssetBundle(string id) =>
        ConfiguredBundle(id, nameof(LoadAssetBundle)) is { } data ? bundles.Load(data) : null;

    /// <inheritdoc cref="LoadLocationAsync"/>
    public static AssetBundleLoadRequest? LoadAssetBundleAsync(string id) =>
        ConfiguredBundle(id, nameof(LoadAssetBundleAsync)) is { } data
            ? bundles.LoadAsync(data)
            : null;

    /// <summary>
    /// This also gives up a load under way. A bundle whose holder reports it as still needed stays
    /// loaded.
    /// </summary>
    public static void UnloadAssetBundle(string id)
    {
        if (GetAssetBundleData(id) is { } data)
            bundles.Unload(data);
        else
            Note($"UnloadAssetBundle: assetBundle data [{id}] NOT exists.");
    }

    static LocationData? ConfiguredLocation(string id)
    {
        var data = GetLocationData(id);
        if (data is null)
            Note($"LoadLocation: location data [{id}] NOT be configured.");
        return data;
    }

    static AssetBundleData? ConfiguredBundle(string id, string operation)
    {
        var data = GetAssetBundleData(id);
        if (data is null)
            Note($"{operation}: assetBundle data [{id}] NOT be configured.");
        return data;
    }

    static void Note(string text) => ResourceDebug.Log($"ResourceManager->{text}");
}
