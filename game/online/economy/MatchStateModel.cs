/*
 * Runs the current match in memory: starting it, counting score, experience, currencies and
 * progress, and rolling seeded random numbers. The start methods all lead to
 * StartMatchInLevelWithSeed, which replaces the players, the level data and the dice and then
 * dispatches the start signal. During play the methods change the live entry that Player returns.
 * EndMatch later reads that same entry to book the result.
 */
namespace Hemline;

/// <summary>Leads a match from its start to its end, with dice of its own. Only the end saves the record.</summary>
public partial class MatchStateModel(
    MatchStartSignal matchStartSignal,
    MatchEndSignal matchEndSignal,
    MatchScoreUpdatedSignal matchScoreUpdateSignal,
    ProgressStateModel progressStateModel,
    CurrencyStateModel currencyStateModel,
    InventoryStateModel inventoryStateModel,
    SocialStateModel socialStateModel,
    LevelStateModel levelStateModel,
    AnalyticsService analyticsService,
    ISyncService syncService
) : StateModel<MatchStateData>, IMatchScore
{
    /// <summary>
    /// Two markers for "not given": this one asks for a drawn seed, and NoLevel is stored as an
    /// empty level id. StartMatchInLevel(-1) therefore starts a match without a level.
    /// </summary>
    const int AnySeed = -1;
    const string NoLevel = "-1";

    /// <summary>
    /// Until a match starts, rolls come from seed 0 and give the same row of numbers in each run.
    /// </summary>
    Random dice = new(0);

    /// <summary>This is the live entry of the player at this computer.</summary>
    public PlayerMatchData Player
    {
        get
        {
            var player = Players.Find(static p => p.playerType == PlayerType.Local);
            // Reading Player adds an entry when there is none, so callers need no null check, even
            // before the first match.
            if (player is null)
                Players.Add(player = new());
            return player;
        }
    }

    public MatchStatus MatchStatus => Player.matchStatus;
    public int MatchSeed => _data.levelMatchData.seed;
    int IMatchScore.LocalScore => Player.score;
    List<PlayerMatchData> Players => _data.playersMatchData;

    public virtual void StartMatch() => StartMatchWithSeed(AnySeed);

    public virtual void StartMatchInLevel(int levelId) => StartMatchInLevel($"{levelId}");

    public virtual void StartMatchInLevel(string levelId) =>
        StartMatchInLevelWithSeed(AnySeed, levelId);

    public virtual void StartMatchWithSeed(int seed) => StartMatchInLevelWithSeed(seed, NoLevel);

    public virtual void StartMatchInLevelWithSeed(int seed, string levelId)
    {
        if (_gameDB.StateText(_data.GetStateName()) is null)
        {
            Log.Error(
                "Cannot Start Match - Match data is empty, this means serialisation failed. Check the data in the DB"
            );
            return;
        }
        // The drawn seed is kept in the level data, so passing it to a later start gives the same
        // rolls.
        if (seed == AnySeed)
            seed = Chance.Range(0, int.MaxValue);
        // This only logs. The start goes on, and the unfinished match is dropped without being
        // booked.
        if (MatchStatus == MatchStatus.Playing)
            Log.Error(
                $"MatchStateModel: Starting a match when the current match status is {MatchStatus}, StartMatch was called multiple times without calling EndMatch"
            );
        Players.Clear();
        Players.Add(
            new()
            {
                itemsInUse = inventoryStateModel.GetItemsInUse(),
                playerProfile = socialStateModel.GetState(),
                matchStatus = MatchStatus.Playing,
            }
        );
        _data.levelMatchData = new()
        {
            levelConfigId = levelId == NoLevel ? "" : levelId,
            seed = seed,
        };
        dice = new(seed);
        // Comes last, so a listener finds the players, the level and the dice of the new match in
        // place.
        matchStartSignal.Dispatch(GetState());
    }

    /// <summary>The answer is empty for a match without a level.</summary>
    public string GetLevel() => _data.levelMatchData.levelConfigId;

    public LevelMatchData GetLevelData() => (LevelMatchData)_data.levelMatchData.Clone();

    /// <summary>
    /// Searches by profile id and returns a clone, or null when nobody has that id.
    /// </summary>
    public PlayerMatchData? GetPlayer(string profileId) =>
        (PlayerMatchData?)
            Players.Find(player => player.playerProfile?.playerId == profileId)?.Clone();

    public IEnumerable<PlayerMatchData> GetPlayers() => GetState().playersMatchData;

    /// <summary>Replaces the player who has this very profile object.</summary>
    public bool SetPlayer(PlayerMatchData player)
    {
        int index = Players.FindIndex(known => known.playerProfile == player.playerProfile);
        // The object passed in becomes the live entry itself, so later changes to it count in the
        // match.
        if (index >= 0)
            Players[index] = player;
        return index >= 0;
    }

    /// <summary>
    /// No id means the local player; an id that nobody has gives 0.
    /// </summary>
    public int GetScore(string? profileId = null) =>
        (string.IsNullOrEmpty(profileId) ? Player : GetPlayer(profileId))?.score ?? 0;

    public bool SetScore(int score)
    {
        // Goes out before the change: from 100 to 150, listeners receive 100 and still read 100
        // from the model. An unchanged score sends nothing.
        if (score != Player.score)
            matchScoreUpdateSignal.Dispatch(Player.score);
        Player.score = score;
        return true;
    }

    public bool IncreaseScore(int delta) => SetScore(Player.score + delta);

    public bool IncreaseXp(int delta)
    {
        // Counts for this match only; EndMatch adds the sum to the player's lasting experience.
        Player.xpGained += delta;
        return true;
    }

    public bool IncreaseCurrencyEarned(Enum key, int value)
    {
        var amount = GameElementData.CreateCurrency(key, value);
        // Currency is credited at once, unlike experience and progress. The list on the player is
        // a tally of the match, and EndMatch must not pay it out again.
        currencyStateModel.IncreaseCurrency(amount);
        Player.currenciesEarned.Increase(amount);
        return true;
    }

    /// <summary>
    /// A missing counter gives a new one at 0, which is not added to the match.
    /// </summary>
    public GameElementData GetProgress(Enum key) =>
        (GameElementData?)Counter(key)?.Clone() ?? GameElementData.CreateState(key.ToString(), 0);

    public bool SetProgress(Enum key, int value, bool onlyIfHigher)
    {
        if (Counter(key) is not { } counter)
            Player.progress.Add(GameElementData.CreateState(key.ToString(), value));
        else if (onlyIfHigher && value < counter.value)
            return false;
        else
        {
            counter.type = GameElementType.State;
            counter.value = value;
        }
        return true;
    }

    public bool IncreaseProgress(Enum key, int value) =>
        SetProgress(key, GetProgress(key).value + value, onlyIfHigher: false);

    public double GetRandValue() => dice.NextDouble();

    /// <summary>
    /// The cast to double picks the other overload; without it the method would call itself without
    /// end. From 1 to 4 a roll of 0.5 gives 2.5 and so 2, and 4 itself is left out. Floor keeps
    /// negative ranges even: -1.5 becomes -2, where a plain cast would give -1.
    /// </summary>
    public int GetRandValue(int min, int max) => (int)Math.Floor(GetRandValue((double)min, max));

    public double GetRandValue(double min, double max) => GetRandValue() * (max - min) + min;

    GameElementData? Counter(Enum key) =>
        Player.progress.Find(counter => counter.key == key.ToString());
}
