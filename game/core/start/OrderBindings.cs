using System.Globalization;

namespace Hemline;

/// <summary>What features share that take orders from developers and tours. What they throw is the order's answer.</summary>
public abstract class OrderBindings : GameBindings
{
    protected static GameGLDControl Game =>
        GameGLDControl.Instance ?? throw new FormatException("no career is open yet");

    protected static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);

    /// <summary>Not yet among the player's.</summary>
    protected static MissionBean NewOrder(string id) =>
        Game.MissionUnit.GetMissionConfigBean(id) is { } row
            ? Game.MissionUnit.CreateMissionBean(row.queueIndex, row.index)!
            : throw new FormatException($"no order '{id}'");
}
