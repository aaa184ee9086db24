namespace Engine;

/// <summary>The middle and the worst of 300 uncapped frames of one scene, beside the bare loop's.</summary>
static class Benching
{
    const int Frames = 300;

    /// <summary>Measures with a new player's progress unless a folder is named: a real career must stay as it is.</summary>
    public static int Run(Options options, GameStart game)
    {
        if (options.Data is not null)
            return Measure(options, game);
        Files.Data = Directory.CreateTempSubdirectory("bench-").FullName;
        try
        {
            return Measure(options, game);
        }
        finally
        {
            Directory.Delete(Files.Data, true);
        }
    }

    /// <summary>After the scene's name may follow developers' commands and a tour's, each behind a comma.</summary>
    static string? Reach(Host host, Options options, GameStart game)
    {
        string[] steps = options.Bench!.Split(',', StringSplitOptions.TrimEntries);
        if (!game.Reach(host, steps[0]))
            return "no such scene";
        var player = new Driven(options, game, host);
        return steps
            .Skip(1)
            .Select(static step => new TourLine(
                DeveloperCommands.Has(step.Split(' ')[0]) ? "do " + step : step
            ))
            .Select(player.Do)
            .FirstOrDefault(static fault => fault is not null);
    }

    static int Measure(Options options, GameStart game)
    {
        using var host = new WindowHost(game.Title, options.Width, options.Height, 1 / 60f)
        {
            WaitsForScreen = false,
        };
        game.Begin(host);
        if (Reach(host, options, game) is { } fault)
        {
            Console.Error.WriteLine($"'{options.Bench}' was not reached: {fault}");
            return 1;
        }
        for (int i = 0; i < Frames / 5 || Stage.Of(host.World).IsCurtained; i++)
            host.Step();
        new FrameTimes(host, Frames).Print();
        return 0;
    }
}
