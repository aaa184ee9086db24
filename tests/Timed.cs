using System.Diagnostics;

namespace Tests;

/// <summary>A test that holds a stopwatch. A busy machine would fail it, so it runs only where TIMED is set.</summary>
sealed class Timed : FactAttribute
{
    public Timed()
    {
        if (Environment.GetEnvironmentVariable("TIMED") is null)
            Skip = "for a quiet machine: TIMED=1 ./check";
    }

    /// <summary>The median of some tries counts.</summary>
    public static void AtMost(double milliseconds, Action work)
    {
        double[] times = new double[51];
        foreach (ref double time in times.AsSpan())
        {
            long start = Stopwatch.GetTimestamp();
            work();
            time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Assert.InRange(times.Order().ElementAt(times.Length / 2), 0, milliseconds);
    }
}
