using System.Diagnostics;
using System.Globalization;

namespace Engine;

/// <summary>Plays a script: starts the game as a process of its own, hands it one command after the other, and starts it again when told to.</summary>
public sealed class TourPlayer(Options options)
{
    /// <summary>Commands that hold for the whole tour, so a new process must hear them again.</summary>
    static readonly string[] lasting = ["online", "size", "ad", "auto"];

    readonly Dictionary<string, string> repeated = [];
    readonly string data = options.Data is { } given
        ? Path.GetFullPath(given)
        : Directory.CreateTempSubdirectory("tour-").FullName;
    DateTime calendar = new(2026, 3, 1, 9, 0, 0);

    /// <summary>"start DATE TIME still": the calendar moves only when it is told to, however long the tour takes.</summary>
    string still = "";
    Process? game;
    TourServer? server;
    bool begun;

    public int Play(string file)
    {
        try
        {
            string? fault = PlayFile(file);
            if (fault is null && game is not null)
                fault = Tell("end");
            if (fault is not null)
                Console.Error.WriteLine(fault);
            return fault is null ? 0 : 1;
        }
        finally
        {
            Stop();
            server?.Dispose();
            if (options.Data is null)
                Directory.Delete(data, true);
        }
    }

    string? PlayFile(string file)
    {
        if (!File.Exists(file))
            return $"no tour '{file}'";
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            number++;
            string text = line.Trim();
            if (text == "" || text[0] == '#')
                continue;
            string? fault;
            try
            {
                fault = Play(new TourLine(text), text, file);
            }
            catch (FormatException e)
            {
                fault = e.Message;
            }
            if (fault is not null)
                return fault.StartsWith('\t') ? fault : $"\t{file}:{number}: {text}\n\t{fault}";
        }
        return null;
    }

    string? Play(TourLine line, string text, string file)
    {
        switch (line[0])
        {
            case "play":
                return PlayFile(Path.Combine(Path.GetDirectoryName(file)!, line[1]));
            case "start":
                if (begun)
                    return "the game runs already: start comes first";
                calendar = line.Date(1);
                still = line.Count > 3 && line[3] == "still" ? " still" : "";
                return null;
            case "if": // if NODE FILE: plays that script when the node is on the screen; "if closed" when the game has closed itself
                return
                    Tell(line[1] == "closed" ? "expect closed" : $"expect shown {line[1]}") is null
                    ? PlayFile(Path.Combine(Path.GetDirectoryName(file)!, line[2]))
                    : null;
            case "server" when line[1] == "start": // the game hears of it at its next start
                server ??= new();
                return null;
            case "server":
                return server is null
                    ? "no server runs"
                    : server.Tell(text["server".Length..].Trim());
            case "restart":
                return Tell("end") ?? Again();
            case "kill" when line.Count == 1:
                return Again();
            case "kill":
                Tell(text); // the answer may be the process's end
                return null;
        }
        if (lasting.Contains(line[0]))
            repeated[line[0]] = text;
        return Tell(text);
    }

    string? Again()
    {
        Stop();
        foreach (string text in repeated.Values)
            if (Tell(text) is { } fault)
                return fault;
        return Tell("wait 0");
    }

    /// <summary>Hands a command to the game and waits for its answer: null when all is well.</summary>
    string? Tell(string text)
    {
        if (game is null)
            Begin();
        begun = true;
        game!.StandardInput.WriteLine(text);
        game.StandardInput.Flush();
        while (game.StandardOutput.ReadLine() is { } answer)
        {
            if (!answer.StartsWith(Driven.Mark))
            {
                Console.WriteLine(answer);
                continue;
            }
            string[] parts = answer[1..].Split('\t', 2);
            calendar = DateTime.Parse(parts[0], CultureInfo.InvariantCulture);
            return parts[1] == "" ? null : parts[1].Replace('\r', '\n');
        }
        game.WaitForExit();
        bool wanted = game.ExitCode == Driven.Killed;
        Stop();
        return wanted ? Again() : "the game ended by itself";
    }

    void Begin()
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!)
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        };
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet")
            start.ArgumentList.Add(Environment.GetCommandLineArgs()[0]);
        foreach (
            string word in (string[])
                ["--driven", "--data", data, "--size", $"{options.Width}", $"{options.Height}"]
        )
            start.ArgumentList.Add(word);
        if (options.Data is null)
            start.ArgumentList.Add("--fleeting");
        if (options.Headless)
            start.ArgumentList.Add("--headless");
        if (options.Skim)
            start.ArgumentList.Add("--skim");
        if (options.Crowding)
            start.ArgumentList.Add("--crowding");
        if ((server?.Address ?? options.Server) is { } address)
        {
            start.ArgumentList.Add("--server");
            start.ArgumentList.Add(address);
        }
        if (options.Pictures is not null)
        {
            start.ArgumentList.Add("--pictures");
            start.ArgumentList.Add(options.Pictures);
        }
        game = Process.Start(start)!;
        game.StandardInput.WriteLine($"start {calendar:yyyy-MM-dd HH:mm:ss}{still}");
    }

    void Stop()
    {
        if (game is { HasExited: false })
            game.Kill();
        game?.WaitForExit(); // until then it holds the player's folder
        game?.Dispose();
        game = null;
    }
}
