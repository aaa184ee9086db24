/*
 * Serves the game's requests for locations through the publisher's service. Show files a promise
 * under the location and starts the service; the shown and failed events come back through Init's
 * handlers to OnShown, which removes and resolves it. Loaded and closed events go out as signals
 * and leave the promises alone. When Show refuses, it returns a resolved promise with a failure
 * result, so callers must look at the result.
 */
namespace Hemline;

/// <summary>One promise for each location that is shown, and the signals of all locations.</summary>
public sealed class ZuzuLocationManagerProvider(
    ICrashTools crashTools,
    PauseGameMusicSignal pauseGameMusicSignal,
    IRoutineRunner routineRunner
) : ILocationManager
{
    const string Showing = "ZuzuLocationManagerProvider.Show";

    /// <summary>
    /// An entry lives from the request until its shown or failed result, at most one for each
    /// location.
    /// </summary>
    readonly Dictionary<ApplicationLocation, Promise<LocationResult>> locationResultPromises = [];

    [Inject]
    public LocationLoadedSignal locationLoadedSignal { get; set; } = null!;

    [Inject]
    public LocationClosedSignal locationClosedSignal { get; set; } = null!;

    static ZuzuLocationManagerService? Service => ZUZUMgr.Instance.GetLocationManagerService();

    public bool IsViewVisible => Service?.IsViewVisible == true;

    [PostConstruct]
    void Init()
    {
        var events = ZuzuEventSystem.Instance;
        events.pauseGameMusicEvent += pauseGameMusicSignal.Dispatch;
        events.onLocationLoadedEvent += (name, attributes) =>
            locationLoadedSignal.Dispatch(Result(name, true, attributes));
        events.onClosedEvent += (name, attributes) =>
            locationClosedSignal.Dispatch(Result(name, true, attributes));
        events.onShownEvent += (name, attributes) => OnShown(Result(name, true, attributes));
        events.onShownFailedEvent += (name, attributes) => OnShown(Result(name, false, attributes));
    }

    public bool IsReady(ApplicationLocation location) =>
        Service?.IsLocationReady(location.Name) == true;

    /// <summary>
    /// Makes a new handle on each call, whether or not the location is ready.
    /// </summary>
    public IPopupHandle Get(ApplicationLocation location) =>
        new PopupHandle(this, routineRunner) { Location = location };

    public Promise<LocationResult> Show(ApplicationLocation location)
    {
        Log.Plain($"{Showing} for location {location}");
        LocationResult Failure(string why) => new(location, message: $"{Showing} : {why}");
        // A request that meets a pending one ends both: the earlier gets a failure and the new one
        // is refused. The entry is gone by then, so a third request can go ahead.
        if (locationResultPromises.Remove(location, out var earlier))
        {
            earlier.Resolve(
                Failure(
                    $"Terminate last location [{location}] that was already requested without result"
                )
            );
            return Promise<LocationResult>.Resolved(
                Failure(
                    $"Terminate location [{location}] because last one was already requested without result"
                )
            );
        }
        if (!IsReady(location))
            return Promise<LocationResult>.Resolved(Failure($"location [{location}] not ready"));
        Log.Plain($"ZuzuLocationManagerProvider : attempting to show {location}");
        // The service can't be missing here, since IsReady is true only with one.
        Service!.ReportLocation(location.Name);
        crashTools.AddBreadCrumb($"ZUZU.LocationManager.ShowLocation: {location}");
        // Must be stored before Service.Show, which reports the shown event before it returns;
        // OnShown would otherwise find no entry.
        var promise = locationResultPromises[location] = new();
        // On 0 the service has raised no shown event, so the promise is ended here; left in place,
        // it would make the next request fail.
        if (Service.Show(location.Name) == 0)
        {
            Log.Plain($"ZuzuLocationManagerProvider - no source for location:{location}");
            OnShown(new(location));
        }
        return promise;
    }

    void OnShown(LocationResult result)
    {
        // The null check comes first because a dictionary throws on a null key, and Result gives a
        // null location for a missing name.
        if (
            result.location is not null
            && locationResultPromises.Remove(result.location, out var promise)
        )
            promise.Resolve(result);
        else
            Log.Error(
                $"ZuzuLocationManagerProvider.OnShown : location {result.location} already ended with other reason."
            );
    }

    /// <summary>
    /// Splits the attributes into flags by masking: moreApps, which carries HasSource alone, yields
    /// true for the source and false for music.
    /// </summary>
    static LocationResult Result(string? name, bool success, long attributes) =>
        new(
            name is null ? null : ApplicationLocation.NameToEvent(name),
            (attributes & ZuzuEventSystem.HasSource) != 0,
            success,
            (attributes & ZuzuEventSystem.PlaysMusic) != 0
        );
}
