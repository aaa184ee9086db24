using System.Collections;

namespace Hemline;

/// <summary>A view of the open tournament. It reads it once, at its start, and hides itself when there is none to show.</summary>
public abstract class EventView : MainView
{
    [Inject]
    protected EventSystemService eventSystemService = null!;

    [Inject]
    protected RemoteImageService remoteImageService = null!;

    protected EventConfigData? eventData { get; private set; }

    protected virtual bool HasEvent => eventData is not null;

    protected override void Start()
    {
        base.Start();
        if (!IsRegistered)
            return;
        eventData = eventSystemService.GetAvailableEvents().FirstOrDefault();
        if (HasEvent)
            Show(eventData!);
        else
            Node.Active = false;
    }

    protected virtual void Show(EventConfigData open) { }

    /// <summary>A picture that does not come leaves its place as it is.</summary>
    protected void Fill(RawPicture place, RemoteImage image)
    {
        StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return image;
            place.Picture = image.Picture ?? place.Picture;
        }
    }
}

/// <summary>The banner of the open tournament, and the picture of its prize.</summary>
public class EventAvailableView : EventView
{
    [Bind]
    RawPicture bannerImage = null!;

    [Bind]
    RawPicture prizeImage = null!;

    /// <summary>A game whose banner leads into the tournament does it here.</summary>
    public virtual void RegisterToEvent() { }

    protected override void Show(EventConfigData open)
    {
        foreach (var (asset, place) in open.assets.Zip([bannerImage, prizeImage]))
            Fill(place, remoteImageService.LoadRemoteImage(asset));
    }
}

/// <summary>The banner of the tournament that the player has entered.</summary>
public sealed class EventCurentView : EventView
{
    [Bind]
    RawPicture bannerImage = null!;

    protected override bool HasEvent => eventSystemService.HaveCurrentEvents();

    /// <summary>Gives the tournament's levels. This game has no match to start in them.</summary>
    public List<string> Go() => eventSystemService.eventConfigModel.GetLevels(eventData!.id);

    protected override void Show(EventConfigData open)
    {
        if (open.assets is [var banner, ..])
            Fill(bannerImage, remoteImageService.getCachedWWW(banner.value));
    }
}

/// <summary>A field for the player's name, with which she enters the open tournament.</summary>
public sealed class EventPlayerNameView : EventView
{
    const int TooLong = 100;

    [Bind]
    TextInput nameTextInput = null!;

    [Inject]
    NetworkCheck networkCheck = null!;

    [Inject]
    SocialStateModel socialStateModel = null!;

    public void OnClick()
    {
        string name = nameTextInput.Value;
        if (
            eventData is null
            || !networkCheck.HasInternetConnection()
            || name.Length >= TooLong
            || Fonts.IsBlank(name)
        )
            return;
        socialStateModel.SetPlayerName(name);
        eventSystemService.RegisterToEvent(eventData.id);
    }
}

/// <summary>Says in the log which of the tournament's screens applies.</summary>
public sealed class EventExtendedView : GameView
{
    [Inject]
    EventSystemService eventSystemService = null!;

    public void CheckEvents()
    {
        string state = eventSystemService.CheckEventState() switch
        {
            EventDispatch.noInternet => "No Internet Available",
            EventDispatch.showCurrent => "Show Current Available",
            EventDispatch.showAvailable => "Show Available events",
            EventDispatch.noEvents => "No Events Available",
            _ => "Request to server failed",
        };
        Log.Warning($"EventExtendedView {state}");
    }
}
