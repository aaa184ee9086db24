/*
 * Finds an asset by its path: the catalog turns the path into a bundle and a name within it, and
 * the bundle comes from the base class. Init fetches the catalog and must run before LoadResource
 * can get past its wait. GetResource answers at once and uses only bundles already in memory,
 * while LoadResource downloads what it needs. Both turn to the game's own content when the bundle
 * gives nothing.
 */
using System.Collections;

namespace Hemline;

/// <summary>
/// Takes resources from the bundles that a server's catalog names, and all else, or what fails, from the game's own content.
/// It serves when the application's view names it.
/// </summary>
public sealed class AssetManager : BundleManager, IAssetManager
{
    static readonly ModuleLog log = new(LoggerModules.AssetManager);

    /// <summary>
    /// Asset path to the asset's name and its bundle's path. Null means that no answer has come
    /// yet; empty means that one came and listed nothing.
    /// </summary>
    Dictionary<string, (string Name, string Bundle)>? catalog;

    public string assetServerAddress = "127.0.0.1:8000";

    public bool CatalogReady => catalog is not null;

    public ITask GetInitializer(IServiceResolver resolver) =>
        resolver.TaskFactory.FromEnumerableAction(Init);

    IEnumerator Init()
    {
        DataElement? answer = null;
        yield return LoadValue(
            $"http://{assetServerAddress}/api/assetcatalogs",
            value => answer = value
        );
        // Set even when the answer is useless, because CatalogWaiter waits for it to be non-null;
        // otherwise a server that is down would hold up each LoadResource for good.
        catalog = [];
        if (answer is not DataArray { Count: > 0 })
            log.Warn("response is not a json array - no catalog will be available");
        else
        {
            log.Info($"received catalog: {answer}");
            // Only the first element of the answer is read. If a path is listed twice, the later
            // entry wins.
            foreach (var bundle in Entries(answer[0], "assetbundle_set"))
            foreach (var asset in Entries(bundle, "asset_set"))
                catalog[(string)asset["path"]] = ((string)asset["name"], (string)bundle["path"]);
        }

        static IEnumerable<DataElement> Entries(DataElement? node, string key) =>
            node?[key]?.OfType<DataElement>() ?? [];
    }

    /// <param name="handler">Gets null when there is no answer, or one that is no JSON.</param>
    public static IEnumerator LoadValue(string url, Action<DataElement?> handler)
    {
        log.Info($"url {url} requested");
        var reply = Web.Get(url);
        // The wait stands outside the try, since C# allows no yield inside a try that has a catch.
        yield return reply;
        var (value, error) = ((DataElement?)null, reply.Error);
        try
        {
            value = error is null ? DataElement.Parse(reply.Text) : null;
        }
        catch (Exception fault) when (fault is FormatException or Newtonsoft.Json.JsonException)
        {
            error = fault.Message;
        }
        if (error is not null)
            log.Warn($"failed to retrieve url - {error}");
        // Reached after a failed request or a parse error too, so Init can go on without an
        // answer.
        handler(value);
    }

    public IEnumerator CatalogWaiter() => EnumerableAction.WaitFor(() => CatalogReady);

    /// <summary>The bundle of an asset; empty for what the catalog does not list.</summary>
    public string GetBundleName(string assetPath) =>
        catalog?.GetValueOrDefault(assetPath).Bundle ?? "";

    /// <summary>
    /// For an unlisted path the lookup gives a default pair whose parts are null, which becomes an
    /// empty string.
    /// </summary>
    public string GetAssetName(string assetPath) =>
        catalog?.GetValueOrDefault(assetPath).Name ?? "";

    /// <summary>
    /// Asks for version 0 in memory and never downloads, so an asset whose bundle is not there yet
    /// comes from the game's own content. Finding the bundle counts as a request and helps to keep
    /// it in memory. Cascading adds one more lookup before the last.
    /// </summary>
    public T? GetResource<T>(string name, bool isCascading = false)
        where T : class =>
        GetBundle(GetBundleName(name))?.Load<T>(GetAssetName(name))
        ?? (isCascading ? FrameworkResources.Load<T>(name) : null)
        ?? FrameworkResources.Find<T>(name);

    public ITask<T> LoadResource<T>(string name)
        where T : class
    {
        T? found = null;
        log.Debug($"resource {name} requested - adding a loader task from bundle");
        // The second function reads the local variable that LoadAsset fills, so the result means
        // something only once the routine has ended.
        return FromEnumerableAction(EnumerableAction.Create(LoadAsset, () => found));

        IEnumerator LoadAsset()
        {
            yield return CatalogWaiter();
            string bundleName = GetBundleName(name);
            AssetBundle? bundle = null;
            if (bundleName == "")
                log.Warn($"unable to find asset bundle for asset {name}");
            else
            {
                yield return DownloadAndCache(bundleName, loaded => bundle = loaded);
                found = bundle?.Load<T>(GetAssetName(name));
                if (bundle is null)
                    log.Warn(
                        $"unable to load bundle {bundleName} for asset {name} - will try to load locally"
                    );
                else if (found is null)
                    log.Warn(
                        $"failed to retrieve asset {name} from bundle {bundleName} - will try to load locally"
                    );
                else
                    log.Info($"finished loading asset {name}");
            }
            // Covers an unlisted asset, a bundle that failed and a bundle without the asset. The
            // result stays null if this finds nothing either.
            found ??= FrameworkResources.Find<T>(name);
        }
    }

    public void LoadResources<T>(
        IEnumerable<string> resourceNames,
        Action<DefaultingDictionary<string, T?>> handler
    )
        where T : class
    {
        // Repeated names are dropped because ToDictionary throws on a duplicate key: "a", "b", "a"
        // makes two loaders.
        var loaders = resourceNames.Distinct().ToDictionary(static name => name, LoadResource<T>);
        Parallelize([.. loaders.Values])
            .Start(_ =>
                handler(
                    loaders.ToDefaultingDictionary(static l => l.Key, static l => l.Value.Result)
                )
            );
    }

    /// <summary>
    /// Each step calls DownloadAndCache only when its turn comes. Empty names, which stand for
    /// unlisted assets, are left out.
    /// </summary>
    public Func<IEnumerator> GetBundleCacher(IEnumerable<string> bundleNames) =>
        EnumerableAction.Serialize(
            bundleNames
                .Where(static name => name != "")
                .Select(name => (Func<IEnumerator>)(() => DownloadAndCache(name, static _ => { })))
        );

    /// <summary>
    /// Does not wait for the catalog: names looked up before it is ready come out empty and are
    /// skipped. Two assets in one bundle cause one download.
    /// </summary>
    public Func<IEnumerator> GetResourceCacher(IEnumerable<string> resourceNames) =>
        GetBundleCacher(resourceNames.Select(GetBundleName).Distinct());
}
