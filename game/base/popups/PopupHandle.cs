/*
 * Shows one location as a popup and reports through two signals: Result when the attempt to show
 * it ends, Closed when it goes away. Open shows a ready location at once, waits in a routine for
 * one that may still load, or fails. A failure takes the same path as a shown location, so Result
 * is dispatched first, and Closed follows when the result is no success. NullPopupHandle offers
 * the same interface but only logs.
 */
using System.Collections;

namespace Hemline;

/// <summary>What a popup came to: a number, and whatever belongs to it.</summary>
public readonly record struct PopupResult(int Result, object? Payload = null)
{
    public static explicit operator PopupResult(int result) => new(result);
}

public delegate void PopupHandleReceiver(IModalHandle handle);

public delegate void PopupResultHandler(IModalHandle handle, PopupResult result);

/// <summary>A publisher's screen at a location. It draws itself and does not go through the modality manager.</summary>
public interface IPopupHandle
{
    Signal<LocationResult> Closed { get; }
    ApplicationLocation? Location { get; set; }
    string Name { get; }

    /// <param name="timeout">Real seconds to wait for a location that is not ready; not above 0: it fails at once.</param>
    void Open(float timeout = -1);
    void Open(Action<LocationResult>? callback, float timeout = -1);
    bool IsReady();
}

public sealed class PopupHandle(ILocationManager locationManager, IRoutineRunner routineRunner)
    : IPopupHandle
{
    /// <summary>
    /// False only while OnLocationClosed listens to the manager's signal, so the listener is
    /// removed just when it was added.
    /// </summary>
    bool locationClosed = true;

    public Signal<LocationResult> Result { get; } = new();
    public Signal<LocationResult> Closed { get; } = new();
    public ApplicationLocation? Location { get; set; }
    public string Name => "ZUZUPopup";

    public bool IsReady() => Location is not null && locationManager.IsReady(Location);

    public void Open(Action<LocationResult>? callback, float timeout = -1)
    {
        // Added before the attempt, since a location that is not ready can fail, and dispatch
        // Result, before Open returns.
        if (callback is not null)
            Result.AddOnce(callback);
        Open(timeout);
    }

    public void Open(float timeout = -1)
    {
        if (IsReady())
        {
            // The flag and the listener are set before Show, so a result or a closing that comes
            // at once finds both in place.
            locationClosed = false;
            locationManager.locationClosedSignal.AddListener(OnLocationClosed);
            locationManager
                .Show(Location!)
                .Then(OnLocationShown)
                .Fail(fault =>
                {
                    Say($"open failed because exception: {fault}");
                    PopupFailed();
                });
            return;
        }
        Say($"not ready for immediate request: {timeout <= 0}");
        if (timeout > 0)
            routineRunner.StartRoutine(WaitForLocation(timeout));
        else
        {
            Say("open failed because location not ready");
            PopupFailed();
        }
    }

    /// <summary>
    /// Checks once per frame until the location is loaded or real time runs out: begun at 10 with a
    /// timeout of 5, it gives up at 15. The listener is removed in both cases.
    /// </summary>
    IEnumerator WaitForLocation(float timeout)
    {
        bool loaded = false;
        void OnLoaded(LocationResult result)
        {
            if (result.location != Location)
                return;
            Say("location was loaded");
            loaded = true;
        }
        locationManager.locationLoadedSignal.AddListener(OnLoaded);
        double end = Host.Current.World.RealTime + timeout;
        while (!loaded && Host.Current.World.RealTime < end)
            yield return null;
        locationManager.locationLoadedSignal.RemoveListener(OnLoaded);
        if (loaded)
        {
            Say("Attempting to show loaded location");
            // Opens without a timeout, so a location that is still not ready fails now instead of
            // starting another wait.
            Open();
        }
        else
            PopupFailed();
    }

    void PopupFailed() => OnLocationShown(new(Location));

    void OnLocationShown(LocationResult result)
    {
        Result.Dispatch(result);
        if (!result.success)
            OnLocationClosed(result);
    }

    /// <summary>
    /// The manager's signal tells of other locations too, hence the comparison. A failed attempt
    /// also ends here, even if nothing was ever shown.
    /// </summary>
    void OnLocationClosed(LocationResult result)
    {
        if (result.location != Location)
            return;
        if (!locationClosed)
            locationManager.locationClosedSignal.RemoveListener(OnLocationClosed);
        locationClosed = true;
        Closed.Dispatch(result);
    }

    void Say(string what) => Log.Plain($"PopupHandle for location: {Location} - {what}");
}

public sealed class NullPopupHandle : IPopupHandle
{
    public Signal<LocationResult> Closed => new();
    public ApplicationLocation? Location { get; set; }
    public string Name => "Null Popup";

    public bool IsReady() => false;

    public void Open(float timeout = -1) => Log.Plain("NullPopupHandle.Open");

    /// <summary>
    /// The callback is not called, so nothing may wait for its answer.
    /// </summary>
    public void Open(Action<LocationResult>? callback, float timeout = -1) => Open(timeout);
}
