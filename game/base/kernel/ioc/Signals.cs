namespace Hemline;

/// <summary>Begins the start sequence.</summary>
public sealed class StartSignal : Signal;

/// <summary>The start sequence has made all services ready.</summary>
public sealed class InitDoneSignal : Signal;

/// <summary>A scene has started; carries its name.</summary>
public sealed class StartSceneSignal : Signal<string>;

/// <summary>A scene was loaded; carries its name.</summary>
public sealed class SceneLoadedSignal : Signal<string>;

/// <summary>The first scene after the start; carries its name.</summary>
public sealed class FirstSceneLoadedSignal : Signal<string>;

public sealed class GamePausedSignal : Signal;

/// <summary>Carries the seconds of the pause.</summary>
public sealed class GameResumedSignal : Signal<float>;

public sealed class GameQuitSignal : Signal;

public sealed class FocusGainedSignal : Signal;

public sealed class FocusLostSignal : Signal;

public sealed class ContextDestroyedSignal : Signal;

public sealed class SoundManagerReadySignal : Signal;

/// <summary>A popup is open; carries its name.</summary>
public sealed class ModalOpenedSignal : Signal<string>;

/// <summary>A popup has closed; carries its name.</summary>
public sealed class ModalClosedSignal : Signal<string>;

/// <summary>True: a panel inside a screen wants the head-up display hidden.</summary>
public sealed class InnerPopUpHideHudElementsSignal : Signal<bool>;

public sealed class VibrationSignal : Signal;

/// <summary>True when the connection is back, false when it is lost.</summary>
public sealed class NetworkConnectionChangedSignal : Signal<bool>;

public sealed class RequestOpenSettingsSignal : Signal;

/// <summary>True pauses the game's music, false lets it go on.</summary>
public sealed class PauseGameMusicSignal : Signal<bool>;

/// <summary>True when the game is paused.</summary>
public sealed class AppPauseSignal : Signal<bool>;

// Declared for games that load and change their scenes themselves; nobody here sends them. All but the last carry a name.

public sealed class SceneLoadStartedSignal : Signal<string>;

public sealed class SceneRequestedSignal : Signal<string>;

public sealed class SceneTransitionOutStartedSignal : Signal<string>;

public sealed class SceneTransitionOutEndedSignal : Signal<string>;

public sealed class SceneTransitionInStartedSignal : Signal<string>;

public sealed class SceneTransitionInEndedSignal : Signal<string>;

public sealed class DownloadStartedSignal : Signal<string>;

public sealed class DownloadFinishedSignal : Signal<string>;

public sealed class DownloadAbortedSignal : Signal<string>;

public sealed class ParentalGateClosedSignal : Signal;
