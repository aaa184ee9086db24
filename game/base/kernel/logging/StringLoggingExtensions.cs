/*
 * Wraps text in colour, bold or italic tags; calls can be chained, each tag enclosing the earlier
 * ones.
 */
namespace Hemline;

/// <summary>
/// Member names go into the tag as written, so renaming one changes the output.
/// </summary>
public enum Colors
{
    aqua,
    black,
    blue,
    brown,
    cyan,
    darkblue,
    fuchsia,
    green,
    grey,
    lightblue,
    lime,
    magenta,
    maroon,
    navy,
    olive,
    purple,
    red,
    silver,
    teal,
    white,
    yellow,
}

/// <summary>Marks for log viewers that show them.</summary>
public static class StringLoggingExtensions
{
    public static string Colored(this string text, Colors colour) =>
        $"<color={colour}>{text}</color>";

    public static string Bold(this string text) => $"<b>{text}</b>";

    public static string Italics(this string text) => $"<i>{text}</i>";
}
