using System.Collections;
using System.Globalization;

namespace Hemline;

/// <summary>
/// A node of a free JSON tree: configuration, and what a server answers. Reading forgives: a missing key or place gives
/// <see cref="Null"/>, whose own members are that again.
/// </summary>
public abstract class DataElement : IEnumerable
{
    public static readonly DataElement Null = new NullElement();

    /// <summary>The node's text, while it still fits the content.</summary>
    protected string? Text { get; set; }

    public bool IsNull => this == Null;
    public virtual int Count => 0;

    /// <summary>Null for a member that holds a JSON null.</summary>
    public virtual DataElement? this[string key]
    {
        get => Null;
        set { }
    }
    public virtual DataElement? this[int index]
    {
        get => Null;
        set { }
    }

    public virtual bool ContainsKey(string key) => false;

    public virtual IEnumerable<KeyValuePair<string, DataElement?>> GetDataPairs() => [];

    public virtual IEnumerator GetEnumerator() => GetDataPairs().GetEnumerator();

    /// <summary>Takes over the keys that are missing here, and goes no deeper.</summary>
    public virtual void Merge(DataElement? other) { }

    /// <summary>Throws when the text is no JSON, or holds nothing.</summary>
    public static DataElement Parse(string text)
    {
        var root = DataReader.Read(text) ?? throw new FormatException("the text holds no value");
        root.Text = text;
        return root;
    }

    /// <summary>Compact JSON; a primitive gives its plain value.</summary>
    public override string ToString() => Text ??= DataWriter.Write(this);

    public static implicit operator DataElement(string value) => new DataPrimitve(value);

    public static implicit operator DataElement(bool value) => new DataPrimitve(value);

    public static implicit operator DataElement(int value) => new DataPrimitve(value);

    public static implicit operator DataElement(long value) => new DataPrimitve(value);

    public static implicit operator DataElement(double value) => new DataPrimitve(value);

    public static explicit operator string(DataElement? node) => node?.ToString() ?? "";

    /// <summary>Anything but a primitive counts as 0.</summary>
    public static explicit operator int(DataElement? node) =>
        node is DataPrimitve ? To<int>(node) : 0;

    public static explicit operator long(DataElement? node) => To<long>(node);

    public static explicit operator float(DataElement? node) => To<float>(node);

    public static explicit operator double(DataElement? node) => To<double>(node);

    public static explicit operator bool(DataElement? node) => To<bool>(node);

    static T To<T>(DataElement? node)
        where T : struct =>
        node switch
        {
            null => default,
            DataPrimitve leaf => (T)
                Convert.ChangeType(leaf.Value, typeof(T), CultureInfo.InvariantCulture),
            _ => throw new InvalidCastException($"{node.GetType().Name} is no {typeof(T).Name}"),
        };

    sealed class NullElement : DataElement
    {
        public override string ToString() => "";
    }
}

/// <summary>A text, a number or a truth value.</summary>
public sealed class DataPrimitve(object value) : DataElement
{
    public object Value => value;

    public override string ToString() =>
        Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}

public sealed class DataObject : DataElement
{
    readonly Dictionary<string, DataElement?> values = [];

    public override int Count => values.Count;

    public override DataElement? this[string key]
    {
        get => values.TryGetValue(key, out var value) ? value : Null;
        set
        {
            values[key] = value;
            Text = null;
        }
    }

    public override bool ContainsKey(string key) => values.ContainsKey(key);

    public bool Remove(string key)
    {
        Text = null;
        return values.Remove(key);
    }

    public override IEnumerable<KeyValuePair<string, DataElement?>> GetDataPairs() => values;

    public override void Merge(DataElement? other)
    {
        if (other is not DataObject more)
            return;
        foreach (var (key, value) in more.values)
            values.TryAdd(key, value);
        Text = null;
    }
}

public sealed class DataArray : DataElement
{
    readonly List<DataElement?> list = [];

    public override int Count => list.Count;

    public override DataElement? this[int index]
    {
        get => list[index];
        set
        {
            list[index] = value;
            Text = null;
        }
    }

    public override IEnumerator GetEnumerator() => list.GetEnumerator();

    public void Add(DataElement node)
    {
        list.Add(node);
        Text = null;
    }
}
