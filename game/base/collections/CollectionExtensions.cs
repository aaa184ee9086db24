namespace Hemline;

/// <summary>What the platform's own sequence operations lack.</summary>
public static class CollectionExtensions
{
    /// <summary>"[a,b,c]", for logs.</summary>
    public static string ArrayString<T>(this IEnumerable<T>? collection) =>
        collection is null ? "null" : $"[{string.Join(",", collection)}]";

    public static void ForEach<T>(this IEnumerable<T> sequence, Action<T> action)
    {
        foreach (var element in sequence)
            action(element);
    }

    /// <summary>-1 when there is none.</summary>
    public static int FirstIndex<T>(this IEnumerable<T> sequence, Func<T, bool> predicate)
    {
        int index = 0;
        foreach (var element in sequence)
            if (predicate(element))
                return index;
            else
                index++;
        return -1;
    }

    // The platform's own operations of this name throw when there is nothing to compare. Here nothing gives the lowest number.

    public static int Max(IEnumerable<int> numbers) => numbers.Aggregate(int.MinValue, Math.Max);

    public static int Max<T>(IEnumerable<T> sequence, Func<T, int> selector) =>
        Max(sequence.Select(selector));

    public static double Max(IEnumerable<double> numbers) =>
        numbers.Aggregate(double.MinValue, static (most, next) => next > most ? next : most);

    /// <summary>An item by chance, of a list that is not empty.</summary>
    public static T GetRandomItem<T>(this IReadOnlyList<T> list) => Chance.Of(list);

    /// <summary>A shuffled copy.</summary>
    public static List<T> Shuffle<T>(this IEnumerable<T> list)
    {
        var copy = list.ToList();
        Chance.Shuffle(copy);
        return copy;
    }

    /// <summary>A list with a copy of each element.</summary>
    public static List<T> Clone<T>(this IEnumerable<T> collection)
        where T : ICloneable => [.. collection.Select(static e => (T)e.Clone())];

    public static DefaultingDictionary<TKey, TValue?> ToDefaultingDictionary<T, TKey, TValue>(
        this IEnumerable<T> sequence,
        Func<T, TKey> keySelector,
        Func<T, TValue?> valueSelector,
        TValue? defaultValue = default
    )
        where TKey : notnull
    {
        var result = new DefaultingDictionary<TKey, TValue?>(defaultValue);
        foreach (var element in sequence)
            result[keySelector(element)] = valueSelector(element);
        return result;
    }

    public static int CalculateHash<T>(this IEnumerable<T> sequence) =>
        sequence.Aggregate(
            0,
            static (hash, element) => unchecked(31 * hash + (element?.GetHashCode() ?? 0))
        );

    /// <summary>The pairs whose keys the other one does not have.</summary>
    public static Dictionary<TKey, TValue> Minus<TKey, TValue>(
        this IDictionary<TKey, TValue> all,
        IDictionary<TKey, TValue> other
    )
        where TKey : notnull => all.Where(pair => !other.ContainsKey(pair.Key)).ToDictionary();

    public static bool IsNumber(this object? value) =>
        value
            is sbyte
                or byte
                or short
                or ushort
                or int
                or uint
                or long
                or ulong
                or float
                or double
                or decimal;

    /// <summary>The deviation of the values as a whole, not as a sample; 0 for none.</summary>
    public static double StandardDeviation(this IReadOnlyCollection<double> values)
    {
        if (values.Count == 0)
            return 0;
        double mean = values.Average();
        return Math.Sqrt(values.Average(value => (value - mean) * (value - mean)));
    }
}
