using Engine.Stored;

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

    public bool Used { get; set; }

    public T? Value
    {
        get => Used ? m_Value : default;
        set
        {
            if (Used)
                m_Value = value;
        }
    }

    public bool ValueIsEquals(KivoOptionalProperty<T>? other) =>
        Used == other?.Used && EqualityComparer<T>.Default.Equals(Value, other.Value);

    public static bool ValueIsEquals(KivoOptionalProperty<T>? a, KivoOptionalProperty<T>? b) =>
        a?.ValueIsEquals(b) ?? b is null;

    /// <summary>Reads what views write: a value, or "off".</summary>
    public static KivoOptionalProperty<T> Parse(string text) =>
        text == "off" ? new() : new((T)Views.Main.Values.Read(typeof(T), text)!);

    public override string ToString() => $"[KivoOptionalProperty: Used={Used}, Value={Value}]";
}

public sealed class KivoOptionalFloatProperty : KivoOptionalProperty<float>
{
    public KivoOptionalFloatProperty() { }

    public KivoOptionalFloatProperty(float value)
        : base(value) { }

    public static new KivoOptionalFloatProperty Parse(string text) =>
        text == "off" ? new() : new(float.Parse(text));
}

public sealed class KivoOptionalFloatRangeProperty : KivoOptionalProperty<KivoFloatRange>
{
    public KivoOptionalFloatRangeProperty() { }

    public KivoOptionalFloatRangeProperty(KivoFloatRange range)
        : base(range) { }

    public KivoOptionalFloatRangeProperty(float from, float to)
        : base(new(from, to)) { }

    public static new KivoOptionalFloatRangeProperty Parse(string text) =>
        text == "off" ? new() : new(KivoFloatRange.Parse(text));
}

public sealed class KivoOptionalLayerMaskProperty : KivoOptionalProperty<Layers>
{
    public KivoOptionalLayerMaskProperty() { }

    public KivoOptionalLayerMaskProperty(Layers mask)
        : base(mask) { }

    public static new KivoOptionalLayerMaskProperty Parse(string text) =>
        text == "off" ? new()
        : Enum.TryParse(text.Replace(' ', ','), true, out Layers mask) ? new(mask)
        : throw new FormatException($"'{text}' names no layers");
}
