using System.Collections;

namespace Engine;

/// <summary>A list to look at. Walking it allocates nothing, and bears that the loop's body adds to it or removes the item at hand.</summary>
public readonly struct Items<T>(List<T> list) : IReadOnlyList<T>
    where T : class
{
    public int Count => list.Count;
    public T this[int index] => list[index];

    public Walk GetEnumerator() => new(list);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => list.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => list.GetEnumerator();

    public struct Walk(List<T> list)
    {
        int at = -1;
        public T Current { get; private set; } = null!;

        public bool MoveNext()
        {
            // Where an item is gone, the next one has taken its place.
            if (at < 0 || at < list.Count && ReferenceEquals(list[at], Current))
                at++;
            if (at >= list.Count)
                return false;
            Current = list[at];
            return true;
        }
    }
}
