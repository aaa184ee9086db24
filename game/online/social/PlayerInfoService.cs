namespace Hemline;

/// <summary>Knows the player's id on the game server. It is "0" before the first login.</summary>
public sealed class PlayerInfoService
{
    public string PlayerId => SyncKeys.StoredPlayerId;
    public long NumericalPlayerId => long.TryParse(PlayerId, out long id) ? id : 0;
}
