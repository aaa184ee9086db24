namespace Hemline;

/// <summary>The home screen leaves one state for another.</summary>
public sealed class HomeStateChangeSignal : Signal<HomeState, HomeState>;

/// <summary>A panel asks the catalogs beneath it to tidy up and leave for that scene.</summary>
public sealed class JumpToAnotherSceneSignal : Signal<KivoSceneID>;

public sealed class PlayerNickNameChangeSignal : Signal<string>;

public sealed class MainStorePurchaseFinishedSignal : Signal;
