using System.Globalization;

namespace Engine;

/// <summary>The game's side of a tour: between frames it reads one command, does it, and answers. Time passes only when a command lets it.</summary>
sealed class Driven
{
    public const char Mark = '\u0001';
    public const int Killed = 77;
    const float StartSeconds = 5;
    const int SkimmedFrames = 20;

    readonly Options options;
    readonly GameStart game;
    readonly TextReader commands = Console.In;
    readonly TextWriter answers = Console.Out;
    readonly LogKeeper log = new();
    DateTime began = new(2026, 3, 1, 9, 0, 0);
    bool isStill;
    Host? host;

    /// <summary>What the game has found wrong with itself. No tour passes then, whatever it expects.</summary>
    string? unasked;
    TourHand hand = null!;
    TourEyes eyes = null!;

    /// <param name="running">A game that has begun already, for those who only want their commands done.</param>
    public Driven(Options options, GameStart game, Host? running = null)
    {
        this.options = options;
        this.game = game;
        if (running is not null)
            Take(running);
    }

    public int Run()
    {
        Web.IsPrompt = true;
        Clock.Follow(() => isStill ? began : began.AddSeconds(host?.World.RealTime ?? 0));
        while (commands.ReadLine() is { } text)
        {
            var line = new TourLine(text);
            if (line[0] == "start")
            {
                began = line.Date(1);
                isStill = line.Count > 3;
                Chance.Seed = began.GetHashCode();
                continue;
            }
            string? fault;
            try
            {
                fault = Do(line);
            }
            catch (FormatException e)
            {
                fault = e.Message;
            }
            fault ??= unasked;
            answers.WriteLine(
                $"{Mark}{Clock.Now.ToString("O", CultureInfo.InvariantCulture)}\t{fault?.ReplaceLineEndings("\r")}"
            );
            answers.Flush();
            if (line[0] == "end")
                break;
        }
        host?.Dispose();
        return 0;
    }

    /// <summary>Answers what went wrong, or null.</summary>
    public string? Do(TourLine line)
    {
        if (line[0] == "load")
        {
            if (host is not null)
                return "the game runs already: load comes before";
            if (!File.Exists(line[1]))
                return $"no file '{line[1]}'";
            game.LoadState(File.ReadAllText(line[1]));
            return null;
        }
        if (host is null)
            Begin();
        switch (line[0])
        {
            case "end":
                host!.End();
                return null;
            case "kill": // kill save 3
                Kill((int)line.Number(2));
                return null;
            case "do":
                return Order(line[1], line.From(2));
            case "auto" or "ad" when !DeveloperCommands.Has(line[0]): // they hold from the start, and must not use it up
                DeveloperCommands.Await(line[0], line.From(1));
                return null;
            case "auto" or "ad" or "language":
                return Order(line[0], line.From(1));
            case "maybe": // maybe tap skip: for what is there in some runs only
                Do(line.Rest);
                return null;
            case "online":
                Device.IsOnline = line[1] == "on";
                return Step();
            case "size":
                host!.Resize((int)line.Number(1), (int)line.Number(2));
                return Step();
            case "wait":
                return Wait(line.Number(1));
            case "clock":
                if (line[1][0] == '+')
                    Clock.Offset += line.Span(1);
                else
                    Clock.Offset += line.Date(1) - Clock.Now;
                return Step();
            case "away":
                host!.Pause(true);
                host.World.Rest(line.Span(1).TotalSeconds);
                if (isStill) // else the calendar follows real time
                    Clock.Offset += line.Span(1);
                host.Pause(false);
                return Step();
            case "until":
                return Until(line);
            case "expect":
                return eyes.Expect(line);
            case "picture":
                return Picture(line[1]);
            case "bench": // bench "a name" 60: so many frames from now
                return Bench(line[1], (int)line.Number(2));
            default:
                return hand.Do(line);
        }
    }

    void Begin()
    {
        Take(
            options.Headless
                ? new HeadlessHost()
                : new WindowHost(game.Title, options.Width, options.Height, 1 / 30f)
                {
                    Skims = options.Skim,
                }
        );
        if (options.Headless)
            host!.Resize(options.Width, options.Height);
        game.Begin(host!);
        host!.Step();
    }

    void Take(Host running)
    {
        host = running;
        hand = new(running);
        eyes = new(running, log);
    }

    /// <summary>The game looks for faults between two frames, so that none which is measured pays for it.</summary>
    string? Step()
    {
        host!.Step();
        if (!host.IsOver)
            foreach (var look in Inspect.Faults.Values)
                unasked ??= look();
        return null;
    }

    /// <summary>A game that has just begun does not know its commands yet.</summary>
    string? Order(string name, string[] words)
    {
        if (!DeveloperCommands.Has(name))
        {
            while (
                !DeveloperCommands.Has(name) && host!.World.RealTime < StartSeconds && !host.IsOver
            )
                host.Step();
            Step(); // what it speaks to is made in the next frame
        }
        string? fault = DeveloperCommands.Run(name, words);
        Settings.Finish(); // the next line may kill the game
        return fault ?? Step();
    }

    string? Wait(float seconds)
    {
        for (
            double end = host!.World.RealTime + seconds;
            host.World.RealTime < end - 1e-4 && !host.IsOver;

        )
            Step();
        return host.IsOver ? "the game closed itself" : null;
    }

    /// <summary>until CONDITION SECONDS: the words of expect, asked each frame.</summary>
    string? Until(TourLine line)
    {
        int last = line.Count - 1;
        string? fault;
        double end = host!.World.Time + line.Number(last);
        while ((fault = eyes.Check(line, last)) is not null)
        {
            if (host.World.Time >= end || host.IsOver)
                return $"not within {line[last]} s: {fault}";
            Step();
        }
        return null;
    }

    /// <summary>A headless run takes none: it plays on.</summary>
    string? Picture(string name)
    {
        if (options.Crowding)
            foreach (string fault in Crowding.In(host!.World))
                answers.WriteLine($"{name}: {fault}");
        if (host is not WindowHost window || options.Pictures is null)
            return null;
        string file = Path.Combine(options.Pictures, name);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file, window.TakePicture());
        return null;
    }

    /// <summary>Only a window has frames to measure. One that skims draws them for once, after a few to get ready.</summary>
    string? Bench(string name, int frames)
    {
        if (host is not WindowHost window)
            return null;
        bool skims = window.Skims;
        window.Skims = false;
        for (int i = 0; skims && i < SkimmedFrames; i++)
            host.Step();
        answers.WriteLine(new FrameTimes(window, frames).Row(name));
        window.Skims = skims;
        return null;
    }

    static void Kill(int write)
    {
        Settings.Finish(); // a write that is still on its way is none from now on
        Files.Saving = () =>
        {
            if (--write == 0)
                Environment.Exit(Killed); // nothing is flushed or closed in order
        };
    }
}
