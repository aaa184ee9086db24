namespace Engine;

public enum LogKind
{
    Plain,
    Warning,
    Error,
}

public readonly record struct LogLine(LogKind Kind, string Tag, string Text)
{
    public override string ToString() =>
        $"{(Kind == LogKind.Plain ? "" : Kind + ": ")}{(Tag == "" ? "" : $"[{Tag}] ")}{Text}";
}

/// <summary>What happened, for developers. Listeners are asked in order: the debug canvas, a tour, a file.</summary>
public static class Log
{
    static readonly Lock gate = new();

    public static event Action<LogLine>? Written;

    /// <summary>Lines that answer false are dropped.</summary>
    public static Func<LogLine, bool>? Filter { get; set; }

    /// <summary>Where lines go besides the listeners.</summary>
    public static TextWriter Output { get; set; } = Console.Error;

    public static void Plain(string text, string tag = "") => Write(new(LogKind.Plain, tag, text));

    public static void Warning(string text, string tag = "") =>
        Write(new(LogKind.Warning, tag, text));

    public static void Error(string text, string tag = "") => Write(new(LogKind.Error, tag, text));

    public static void Error(Exception fault, string tag = "") => Error(fault.ToString(), tag);

    static void Write(LogLine line)
    {
        lock (gate)
        {
            if (Filter?.Invoke(line) == false)
                return;
            Output.WriteLine(line.ToString());
            Written?.Invoke(line);
        }
    }
}
