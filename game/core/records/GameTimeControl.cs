/*
 * Keeps one moment per name; Get returns default(DateTime) for an unknown name, and Contains tells
 * that case apart.
 */
namespace Hemline;

/// <summary>Moments by name.</summary>
public sealed class GameTimeControl
{
    public Dictionary<string, DateTime> timeData = [];

    public void Set(string name, DateTime time) => timeData[name] = time;

    public DateTime Get(string name) => timeData.GetValueOrDefault(name);

    public bool Contains(string name) => timeData.ContainsKey(name);
}
