using System.Text;

namespace Hemline;

/// <summary>The store that devices share is a folder among the player's files, with a file for each key.</summary>
static class DesktopCrossDevice
{
    public static object? Call(string method, object?[] arguments)
    {
        switch (method)
        {
            case "objectForKey" when PathOf(arguments[0]) is var path && File.Exists(path):
                string? text = null;
                KVShot.Try(path, () => text = File.ReadAllText(path));
                return text;
            case "setObjectForKey":
                Files.TryWrite(PathOf(arguments[1]), Encoding.UTF8.GetBytes($"{arguments[0]}"));
                break;
            case "onStoreChangeResponse":
                Log.Plain($"cross-device store: answered {(CDPResponse)arguments[0]!}");
                break;
        }
        return null;
    }

    static string PathOf(object? key) =>
        Path.Combine(Files.Data, "crossdevice", Uri.EscapeDataString($"{key}") + ".txt");
}
