namespace Hemline.Spare;

/// <summary>Two values that may change. Only the same object is an equal pair.</summary>
public sealed class Pair<TFirst, TSecond>(TFirst first, TSecond second)
{
    public TFirst First = first;
    public TSecond Second = second;

    public Pair()
        : this(default!, default!) { }
}
