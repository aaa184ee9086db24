namespace Hemline;

/// <summary>What the configuration "connection" says about being online at all.</summary>
public static class ConnectionSettings
{
    const string Name = "connection";

    /// <summary>Runs before the game begins. With "online": false the game behaves as if the computer had no network.</summary>
    public static void Apply()
    {
        if (
            bool.TryParse(
                (string)GameApplication.GetConfiguration(Name)["online"],
                out bool isOnline
            )
        )
            Device.IsOnline &= isOnline;
    }

    /// <summary>Syncs with this server all the time, and takes pictures from it, whatever the configuration says of servers.</summary>
    public static void UseServer(string address)
    {
        address = address.TrimEnd('/') + "/";
        var settings = new DataObject
        {
            ["server"] = address,
            ["syncType"] = nameof(SyncType.Continuous),
            ["storageServer"] = address + "storage",
            ["storageBucketId"] = Device.PackageId,
        };
        settings.Merge(GameApplication.GetConfiguration(Name));
        GameApplication.Configure(Name, settings.ToString());
    }
}
