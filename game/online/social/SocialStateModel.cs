namespace Hemline;

/// <summary>Who the player is in the social networks, and for other players.</summary>
public sealed class SocialStateData : IStateData
{
    public const string Name = "socialState";

    public string? playerId;

    /// <summary>Tournaments and teams show this name.</summary>
    public string? playerName;
    public string? facebookId;
    public string? facebookName;
    public string? gameCenterId;
    public string? googlePlayId;
    public string? email;
    public AssetData profileImage = new("", AssetType.String, "");
    public List<GenericPropertyData> properties = [];

    public static SocialNetwork GetNetworkFromString(string name) =>
        Enum.GetValues<SocialNetwork>().FirstOrDefault(network => network.ToString() == name);

    public string GetNetworkUserId(SocialNetwork network) =>
        network switch
        {
            SocialNetwork.Facebook => facebookId,
            SocialNetwork.GameCenter => gameCenterId,
            SocialNetwork.PlayServices => googlePlayId,
            _ => null,
        } ?? "";

    public string GetStateName() => Name;

    public string ToLogString() =>
        $"SocialStateData: PlayerID: {playerId}, PlayerName: {playerName}, FacebookId: {facebookId}, FacebookName: {facebookName}, "
        + $"GameCenterId: {gameCenterId}, GooglePlayeId:{googlePlayId}, Properties: {properties.ArrayString()}";

    public object Clone() => Json.Copy(this);
}

/// <summary>Owns the social record. Every setter saves at once, and answers false when that fails.</summary>
public sealed class SocialStateModel(SocialImageReadySignal socialImageReadySignal)
    : StateModel<SocialStateData>
{
    public bool WaitingForSocialLogin
    {
        get => QXPlayerPrefs.GetValue(nameof(WaitingForSocialLogin), false);
        set => QXPlayerPrefs.SetValue(nameof(WaitingForSocialLogin), value);
    }

    public string? GetPlayerId() => _data.playerId;

    public string? GetPlayerName() => _data.playerName;

    public string? GetFacebookId() => _data.facebookId;

    public string? GetFacebookName() => _data.facebookName;

    public string? GetGameCenterId() => _data.gameCenterId;

    public string? GetGooglePlayId() => _data.googlePlayId;

    public string? GetEmail() => _data.email;

    public string GetNetworkUserId(SocialNetwork network) => _data.GetNetworkUserId(network);

    public bool SetPlayerId(string id) => Set(out _data.playerId, id);

    public bool SetPlayerName(string name) => Set(out _data.playerName, name);

    public bool SetFacebookId(string id) => Set(out _data.facebookId, id);

    public bool SetFacebookName(string name) => Set(out _data.facebookName, name);

    public bool SetGameCenterId(string id) => Set(out _data.gameCenterId, id);

    public bool SetGooglePlayId(string id) => Set(out _data.googlePlayId, id);

    public bool SetEmail(string email) => Set(out _data.email, email);

    public bool SetNetworkUserId(SocialNetwork network, string userId) =>
        network switch
        {
            SocialNetwork.Facebook => SetFacebookId(userId),
            SocialNetwork.GameCenter => SetGameCenterId(userId),
            SocialNetwork.PlayServices => SetGooglePlayId(userId),
            _ => false,
        };

    public bool HasProfileImage() => !string.IsNullOrEmpty(_data.profileImage.value);

    public AssetData GetProfileImage() => (AssetData)_data.profileImage.Clone();

    public bool SetProfileImage(AssetData image)
    {
        if (image.assetType != AssetType.Image)
        {
            Log.Error("ProfileImage needs to be of type Image.");
            return false;
        }
        _data.profileImage = image;
        return Save();
    }

    public void CheckIfSocialImageReady()
    {
        if (HasProfileImage())
            socialImageReadySignal.Dispatch(_data.profileImage.value);
    }

    protected override void PerformAfterSync() => CheckIfSocialImageReady();

    bool Set(out string? field, string value)
    {
        field = value;
        return Save();
    }
}
