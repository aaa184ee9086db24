using System.Collections;
using System.Globalization;

namespace Hemline;

public enum DataType
{
    String,
    Number,
    Object,
    Array,
    Boolean,
    Null,
}

/// <summary>
/// A node of a free JSON tree: configuration, and what a server answers. Reading forgives: a missing key or place gives
/// <see cref="Null"/>, whose own members are that again.
/// </summary>
public abstract partial class DataElement : IEnumerable
{
    public static readonly DataElement Null = new NullElement();

    /// <summary>The node's text, while it still fits the content.</summary>
    protected string? Text { get; set; }

    public bool IsNull => this == Null;
    public abstract DataType DataType { get; }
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

    public void Save(TextWriter writer) => writer.Write(DataWriter.Write(this));

    /// <summary>Also takes times and the like, which JSON has no form for, as their plain texts.</summary>
    public void Save(Stream stream) =>
        stream.Write(System.Text.Encoding.UTF8.GetBytes(DataWriter.Write(this, takesAll: true)));

    /// <summary><see cref="Null"/> for what is no text, number, truth value, time or address.</summary>
    public static DataElement ToDataPrimitive(object? value) =>
        value is string or bool or char or DateTime or DateTimeOffset or Guid or TimeSpan or Uri
        || value.IsNumber()
            ? new DataPrimitve(value!)
            : Null;

    /// <summary>A tree from maps, lists and plain values.</summary>
    public static DataElement? ToDataElement(object? value) =>
        value switch
        {
            null => null,
            IEnumerable<KeyValuePair<string, object?>> pairs => new DataObject(
                pairs.Select(static p => KeyValuePair.Create(p.Key, ToDataElement(p.Value)))
            ),
            IDictionary map when map.Keys.Cast<object>().All(static key => key is string) =>
                new DataObject(
                    map.Keys.Cast<string>()
                        .Select(key => KeyValuePair.Create(key, ToDataElement(map[key])))
                ),
            IEnumerable<object?> entries => new DataArray(entries.Select(ToDataElement)),
            _ => ToDataPrimitive(value),
        };

    sealed class NullElement : DataElement
    {
        public override DataType DataType => DataType.Null;

        public override string ToString() => "";
    }
}

/// <summary>A text, a number or a truth value.</summary>
public sealed class DataPrimitve(object? value) : DataElement
{
    public object? Value => value;
    public override DataType DataType =>
        value is null ? DataType.Null
        : value is bool ? DataType.Boolean
        : value.IsNumber() ? DataType.Number
        : DataType.String;

    public int ToInt() => Convert.ToInt32(value, CultureInfo.InvariantCulture);

    /// <summary>What JSON has for a number or a text. Throws for anything else.</summary>
    public string GetFormattedString() =>
        value is string text ? text
        : DataType != DataType.Number
            ? throw new InvalidOperationException(
                $"GetFormattedString from value type {value?.GetType().Name}"
            )
        : ToString() is "NaN" or "Infinity" or "-Infinity" ? $"\"{this}\""
        : ToString();

    public override string ToString() =>
        Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
