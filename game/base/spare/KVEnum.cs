/*
 * Finds the words that an EnumDesc attribute gives an enumeration's member. Get reads a type by
 * reflection through Cache the first time it is asked about it, and later calls only look in the
 * dictionary.
 */
using System.Reflection;

namespace Hemline.Spare;

public static class KVEnum
{
    /// <summary>By the enumeration and the member's name.</summary>
    static readonly Dictionary<Type, Dictionary<string, List<string>>> cache = [];

    /// <summary>The words of its <see cref="EnumDesc"/>.</summary>
    public static string Get(Enum value, int index = 0)
    {
        var type = value.GetType();
        if (!cache.ContainsKey(type))
            Cache(type);
        // ToString gives the member's name, which is the key. A number without a member, or a mix
        // of flags such as "A, B", has no entry and ends in the logged error. An index outside the
        // list throws.
        if (cache[type].TryGetValue(value.ToString(), out var words))
            return words[index];
        Log.Error($"Can not found such desc for field `{value}` in type `{type.Name}`");
        return "";
    }

    /// <summary>Reads the words of all members.</summary>
    public static void Cache(Type type) =>
        cache[type] = type.GetFields()
            .Where(static field => field.IsDefined(typeof(EnumDesc)))
            .ToDictionary(
                static field => field.Name,
                static field => field.GetCustomAttribute<EnumDesc>()!.DescList
            );
}
