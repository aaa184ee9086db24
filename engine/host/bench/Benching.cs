using System.Diagnostics;
using System.Globalization;

namespace Engine;

/// <summary>The middle and the worst of 300 uncapped frames of one scene, beside the bare loop's.</summary>
static class Benching
{
    const int Frames = 300;

    /// <summary>With a new player's progress unless a folder is named: measuring must not touch a real career.</summary>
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

    static int Measure(Options options, GameStart game)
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
        var rows = new double[Frames, 6];
        for (int i = 0; i < Frames; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread(),
                start = Stopwatch.GetTimestamp();
            host.Step();
            Graphics.Current!.Gl.Finish();
            double whole = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            var times = host.World.Times;
            (rows[i, 0], rows[i, 1], rows[i, 2]) = (whole, times.Update, times.Layout);
            (rows[i, 3], rows[i, 4]) = (host.Scenery, host.Canvas);
            rows[i, 5] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        long memory = Environment.WorkingSet >> 20;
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
        Console.WriteLine(
            $"garbage      {Middle(5), 6} bytes; {Column(5).Count(b => b > 0)} frames made any, {Column(5).Sum()} in all"
        );
        Console.WriteLine(
            $"memory       {memory, 6} MB, {GC.GetTotalMemory(true) >> 20} of them in objects"
        );
        return 0;

        IEnumerable<double> Column(int column) =>
            Enumerable.Range(0, Frames).Select(i => rows[i, column]);
        double Middle(int column) => Column(column).Order().ElementAt(Frames / 2);
        void Print(string name, int column) =>
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{name, -12} {Middle(column), 6:F1} ms, worst {Column(column).Max():F1}"
                )
            );
    }
}
