/*
 * Gathers each logged line from construction on and answers case-sensitive substring questions
 * about them. Writer and readers lock the list, so a line logged from another thread cannot change
 * it during a search.
 */
namespace Engine;

/// <summary>Remembers what was logged, for a tour's questions.</summary>
sealed class LogKeeper
{
    readonly List<string> lines = [];

    public LogKeeper() =>
        Log.Written += line =>
        {
            lock (lines)
                lines.Add(line.ToString());
        };

    public bool Has(string part)
    {
        lock (lines)
            return lines.Exists(l => l.Contains(part));
    }

    public int Count(string part)
    {
        lock (lines)
            return lines.Count(l => l.Contains(part));
    }

    /// <summary>The first part that does not follow the ones before it, or null.</summary>
    public string? MissingOf(IEnumerable<string> parts)
    {
        lock (lines)
        {
            int at = 0;
            foreach (string part in parts)
            {
                // FindIndex gives -1 for no match, which + 1 turns into 0; otherwise the search
                // goes on behind the match, so two parts never share one line.
                at = lines.FindIndex(at, l => l.Contains(part)) + 1;
                if (at == 0)
                    return part;
            }
            return null;
        }
    }

    public string Last(string part)
    {
        lock (lines)
            return lines.FindLast(l => l.Contains(part)) ?? "";
    }

    public string Tail(int count)
    {
        lock (lines)
            return string.Join(" | ", lines.TakeLast(count));
    }
}
