/*
 * Ends a match: marks the result, reports it, books it into the lasting records and then tells the
 * listeners. EndMatch sets the order, and the helpers read the status and the totals that the
 * other half of the class gathered in Player. Progress goes to ProgressStateModel and the best
 * result of a level to LevelStateModel.
 */
namespace Hemline;

public partial class MatchStateModel
{
    Enum? leadingProgressType;

    public bool SyncDataOnMatchEnd { get; set; } = true;

    /// <summary>This counter decides, before the score does, which result of a level is the best.</summary>
    public virtual void SetLeadingProgressType(Enum progressType) =>
        leadingProgressType = progressType;

    public virtual void EndMatch(MatchStatus status)
    {
        // Once a match has ended as Won, a second call stops here, so its experience and counters
        // are not booked twice.
        if (MatchStatus is not (MatchStatus.Playing or MatchStatus.Pause))
        {
            Log.Error(
                "Tried to end a match when status isnt Playing or Paused, make sure a match has been started."
            );
            return;
        }
        Player.matchStatus = status;
        // The report must come before the booking, because it compares this run with the old level
        // row and the old highest level.
        ReportToAnalytics();
        _gameDB.Together(() =>
        {
            BookProgress();
            KeepBestResult();
            Save();
        });
        matchEndSignal.Dispatch();
        if (SyncDataOnMatchEnd)
            syncService.SyncData();
    }

    /// <summary>
    /// A level id of "12" gives 12; an empty id or one that is no number gives null, and then no
    /// level is reported as won.
    /// </summary>
    int? LevelNumber => int.TryParse(GetLevel(), out int number) ? number : null;

    void ReportToAnalytics()
    {
        bool won = MatchStatus == MatchStatus.Won;
        bool firstTime = levelStateModel.GetLevel(GetLevel()).score == 0;
        // With a highest level of 4, winning level 5 is a first win and winning level 4 again is
        // not.
        bool firstWin = won && progressStateModel.GetMaxLevel() < (LevelNumber ?? 0);
        analyticsService.Reports.LevelReport(GetLevel(), won, firstTime, firstWin, Player.score);
    }

    void BookProgress()
    {
        if (MatchStatus == MatchStatus.Won && LevelNumber is { } level)
            progressStateModel.ReportLevel(level);
        progressStateModel.ReportScore(Player.score, notify: true);
        progressStateModel.IncreaseXp(Player.xpGained);
        foreach (var counter in Player.progress)
            progressStateModel.IncreaseProgress(counter);
    }

    void KeepBestResult()
    {
        if (string.IsNullOrEmpty(GetLevel()))
            return;
        var row = levelStateModel.GetLevel(GetLevel());
        if (!Replaces(row))
            return;
        // The row takes its lists from a clone, so later changes to the live player do not reach
        // the stored result.
        var run = (PlayerMatchData)Player.Clone();
        row.score = run.score;
        row.xpGained = run.xpGained;
        row.status = run.matchStatus;
        row.itemsInUse = run.itemsInUse;
        row.currenciesEarned = run.currenciesEarned;
        row.progress = run.progress;
        row.properties = run.properties;
        levelStateModel.SetLevel(row);
    }

    /// <summary>A tie goes to the new result.</summary>
    bool Replaces(LevelStateData stored)
    {
        // A higher leading counter wins whatever the score: 3 beats 2 even with fewer points. At 3
        // against 3 the score decides, and 900 does not replace 1000. Without a leading counter
        // the score decides alone.
        int lead = leadingProgressType is { } key
            ? GetProgress(key)
                .value.CompareTo(levelStateModel.GetLevelProgress(stored.id, key).value)
            : 0;
        return lead > 0 || lead == 0 && Player.score >= stored.score;
    }
}
