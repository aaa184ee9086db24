/*
 * Holds the player's friends with their names, progress and pictures, and answers questions about
 * them by id. After a sync the model sends a signal without data, so listeners read the friends
 * from the model. HandleRelationshipsUpdateCommand does so to fill the picture cache. Lookups of
 * an unknown friend give an empty text or 0 and log no error.
 */
namespace Hemline;

/// <summary>Somebody's id in one social network.</summary>
public sealed class SocialNetworkData : ICloneable
{
    public SocialNetwork type;
    public string id = "";

    public object Clone() => MemberwiseClone();

    public override string ToString() => $"{type}:{id}";
}

/// <summary>One friend, as the game server knows her.</summary>
public sealed class RelationshipStateData : ISharedData
{
    public string id = "";
    public List<SocialNetworkData> socialNetworks = [];
    public string name = "";
    public ProgressStateData progress = new();
    public AssetData? image;
    public int requestCount;
    public string? timeFromLastRequest;

    public string GetTableName() => "relationship_state";

    public string GetId() => id;

    public string ToLogString() =>
        $"[RelationshipStateData: id={id}, socialNetworks={socialNetworks.ArrayString()}, name={name}, progress={progress.ToLogString()}, "
        + $"image={image}, requestCount={requestCount}, timeFromLastRequest={timeFromLastRequest}]";

    public object Clone() => Json.Copy(this);
}

/// <summary>Keeps the player's friends. Only the server changes them. Somebody unknown has no name and no progress.</summary>
public sealed class RelationshipStateModel(
    ProgressStateModel progressStateModel,
    RelationshipsUpdateSignal relationshipsUpdateSignal
) : SharedStateModel<RelationshipStateData>
{
    /// <summary>
    /// Builds a new list at each read, so a caller that changes it does not touch the stored
    /// friends.
    /// </summary>
    public List<string> FriendIds => _sharedStateItems.ConvertAll(static friend => friend.id);

    public int GetFriendCount() => _sharedStateItems.Count;

    public string GetFriendName(string id) => Find(id)?.name ?? "";

    public int GetFriendMaxLevel(string id) => Find(id)?.progress.maxLevel ?? 0;

    public int GetFriendTopScore(string id) => Find(id)?.progress.topScore ?? 0;

    /// <summary>
    /// Empty for an unknown friend, and also for one without a picture.
    /// HandleRelationshipsUpdateCommand skips such entries.
    /// </summary>
    public string GetFriendImage(string id) => Find(id)?.image?.value ?? "";

    public string GetFriendFBNetworkId(string id)
    {
        // Empty when the friend is unknown or has no network listed.
        string networkId = Find(id)?.socialNetworks.FirstOrDefault()?.id ?? "";
        Log.Plain($"Friend State {networkId}");
        return networkId;
    }

    /// <summary>Finds the nearest friend at or above the player's top score, or else the best one below it.</summary>
    public RelationshipStateData? GetNextFriendByScore()
    {
        int own = progressStateModel.GetTopScore();
        var best = GetAllSharedState()
            .OrderByDescending(static friend => friend.progress.topScore)
            .ToList();
        if (best.Count == 0)
            Log.Plain("RelationshipStateModel.GetNextFriendByScore - Could not find any friends");
        // The list runs from high to low, so the last friend at or above the player is the
        // nearest. With friends at 90, 60 and 40, a player at 50 gets 60; an equal score counts as
        // well. A player at 95 finds nobody above and gets the first, 90. Without friends the
        // answer is null.
        return best.FindLast(friend => friend.progress.topScore >= own) ?? best.FirstOrDefault();
    }

    protected override bool ValidateAfterSync()
    {
        Log.Plain("Received new relationship data");
        relationshipsUpdateSignal.Dispatch();
        return true;
    }
}

/// <summary>Fetches the friends' pictures before anybody shows them.</summary>
public sealed class HandleRelationshipsUpdateCommand(
    RemoteImageService remoteImageService,
    RelationshipStateModel relationshipStateModel
) : GameCommand
{
    public override void Execute()
    {
        Log.Plain("HandleRelationshipsUpdageCommand.Execute - Updating all images");
        foreach (
            string url in relationshipStateModel.FriendIds.Select(
                relationshipStateModel.GetFriendImage
            )
        )
            if (url != "")
            {
                Log.Plain("HandleRelationshipsUpdateCommand - Adding image to cache...");
                // The returned image is dropped on purpose: a picture that loads is kept in a
                // file, and later calls for the same address read that file.
                remoteImageService.getCachedWWW(url);
            }
    }
}
