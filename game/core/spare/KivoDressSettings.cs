/*
 * Holds fixed names and joins them into relative paths with Path.Combine, so the separators follow
 * the platform. The one choice is whether bundles are used, which only changes the folder below
 * the root of the originals.
 */
namespace Hemline.Spare;

/// <summary>Where tools that pack clothes into bundles look, and how they mark them. The game itself reads none of it.</summary>
public static class KivoDressSettings
{
    public const string DEFAULT_ORIGIN_ROOT_DIRECTORY = "_Game/DuziRavo/Role",
        DEFAULT_ASSET_DIRECTORY = "role",
        DEFAULT_OUTPUT_DIRECTORY = "output",
        DEFAULT_CONFIG_DIRECTORY = "asset_config",
        DEFAULT_CONFIG_FILE_NAME = "config_asset_global.json",
        ASSET_BUNDLE_TAG_PREFIX = "dress_",
        ASSET_BUNDLE_TAG_SHARE = "dress__s_h_a_r_e_",
        ASSET_BUNDLE_TAG_CONFIG = "dress__c_o_n_f_i_g_";

    public static string EditorConfigFilePath =>
        Path.Combine(DEFAULT_ORIGIN_ROOT_DIRECTORY, "Editor", "config_dress_editor.json");

    public static string GetResourceTopDirectory(bool useAssetBundle) =>
        useAssetBundle ? "RuntimeResources" : "Resources";

    /// <summary>
    /// With bundles this gives _Game/DuziRavo/Role/RuntimeResources, without them
    /// _Game/DuziRavo/Role/Resources.
    /// </summary>
    public static string GetDefaultOriginRootDirectory(bool useAssetBundle) =>
        Path.Combine(DEFAULT_ORIGIN_ROOT_DIRECTORY, GetResourceTopDirectory(useAssetBundle));

    /// <summary>
    /// Packed bundles go to _Resources/output, outside the root of the originals.
    /// </summary>
    public static string GetAssetBundleOutputDirectory() =>
        Path.Combine("_Resources", DEFAULT_OUTPUT_DIRECTORY);
}
