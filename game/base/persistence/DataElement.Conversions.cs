/*
 * Lets plain C# values turn into nodes and back. Going in, a value is wrapped in a new
 * DataPrimitve. Coming out there are three ways besides the string cast: int accepts any node, To
 * converts between numbers, texts and truth values, and Held takes only a value of the exact type.
 * For To and Held just a C# null counts as missing; DataElement.Null, which a DataObject gives for
 * an unknown key, is no DataPrimitve and makes them throw InvalidCastException.
 */
using System.Globalization;

namespace Hemline;

// Plain values become nodes by themselves. Nodes become plain values by a cast, which throws when the node holds something else.
public abstract partial class DataElement
{
    /// <summary>A missing node reads as this address.</summary>
    public static Uri ErrorUri { get; } = new("http://0.0.0.0/");

    /// <summary>
    /// A null string still gives a node, with DataType Null. Its IsNull is false, because that
    /// compares with the one shared Null instance.
    /// </summary>
    public static implicit operator DataElement(string? value) => new DataPrimitve(value);

    public static implicit operator DataElement(bool value) => new DataPrimitve(value);

    public static implicit operator DataElement(char value) => new DataPrimitve(value);

    public static implicit operator DataElement(byte value) => new DataPrimitve(value);

    public static implicit operator DataElement(sbyte value) => new DataPrimitve(value);

    public static implicit operator DataElement(short value) => new DataPrimitve(value);

    public static implicit operator DataElement(ushort value) => new DataPrimitve(value);

    public static implicit operator DataElement(int value) => new DataPrimitve(value);

    public static implicit operator DataElement(uint value) => new DataPrimitve(value);

    public static implicit operator DataElement(long value) => new DataPrimitve(value);

    public static implicit operator DataElement(ulong value) => new DataPrimitve(value);

    public static implicit operator DataElement(float value) => new DataPrimitve(value);

    public static implicit operator DataElement(double value) => new DataPrimitve(value);

    public static implicit operator DataElement(decimal value) => new DataPrimitve(value);

    public static implicit operator DataElement(DateTime value) => new DataPrimitve(value);

    public static implicit operator DataElement(DateTimeOffset value) => new DataPrimitve(value);

    public static implicit operator DataElement(TimeSpan value) => new DataPrimitve(value);

    public static implicit operator DataElement(Guid value) => new DataPrimitve(value);

    public static implicit operator DataElement(Uri? value) => new DataPrimitve(value);

    /// <summary>
    /// Containers give their JSON text, primitives their plain value, and both a C# null and
    /// DataElement.Null an empty string.
    /// </summary>
    public static explicit operator string(DataElement? node) => node?.ToString() ?? "";

    /// <summary>Anything but a primitive counts as 0.</summary>
    public static explicit operator int(DataElement? node) =>
        node is DataPrimitve leaf ? leaf.ToInt() : 0;

    /// <summary>
    /// Texts are parsed, so "true" gives true and "1" throws FormatException, while the number 1
    /// gives true.
    /// </summary>
    public static explicit operator bool(DataElement? node) => To<bool>(node);

    public static explicit operator char(DataElement? node) => To<char>(node);

    /// <summary>
    /// A number outside the range throws OverflowException, as 300 does here. Fractions round to
    /// the nearest whole number and halves to the even one, so 2.5 gives 2.
    /// </summary>
    public static explicit operator byte(DataElement? node) => To<byte>(node);

    public static explicit operator sbyte(DataElement? node) => To<sbyte>(node);

    public static explicit operator short(DataElement? node) => To<short>(node);

    public static explicit operator ushort(DataElement? node) => To<ushort>(node);

    public static explicit operator uint(DataElement? node) => To<uint>(node);

    public static explicit operator long(DataElement? node) => To<long>(node);

    public static explicit operator ulong(DataElement? node) => To<ulong>(node);

    public static explicit operator float(DataElement? node) => To<float>(node);

    public static explicit operator double(DataElement? node) => To<double>(node);

    public static explicit operator decimal(DataElement? node) => To<decimal>(node);

    /// <summary>
    /// DataReader leaves dates as strings, so this cast throws for them; it serves nodes that were
    /// made from a DateTime.
    /// </summary>
    public static explicit operator DateTime(DataElement? node) => Held(node, DateTime.MinValue);

    public static explicit operator DateTimeOffset(DataElement? node) =>
        Held(node, DateTimeOffset.MinValue);

    public static explicit operator TimeSpan(DataElement? node) => Held(node, TimeSpan.MinValue);

    public static explicit operator Guid(DataElement? node) => Held(node, Guid.Empty);

    public static explicit operator Uri(DataElement? node) => Held(node, ErrorUri);

    /// <summary>
    /// The invariant culture makes the text "1.5" read as one and a half whatever the device's
    /// language. A container fails at the cast to DataPrimitve, before any conversion.
    /// </summary>
    static T To<T>(DataElement? node)
        where T : struct =>
        node is null
            ? default
            : (T)
                Convert.ChangeType(
                    ((DataPrimitve)node).Value!,
                    typeof(T),
                    CultureInfo.InvariantCulture
                );

    /// <summary>Takes a value that is of exactly this kind.</summary>
    static T Held<T>(DataElement? node, T missing) =>
        node is null ? missing : (T)((DataPrimitve)node).Value!;
}
