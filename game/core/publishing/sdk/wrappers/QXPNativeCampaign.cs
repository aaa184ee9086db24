/*
 * Plays a campaign film through a scene's player on behalf of both the game and the native
 * service. Show and Hide come from the game and set the location and the permission to show;
 * Receive takes the service's own requests, and both ways end in the same Play and Stop. In the
 * other direction, the On methods tell the service what happened to a film.
 */
namespace Hemline;

/// <summary>Something in a scene that can play the publisher's film.</summary>
public interface ICampaignPlayer
{
    string VideoId { get; }
    bool IsPlaying { get; }
    bool Play();
    void Stop();
}

/// <summary>A film of the publisher inside a scene. No scene has a player for it so far.</summary>
public sealed class QXPNativeCampaign(INativeBridge bridge)
    : QXPWrapper(bridge, NativeNames.NativeCampaign)
{
    /// <summary>
    /// Set by Show and kept after Hide, so later queries and reports still name the last location.
    /// </summary>
    string location = "";
    /// <summary>
    /// True between Show and Hide; while it is false, the service's requests to show are ignored.
    /// </summary>
    bool isShowingAllowed;

    public ICampaignPlayer? Player { get; set; }

    public event Action? OnWillShow,
        OnWillHide;

    public bool IsReady => Call("isReady", location) is true;

    /// <summary>Describes the film of the last location; null when the publisher has none.</summary>
    public Dictionary<string, object?>? GetVideoProperties()
    {
        string? text = Call("getProperties", location) as string;
        Log.Plain(
            $"QXPNativeCampaign::GetVideoProperties: location - {location} properties - {text}"
        );
        return text is null ? null : QXPJson.Read(text);
    }

    public void OnShown(string videoId) => Report("Shown", videoId, location);

    /// <summary>
    /// Unlike OnShown, this passes no location, just the film's id.
    /// </summary>
    public void OnHidden(string videoId) => Report("Hidden", videoId);

    public void OnClicked(string videoId) => Report("Clicked", videoId);

    /// <summary>
    /// The first argument is logged, so at least one must be given. "Shown" becomes the native
    /// method "onShown", and the array goes on as that method's argument list.
    /// </summary>
    void Report(string happened, params object?[] arguments)
    {
        Log.Plain($"QXPNativeCampaign::On{happened}: {arguments[0]}");
        Call("on" + happened, arguments);
    }

    public bool Show(string at)
    {
        // Location and permission are set before Play, which uses the location for its log line
        // and for IsReady.
        location = at;
        isShowingAllowed = true;
        return Play();
    }

    public void Hide()
    {
        // Withdrawn before stopping and even without a player, so that a later native request
        // cannot start the film again.
        isShowingAllowed = false;
        Stop();
    }

    bool Play()
    {
        if (!HasPlayer("Show", "will be played with the Tessel video player"))
            return false;
        // The service is asked whether it is ready only if somebody listens. The answer decides
        // about the event alone; the player is started either way.
        if (OnWillShow is not null && IsReady)
            OnWillShow();
        return Player!.Play();
    }

    void Stop()
    {
        if (!HasPlayer("Hide", "Tessel video player will stop playing"))
            return;
        // Listeners hear of the hiding only if a film is running, so they must be told before the
        // player stops.
        if (Player!.IsPlaying)
            OnWillHide?.Invoke();
        Player.Stop();
    }

    /// <summary>
    /// Logs either outcome and returns whether Player may be used; Play and Stop rely on this
    /// before they dereference it.
    /// </summary>
    bool HasPlayer(string asked, string answer)
    {
        string line = $"QXPNativeCampaign::{asked}: {location} ";
        if (Player is null)
            Log.Warning($"{line}there is no video player for this location in the scene.");
        else
            Log.Plain($"{line}{answer} since it was implemented.");
        return Player is not null;
    }

    /// <summary>
    /// Claims each message with the prefix, even one that leads to no action, such as a request to
    /// show while showing is not allowed.
    /// </summary>
    protected internal override bool Receive(string message, string? text)
    {
        if (!message.StartsWith("OnNativeCampaign", StringComparison.Ordinal))
            return false;
        Log.Plain($"QXPNativeCampaign::Delegate {message}");
        if (message == "OnNativeCampaignRequestShow" && isShowingAllowed)
            Play();
        else if (message == "OnNativeCampaignRequestHide")
            Stop();
        return true;
    }
}
