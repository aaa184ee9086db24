using System.Globalization;
using System.Text.RegularExpressions;

namespace Bake.Coloring;

/// <summary>A sprite without light, shade and haze: plain areas between ink lines, as a colouring book has them.</summary>
static partial class FlatDrawing
{
    public static string Of(string svg)
    {
        svg = Rim().Replace(svg, "$1");
        svg = svg.Replace(" transform=\"translate(2.5 2.5)\"", "");
        svg = Path()
            .Replace(svg, match => IsHaze(match.Value) ? "" : Opacity().Replace(match.Value, ""));
        // Thin lines in colour would be slivers that nobody can hit
        return Line()
            .Replace(
                svg,
                match =>
                    Number(match.Groups[2].Value) < 4
                        ? "stroke=\"#2A1430\"" + match.Groups[1].Value + "stroke-width=\"1.2\""
                        : match.Value
            );
    }

    static bool IsHaze(string path) =>
        Opacity().Match(path) is { Success: true } match && Number(match.Groups[2].Value) < .6f
        || path.Contains("translate(-2.5 -2.5)");

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex("(<g clip-path=\"[^\"]+\">)<path d=\"[^\"]+\" fill=\"#FFF8F2\"/>")]
    private static partial Regex Rim();

    [GeneratedRegex("<path [^>]*/>")]
    private static partial Regex Path();

    [GeneratedRegex(" (fill|stroke)-opacity=\"([\\d.]+)\"")]
    private static partial Regex Opacity();

    [GeneratedRegex("stroke=\"#[0-9A-Fa-f]{6}\"( )stroke-width=\"([\\d.]+)\"")]
    private static partial Regex Line();
}
