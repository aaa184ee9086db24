/*
 * Holds two fields and a flag, FirstUsed, that says which of them counts. The constructors set the
 * flag to match the value given, and the accessors check it on each read and write. A write to the
 * side not in use is dropped without an error.
 */
namespace Hemline.Spare;

/// <summary>A setting that is given in one of two ways. The other one reads as nothing and takes no new value.</summary>
public class KivoAlternativeProperty<T1, T2>
{
    T1? m_First;
    T2? second;

    public KivoAlternativeProperty() { }

    public KivoAlternativeProperty(T1 first) => m_First = first;

    public KivoAlternativeProperty(T2 second)
    {
        FirstUsed = false;
        this.second = second;
    }

    /// <summary>
    /// Turning this flips which side is visible but clears neither field, so a value stored earlier
    /// shows again when its side comes back.
    /// </summary>
    public bool FirstUsed { get; set; } = true;

    public T1? First
    {
        get => FirstUsed ? m_First : default;
        set
        {
            if (FirstUsed)
                m_First = value;
        }
    }

    public T2? Second
    {
        get => FirstUsed ? default : second;
        set
        {
            if (!FirstUsed)
                second = value;
        }
    }

    /// <summary>
    /// A null other makes the first comparison false, which ends the chain before other.First is
    /// read.
    /// </summary>
    public bool ValueIsEquals(KivoAlternativeProperty<T1, T2>? other) =>
        FirstUsed == other?.FirstUsed
        && EqualityComparer<T1>.Default.Equals(First, other.First)
        && EqualityComparer<T2>.Default.Equals(Second, other.Second);

    public static bool ValueIsEquals(
        KivoAlternativeProperty<T1, T2>? a,
        KivoAlternativeProperty<T1, T2>? b
    ) => a?.ValueIsEquals(b) ?? b is null;

    public override string ToString() =>
        $"[KivoAlternativeProperty: FirstUsed={FirstUsed}, {(FirstUsed ? $"First={First}" : $"Second={Second}")}]";
}
