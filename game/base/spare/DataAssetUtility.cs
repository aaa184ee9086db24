namespace Hemline.Spare;

/// <summary>
/// Stands in for an editor that makes and saves a game's settings. The game itself only reads them, and developers write them by hand: what is
/// asked here writes nothing, and says so in the log.
/// </summary>
public static class DataAssetUtility
{
    /// <summary>Makes no file.</summary>
    public static void CreateAsset<T>(string fileName) => Refuse(fileName);

    internal static void Refuse(string name) =>
        Log.Warning($"the settings {name} are not written: change content/config/{name}.json");
}

public static class HelmSettingsDataExtensions
{
    extension(HelmSettingsData settings)
    {
        /// <summary>Such an editor keeps the framework's settings of one game here.</summary>
        public static string GAME_SPECIFIC_PATH => "Assets/_Game/Orvell";
        public static string GAME_SPECIFIC_RES =>
            HelmSettingsData.GAME_SPECIFIC_PATH + "/Resources";

        /// <summary>Saves nothing: changes hold for this run.</summary>
        public void Save() => DataAssetUtility.Refuse(nameof(HelmSettingsData));
    }
}

public static class KivoDebugSettingsDataExtensions
{
    extension(KivoDebugSettingsData settings)
    {
        /// <summary>A build for developers may be told by this symbol. Here the switches count in developer runs, whatever the build.</summary>
        public static string GLOBAL_SCRIPTING_SYMBOL => "KIVO_DEBUG";

        /// <summary>Saves nothing: changes hold for this run.</summary>
        public void Save() => DataAssetUtility.Refuse(nameof(KivoDebugSettingsData));
    }
}
