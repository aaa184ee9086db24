using System.Collections;

namespace Hemline;

public interface IResourceLibrary
{
    /// <summary>Finds a resource at once, or null.</summary>
    /// <param name="isCascading">Look in the framework's folders first.</param>
    T? GetResource<T>(string name, bool isCascading = false)
        where T : class;
}

/// <summary>Gets resources by path: at once, as a task, or many together.</summary>
public interface IAssetManager : IService, IResourceLibrary
{
    ITask<T> LoadResource<T>(string name)
        where T : class;

    /// <summary>Calls back once; what is missing reads as null.</summary>
    void LoadResources<T>(
        IEnumerable<string> resourceNames,
        Action<DefaultingDictionary<string, T?>> handler
    )
        where T : class;

    /// <summary>Routines that load ahead of use.</summary>
    Func<IEnumerator> GetBundleCacher(IEnumerable<string> bundleNames);
    Func<IEnumerator> GetResourceCacher(IEnumerable<string> resourceNames);
}
