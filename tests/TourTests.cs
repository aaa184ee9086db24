/*
 * Starts the game as a process of its own for each tour file and takes exit code 0 as success. The
 * files are found when the tests are listed, so a new text file in the folder becomes a test
 * without a change here.
 */
using System.Diagnostics;

namespace Tests;

/// <summary>Plays every tour: without a window, as fast as it goes.</summary>
public class TourTests
{
    public static TheoryData<string> Tours =>
        [
            .. Directory
                .GetFiles(Path.Combine(Files.Root, "tests", "tours"), "*.txt")
                .Select(f => Path.GetFileNameWithoutExtension(f)!)
                .Order(),
        ];

    [Theory]
    [MemberData(nameof(Tours))]
    public async Task A_tour_is_played_to_its_end(string tour)
    {
        var game = Path.Combine(
            Path.GetDirectoryName(typeof(TourTests).Assembly.Location)!,
            "Hemline.dll"
        );
        var start = new ProcessStartInfo("dotnet")
        {
            RedirectStandardError = true,
            RedirectStandardOutput = true,
        };
        foreach (
            var word in (string[])
                [
                    game,
                    "--tour",
                    Path.Combine(Files.Root, "tests", "tours", tour + ".txt"),
                    "--headless",
                ]
        )
            start.ArgumentList.Add(word);
        using var run = Process.Start(start)!;
        // Both outputs are drained at the same time. If one were left unread, its pipe could fill
        // up and the game would wait in the middle of the tour.
        var said = run.StandardError.ReadToEndAsync();
        await run.StandardOutput.ReadToEndAsync();
        await run.WaitForExitAsync();
        // The last twelve lines of the error output become the message of a failed test.
        Assert.True(run.ExitCode == 0, string.Join('\n', (await said).Split('\n').TakeLast(12)));
    }
}
