namespace Hemline.Spare;

/// <summary>Makes settings for the editor of a game's resources. The game itself only reads them, so nothing is written.</summary>
public static class DataAssetUtility
{
    public static void CreateAsset<T>(string fileName) { }
}

public static class HelmSettingsDataExtensions
{
    extension(HelmSettingsData settings)
    {
        /// <summary>Such an editor keeps the framework's settings of one game here.</summary>
        public static string GAME_SPECIFIC_PATH => "Assets/_Game/Orvell";
        public static string GAME_SPECIFIC_RES =>
            HelmSettingsData.GAME_SPECIFIC_PATH + "/Resources";

        public void Save() { }
    }
}

public static class KivoDebugSettingsDataExtensions
{
    extension(KivoDebugSettingsData settings)
    {
        /// <summary>A build for developers may be told by this symbol. Here the switches count in developer runs, whatever the build.</summary>
        public static string GLOBAL_SCRIPTING_SYMBOL => "KIVO_DEBUG";

        public void Save() { }
    }
}
