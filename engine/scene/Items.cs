using System.Collections;

namespace Engine;

/// <summary>A list to look at. Walking it allocates nothing, and bears that the loop's body adds or removes.</summary>
public readonly struct Items<T>(List<T> list) : IReadOnlyList<T>
{
    public int Count => list.Count;
    public T this[int index] => list[index];

    public Walk GetEnumerator() => new(list);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => list.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => list.GetEnumerator();

    public struct Walk(List<T> list)
    {
        int at = -1;
        public readonly T Current => list[at];

        public bool MoveNext() => ++at < list.Count;
    }
}
