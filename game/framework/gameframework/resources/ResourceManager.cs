/*
 * Passes path lookups on: assets to the engine's Resources, plans to the current host's views.
 */
using Engine.Stored;

namespace Hemline;

/// <summary>Everything loadable, by path.</summary>
public static class ResourceManager
{
    public static T? Load<T>(string path)
        where T : class => Resources.Load<T>(path);

    public static Plan? Template(string path) => Host.Current.Views.Plan(path);
}
