namespace Hemline;

/// <summary>Finds changes of a record that nobody saves: a player whose game is killed would lose them. Only tours look.</summary>
static class SaveWatch
{
    /// <summary>Whoever changes a record has so many seconds to save it.</summary>
    const double Patience = 1;

    /// <summary>Letters on both sides of a change.</summary>
    const int Shown = 60;

    /// <summary>What was stored of each record when the last look found it changed; null when it was not.</summary>
    static readonly Dictionary<IStateModel, string?> suspects = [];
    static double next;

    public static void Add(IStateModel model) => suspects[model] = null;

    /// <summary>Tells a change that the look before has seen too, or null.</summary>
    public static string? Look(GameDB gameDB, double now)
    {
        if (now < next || gameDB.IsBehind) // what waits for the disk was saved
            return null;
        next = now + Patience;
        string? fault = null;
        foreach (var model in suspects.Keys)
        {
            var (stored, live) = model.Unsaved ?? default;
            if (stored is not null && stored == suspects[model])
                fault = $"nobody saved a change: {Change(stored, live)}";
            suspects[model] = stored;
        }
        return fault;
    }

    static string Change(string stored, string live)
    {
        int start = Math.Max(0, stored.AsSpan().CommonPrefixLength(live) - Shown);
        return $"{Part(stored)} is stored, not {Part(live)}";

        string Part(string text) => text[start..Math.Min(text.Length, start + 2 * Shown)];
    }
}
