namespace Hemline;

public enum SocialNetwork
{
    NoNetwork,
    Facebook,
    GameCenter,
    PlayServices,
}

/// <summary>Who the player is in a social network, as the game server is told.</summary>
public sealed class SocialConnectData
{
    public SocialNetwork network;
    public string email = "";
    public string photoUrl = "";
    public string userName = "";
    public string userId = "";
    public string? userToken;
    public bool firstTimeConnect;
    public bool initiatedByUser;
}

/// <summary>Another player who owns an identity in a social network.</summary>
public sealed class NewSocialPlayerData
{
    public string id = "";
    public string name = "";
    public int level;
    public SocialNetwork socialType;
}

public sealed class ConnectionAllowUserToSwitchUserSignal : Signal<NewSocialPlayerData>;

public sealed class ConnectionAllowUserToStartNewGameSignal : Signal<NewSocialPlayerData>;

public sealed class ServerResponseSignal : Signal<string>;
