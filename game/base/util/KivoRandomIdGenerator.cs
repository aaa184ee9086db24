namespace Hemline;

/// <summary>Draws numbers below a count from a bag, in rounds. Every second round leaves out the number that ended the round before.</summary>
public sealed class KivoRandomIdGenerator(int pIdCount)
{
    readonly int[] m_Ids = [.. Enumerable.Range(0, Math.Max(0, pIdCount))];
    int m_FirstIndex,
        m_LastIndex = pIdCount;
    bool m_Backward;

    public int Count { get; } = pIdCount;

    /// <summary>The next one; -1 from an empty bag.</summary>
    public int RandomId
    {
        get
        {
            if (Count <= 1)
                return Count < 1 ? -1 : 0;
            int at = Chance.Range(m_FirstIndex, m_LastIndex),
                id = m_Ids[at];
            if (m_LastIndex - m_FirstIndex > 1)
            {
                int aside = m_Backward ? m_FirstIndex++ : --m_LastIndex;
                m_Ids[at] = m_Ids[aside];
                m_Ids[aside] = id;
            }
            else
                Begin(!m_Backward);
            return id;
        }
    }

    public void Reset() => Begin(backward: false);

    void Begin(bool backward)
    {
        m_Backward = backward;
        m_FirstIndex = backward ? 1 : 0;
        m_LastIndex = Count;
    }
}
