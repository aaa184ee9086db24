namespace Hemline;

/// <summary>Who can be booked to walk and pose.</summary>
static class Models
{
    public static readonly string[] Runway = ["NPC9", "NPC14", "NPC20", "NPC16", "NPC12"];

    public static readonly string[] Studio =
    [
        "NPC3",
        "NPC6",
        "NPC7",
        "NPC8",
        "NPC12",
        "NPC14",
        "NPC15",
        "NPC18",
    ];

    /// <summary>Books models in any order, nobody twice. When all are booked, the first of the agency comes last.</summary>
    public static List<string> Book(string[] agency, int count)
    {
        var all = agency.ToList();
        if (count < all.Count)
            Chance.Shuffle(all);
        return all.Take(count).RandomSort();
    }
}
