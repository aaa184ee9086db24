/*
 * Keeps a registry of named locations, in which NameToEvent finds a name or adds it. The
 * ready-made ones are entered when the class is first initialised, and Events shows them along
 * with those added later.
 */
namespace Hemline;

/// <summary>A place or moment of the game where the publisher may show something. One object for each name.</summary>
public sealed class ApplicationLocation
{
    /// <summary>
    /// Must stay above the locations below: static fields are initialised in the order of the text,
    /// and each of them writes into this dictionary.
    /// </summary>
    static readonly Dictionary<string, ApplicationLocation> all = [];

    /// <summary>
    /// Names are compared with regard to case, so "SessionStart" would make another location than
    /// this one.
    /// </summary>
    public static readonly ApplicationLocation AppLoaded = NameToEvent("sessionStart");
    public static readonly ApplicationLocation MoreApps = NameToEvent("moreApps");
    public static readonly ApplicationLocation MoreAppsInSeries = NameToEvent("MoreAppsInSeries");
    public static readonly ApplicationLocation Terminated = NameToEvent("SessionEnded");
    public static readonly ApplicationLocation SceneStart = NameToEvent("SceneStart");
    public static readonly ApplicationLocation SceneEnd = NameToEvent("SceneEnd");
    public static readonly ApplicationLocation FocusGained = NameToEvent("FocusGained");
    public static readonly ApplicationLocation FocusLost = NameToEvent("FocusLost");
    public static readonly ApplicationLocation GameOver = NameToEvent("GameOver");
    public static readonly ApplicationLocation LevelStart = NameToEvent("LevelStart");
    public static readonly ApplicationLocation LevelEnd = NameToEvent("LevelEnd");
    public static readonly ApplicationLocation GameStart = NameToEvent("GameStart");
    public static readonly ApplicationLocation RewardedAds = NameToEvent("RewardedAds");
    public static readonly ApplicationLocation Interstitial = NameToEvent("interstitial");
    public static readonly ApplicationLocation BannerAds = NameToEvent("BannerAds");
    public static readonly ApplicationLocation SceneTransitions = NameToEvent("sceneTransitions");

    /// <summary>
    /// Private, so that NameToEvent stays the only way to get one, and two locations of the same
    /// name are the same object.
    /// </summary>
    ApplicationLocation(string name) => Name = name;

    public string Name { get; }
    public static IReadOnlyCollection<ApplicationLocation> Events => all.Values;

    /// <summary>A new name makes a new location.</summary>
    public static ApplicationLocation NameToEvent(string name) =>
        all.TryGetValue(name, out var known) ? known : all[name] = new(name);

    public override string ToString() => Name;
}
