namespace Hemline;

/// <summary>Something in a scene that can play the publisher's film.</summary>
public interface ICampaignPlayer
{
    bool IsPlaying { get; }
    bool Play();
    void Stop();
}

/// <summary>A film of the publisher inside a scene. No scene has a player for it so far.</summary>
public sealed class QXPNativeCampaign(INativeBridge bridge)
    : QXPWrapper(bridge, NativeNames.NativeCampaign)
{
    string location = "";
    bool isShowingAllowed;

    public ICampaignPlayer? Player { get; set; }

    public event Action? OnWillShow,
        OnWillHide;

    public bool IsReady => Call("isReady", location) is true;

    public bool Show(string at)
    {
        (location, isShowingAllowed) = (at, true);
        return Play();
    }

    public void Hide()
    {
        isShowingAllowed = false;
        Stop();
    }

    bool Play()
    {
        if (Player is null)
            Log.Warning(
                $"QXPNativeCampaign::Show: {location} there is no video player for this location in the scene."
            );
        else if (IsReady)
            OnWillShow?.Invoke();
        return Player?.Play() == true;
    }

    void Stop()
    {
        if (Player?.IsPlaying == true)
            OnWillHide?.Invoke();
        Player?.Stop();
    }

    protected internal override bool Receive(string message, string? text)
    {
        if (message == "OnNativeCampaignRequestShow" && isShowingAllowed)
            Play();
        else if (message == "OnNativeCampaignRequestHide")
            Stop();
        return message.StartsWith("OnNativeCampaign", StringComparison.Ordinal);
    }
}
