/*
 * Looks for a bundle in memory, then on the disk, then on the server, and hands it to a callback.
 * DownloadAndCache runs these steps, and Keep stores the outcome in memory, where one version per
 * name is held. CollectGarbage makes room there by how often each bundle is asked for. The version
 * is not part of the address; it only decides which kept copies are accepted.
 */
using System.Collections;

namespace Hemline;

/// <summary>Fetches bundles from a server, keeps them on the disk by version, and the most wanted ones in memory.</summary>
public class BundleManager : TaskFactory
{
    sealed class LoadedBundle(AssetBundle bundle, int version, double initialRequest)
    {
        public AssetBundle Bundle = bundle;
        public int Version = version,
            Requests = 1;

        /// <summary>
        /// Six requests in the 3 seconds since the bundle was stored give 2. At the very moment of
        /// storing, the division by zero gives infinity.
        /// </summary>
        public double RequestFrequency(double now) => Requests / (now - initialRequest);
    }

    readonly Dictionary<string, LoadedBundle> bundles = [];

    /// <summary>With more than these in memory, the next one drives one out.</summary>
    public int memoryCachedBundles = 3;
    public string bundleServerAddress = "127.0.0.1:8080";

    /// <summary>Off: what lies on the disk is not trusted, every bundle is fetched anew.</summary>
    public bool maintainBundleCache = true;

    static readonly ModuleLog log = new(nameof(BundleManager));

    static string CacheFolder => Path.Combine(Files.Data, "bundles");

    /// <summary>Deletes all bundles that lie on the disk.</summary>
    public static void ClearCache()
    {
        try
        {
            if (Directory.Exists(CacheFolder))
                Directory.Delete(CacheFolder, recursive: true);
        }
        catch (Exception fault) when (Files.IsOfDisk(fault))
        {
            Log.Error($"{CacheFolder}: {fault.Message}");
        }
    }

    public string GetBundleUrl(string bundleName) =>
        $"http://{bundleServerAddress}/{bundleName}{AssetBundle.Extension}";

    /// <summary>Null when that version is not in memory.</summary>
    public AssetBundle? GetBundle(string bundleName, int version = 0)
    {
        // Another version counts as a miss and does not raise the request count.
        if (!bundles.TryGetValue(bundleName, out var loaded) || loaded.Version != version)
            return null;
        loaded.Requests++;
        return loaded.Bundle;
    }

    /// <param name="handler">Gets null when the bundle cannot be had.</param>
    public Routine GetBundle(string bundleName, Action<AssetBundle?> handler, int version = 0) =>
        StartRoutine(DownloadAndCache(bundleName, handler, version));

    public IEnumerator DownloadAndCache(
        string bundleName,
        Action<AssetBundle?> handler,
        int version = 0
    )
    {
        // Memory comes before the setting below, so a bundle held there is not fetched again even
        // when maintainBundleCache is off.
        if (GetBundle(bundleName, version) is { } known)
        {
            handler(known);
            yield break;
        }
        if (!maintainBundleCache)
            ClearCache();
        string url = GetBundleUrl(bundleName);
        log.Info($"for bundle {bundleName}, full url is {url}");
        // The key covers address and version, so going from version 0 to 1 misses the old file and
        // downloads again.
        string file = Path.Combine(CacheFolder, Baked.Key(url, $"{version}")); // a name from a server makes no path
        // The file's reply is used without a yield, so it must be complete when Web.Get returns. A
        // damaged copy reads as null and leads to a download, which replaces it.
        var bundle =
            maintainBundleCache && Web.Get("file://" + file) is { Error: null } kept
                ? AssetBundle.Read(kept.Bytes, bundleName)
                : null;
        if (bundle is null)
        {
            var reply = Web.Get(url);
            yield return reply;
            // The reply is written only after it was read as a whole bundle, so a damaged download
            // does not reach the disk.
            if (reply.Error is not null)
                CoreLogger.LogWarning(Node.Name, $"unable to retrieve bundle {url}:{reply.Error}");
            else if ((bundle = AssetBundle.Read(reply.Bytes, bundleName)) is not null)
                Files.TryWrite(file, reply.Bytes);
        }
        if (bundle is not null)
        {
            log.Debug($"successfully retrieved bundle {bundleName} from {url}");
            Keep(bundleName, bundle, version);
        }
        handler(bundle);
    }

    void Keep(string name, AssetBundle bundle, int version)
    {
        if (bundles.TryGetValue(name, out var older))
        {
            log.Debug(
                $"New version ({version}) of bundle {name} retrieved - unloading old version ({older.Version}) and caching new one"
            );
            // The entry is changed in place, so its request count and starting time carry over to
            // the new version. Nothing is driven out, as the number of entries stays the same.
            older.Bundle = bundle;
            older.Version = version;
            return;
        }
        CollectGarbage();
        log.Debug($"caching version {version} of bundle {name}");
        bundles[name] = new(bundle, version, World.Time);
    }

    /// <summary>
    /// Runs before the new entry is added. With a limit of 3, a fourth bundle still fits; the fifth
    /// finds four and drives out the least requested. Removal only drops the reference, so whoever
    /// holds that bundle can go on using it.
    /// </summary>
    void CollectGarbage()
    {
        if (bundles.Count <= memoryCachedBundles)
            return;
        var (name, rarest) = bundles.MinBy(b => b.Value.RequestFrequency(World.Time));
        // If even the lowest rate is infinite, all were stored at this same moment, and none is
        // removed.
        if (double.IsFinite(rarest.RequestFrequency(World.Time)))
            bundles.Remove(name);
    }
}
