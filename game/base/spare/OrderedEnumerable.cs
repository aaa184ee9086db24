/*
 * Sorts a copy of the source with one comparison when it is read. A further ordering does not sort
 * the sorted result again: it wraps the same source with a longer comparison.
 */
using System.Collections;

namespace Hemline.Spare;

/// <summary>A sequence that is sorted anew each time it is read. What compares equal comes in any order.</summary>
public sealed class OrderedEnumerable<TElement>(
    IEnumerable<TElement> source,
    Comparison<TElement> comparison
) : IOrderedEnumerable<TElement>
{
    public IEnumerator<TElement> GetEnumerator()
    {
        // The copy leaves the source in its own order.
        var sorted = source.ToList();
        sorted.Sort(comparison);
        foreach (var element in sorted)
            yield return element;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public IOrderedEnumerable<TElement> CreateOrderedEnumerable<TKey>(
        Func<TElement, TKey> keySelector,
        IComparer<TKey>? keyComparer,
        bool descending
    )
    {
        keyComparer ??= Comparer<TKey>.Default;
        return new OrderedEnumerable<TElement>(source, Compare);

        int Compare(TElement first, TElement second)
        {
            int order = comparison(first, second);
            // The earlier orderings win; the new key only settles their ties.
            if (order != 0)
                return order;
            if (descending)
                (first, second) = (second, first);
            return keyComparer.Compare(keySelector(first), keySelector(second));
        }
    }
}
