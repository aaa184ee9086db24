namespace Hemline;

/// <summary>A popup has begun to show: its key.</summary>
public sealed class KivoPopupShowSignal : Signal<string>;

/// <summary>A popup is gone: its key.</summary>
public sealed class KivoPopupClosedSignal : Signal<string>;

/// <summary>Asks every open popup to close.</summary>
public sealed class KivoRemovePopupSignal : Signal;

/// <summary>A change of scene begins: where to.</summary>
public sealed class KivoSceneLoadingStartSignal : Signal<KivoSceneID>;

/// <summary>The new scene is on the screen.</summary>
public sealed class KivoSceneLoadingFinishSignal : Signal;

/// <summary>A scene that the cover waits for is ready.</summary>
public sealed class KivoSceneInitFinishSignal : Signal<bool>;
