using System.Diagnostics;
using System.Globalization;

namespace Engine;

/// <summary>The middle and the worst of 300 uncapped frames of one scene, beside the bare loop's.</summary>
static class Benching
{
    const int Frames = 300;

    public static int Run(Options options, GameStart game)
    {
        using var host = new WindowHost(game.Title, options.Width, options.Height, 1 / 60f)
        {
            WaitsForScreen = false,
        };
        game.Begin(host);
        if (!game.Reach(host, options.Bench!))
        {
            Console.Error.WriteLine($"scene '{options.Bench}' was not reached");
            return 1;
        }
        for (int i = 0; i < 60; i++)
            host.Step();
        var rows = new List<double[]>();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            host.Step();
            Graphics.Current!.Gl.Finish();
            double whole = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            var times = host.World.Times;
            rows.Add([whole, times.Update, times.Layout, host.Scenery, host.Canvas]);
        }
        long bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
        double bare = BareLoop.Measure();
        Print("whole frame", 0);
        Print("update", 1);
        Print("layout", 2);
        Print("3D", 3);
        Print("canvas", 4);
        Console.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"bare loop    {bare, 6:F1} ms; this scene is {Middle(0) / bare:F2} times that"
            )
        );
        Console.WriteLine($"garbage      {bytes, 6} bytes a frame");
        Console.WriteLine($"memory       {Process.GetCurrentProcess().WorkingSet64 >> 20, 6} MB");
        return 0;

        double Middle(int column) => rows.Select(r => r[column]).Order().ElementAt(Frames / 2);
        void Print(string name, int column) =>
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{name, -12} {Middle(column), 6:F1} ms, worst {rows.Max(r => r[column]):F1}"
                )
            );
    }
}
