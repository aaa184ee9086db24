namespace Hemline.Spare;

/// <summary>Draws numbers below a count from a bag, in rounds. Every second round leaves out the number that ended the round before.</summary>
public sealed class KivoRandomIdGenerator(int pIdCount)
{
    readonly int[] ids = [.. Enumerable.Range(0, Math.Max(0, pIdCount))];
    int firstIndex,
        lastIndex = pIdCount;
    bool backward;

    public int Count { get; } = pIdCount;

    /// <summary>The next one; -1 from an empty bag.</summary>
    public int RandomId
    {
        get
        {
            if (Count <= 1)
                return Count < 1 ? -1 : 0;
            int at = Chance.Range(firstIndex, lastIndex),
                id = ids[at];
            if (lastIndex - firstIndex > 1)
            {
                int aside = backward ? firstIndex++ : --lastIndex;
                ids[at] = ids[aside];
                ids[aside] = id;
            }
            else
                Begin(!backward);
            return id;
        }
    }

    public void Reset() => Begin(backward: false);

    void Begin(bool backward)
    {
        this.backward = backward;
        firstIndex = backward ? 1 : 0;
        lastIndex = Count;
    }
}
