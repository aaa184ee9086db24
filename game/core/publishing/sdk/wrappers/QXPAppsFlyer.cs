/*
 * Sends named milestones to the native service; LogEvent answers whether that service is there,
 * not whether it took the event.
 */
namespace Hemline;

/// <summary>Milestones, for the publisher's advertising.</summary>
public sealed class QXPAppsFlyer(INativeBridge bridge)
    : QXPWrapper(bridge, NativeNames.AppsFlyer),
        IZuzuService
{
    public bool LogEvent(string name, Dictionary<string, object?>? values = null)
    {
        Call("logEvent", name, QXPJson.Write(values));
        return IsThere;
    }
}
