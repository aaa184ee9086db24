namespace Hemline;

/// <summary>How balances read, on the bars and on their copies.</summary>
public static class Figures
{
    const string Endless = "999+";

    public static string Plain(float amount) => Grouped((int)amount);

    public static string Gain(int amount) => (amount < 0 ? "" : "+") + Plain(amount);

    public static string Grouped(double amount) => Language.Grouped(amount);

    public static string Cash(double amount) =>
        GameDebugAutoMission.IsInfiniteCash ? Endless : Grouped(amount);

    public static string Energy(float amount, float cap) =>
        GameDebugAutoMission.IsInfiniteEnergy ? Endless : $"{Plain(amount)}/{Plain(cap)}";

    /// <summary>The wait for the next point of energy, as "2:05" and the unit of its first figure.</summary>
    public static (string Time, string Unit) Countdown(TimeSpan left) =>
        (
            $"{left.Minutes}:{left.Seconds:D2}",
            Language.Get(left.Minutes > 0 ? "unit_minutes" : "unit_seconds")
        );
}
