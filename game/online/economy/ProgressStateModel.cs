/*
 * Keeps the player's lasting progress: highest level, experience, rank, top score and a list of
 * named counters. MatchStateModel reports into it when a match ends, and RestrictionVerifier asks
 * it whether a requirement is met. The report methods accept only a new best, while experience and
 * counters add up, and experience may raise the rank. Changes are made on the live data, then
 * saved, with signals for a new level, score or rank.
 */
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

/// <summary>Restrictions name the four numbers of the progress record by these names.</summary>
public enum ProgressType
{
    maxLevel,
    rank,
    xp,
    topScore,
}

/// <summary>Owns the player's own progress record.</summary>
public sealed class ProgressStateModel(
    RankConfigModel rankConfigModel,
    RankUpSignal rankUpSignal,
    TopScoreSignal topScoreSignal,
    FirstWinInLevelSignal firstWinInLevelSignal,
    SocialProgressUpdatedSignal socialProgressUpdatedSignal
) : StateModel<ProgressStateData>
{
    public int GetMaxLevel() => _data.maxLevel;

    public int GetRank() => _data.rankIndex;

    public int GetXp() => _data.xp;

    public int GetTopScore() => _data.topScore;

    /// <summary>The answer is false for a level that is no new best.</summary>
    public bool ReportLevel(int level)
    {
        // With 4 stored, 4 is refused and 6 is taken, even though 5 was skipped.
        if (_data.maxLevel >= level)
            return false;
        _data.maxLevel = level;
        // The new level is already in memory, so a listener that calls GetMaxLevel sees it, though
        // Save has yet to run.
        firstWinInLevelSignal.Dispatch(level);
        return Save();
    }

    public bool ReportScore(int score, bool notify)
    {
        if (_data.topScore >= score)
            return false;
        _data.topScore = score;
        Save();
        // The flag silences only the signal; the score is stored and saved either way.
        if (notify)
            topScoreSignal.Dispatch(score);
        return true;
    }

    public bool IncreaseXp(int delta)
    {
        _data.xp += delta;
        // Must follow the addition, since the rank is worked out from the new sum. Its answer is
        // ignored because false just means no new rank, and the Save below stores the experience
        // in that case.
        UpdateRank();
        return Save();
    }

    /// <summary>Raises the rank to what the experience has earned. It never lowers it.</summary>
    public bool UpdateRank()
    {
        // Stops when the config has no rank for this experience or the player already holds that
        // rank or a higher one.
        if (rankConfigModel.GetRankForXp(_data.xp) is not { } rank || _data.rankIndex >= rank.index)
            return false;
        _data.rankIndex = rank.index;
        rankUpSignal.Dispatch(rank.index);
        return Save();
    }

    public bool ResetMaxLevel() => Reset(out _data.maxLevel);

    /// <summary>
    /// Leaves the rank as it is; ResetRank is a separate call.
    /// </summary>
    public bool ResetXp() => Reset(out _data.xp);

    public bool ResetTopScore() => Reset(out _data.topScore);

    /// <summary>
    /// Goes back to the rank for 0 experience. If the config has none, the present index is read
    /// before Reset writes, so the rank stays.
    /// </summary>
    public bool ResetRank() =>
        Reset(out _data.rankIndex, rankConfigModel.GetRankForXp(0)?.index ?? _data.rankIndex);

    /// <summary>
    /// Returns a clone, or null for an unknown counter, where GetProgressValue gives 0.
    /// </summary>
    public GameElementData? GetProgress(string key) => (GameElementData?)Counter(key)?.Clone();

    public int GetProgressValue(string key) => Counter(key)?.value ?? 0;

    public bool IncreaseProgress(GameElementData element)
    {
        _data.progress.Increase(element);
        return Save();
    }

    public bool IncreaseProgress(string key, int value) =>
        IncreaseProgress(GameElementData.CreateState(key, value));

    /// <summary>A counter that exists keeps its type.</summary>
    public void SetProgress(string key, int value, GameElementType type) =>
        SetProgress(new(Counter(key)?.type ?? type, key, value));

    public void SetProgress(GameElementData element)
    {
        // An existing counter takes the new type first; for an unknown key this line does nothing.
        Counter(element.key)?.type = element.type;
        _data.progress.Set(element);
        Save();
    }

    /// <summary>
    /// Works only on a counter that exists and turns it into a State counter; an unknown key gives
    /// false and saves nothing.
    /// </summary>
    public bool ResetProgress(string key, int value)
    {
        if (Counter(key) is not { } counter)
            return false;
        counter.type = GameElementType.State;
        counter.value = value;
        return Save();
    }

    /// <summary>
    /// An unknown counter gives null, and the comparison is then false even when the restriction
    /// asks for 0.
    /// </summary>
    public bool VerifyRestriction(GameElementData restriction) =>
        restriction.type == GameElementType.State && Number(restriction.key) >= restriction.value;

    protected override void PerformAfterSync() => socialProgressUpdatedSignal.Dispatch();

    /// <summary>
    /// The four fixed names come first, so a counter in the list with the key "xp" cannot be
    /// reached through a restriction.
    /// </summary>
    int? Number(string key) =>
        key switch
        {
            nameof(ProgressType.maxLevel) => _data.maxLevel,
            nameof(ProgressType.rank) => _data.rankIndex,
            nameof(ProgressType.xp) => _data.xp,
            nameof(ProgressType.topScore) => _data.topScore,
            _ => Counter(key)?.value,
        };

    GameElementData? Counter(string key) => _data.progress.Find(counter => counter.key == key);

    /// <summary>
    /// The out parameter is the field itself, so the new number is in the record before Save runs.
    /// </summary>
    bool Reset(out int number, int to = 0)
    {
        number = to;
        return Save();
    }
}

/// <summary>Lets a scene that loads stand wherever progress is shown.</summary>
public static class Progress
{
    public static IProgress FromAsyncOperation(SceneLoading operation) => new Following(operation);

    sealed class Following(SceneLoading operation) : IProgress
    {
        /// <summary>
        /// Asks the loading operation at each read, so the value moves along with it.
        /// </summary>
        float IProgress.Progress => operation.Progress;
    }
}
