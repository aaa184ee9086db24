/*
 * Keeps a value together with a switch, Used, which decides whether reading gives that value or
 * the default of its type, and whether writing has an effect. The generic base holds both and does
 * the comparing and parsing. The class with TSelf lets Parse return the concrete type, and the
 * sealed classes below it fix T and offer constructors. Switch Used on before setting Value, or
 * the new value is dropped.
 */
using System.Numerics;
using Engine.Stored;
using SkiaSharp;

namespace Hemline;

/// <summary>A setting that may be switched off. It then reads as nothing and takes no new value, but remembers its old one.</summary>
public class KivoOptionalProperty<T>
{
    T? m_Value;

    public KivoOptionalProperty() { }

    public KivoOptionalProperty(T value)
    {
        Used = true;
        m_Value = value;
    }

    /// <summary>
    /// Switching flips only this flag. A property made with 5, switched off, set to 7 and switched
    /// on again still reads 5.
    /// </summary>
    public bool Used { get; set; }

    /// <summary>
    /// When off, an int reads 0 and a class null, just as a stored 0 or null would; only Used tells
    /// them apart.
    /// </summary>
    public T? Value
    {
        get => Used ? m_Value : default;
        set
        {
            if (Used)
                m_Value = value;
        }
    }

    /// <summary>
    /// Two that are off are equal whatever they remember, as both read as default. For a null
    /// other, other?.Used is null, which equals neither true nor false, so the result is false
    /// before other.Value is reached.
    /// </summary>
    public bool ValueIsEquals(KivoOptionalProperty<T>? other) =>
        Used == other?.Used && EqualityComparer<T>.Default.Equals(Value, other.Value);

    /// <summary>
    /// Two nulls are equal; null and a property are not, even if that property is off.
    /// </summary>
    public static bool ValueIsEquals(KivoOptionalProperty<T>? a, KivoOptionalProperty<T>? b) =>
        a?.ValueIsEquals(b) ?? b is null;

    /// <summary>Reads what views write: a value, or "off".</summary>
    public static KivoOptionalProperty<T> Parse(string text) => Read<KivoOptionalProperty<T>>(text);

    /// <summary>
    /// Only the exact text "off" gives an unused property, so a string setting can't get that word
    /// as its value here. Other text is converted for T, and the cast needs a result that really is
    /// a T: null for an int would throw.
    /// </summary>
    protected static TSelf Read<TSelf>(string text)
        where TSelf : KivoOptionalProperty<T>, new() =>
        text == "off"
            ? new()
            : new() { Used = true, m_Value = (T)Views.Main.Values.Read(typeof(T), text)! };

    public override string ToString() => $"[KivoOptionalProperty: Used={Used}, Value={Value}]";
}

/// <summary>The base of those with a name of their own, which views can fill too.</summary>
public abstract class KivoOptionalProperty<T, TSelf> : KivoOptionalProperty<T>
    where TSelf : KivoOptionalProperty<T>, new()
{
    protected KivoOptionalProperty() { }

    protected KivoOptionalProperty(T value)
        : base(value) { }

    /// <summary>
    /// Hides the base's Parse, whose plain base object could not stand where TSelf is expected.
    /// </summary>
    public static new TSelf Parse(string text) => Read<TSelf>(text);
}

public sealed class KivoOptionalIntProperty : KivoOptionalProperty<int, KivoOptionalIntProperty>
{
    /// <summary>
    /// Read creates its result with new(), which needs a public constructor without arguments.
    /// </summary>
    public KivoOptionalIntProperty() { }

    public KivoOptionalIntProperty(int value)
        : base(value) { }
}

public sealed class KivoOptionalFloatProperty
    : KivoOptionalProperty<float, KivoOptionalFloatProperty>
{
    public KivoOptionalFloatProperty() { }

    public KivoOptionalFloatProperty(float value)
        : base(value) { }
}

public sealed class KivoOptionalStringProperty
    : KivoOptionalProperty<string, KivoOptionalStringProperty>
{
    public KivoOptionalStringProperty() { }

    public KivoOptionalStringProperty(string value)
        : base(value) { }
}

public sealed class KivoOptionalVector2Property
    : KivoOptionalProperty<Vector2, KivoOptionalVector2Property>
{
    public KivoOptionalVector2Property() { }

    public KivoOptionalVector2Property(Vector2 value)
        : base(value) { }
}

public sealed class KivoOptionalVector3Property
    : KivoOptionalProperty<Vector3, KivoOptionalVector3Property>
{
    public KivoOptionalVector3Property() { }

    public KivoOptionalVector3Property(Vector3 value)
        : base(value) { }
}

public sealed class KivoOptionalRectProperty
    : KivoOptionalProperty<SKRect, KivoOptionalRectProperty>
{
    public KivoOptionalRectProperty() { }

    public KivoOptionalRectProperty(SKRect value)
        : base(value) { }
}

public sealed class KivoOptionalSpriteProperty
    : KivoOptionalProperty<Picture, KivoOptionalSpriteProperty>
{
    public KivoOptionalSpriteProperty() { }

    public KivoOptionalSpriteProperty(Picture value)
        : base(value) { }
}

/// <summary>
/// A mask of 5 has its first and third bits set and so means the first and third layers.
/// </summary>
public sealed class KivoOptionalLayerMaskProperty
    : KivoOptionalProperty<Layers, KivoOptionalLayerMaskProperty>
{
    public KivoOptionalLayerMaskProperty() { }

    public KivoOptionalLayerMaskProperty(Layers value)
        : base(value) { }

    /// <summary>The lowest bit is the first layer.</summary>
    public KivoOptionalLayerMaskProperty(int mask)
        : base((Layers)mask) { }
}

public sealed class KivoOptionalLanguage : KivoOptionalProperty<KivoLanguage, KivoOptionalLanguage>
{
    public KivoOptionalLanguage() { }

    public KivoOptionalLanguage(KivoLanguage value)
        : base(value) { }
}

public sealed class KivoOptionalIntRangeProperty
    : KivoOptionalProperty<KivoIntRange, KivoOptionalIntRangeProperty>
{
    public KivoOptionalIntRangeProperty() { }

    /// <summary>
    /// Holds the given range object itself, so a later change to its From or To shows here too.
    /// </summary>
    public KivoOptionalIntRangeProperty(KivoIntRange value)
        : base(value) { }

    public KivoOptionalIntRangeProperty(int from, int to)
        : base(new(from, to)) { }
}

public sealed class KivoOptionalFloatRangeProperty
    : KivoOptionalProperty<KivoFloatRange, KivoOptionalFloatRangeProperty>
{
    public KivoOptionalFloatRangeProperty() { }

    public KivoOptionalFloatRangeProperty(KivoFloatRange value)
        : base(value) { }

    public KivoOptionalFloatRangeProperty(float from, float to)
        : base(new(from, to)) { }
}

public sealed class KivoOptionalVector3RangeProperty
    : KivoOptionalProperty<KivoVector3Range, KivoOptionalVector3RangeProperty>
{
    public KivoOptionalVector3RangeProperty() { }

    public KivoOptionalVector3RangeProperty(KivoVector3Range value)
        : base(value) { }

    public KivoOptionalVector3RangeProperty(Vector3 from, Vector3 to)
        : base(new(from, to)) { }
}

public sealed class KivoOptionalColorRangeProperty
    : KivoOptionalProperty<KivoColorRange, KivoOptionalColorRangeProperty>
{
    public KivoOptionalColorRangeProperty() { }

    public KivoOptionalColorRangeProperty(KivoColorRange value)
        : base(value) { }

    /// <summary>
    /// The two ends are kept in the order given. When off, the property reads as null, not as an
    /// empty range.
    /// </summary>
    public KivoOptionalColorRangeProperty(SKColor from, SKColor to)
        : base(new(from, to)) { }
}
