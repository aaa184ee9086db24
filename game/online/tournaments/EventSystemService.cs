namespace Hemline;

public enum EventDispatch
{
    noInternet,
    showCurrent,
    showAvailable,
    noEvents,
    requestFailed,
}

/// <summary>
/// Knows by the server's clock which tournament is open (available), whether the player has entered it (current), and which have ended.
/// Its requests stand in the other file.
/// </summary>
public sealed partial class EventSystemService(
    ServerTime serverTime,
    EventConfigModel configs,
    EventStateModel eventStateModel,
    NetworkCheck networkCheck,
    RemoteImageService remoteImageService,
    EventEndedSignal eventEndedSignal
)
{
    static readonly string Tag = nameof(EventSystemService).Colored(Colors.blue);

    readonly List<EventStateData> currentEvents = [];

    /// <summary>This list is made at the start and whenever its first has ended. A tournament that is announced in between waits for that.</summary>
    List<EventConfigData> nextEvents = [];

    public EventConfigModel eventConfigModel => configs;

    DateTime Now => serverTime.GetLocalTime();

    [PostConstruct]
    void Init()
    {
        FindNextEvents();
        LoadAvailableEventBannersToCache();
    }

    /// <summary>Lists the open tournament, if there is one. The first look after its end announces that end.</summary>
    public List<EventConfigData> GetAvailableEvents()
    {
        if (nextEvents is [var first, ..] && first.endTime < Now)
        {
            Log.Plain($"Event ended : {first.id}", Tag);
            FindNextEvents(); // first, since a listener may look again
            eventEndedSignal.Dispatch(first.id);
        }
        return nextEvents is [var next, ..] && next.startTime < Now ? [next] : [];
    }

    /// <summary>Lists the player's record of the open tournament, if she has one. It is always the same list.</summary>
    public List<EventStateData> GetCurrentEvents()
    {
        var open = GetAvailableEvents().FirstOrDefault();
        currentEvents.Clear();
        if (eventStateModel.GetUnConcludedEvents().Find(item => item.id == open?.id) is { } entered)
            currentEvents.Add(entered);
        return currentEvents;
    }

    public bool HaveAvailableEvents() => GetAvailableEvents().Count > 0;

    public bool HaveCurrentEvents() => GetCurrentEvents().Count > 0;

    public EventDispatch CheckEventState() =>
        !networkCheck.HasInternetConnection() ? EventDispatch.noInternet
        : HaveCurrentEvents() ? EventDispatch.showCurrent
        : HaveAvailableEvents() ? EventDispatch.showAvailable
        : EventDispatch.noEvents;

    /// <summary>Lists the player's records of tournaments that have ended and are not concluded yet.</summary>
    public List<EventStateData> GetEndedEvents() =>
        eventStateModel
            .GetUnConcludedEvents()
            .FindAll(item =>
                configs.EventExists(item.id) && configs.GetEventEndDate(item.id) < Now
            );

    /// <summary>The score only rises, and reaches the server with the next sync.</summary>
    public void UpdateEventScore(string eventID, int score)
    {
        if (eventStateModel.GetEvent(eventID) is not { } item || item.score >= score)
            return;
        item.score = score;
        eventStateModel.SaveEvent(item);
        Log.Plain($"Updated Event:{eventID} score:{score}", Tag);
    }

    public string GetRandomLevelForEvent(string eventID) => Chance.Of(configs.GetLevels(eventID));

    public TimeSpan TimeUntilEventEnds(string eventId) => configs.GetEventEndDate(eventId) - Now;

    /// <param name="dailyTimeFormat">It gets the whole days, from 24 hours on.</param>
    /// <param name="intraDayTimeFormat">It gets hours, minutes and seconds.</param>
    public string TimeUntilEventEndsFormatted(
        string eventId,
        string dailyTimeFormat,
        string intraDayTimeFormat
    )
    {
        var left = TimeUntilEventEnds(eventId);
        if (left < TimeSpan.Zero)
            return "";
        return left.Days >= 1
            ? string.Format(dailyTimeFormat, $"{left.Days}")
            : string.Format(intraDayTimeFormat, left.Hours, left.Minutes, left.Seconds);
    }

    public void LoadAvailableEventBannersToCache()
    {
        Log.Plain("Loading available event banners to cache...", Tag);
        foreach (var asset in GetAvailableEvents().SelectMany(open => configs.GetAssets(open.id)))
            if (asset.assetType == AssetType.ServerImage)
                remoteImageService.LoadRemoteImage(asset);
    }

    void FindNextEvents() =>
        nextEvents = [
            .. configs
                .GetAllConfigs()
                .Where(row => row.endTime > Now)
                .OrderBy(static row => row.startTime),
        ];
}
