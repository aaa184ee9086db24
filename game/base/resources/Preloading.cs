using System.Collections;
using Engine.Stored;

namespace Hemline;

/// <summary>Holds its scene's start back until the named resources are there, and serves them from then on.</summary>
public class AssetPreloader : SceneEntry, IResourceLibrary
{
    /// <summary>A name alone does not tell what to load, so one preloader loads one kind.</summary>
    public enum ResourceKind
    {
        Picture,
        Texture,
        Sound,
        View,
    }

    public List<string> resourceNames = [];
    public ResourceKind kind;

    readonly Dictionary<string, object?> resources = [];

    protected override void Start()
    {
        Action load = kind switch
        {
            ResourceKind.Texture => Load<Texture>,
            ResourceKind.Sound => Load<AudioClip>,
            ResourceKind.View => Load<Plan>,
            _ => Load<Picture>,
        };
        load();
    }

    public virtual T? GetResource<T>(string name, bool isCascading = false)
        where T : class => resources.GetValueOrDefault(name) as T;

    void Load<T>()
        where T : class =>
        GameApplication.Instance.AssetManager.LoadResources<T>(
            resourceNames,
            found =>
            {
                foreach (var (name, resource) in found)
                    resources[name] = resource;
                Done = true;
            }
        );
}

/// <summary>A step of a proxy scene that caches bundles first, and then resources.</summary>
public sealed class ResourcesLoader : Component, ISceneLoadAction
{
    /// <summary>Each of these names a <see cref="StringListAsset"/> in content/config.</summary>
    public List<string> resourceLists = [],
        bundleLists = [];

    public Func<IEnumerator> Action => Load;

    /// <summary>It is 1 as soon as the caching begins.</summary>
    public float Progress { get; private set; }
    public string Name => Node.Name;

    IEnumerator Load()
    {
        var assets = GameApplication.Instance.AssetManager;
        var resourceCacher = assets.GetResourceCacher(Strings(resourceLists));
        var bundleCacher = assets.GetBundleCacher(Strings(bundleLists));
        Progress = 1;
        return EnumerableAction.Concat(bundleCacher, resourceCacher)();
    }

    static IEnumerable<string> Strings(List<string> lists) =>
        lists.SelectMany(static list => DataAsset.Load<StringListAsset>(list)?.strings ?? []);
}
