using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What the game does with a new host: teach loaders, register commands, load its first scene.</summary>
public abstract class GameStart
{
    public abstract string Title { get; }

    /// <summary>The view that is shown when the game cannot go on; its label "reason" says why.</summary>
    public abstract string FailureView { get; }

    /// <summary>Takes a tour's saved progress as text, before anything runs.</summary>
    public abstract void LoadState(string text);

    /// <summary>Takes the address of a game server that the command line names, before anything runs.</summary>
    public virtual void UseServer(string address) { }

    /// <summary>Teaches texts, loaders and commands, so that a single view can be shown.</summary>
    public virtual void Prepare(Host host) { }

    public abstract void Begin(Host host);

    /// <summary>Brings a game that has begun to a scene, as a player would get there where that matters.</summary>
    public virtual bool Reach(Host host, string scene) => host.Scenes.Load(scene) is not null;
}

/// <summary>The words after <c>./play</c>.</summary>
public sealed class Options
{
    public string? Tour,
        Show,
        Bench,
        Picture,
        Pictures,
        Server,
        Data;
    public bool Headless,
        Skim,
        Developer,
        Driven,
        Fleeting,
        Crowding,
        IsSized;
    public int Width = 1366,
        Height = 768;

    /// <summary>Throws a FormatException that says what is wrong.</summary>
    public static Options Read(string[] args)
    {
        var options = new Options();
        for (int i = 0; i < args.Length; i++)
        {
            string Next() =>
                ++i < args.Length
                    ? args[i]
                    : throw new FormatException($"{args[i - 1]} wants a value");
            switch (args[i])
            {
                case "--tour":
                    options.Tour = Next();
                    break;
                case "--show":
                    options.Show = Next();
                    break;
                case "--bench":
                    options.Bench = Next();
                    break;
                case "--picture":
                    options.Picture = Next();
                    break;
                case "--pictures":
                    options.Pictures = Next();
                    break;
                case "--data":
                    options.Data = Next();
                    break;
                case "--server":
                    options.Server = Next();
                    break;
                case "--size":
                    options.Width = Number(Next());
                    options.Height = Number(Next());
                    options.IsSized = true;
                    break;
                case "--headless":
                    options.Headless = true;
                    break;
                case "--skim":
                    options.Skim = true;
                    break;
                case "--developer":
                    options.Developer = true;
                    break;
                case "--driven":
                    options.Driven = options.Developer = true;
                    break;
                case "--fleeting":
                    options.Fleeting = true;
                    break;
                case "--crowding":
                    options.Crowding = true;
                    break;
                default:
                    throw new FormatException($"'{args[i]}' is no option");
            }
        }
        return options;
    }

    static int Number(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int number)
            ? number
            : throw new FormatException($"'{text}' is no number");
}

/// <summary>Starts the game in the way that the options ask for.</summary>
public static class Launcher
{
    static string Help => File.ReadAllText(Path.Combine(Files.Root, "tools", "play.txt"));

    public static int Run(string[] args, GameStart game)
    {
        Options options;
        try
        {
            options = Options.Read(args);
        }
        catch (FormatException fault)
        {
            Console.Error.WriteLine($"{fault.Message}\n{Help}");
            return 2;
        }
        if (options.Data is not null)
            Files.Data = Path.GetFullPath(options.Data);
        Files.IsFleeting = options.Fleeting;
        Device.IsDeveloper = options.Developer;
        Device.IsDriven = options.Driven;
        Heap.Prepare();
        if (options.Server is not null)
            game.UseServer(options.Server);
        if (options.Tour is null)
            WarmStart.Begin(options.Headless ? "headless" : "window");
        try
        {
            if (options.Tour is not null)
                return options.Data is null ? Tour(options) : Alone(game, () => Tour(options));
            if (options.Driven)
                return new Driven(options, game).Run();
            if (options.Show is not null)
                return Showing.Run(options, game);
            if (options.Bench is not null)
                return Benching.Run(options, game);
            return Alone(game, () => Play(options, game));
        }
        catch (NoDisplayException fault)
        {
            Console.Error.WriteLine(
                $"No window can be opened here: {fault.Message}.\n"
                    + "Start the game in a desktop session, or give it a virtual screen: xvfb-run ./play\n"
                    + "Scripts also run without any: ./play --tour FILE --headless"
            );
            return 3;
        }
    }

    /// <summary>Runs it unless somebody else plays from the player's folder.</summary>
    static int Alone(GameStart game, Func<int> run)
    {
        if (!Files.TryClaimData(out var claim))
        {
            Console.Error.WriteLine($"{game.Title} is open already, in another window.");
            return 6;
        }
        using (claim)
            return run();
    }

    static int Tour(Options options) => new TourPlayer(options).Play(options.Tour!);

    static int Play(Options options, GameStart game)
    {
        using var host = new WindowHost(
            game.Title,
            options.Width,
            options.Height,
            isChosen: options.IsSized
        );
        using var terminate = CloseOn(PosixSignal.SIGTERM, host);
        using var interrupt = CloseOn(PosixSignal.SIGINT, host);
        using var hangUp = CloseOn(PosixSignal.SIGHUP, host);
        game.Begin(host);
        host.Run();
        if (host.Failure is not { } reason)
            return 0;
        host.Explain(game.FailureView, reason);
        return 1;
    }

    /// <summary>The system's request closes the game as the player would. A second one ends it at once.</summary>
    static PosixSignalRegistration CloseOn(PosixSignal signal, Host host) =>
        PosixSignalRegistration.Create(
            signal,
            request =>
            {
                request.Cancel = !host.IsOver;
                Device.Quit();
            }
        );
}
