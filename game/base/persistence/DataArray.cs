/*
 * Holds the ordered items of a JSON list, copied from the source at construction. Reads go
 * straight to the list, while writes pass through Changing, which drops the cached text so that
 * the next ToString writes the node anew. A new method that changes items must go the same way.
 */
using System.Collections;

namespace Hemline;

public class DataArray(params IEnumerable<DataElement?> entries) : DataElement
{
    readonly List<DataElement?> list = [.. entries];

    public override DataType DataType => DataType.Array;
    public override int Count => list.Count;
    public bool IsReadOnly => false;

    /// <summary>The items, for whoever changes them: the text no longer fits then.</summary>
    List<DataElement?> Changing
    {
        get
        {
            Text = null;
            return list;
        }
    }

    public override DataElement? this[int index]
    {
        get => list[index];
        set => Changing[index] = value;
    }

    public override IEnumerator GetEnumerator() => list.GetEnumerator();

    /// <summary>Null is passed over.</summary>
    public void Add(DataElement? node)
    {
        if (node is not null)
            Changing.Add(node);
    }

    /// <summary>
    /// Keeps nulls, as Insert and the indexer do; Add alone skips them.
    /// </summary>
    public void AddRange(IEnumerable<DataElement?> more) => Changing.AddRange(more);

    public void Insert(int index, DataElement? node) => Changing.Insert(index, node);

    public void RemoveAt(int index) => Changing.RemoveAt(index);

    public bool Remove(DataElement? node) => Changing.Remove(node);

    public void Clear() => Changing.Clear();

    /// <summary>
    /// Nodes compare by reference, since DataElement defines no equality: IndexOf(5) wraps the 5 in
    /// a new node and gives -1. Contains and Remove follow the same rule.
    /// </summary>
    public int IndexOf(DataElement? node) => list.IndexOf(node);

    public bool Contains(DataElement? node) => list.Contains(node);

    public void CopyTo(DataElement?[] array, int index) => list.CopyTo(array, index);
}
