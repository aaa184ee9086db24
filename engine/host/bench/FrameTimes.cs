/*
 * Steps a window through a number of frames, notes what each one took, and reports the middle and
 * worst values as a table row or as printed lines. The constructor does all the measuring, first
 * the frames and then the bare loop, so that both meet the machine in much the same condition. At
 * least one frame is needed, because the reports fail on empty lists.
 */
using System.Diagnostics;
using System.Globalization;

namespace Engine;

/// <summary>What some uncapped frames of a window took, beside the bare loop's right after them.</summary>
sealed class FrameTimes
{
    readonly double[] whole,
        update,
        layout,
        scenery,
        canvas,
        work;
    readonly long[] garbage;
    readonly long memory;
    readonly (double Time, double Work) bare;

    public FrameTimes(WindowHost host, int frames)
    {
        whole = new double[frames];
        update = new double[frames];
        layout = new double[frames];
        scenery = new double[frames];
        canvas = new double[frames];
        work = new double[frames];
        garbage = new long[frames];
        for (int i = 0; i < frames; i++)
        {
            // Holds the count at the start for now; the loop's last line turns it into the
            // difference. Other threads' allocations are not seen.
            garbage[i] = GC.GetAllocatedBytesForCurrentThread();
            long start = Stopwatch.GetTimestamp();
            var worked = Environment.CpuUsage.TotalTime;
            host.Step();
            Graphics.Current!.Gl.Finish();
            work[i] = (Environment.CpuUsage.TotalTime - worked).TotalMilliseconds;
            whole[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            (update[i], layout[i]) = host.World.Times;
            // Taken inside the host's drawing, before the wait for the graphics card, so the parts
            // need not add up to the whole.
            scenery[i] = host.Scenery;
            canvas[i] = host.Canvas;
            garbage[i] = GC.GetAllocatedBytesForCurrentThread() - garbage[i];
        }
        // Read before the bare loop runs, so that this run's picture is not counted. The shift
        // turns bytes into megabytes.
        memory = Environment.WorkingSet >> 20;
        bare = BareLoop.Measure();
    }

    /// <summary>A table's row: the middle frame's time and work in bare loops, the worst frame, garbage and memory.</summary>
    public string Row(string name) =>
        Text(
            $"| {name} | {Middle(whole) / bare.Time:F2} | {Middle(work) / bare.Work:F2} | {whole.Max():F0} ms, {whole.Max() / bare.Time:F1} bare | {Middle(garbage)} B | {memory} MB |"
        );

    public void Print()
    {
        Print("whole frame", whole);
        Print("update", update);
        Print("layout", layout);
        Print("3D", scenery);
        Print("canvas", canvas);
        Print("all cores", work);
        Console.WriteLine(
            Text(
                $"bare loop    {bare.Time, 6:F1} ms; this scene is {Middle(whole) / bare.Time:F2} times that, and {Middle(work) / bare.Work:F2} times its work"
            )
        );
        Console.WriteLine(
            $"garbage      {Middle(garbage), 6} bytes; {garbage.Count(static b => b > 0)} frames made any, {garbage.Sum()} in all"
        );
        // Passing true forces a collection first, so this must stay out of any timed stretch.
        Console.WriteLine(
            $"memory       {memory, 6} MB, {GC.GetTotalMemory(true) >> 20} of them in objects"
        );
    }

    static void Print(string name, double[] times) =>
        Console.WriteLine(Text($"{name, -12} {Middle(times), 6:F1} ms, worst {times.Max():F1}"));

    /// <summary>
    /// Sorts a copy, so the arrays stay in the order of the frames. Of 300 values it takes the
    /// 151st smallest, the upper of the two in the middle.
    /// </summary>
    static T Middle<T>(T[] values) => values.Order().ElementAt(values.Length / 2);

    /// <summary>
    /// Takes the text unformatted, so that numbers get a decimal point whatever the machine's
    /// language.
    /// </summary>
    static string Text(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
