/*
 * Keeps the player's tournament records, and beside them a list of those not yet concluded.
 * SaveEvent writes a record through the base class and asks the database to have that list rebuilt
 * when the write is done. SetConcluded goes the same way after marking the record, and then
 * announces its id. Since the list is also rebuilt at the start and after a sync, it is a snapshot
 * from the last of these moments.
 */
namespace Hemline;

/// <summary>The player's part in one tournament.</summary>
public sealed class EventStateData : ISharedData
{
    public const string Table = "event_state";

    public string id = "";
    public int score;
    public int progressionIndex;
    public string? playerName;

    /// <summary>The server has put the player on this one of its leaderboards.</summary>
    public int bucket;
    public bool isConcluded;

    public string GetTableName() => Table;

    public string GetId() => id;

    public string ToLogString() =>
        $"[EventSharedData: Id={id}, Score={score}, ProgressionIndex={progressionIndex}, PlayerName={playerName}, Bucket={bucket}, IsConcluded={isConcluded}";

    public object Clone() => MemberwiseClone();
}

/// <summary>A tournament's time is over; carries its id.</summary>
public sealed class EventEndedSignal : Signal<string>;

/// <summary>The player is done with a tournament; carries its id.</summary>
public sealed class EventConcludedSignal : Signal<string>;

/// <summary>Keeps a record for each tournament that the player has entered.</summary>
public sealed class EventStateModel(EventConcludedSignal eventConcludedSignal)
    : SharedStateModel<EventStateData>
{
    List<EventStateData> unConcludedEvents = [];

    public EventStateData? GetEvent(string eventId) => Find(eventId);

    public int GetEventScore(string eventId) => Find(eventId)?.score ?? 0;

    public int GetPlayerBucket(string eventId) => Find(eventId)?.bucket ?? 0;

    /// <summary>
    /// An id without a record counts as concluded, so a caller cannot tell "never entered" from
    /// "done" here; GetEvent tells them apart.
    /// </summary>
    public bool IsConcluded(string eventId) => Find(eventId)?.isConcluded ?? true;

    public List<EventStateData> GetUnConcludedEvents() => unConcludedEvents;

    /// <summary>
    /// FindAll makes a new list, so one that was handed out earlier does not change under a loop.
    /// The records in it are the shared ones, not copies.
    /// </summary>
    public void RefreshUnConcludedEvents() =>
        unConcludedEvents = _sharedStateItems.FindAll(static item => !item.isConcluded);

    public bool SaveEvent(EventStateData item)
    {
        bool isWritten = Save(item);
        _gameDB.WhenWritten(RefreshUnConcludedEvents);
        return isWritten;
    }

    public void SetConcluded(string eventId)
    {
        // A missing or already concluded record ends in a log entry without a signal, so a second
        // call for the same id is not announced again.
        var item = Find(eventId);
        if (item is null)
            Log.Error($"Cannot find an event with the specified id : {eventId}", Tag);
        else if (item.isConcluded)
            Log.Error($"Event is already concluded : {eventId}", Tag);
        else
        {
            item.isConcluded = true;
            SaveEvent(item);
            eventConcludedSignal.Dispatch(eventId);
        }
    }

    protected override bool ValidateInit()
    {
        RefreshUnConcludedEvents();
        return true;
    }

    protected override bool ValidateAfterSync() => ValidateInit();
}
