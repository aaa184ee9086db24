/*
 * Reads a settings file into a typed object; a missing file gives null quietly, while one that
 * cannot be read as JSON is also logged.
 */
namespace Hemline;

/// <summary>Settings objects that designers write as JSON in content/config.</summary>
public static class DataAsset
{
    public static T? Load<T>(string name)
        where T : class
    {
        if (Files.Text($"config/{name}.json") is not { } text)
            return null;
        try
        {
            return Json.Read<T>(text);
        }
        catch (Newtonsoft.Json.JsonException fault)
        {
            Log.Error($"config/{name}.json: {fault.Message}");
            return null;
        }
    }
}
