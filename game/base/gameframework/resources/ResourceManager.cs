using Engine.Stored;

namespace Hemline;

/// <summary>
/// Everything loadable, by path. What the configuration puts into a bundle comes from there, once the bundle is loaded;
/// everything else is the game's own.
/// </summary>
public static class ResourceManager
{
    const string Folder = "_resources/google";

    static readonly Dictionary<string, AssetBundleHolder> holders = [];
    static readonly HashSet<string> locations = [];
    static ConfigData? config;

    /// <summary>Where the files lie that come with the game as they are.</summary>
    public static string StreamingRoot { get; set; } = Path.Combine(Files.Content, "streaming");

    /// <summary>For bundles that a server brings; none unless a build sets it.</summary>
    public static string ServerRootUri { get; set; } = "";

    public static string ConfigUri =>
        $"file://{StreamingRoot}/{Folder}/config/resource_config.json";

    /// <summary>False when the text is no configuration.</summary>
    public static bool Init(string text)
    {
        holders.Clear();
        locations.Clear();
        try
        {
            config = Json.Read<ConfigData>(text);
        }
        catch (Newtonsoft.Json.JsonException fault)
        {
            Log.Error($"resource_config.json: {fault.Message}");
            config = null;
        }
        config?.Index();
        return config is not null;
    }

    public static List<string> GetAllLocationIds() =>
        config?.LocationDatas.ConvertAll(static l => l.Id) ?? [];

    public static List<string> GetAllAssetBundleIds() =>
        config
            ?.LocationDatas.SelectMany(static l => l.AssetBundleDatas)
            .Select(static b => b.Id)
            .ToList()
        ?? [];

    public static LoadRequest? LoadLocationAsync(string id)
    {
        if (config?.Location(id) is not { } location || locations.Contains(id))
            return null;
        var request = new LocationLoadRequest(location);
        request.OnCompleted += done =>
        {
            if (!done.HasError)
                locations.Add(id);
        };
        return request;
    }

    /// <summary>Null when there is nothing to do: it is loaded, or cannot be.</summary>
    public static LoadRequest? LoadAssetBundleAsync(string id) => Holder(id)?.LoadAsync();

    public static void UnloadAssetBundle(string id) => Holder(id)?.Unload();

    /// <summary>Null while the bundle's location is not loaded.</summary>
    internal static AssetBundleHolder? Holder(string id)
    {
        if (holders.TryGetValue(id, out var holder))
            return holder;
        if (config?.Bundle(id) is not { } data || !locations.Contains(data.InLocation.Id))
            return null;
        var root =
            data.InLocation.Location == LocationType.Server
                ? ServerRootUri
                : $"file://{StreamingRoot}";
        return holders[id] = new(data, $"{root}/{Folder}/assetbundle/{id}");
    }

    public static T? Load<T>(string path)
        where T : class
    {
        if (config?.BundleOf(path, typeof(T)) is not { } bundle)
            return Resources.Load<T>(path);
        if (Holder(bundle.Id) is { IsLoaded: true } holder)
            return holder.Load<T>(path[(path.LastIndexOf('/') + 1)..]);
        Log.Warning(
            $"ResourceManager->Load: can NOT load because the asset bundle [{bundle.Id}] not loaded."
        );
        return null;
    }

    public static Plan? Template(string path) => Host.Current.Views.Plan(path);
}
