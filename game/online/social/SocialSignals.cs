namespace Hemline;

public sealed class SocialSyncStartedSignal : Signal;

public sealed class SocialSyncCompletedSignal : Signal;

/// <summary>The game server knows the player's identity in that network.</summary>
public sealed class SocialNetworkServerVerificationCompleteSignal : Signal<SocialNetwork>;

public sealed class SocialNetworkInitSignal : Signal;

/// <summary>A login to the social network has ended; true when the player is in.</summary>
public sealed class SocialNetworkLoginCompletedSignal : Signal<bool, string>;

/// <summary>The platform's game service has answered; carries whether the player is in, and her id there.</summary>
public sealed class SocialServiceAuthenticateSignal : Signal<bool, string>;

public sealed class SocialNetworkUserEmailReadySignal : Signal<string>;

public sealed class SocialNetworkUserNameReadySignal : Signal<string>;

/// <summary>The player has a picture; carries its address.</summary>
public sealed class SocialImageReadySignal : Signal<string>;

/// <summary>The network has sent somebody's photo; carries her id.</summary>
public sealed class SocialNetworkPhotoSignal : Signal<string, Picture>;

/// <summary>The network has shown friends a notice, or failed to; carries its words.</summary>
public sealed class SocialNetworkAppRequestSignal : Signal<bool, string>;

public sealed class SocialProgressUpdatedSignal : Signal;

public sealed class ReportSocialProgressSignal : Signal;

public sealed class RequestShowAchievementsSignal : Signal;

public sealed class RequestShowLeaderboardSignal : Signal;

/// <summary>The list of friends was loaded anew.</summary>
public sealed class RelationshipsUpdateSignal : Signal;

/// <summary>Friends' scores have come; carries the ids of their levels.</summary>
public sealed class RelationshipsScoresUpdateSignal : Signal<HashSet<string>>;
