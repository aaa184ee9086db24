using System.Globalization;
using System.Text;

namespace Hemline;

public static class StringExtensions
{
    public static readonly Encoding DefaultEncoding = Encoding.ASCII;

    /// <summary>Shortens texts for logs; what was cut says so.</summary>
    public static string SSubstring(this string text, int maxSize) =>
        text.Length <= maxSize ? text : text[..maxSize] + "... TRUNCATED";

    public static string ToTitle(this string text) =>
        CultureInfo.InvariantCulture.TextInfo.ToTitleCase(text.ToLowerInvariant());

    /// <summary>The text with a capital at its beginning, and otherwise as it is.</summary>
    public static string ToSentence(this string text) =>
        text == "" ? "" : char.ToUpperInvariant(text[0]) + text[1..];

    /// <summary>All in capitals. ß has none of its own in print.</summary>
    public static string ToCapitals(this string text) =>
        text.ToUpperInvariant().Replace("ß", "SS", StringComparison.Ordinal);

    /// <summary>999, 1.500K, 12.3M, 1.000G</summary>
    public static string KiloFormat(this int number)
    {
        if (number < 1_000)
            return number.ToString(CultureInfo.InvariantCulture);
        var (unit, sign) =
            number < 1_000_000 ? (1_000f, "K")
            : number < 1_000_000_000 ? (1_000_000f, "M")
            : (1_000_000_000f, "G");
        float share = number / unit;
        return share.ToString(share < 10 ? "0.000" : "0.0", CultureInfo.InvariantCulture) + sign;
    }

    public static string KiloFormat(this float number) => ((int)MathF.Floor(number)).KiloFormat();

    public static byte[] ToByteArray(this string text, Encoding? encoding = null) =>
        (encoding ?? DefaultEncoding).GetBytes(text);
}
