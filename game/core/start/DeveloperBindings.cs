using System.Globalization;

namespace Hemline;

/// <summary>This is the base of the classes that add commands for developers and tours. What a command throws is its answer.</summary>
public abstract class DeveloperBindings : GameBindings
{
    protected static GameGLDControl Game =>
        GameGLDControl.Instance ?? throw new FormatException("no career is open yet");

    protected static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);

    /// <summary>An order that is not yet among the player's.</summary>
    protected static MissionBean NewOrder(string id) =>
        Game.MissionUnit.GetMissionConfigBean(id) is { } row
            ? Game.MissionUnit.CreateMissionBean(row.queueIndex, row.index)!
            : throw new FormatException($"no order '{id}'");
}
