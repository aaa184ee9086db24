using System.Globalization;

namespace Hemline;

/// <summary>Small conversions that screens and rules share.</summary>
public static class GameDataExtension
{
    const NumberStyles Number = NumberStyles.Float | NumberStyles.AllowThousands;

    /// <summary>A countdown: hours, minutes, seconds. Only on a clock that is years behind it is so long that these would not fit.</summary>
    public static string toCdLabel(this TimeSpan time) =>
        time < TimeSpan.Zero ? "00:00:00"
        : time.Days >= 100 ? Language.Get("time_days_hours", time.Days, time.Hours)
        : $"{(int)time.TotalHours:D2}:{time.Minutes:D2}:{time.Seconds:D2}";

    public static bool IsSameDay(DateTime one, DateTime other) => one.Date == other.Date;

    public static string ToCultureString<T>(this T value)
        where T : IFormattable => value.ToString(null, CultureInfo.InvariantCulture);

    public static float ToFloat(this string text) =>
        float.Parse(text, Number, CultureInfo.InvariantCulture);

    public static double ToDouble(this string text) =>
        double.Parse(text, Number, CultureInfo.InvariantCulture);

    public static bool ToTryFloat(this string text, out float value) =>
        float.TryParse(text, Number, CultureInfo.InvariantCulture, out value);

    public static bool ToTryDouble(this string text, out double value) =>
        double.TryParse(text, Number, CultureInfo.InvariantCulture, out value);

    public static DateTime ToDateTime(this string text) =>
        DateTime.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>The items in any order, in a new list. The first one always ends up last.</summary>
    public static List<T> RandomSort<T>(this IEnumerable<T> items)
    {
        var sorted = new List<T>();
        foreach (var item in items)
            sorted.Insert(Chance.Range(0, sorted.Count), item);
        return sorted;
    }

    public static string ToDescString<T>(this IEnumerable<T> items, string separator) =>
        string.Join(separator, items);

    /// <summary>Both lists have as many items, and each of the first is somewhere in the second. Only for numbers and texts.</summary>
    public static bool IsSame<T>(this List<T> one, List<T> other) =>
        (typeof(T) == typeof(int) || typeof(T) == typeof(string))
        && one.Count == other.Count
        && one.TrueForAll(other.Contains);

    public static DDNAVirtualName ToDDNAVirtualType(this CommonRewardType reward) =>
        reward switch
        {
            CommonRewardType.cash => DDNAVirtualName.cash,
            CommonRewardType.voucher => DDNAVirtualName.voucher,
            CommonRewardType.gem => DDNAVirtualName.gem,
            CommonRewardType.energy => DDNAVirtualName.energy,
            CommonRewardType.ticket => DDNAVirtualName.ticket,
            CommonRewardType.snowflake => DDNAVirtualName.snowflake,
            CommonRewardType.bottle => DDNAVirtualName.colorBottle,
            CommonRewardType.heart => DDNAVirtualName.heart,
            CommonRewardType.daisy => DDNAVirtualName.daisy,
            CommonRewardType.reels => DDNAVirtualName.reels,
            CommonRewardType.pencil => DDNAVirtualName.pencils,
            _ => DDNAVirtualName.None,
        };

    public static string ToDDNAPencilType(this ColoringPencilType pencil) =>
        pencil is >= ColoringPencilType.Red and <= ColoringPencilType.Gold
            ? $"{pencil.ToString().ToLowerInvariant()}_pencils"
            : "";
}
