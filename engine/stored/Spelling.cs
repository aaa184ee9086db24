/*
 * Finds the known name closest to a mistyped one, by edit distance regardless of case, and words
 * it as an ending for a fault message.
 */
namespace Engine.Stored;

static class Spelling
{
    /// <summary>"; did you mean 'Lipstick'?", or nothing when no known name is near.</summary>
    public static string Nearest(string name, IEnumerable<string> known)
    {
        var best = known
            .Distinct()
            .Select(k =>
                (Name: k, Distance: Distance(name.ToLowerInvariant(), k.ToLowerInvariant()))
            )
            .OrderBy(x => x.Distance)
            .FirstOrDefault();
        // Longer names may differ more: 6 letters allow 4 edits.
        return best.Name is null || best.Distance > 2 + name.Length / 3
            ? ""
            : $"; did you mean '{best.Name}'?";
    }

    static int Distance(string a, string b)
    {
        int[] row = Enumerable.Range(0, b.Length + 1).ToArray();
        // One row serves the whole table; last keeps the diagonal value that row[j] is about to
        // lose.
        for (int i = 1; i <= a.Length; i++)
        for (int j = 1, last = row[0]++; j <= b.Length; j++)
            (last, row[j]) = (
                row[j],
                Math.Min(Math.Min(row[j], row[j - 1]) + 1, last + (a[i - 1] == b[j - 1] ? 0 : 1))
            );
        return row[^1];
    }
}
