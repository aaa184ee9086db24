/*
 * Holds the named members of a JSON object. Reads use the dictionary directly, and writes go
 * through Changing so that the cached text is dropped. The indexer replaces a member, Add and the
 * constructor throw on a repeated key, and Merge keeps what is there.
 */
namespace Hemline;

public class DataObject(params IEnumerable<KeyValuePair<string, DataElement?>> pairs) : DataElement
{
    readonly Dictionary<string, DataElement?> values = new(pairs);

    public override DataType DataType => DataType.Object;
    public override int Count => values.Count;
    public bool IsReadOnly => false;
    public IReadOnlyCollection<string> Keys => values.Keys;
    public IReadOnlyCollection<DataElement?> Values => values.Values;

    /// <summary>The entries, for whoever changes them: the text no longer fits then.</summary>
    Dictionary<string, DataElement?> Changing
    {
        get
        {
            Text = null;
            return values;
        }
    }

    public override DataElement? this[string key]
    {
        get => values.TryGetValue(key, out var value) ? value : Null;
        set => Changing[key] = value;
    }

    public override bool ContainsKey(string key) => values.ContainsKey(key);

    /// <summary>
    /// An unknown key leaves node as a C# null, where the indexer gives DataElement.Null.
    /// </summary>
    public bool TryGetValue(string key, out DataElement? node) => values.TryGetValue(key, out node);

    public void Add(string key, DataElement? node) => Changing.Add(key, node);

    public void Add(KeyValuePair<string, DataElement?> pair) => Add(pair.Key, pair.Value);

    public void AddRange(IEnumerable<KeyValuePair<string, DataElement?>> more) => more.ForEach(Add);

    public bool Remove(string key) => Changing.Remove(key);

    public bool Remove(KeyValuePair<string, DataElement?> pair) =>
        Contains(pair) && Remove(pair.Key);

    /// <summary>
    /// The key must match and the node must be the same instance, so Remove of a pair spares a
    /// member that was replaced since.
    /// </summary>
    public bool Contains(KeyValuePair<string, DataElement?> pair) => values.Contains(pair);

    public void CopyTo(KeyValuePair<string, DataElement?>[] array, int index) =>
        GetDataPairs().ToArray().CopyTo(array, index);

    public void Clear() => Changing.Clear();

    public override IEnumerable<KeyValuePair<string, DataElement?>> GetDataPairs() => values;

    /// <summary>
    /// A key that is here with a null value counts as present. {a: 1} merged with {a: 2, b: 3}
    /// gives a 1 and b 3, and both objects then share the node of b. Arrays and primitives have no
    /// pairs and add nothing.
    /// </summary>
    public override void Merge(DataElement? other)
    {
        foreach (var (key, value) in other?.GetDataPairs() ?? [])
            Changing.TryAdd(key, value);
    }
}
