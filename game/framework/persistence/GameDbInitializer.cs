/*
 * Opens the player's database as the module's initialization step and holds it until the module is
 * destroyed, when it is terminated. Open combines the player's path, the shipped file and the
 * database configuration. The same instance also answers Inspect.State.
 */
using System.Collections;
using Microsoft.Data.Sqlite;

namespace Hemline;

/// <summary>Opens the player's database before anything asks for it.</summary>
public sealed class GameDbInitializer : Module
{
    GameDB? gameDB;

    public IGameDB? GameDB => gameDB;

    public static GameDB Open() =>
        new(
            Path.Combine(Files.Data, "DB"),
            Resources.Baked.Find("DB/game.db") ?? "",
            GameApplication.GetConfiguration("database")
        );

    protected override IEnumerator ModuleInitializer()
    {
        // File and SQLite faults are logged and lead to Quit, with gameDB still null; other
        // exceptions leave the initializer.
        try
        {
            gameDB = Open();
            Inspect.State = (record, path) => ProgressText.Find(gameDB, record, path);
        }
        catch (Exception fault)
            when (fault is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Error(
                $"The saved progress cannot be opened, and the game does not start without it: {fault.Message}"
            );
            Device.Quit();
        }
        yield break;
    }

    protected override void OnDestroyed()
    {
        gameDB?.Terminate();
        base.OnDestroyed();
    }
}
