/*
 * Describes how the game is packed for each store, as a list of items that starts with one for
 * each platform. Instance loads the settings when it is first read and keeps them; as long as
 * loading gives null, the next read tries again.
 */
namespace Hemline.Spare;

public enum MultiPlatformType
{
    iOS,
    GooglePlay,
    Amazon,
}

/// <summary>What the game is packed with for one kind of phone.</summary>
public sealed class MultiPlatformItem
{
    /// <summary>
    /// Each member has a bit of its own, so that several can be allowed at once: both landscapes
    /// together are 4 | 8 = 12.
    /// </summary>
    [Flags]
    public enum Orientation
    {
        Portrait = 1,
        PortraitUpsideDown = 2,
        LandscapeRight = 4,
        LandscapeLeft = 8,
    }

    const string Icons = "_Game/DuziRavo/GameCommon/PublishIcons/";

    public bool foldout = true,
        isSelected,
        splitBinary;
    public MultiPlatformType curPlatform;
    public string bundleId = "",
        bundleVersion = "0.0.1",
        iconFolder = "",
        scriptingDefs = "",
        keystoreName = "AndroidKeyStore/orvell.keystore",
        keystorePass = "",
        keyaliasName = "orvell",
        keyaliasPass = "";
    public Orientation allowOrientations;
    public int bundleVersionCode = 1;

    public MultiPlatformItem() { }

    public MultiPlatformItem(MultiPlatformType platform)
    {
        const Orientation landscape = Orientation.LandscapeRight | Orientation.LandscapeLeft;
        // Only the folder, the defines and the orientations depend on the platform; the other
        // fields keep their initial values. A platform the switch does not know gets empty texts
        // and no orientation at all.
        curPlatform = platform;
        (iconFolder, scriptingDefs, allowOrientations) = platform switch
        {
            MultiPlatformType.iOS => (Icons + "iOS", "", landscape),
            MultiPlatformType.GooglePlay => (Icons + "GP", "", landscape),
            MultiPlatformType.Amazon => (Icons + "AM", "AMAZON", Orientation.LandscapeLeft),
            _ => ("", "", default),
        };
    }
}

/// <summary>Settings for whoever packs the game, from content/config.</summary>
public sealed class GlobalSettingData
{
    public bool isDebugMode;
    public List<MultiPlatformItem> allPlatformItems =
    [
        new(MultiPlatformType.iOS),
        new(MultiPlatformType.GooglePlay),
        new(MultiPlatformType.Amazon),
    ];

    /// <summary>Null without a file.</summary>
    public static GlobalSettingData? Instance =>
        field ??= DataAsset.Load<GlobalSettingData>(nameof(GlobalSettingData));
}
