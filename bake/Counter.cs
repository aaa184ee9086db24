namespace Bake;

/// <summary>Tells how far a long bake is: on one line of a terminal, or in a few lines of a log.</summary>
sealed class Counter
{
    const int LogLines = 10;

    readonly Lock gate = new();
    readonly int all;
    int done;

    public Counter(int all)
    {
        this.all = all;
        Tell();
    }

    public void Add()
    {
        lock (gate)
        {
            int lines = done * LogLines / all;
            done++;
            if (!Console.IsOutputRedirected || done * LogLines / all > lines)
                Tell();
        }
    }

    void Tell()
    {
        string line = $"baking {done} of {all}";
        if (Console.IsOutputRedirected || done == all)
            Console.WriteLine(Console.IsOutputRedirected ? line : $"\r{line}");
        else
            Console.Write($"\r{line}");
    }
}
