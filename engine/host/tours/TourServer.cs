using System.Diagnostics;

namespace Engine;

/// <summary>The stand-in game server of one tour. It outlives the game's restarts, and ends with the tour.</summary>
sealed class TourServer : IDisposable
{
    readonly Process process = Process.Start(
        new ProcessStartInfo(Path.Combine(Files.Root, "tools", "server"))
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        }
    )!;

    public TourServer() =>
        Address =
            process.StandardOutput.ReadLine()
            ?? throw new FormatException("the server does not start");

    public string Address { get; }

    /// <summary>Hands the server a command, and answers null or what is wrong.</summary>
    public string? Tell(string command)
    {
        process.StandardInput.WriteLine(command);
        string answer = process.StandardOutput.ReadLine() ?? "the server ended by itself";
        return answer == "ok" ? null : answer;
    }

    public void Dispose()
    {
        process.StandardInput.Close();
        process.WaitForExit();
        process.Dispose();
    }
}
