namespace Hemline.Spare;

/// <summary>Marks a field whose value is a set of flags, for tools that let somebody choose them.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFlagAttribute(string displayName = "") : Attribute
{
    public string DisplayName => displayName;
}
