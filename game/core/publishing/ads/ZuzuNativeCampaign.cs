namespace Hemline;

/// <summary>This service shows the publisher's film inside a scene, with the player that is registered for the location.</summary>
public sealed class ZuzuNativeCampaign(QXPNativeCampaign campaign) : IZuzuService
{
    readonly Dictionary<string, ICampaignPlayer> players = [];

    public void AddVideoPlayer(string location, ICampaignPlayer player) =>
        players[location] = player;

    public void RemoveVideoPlayer(string location)
    {
        if (players.Remove(location, out var player) && campaign.Player == player)
            campaign.Player = null;
    }

    public bool IsReady(string location) => campaign.IsReady;

    public bool Show(string location)
    {
        if (players.TryGetValue(location, out var player))
            campaign.Player = player;
        return campaign.Show(location);
    }

    /// <summary>The film plays where its player stands, whatever place is named.</summary>
    public bool ShowLocation(
        string location,
        float x,
        float y,
        float width,
        float height,
        float angle
    ) => Show(location);

    /// <inheritdoc cref="ShowLocation(string, float, float, float, float, float)"/>
    public bool ShowLocation(string location, Node place, Camera camera) => Show(location);

    /// <summary>False when there is no player to stop.</summary>
    public bool Hide(string location)
    {
        campaign.Hide();
        return campaign.Player is not null;
    }

    public bool HideLocation(string location) => Hide(location);

    public Dictionary<string, object?>? GetVideoProperties(string location) =>
        campaign.GetVideoProperties();
}
