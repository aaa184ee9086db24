namespace Hemline.Spare;

public static class EnumerableExtensions
{
    /// <summary>The first element of each group.</summary>
    public static IEnumerable<T> SelectDistinct<T, TGroup>(
        this IEnumerable<T> sequence,
        Func<T, TGroup> groupSelector
    ) => sequence.DistinctBy(groupSelector);
}

public static class ListUtils
{
    /// <summary>Changes the list itself.</summary>
    public static void Shuffle<T>(IList<T> list) => Chance.Shuffle(list);
}
