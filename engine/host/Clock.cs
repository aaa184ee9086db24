namespace Engine;

/// <summary>The calendar. A tour fixes it, tests let three hours pass in a moment.</summary>
public static class Clock
{
    static Func<DateTime> source = static () => DateTime.Now;

    /// <summary>The time that is added to whatever the source says.</summary>
    public static TimeSpan Offset { get; set; }

    public static DateTime Now => source() + Offset;
    public static DateTime UtcNow => Now.ToUniversalTime();

    public static void Follow(Func<DateTime> other) => source = other;
}
