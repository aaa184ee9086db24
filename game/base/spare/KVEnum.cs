using System.Reflection;

namespace Hemline;

public static class KVEnum
{
    /// <summary>The words of its <see cref="EnumDesc"/>.</summary>
    public static string Get(Enum value, int index = 0)
    {
        var type = value.GetType();
        if (type.GetField(value.ToString())?.GetCustomAttribute<EnumDesc>() is { } words)
            return words.DescList[index];
        Log.Error($"Can not found such desc for field `{value}` in type `{type.Name}`");
        return "";
    }
}
