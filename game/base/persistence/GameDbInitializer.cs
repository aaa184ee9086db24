/*
 * Opens the database once when the module starts, ties its closing to the host's events, and then
 * keeps offering it what the disk refused. A failed opening aborts with a message and rethrows, so
 * gameDB stays null and no event is hooked. While saves are owed, OnUpdate shows a warning, and
 * OnDestroyed unhooks the events and closes the file.
 */
using System.Collections;
using Engine.Stored;

namespace Hemline;

/// <summary>Opens the player's database before anything asks for it, and says so on the screen for as long as it takes no progress.</summary>
public sealed class GameDbInitializer : Module
{
    /// <summary>Real seconds between two tries.</summary>
    const float Retry = 3;

    GameDB? gameDB;
    Node? warning;
    double nextTry;

    public IGameDB? GameDB => gameDB;

    /// <summary>The database that came with the game.</summary>
    public static string Shipped => Resources.Baked.Find("DB/game.db") ?? "";

    /// <summary>
    /// One record of each state kind goes along: the constructor adds a row for each that lacks
    /// one, and uses them to judge whether the file is damaged.
    /// </summary>
    public static GameDB Open() =>
        new(
            Path.Combine(Files.Data, "DB"),
            Shipped,
            GameApplication.GetConfiguration("database"),
            Subsystems.Make<IStateData>()
        );

    /// <summary>
    /// As an iterator it does nothing until it is first stepped, and then runs through in that one
    /// step.
    /// </summary>
    protected override IEnumerator ModuleInitializer()
    {
        Note("ModuleInitializer start --------------------------------------------1");
        try
        {
            gameDB = Open();
            Inspect.State = (record, path) => ProgressText.Find(gameDB, record, path);
            Inspect.Faults[nameof(SaveWatch)] = () => SaveWatch.Look(gameDB, World.Time);
        }
        catch (NewerProgressException fault)
        {
            Log.Error(fault.Message);
            Device.Abort(Language.Get("saving_newer"));
            throw;
        }
        catch (Exception fault) when (Hemline.GameDB.IsOfDisk(fault))
        {
            Device.Abort($"{Language.Get("saving_unreadable", Files.Data)}\n{fault.Message}");
            throw;
        }
        // After a failure the file only stops taking changes; at the end it is closed as well.
        Host.Current.Failed += gameDB.Stop;
        Host.Current.Ended += gameDB.Terminate;
        Host.Current.Paused += OnPaused;
        Settings.Saving += gameDB.Flush;
        Note("ModuleInitializer end --------------------------------------------2");
        yield break;
    }

    static void Note(string text) => Log.Plain($"{nameof(GameDbInitializer)} - {text}");

    static void OnPaused(bool paused) => Note($"paused: {paused}");

    protected override void OnUpdate()
    {
        if (gameDB is null || World.RealTime < nextTry)
            return;
        // Set before the try, so that a CatchUp that throws also waits its turn. A try at 10
        // seconds allows the next at 13.
        nextTry = World.RealTime + Retry;
        gameDB.CatchUp();
        // The warning is made at the first need and then reused. If it could not be made it stays
        // null, and the next try that finds saves owed makes another attempt.
        if (gameDB.IsBehind)
            warning ??= GameApplication.LoadFrameworkResource<Plan>("SaveWarning")?.Create(Node);
        warning?.Active = gameDB.IsBehind;
    }

    protected override void OnDestroyed()
    {
        if (gameDB is not null)
        {
            Host.Current.Failed -= gameDB.Stop;
            Host.Current.Ended -= gameDB.Terminate;
            Host.Current.Paused -= OnPaused;
            Settings.Saving -= gameDB.Flush;
            // Harmless if Ended came first, since a second Terminate returns at once.
            gameDB.Terminate();
        }
        base.OnDestroyed();
    }
}
