using Newtonsoft.Json.Linq;

namespace Hemline;

/// <summary>
/// The player's progress in words, for tours and developers. "setting TimesLaunched 3" sets a small value;
/// "state gameGLDState" begins a record, whose JSON follows up to the next such line. What a record does not say keeps its default.
/// </summary>
public static class ProgressText
{
    /// <summary>Loads saved progress before the game begins.</summary>
    public static void Load(string text)
    {
        using var gameDB = GameDbInitializer.Open();
        string record = "";
        var json = new System.Text.StringBuilder();
        foreach (string line in text.Split('\n').Append("end"))
            if (
                line.Split(' ', 3, StringSplitOptions.TrimEntries)
                is ["setting" or "state" or "end", ..] words
            )
            {
                if (
                    record != ""
                    && !gameDB.UpdateState(
                        record,
                        JObject.Parse(json.ToString()).ToString(Newtonsoft.Json.Formatting.None)
                    )
                )
                    throw new FormatException($"there is no record '{record}'");
                json.Clear();
                record = words[0] == "state" ? words[1] : "";
                if (words[0] == "setting")
                    Settings.Set(words[1], words.Length > 2 ? words[2] : "");
                else if (words.Length > 2)
                    json.Append(words[2]);
            }
            else if (!line.StartsWith('#'))
                json.Append(line).Append('\n');
        Settings.Save();
    }

    /// <summary>A value inside a stored record: "gameGLDState", "MissionData.CurLevel".</summary>
    public static string? Find(IGameDB gameDB, string record, string path) =>
        gameDB.StateText(record) is { } text
            ? JObject
                .Parse(text)
                .SelectToken(path)
                ?.ToString(Newtonsoft.Json.Formatting.None)
                .Trim('"')
            : null;
}
