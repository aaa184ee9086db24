namespace Hemline;

/// <summary>Whether the game has started, and which scene was the last to do so. Not saved.</summary>
public sealed class GameStateModel
{
    public bool GameStarted { get; private set; }
    public string CurrentSceneName { get; private set; } = "";

    public void StartGame() => GameStarted = true;

    public void StartScene(string sceneName) => CurrentSceneName = sceneName;
}
