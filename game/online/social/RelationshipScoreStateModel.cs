/*
 * Holds, for each level, a row with the scores of the player's friends. The base model stores the
 * rows, and GetScores finds one by the level's config id, which is the row's own id.
 */
namespace Hemline;

/// <summary>One friend's score.</summary>
public sealed class ScoreData(string playerId, int score) : ICloneable
{
    public string playerId = playerId;
    public int score = score;

    public ScoreData()
        : this("", 0) { }

    /// <summary>
    /// A shallow copy is enough, as the fields are only a text and a number.
    /// </summary>
    public object Clone() => MemberwiseClone();

    public override string ToString() => $"[ScoreData: playerId={playerId}, score={score}]";
}

/// <summary>The friends' scores on one level.</summary>
public sealed class RelationshipScoreStateData : ISharedData
{
    public const string TABLE_NAME = "relationship_score_state";

    public string id = "";
    public List<ScoreData> scores = [];

    public string GetTableName() => TABLE_NAME;

    public string GetId() => id;

    public string ToLogString() =>
        $"[RelationshipScoreStateData: id={id}, scores={scores.ArrayString()}]";

    /// <summary>
    /// A memberwise copy would share the list of scores with the first object.
    /// </summary>
    public object Clone() => Json.Copy(this);
}

/// <summary>Keeps the friends' scores of the levels that were asked for.</summary>
public sealed class RelationshipScoreStateModel : SharedStateModel<RelationshipScoreStateData>
{
    public string GetTableName() => RelationshipScoreStateData.TABLE_NAME;

    /// <summary>
    /// Null when no row is found for the level.
    /// </summary>
    public List<ScoreData>? GetScores(string levelConfigId) =>
        GetSharedStateItem(levelConfigId)?.scores;
}
