namespace Hemline;

/// <summary>
/// Makes sure of the baked files that the rules stand on. A rule that meets an empty table draws its conclusions and saves them: all orders
/// done, the highest level reached. So no game begins without them.
/// </summary>
static class Installation
{
    static readonly string[] vital = ["gld/", "asset_config/", "DB/", KivoLocalization.File];

    /// <summary>The list of scenes, and those that every start leads through: without one of them the player would wait for ever.</summary>
    static readonly string[] way = ["order", "Boot", "Loading", "Empty", "Home"];

    /// <summary>Null when all are whole.</summary>
    public static string? FirstDamaged() =>
        Resources.Baked.FirstDamaged(static path => vital.Any(path.StartsWith));

    /// <summary>The table's text. One that the bake could not make, or that went missing since the start, ends the game.</summary>
    public static string? Table(string path)
    {
        string? text = Resources.Load<string>(path);
        if (string.IsNullOrEmpty(text))
            Refuse(path);
        return text;
    }

    /// <summary>The baked texts may be what is damaged: the few that say so are read as they were written.</summary>
    public static void UseUnbakedTexts() =>
        KivoLocalization.Source = static _ => Files.Text("texts/saving.csv");

    public static void Refuse(string path)
    {
        Resources.Baked.AskForBake();
        Device.Abort(Language.Get("saving_game_damaged", path));
    }

    /// <summary>Ends a start that leads nowhere. From any other scene that is damaged the player stays away.</summary>
    public static void Guard(Scenes scenes) =>
        scenes.SceneRefused += name =>
        {
            if (scenes.Loaded.Count == 0 || way.Contains(name))
                Device.Abort(Language.Get("saving_game_lost", $"scenes/{name}"));
        };
}
