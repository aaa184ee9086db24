/*
 * Commands for three moments in the game's life: starting it, starting a scene by name, and being
 * paused, which leaves a line in the log. The first two work through GameStateModel.
 */
using Engine.Stored;

namespace Hemline;

/// <summary>The last step of the start: the studio's main controller takes over.</summary>
public sealed class StartCommand(GameStateModel gameStateModel, GameApplication application)
    : GameCommand
{
    const string MainController = "KivoMainController";

    public override void Execute()
    {
        // Runs before the controller is looked up, so a missing plan throws when the game state
        // has already been started.
        gameStateModel.StartGame();
        if (FrameworkResources.Find<Plan>(MainController) is not { } controller)
            throw new FileNotFoundException($"no view '{MainController}'");
        controller.Create(application.Node);
    }
}

public sealed class StartSceneCommand(string sceneName, GameStateModel gameStateModel) : GameCommand
{
    public override void Execute() => gameStateModel.StartScene(sceneName);
}

public sealed class AppPauseCommand : GameCommand
{
    public override void Execute() => Log.Plain($"{Tag} -------------------->");
}
