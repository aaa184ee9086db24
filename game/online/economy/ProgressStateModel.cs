namespace Hemline;

/// <summary>How far a player has come, in the framework's terms. A friend's record holds one too.</summary>
public sealed class ProgressStateData : IStateData
{
    public int maxLevel;
    public int xp;
    public int topScore;
    public int rankIndex;
    public List<GameElementData> progress = [];

    public string GetStateName() => "progressState";

    public string ToLogString() =>
        $"ProgressStateData: Progress:{progress.ArrayString()}, maxLevel:{maxLevel}, rank:{rankIndex}, xp:{xp}, topScore:{topScore}";

    public object Clone() => Json.Copy(this);
}

/// <summary>Owns the player's own progress record.</summary>
public sealed class ProgressStateModel : StateModel<ProgressStateData>
{
    public int GetTopScore() => _data.topScore;
}
