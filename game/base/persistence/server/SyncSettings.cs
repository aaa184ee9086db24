/*
 * Turns the configuration "connection" into one settings record, where a value that does not parse
 * falls back to a default instead of stopping the start.
 */
using System.Globalization;

namespace Hemline;

public enum SyncType
{
    Continuous,
    OnDemand,
    Off,
}

/// <summary>How the configuration "connection" wants the sync to run.</summary>
/// <param name="LoopLength">The start waits so many seconds for the server.</param>
/// <param name="IsEnabled">False forbids uploads on demand.</param>
public sealed record SyncSettings(SyncType Type, float LoopLength = 5, bool IsEnabled = true)
{
    const string SYNC_TYPE_KEY = "syncType",
        SYNC_LOOP_KEY = "syncLoopLength",
        SYNC_ENABLED_KEY = "syncEnabled";

    public static SyncSettings Read()
    {
        var connection = GameApplication.GetConfiguration("connection");
        // A missing key means Continuous, but a name that is there and unknown becomes OnDemand in
        // Parse.
        var type = connection.ContainsKey(SYNC_TYPE_KEY)
            ? Parse((string)connection[SYNC_TYPE_KEY])
            : SyncType.Continuous;
        var settings = new SyncSettings(type);
        // Text that is no number leaves LoopLength at 5. The invariant culture reads "2.5" as two
        // and a half whatever the device's language.
        if (
            float.TryParse(
                (string)connection[SYNC_LOOP_KEY],
                CultureInfo.InvariantCulture,
                out float seconds
            )
        )
            settings = settings with { LoopLength = seconds };
        // Just "true" and "false" parse, in any case; "0" or "no" leaves IsEnabled true.
        if (bool.TryParse((string)connection[SYNC_ENABLED_KEY], out bool isEnabled))
            settings = settings with { IsEnabled = isEnabled };
        return settings;
    }

    static SyncType Parse(string name)
    {
        try
        {
            // Case is ignored, so "ondemand" gives OnDemand.
            return Enum.Parse<SyncType>(name, ignoreCase: true);
        }
        catch (ArgumentException fault)
        {
            Log.Error(
                $"Wrong configuraton in connection config file, the {SYNC_TYPE_KEY} key is not of the type SyncType \n Message received:{fault.Message}"
            );
            return SyncType.OnDemand;
        }
    }
}
