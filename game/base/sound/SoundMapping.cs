namespace Hemline;

/// <summary>Which sounds belong to what happens on screen. A game may bring its own in content/config/CustomSoundMapping.json.</summary>
public sealed class SoundMapping
{
    static SoundMapping? map;

    public List<string> GeneralButtonClick = ["general_button"];
    public List<string> MenuSlideIn = ["menu_slide_in"];
    public List<string> MenuSlideOut = ["menu_slide_out"];
    public List<string> MatchStart = ["match_start"];
    public List<string> MatchEndList = ["match_start"];

    /// <summary>What the words in styles and views mean: "tap", "close".</summary>
    public Dictionary<string, List<string>> Words = [];

    public static SoundMapping Map =>
        map ??=
            DataAsset.Load<SoundMapping>("CustomSoundMapping")
            ?? DataAsset.Load<SoundMapping>(nameof(SoundMapping))
            ?? new();

    /// <summary>A word that is not listed names a sound itself.</summary>
    public IReadOnlyList<string> Of(string word) =>
        Words.TryGetValue(word, out var names) ? names : [word];

    /// <summary>The path for one of the names, picked by chance.</summary>
    public static string GetSoundClipPathForEventType(IReadOnlyList<string> names) =>
        GetSoundClipPathForEventType(names.GetRandomItem());

    public static string GetSoundClipPathForEventType(string name) => $"Sounds/{name}";
}
