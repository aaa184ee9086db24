namespace Hemline;

/// <summary>One of the listed values, or a free name. Equal when both say the same in the same way.</summary>
public abstract record ListedOrNamed<T>
    where T : struct, Enum
{
    protected ListedOrNamed(T id) => Listed = id;

    protected ListedOrNamed(string? name) => Name = name;

    /// <summary>Null: the name counts.</summary>
    public T? Listed { get; }
    public string? Name { get; }

    public override string ToString() => Listed?.ToString() ?? Name ?? "";
}

/// <summary>What a button is known by.</summary>
public sealed record KivoUIButtonIDProperty : ListedOrNamed<KivoUIButtonID>
{
    public KivoUIButtonIDProperty(KivoUIButtonID id = KivoUIButtonID.None)
        : base(id) { }

    public KivoUIButtonIDProperty(string? key)
        : base(key) { }

    /// <summary>Reads what views write: a listed id, or any other word as a key.</summary>
    public static KivoUIButtonIDProperty Parse(string text) =>
        Enum.TryParse(text, out KivoUIButtonID id) ? new(id) : new(text);

    public override string ToString() => base.ToString();
}

/// <summary>What a tap on a button sounds like.</summary>
public sealed record KivoUIButtonAudioProperty : ListedOrNamed<KivoAudioID>
{
    public KivoUIButtonAudioProperty(KivoAudioID id = KivoAudioID.Button_Click_01)
        : base(id) { }

    public KivoUIButtonAudioProperty(string? name)
        : base(name) { }

    public static KivoUIButtonAudioProperty Parse(string text) =>
        Enum.TryParse(text, out KivoAudioID id) ? new(id) : new(text);

    public override string ToString() => base.ToString();
}
