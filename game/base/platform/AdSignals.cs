namespace Hemline;

// What the game asks of the publisher's side, and what it answers.

/// <summary>Shows an ad between two scenes. No place means the usual one.</summary>
public sealed class RequestInterstitialSignal : Signal<ApplicationLocation?>;

public sealed class InterstitialShownSignal : Signal<LocationResult>;

public sealed class InterstitialDoneSignal : Signal<LocationResult>;

/// <summary>Shows a rewarded video for something. Exactly one result follows.</summary>
public sealed class RequestRewardedAdsSignal : Signal<GameElementData>;

/// <summary>Whether the video was watched, and what it was for.</summary>
public sealed class RewardedAdResultSignal : Signal<bool, GameElementData>;

public sealed class RewardedAdReadySignal : Signal<bool>;

/// <summary>Shows the publisher's other games.</summary>
public sealed class RequestAppShelfSignal : Signal;
