namespace Hemline;

/// <summary>One optional feature of the toon shader.</summary>
public class ZQPropertyGroup(string mainName = "")
{
    /// <summary>The property that switches the feature in a material editor.</summary>
    public string MainName => mainName;

    /// <summary>The properties that matter for this material; null while the feature is off, or has none.</summary>
    public virtual string[]? GetEnabledSubNames(Material material) => null;
}

/// <summary>A feature that one keyword switches on.</summary>
public sealed class ZQTogglePropertyGroup(string mainName, string mainKeyword, string[]? subNames)
    : ZQPropertyGroup(mainName)
{
    public string MainKeyword => mainKeyword;
    public string[]? SubNames => subNames;

    public override string[]? GetEnabledSubNames(Material material) =>
        material.HasKeyword(MainKeyword) ? SubNames : null;
}

/// <summary>A feature with one keyword for each variant. The first that a material has counts.</summary>
public sealed class ZQKeywordPropertyGroup(
    string mainName,
    OrderedDictionary<string, string[]>? subNames
) : ZQPropertyGroup(mainName)
{
    public OrderedDictionary<string, string[]>? SubNames => subNames;

    public override string[]? GetEnabledSubNames(Material material) =>
        SubNames?.FirstOrDefault(variant => material.HasKeyword(variant.Key)).Value;
}
