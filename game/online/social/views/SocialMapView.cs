using System.Collections;

namespace Hemline;

/// <summary>A map of levels that can show a picture at each.</summary>
public interface IMapImagesDisplayer
{
    void DisplayImageForLevel(int level, Picture picture);
}

/// <summary>Puts the pictures of the player and her friends on the map that lies on its node, each at the level reached.</summary>
public sealed class SocialMapView : GameView
{
    [Inject]
    SocialStateModel socialStateModel = null!;

    [Inject]
    RelationshipStateModel relationshipStateModel = null!;

    [Inject]
    RemoteImageService remoteImageService = null!;

    [Inject]
    ISyncService syncService = null!;

    [Inject]
    RelationshipsUpdateSignal relationshipsUpdateSignal = null!;

    [Inject]
    SocialImageReadySignal socialImageReadySignal = null!;

    IMapImagesDisplayer? displayer;

    protected override void AddListeners()
    {
        Listen(relationshipsUpdateSignal, OnRelationshipsUpdated);
        Listen(socialImageReadySignal, OnSocialImageReady);
    }

    /// <summary>Routines need a node that is shown, which it need not be when it registers.</summary>
    protected override void Start()
    {
        base.Start();
        if (!IsRegistered)
            return;
        displayer = Node.Get<IMapImagesDisplayer>();
        if (displayer is null)
            Log.Error("Cannot find a behaviour implementing the map images displayer interface");
        ShowImagesOnMap();
    }

    public void ShowImagesOnMap()
    {
        ShowPlayerImage();
        ShowFriendsImages();
    }

    void OnRelationshipsUpdated()
    {
        Log.Plain("MapView.OnRelationshipsUpdated triggered - Attempt to display friends images");
        if (Node.Shown)
            ShowFriendsImages();
    }

    /// <summary>Her new picture comes onto the map when that opens the next time.</summary>
    void OnSocialImageReady(string photoUrl) { }

    void ShowPlayerImage()
    {
        if (socialStateModel.HasProfileImage())
            StartRoutine(
                ShowPlayerImageForLevel(
                    socialStateModel.GetProfileImage().value,
                    syncService.GetMaxProgress()
                )
            );
    }

    void ShowFriendsImages()
    {
        var friends = relationshipStateModel;
        Log.Warning(
            $"MapPlayerView: Getting list of friends. Friend count {friends.GetFriendCount()}"
        );
        Log.Warning("MapPlayerView: Showing image thumbnails of friends per level");
        foreach (string id in friends.FriendIds)
            StartRoutine(
                ShowPlayerImageForLevel(friends.GetFriendImage(id), friends.GetFriendMaxLevel(id))
            );
    }

    IEnumerator ShowPlayerImageForLevel(string url, int level)
    {
        if (url == "")
            yield break;
        var image = remoteImageService.getCachedWWW(url);
        yield return image;
        if (image.Picture is { } picture && level > 0)
            displayer?.DisplayImageForLevel(level, picture);
    }
}
