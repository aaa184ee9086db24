/*
 * Joins the sheets under texts/ into GameLocalization.csv, with a key and one column per language.
 * Jobs names the inputs and leaves the work to Join, which reads each sheet through TableSheet.
 * Keys gives the same sheets' first cells to TablesBaker.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Bake;

/// <summary>All texts of the game in one table. A text that is missing in a language is English there.</summary>
sealed partial class TextsBaker : Baker
{
    /// <summary>
    /// Sets the order of the columns. English must stay first, because Join and TextsCommand take
    /// languages[0] as the text to fall back on or compare with.
    /// </summary>
    internal static readonly string[] languages =
    [
        "language_en",
        "language_zh_hans",
        "language_ja",
        "language_ko",
        "language_zh_hant",
        "language_ru",
        "language_fr",
        "language_it",
        "language_de",
        "language_es",
        "language_pt",
    ];

    public override IEnumerable<Job> Jobs(Content content)
    {
        string[] files = content.Files("texts", "*.csv").ToArray();
        yield return new(
            "GameLocalization.csv",
            [.. files.Select(content.Text)],
            () => Encoding.UTF8.GetBytes(Join(content, files))
        );
    }

    public static HashSet<string> Keys(Content content) =>
        [
            .. content
                .Files("texts", "*.csv")
                .SelectMany(file => Csv.Rows(content.Text(file)))
                .Select(row => row.Cells[0]),
        ];

    /// <summary>
    /// A key repeated within a sheet is already dropped by TableSheet.Read; one repeated across
    /// sheets is reported here, and its row still written.
    /// </summary>
    static string Join(Content content, string[] files)
    {
        var table = new StringBuilder("KEY,").AppendJoin(',', languages).Append('\n');
        var known = new HashSet<string>();
        foreach (string file in files)
        foreach (var row in TableSheet.Read(content, file).Rows)
        {
            if (!known.Add(row.Key))
                content.Report(row.Place, $"'{row.Key}' is there already");
            string english = row.Cells.GetValueOrDefault(languages[0], "");
            table.Append(Csv.Cell(row.Key));
            foreach (string language in languages)
                table
                    .Append(',')
                    .Append(
                        Csv.Cell(
                            row.Cells.GetValueOrDefault(language, "") is { Length: > 0 } text
                                ? Typeset(language, text)
                                : english
                        )
                    );
            table.Append('\n');
        }
        return table.ToString();
    }

    /// <summary>French has spaces around its marks, where no line may end.</summary>
    static string Typeset(string language, string text) =>
        language == "language_fr" ? FrenchSpace().Replace(text, "\u00A0") : text;

    /// <summary>
    /// Matches only spaces that are already there: in "« Oui ! »" all three are replaced, while
    /// "Oui!" gets none.
    /// </summary>
    [GeneratedRegex("(?<=«) | (?=[!?:;»])")]
    private static partial Regex FrenchSpace();
}
