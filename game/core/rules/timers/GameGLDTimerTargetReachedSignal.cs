namespace Hemline;

/// <summary>A countdown has run out.</summary>
public sealed class GameGLDTimerTargetReachedSignal : Signal<GameGLDTimerID>;
