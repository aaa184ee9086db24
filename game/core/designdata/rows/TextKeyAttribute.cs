namespace Hemline;

/// <summary>
/// The member holds keys of texts, not texts. Sheets leave such columns out: the key is made of the table, the row and the member, and a
/// line without a text is empty.
/// </summary>
/// <param name="name">The end of the key.</param>
/// <param name="count">So many numbered lines; 0 for a single text.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class TextKeyAttribute(string name, int count = 0) : Attribute
{
    public string Name => name;
    public int Count => count;

    /// <summary>Lines without a text are left out instead of being empty. A single text may be missing.</summary>
    public bool Compact { get; init; }
}
