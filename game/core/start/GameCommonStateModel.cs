/*
 * Gives the lockable-state model its own data type, which goes by the name "nailStateData" and
 * creates its own fresh instances.
 */
namespace Hemline;

public sealed class GameCommonStateData : KivoLockableStateData
{
    public override string GetStateName() => "nailStateData";

    public override KivoLockableStateData Create() => new GameCommonStateData();
}

/// <summary>What the player owns besides clothes.</summary>
public sealed class GameCommonStateModel : KivoLockableStateModel<GameCommonStateData>;
