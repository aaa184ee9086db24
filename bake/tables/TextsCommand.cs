using System.Text.RegularExpressions;

namespace Bake;

/// <summary>Finds texts that a language lacks or has in English, in part or whole, and those whose placeholders or tags are not the English ones.</summary>
sealed partial class TextsCommand : Command
{
    /// <summary>So many successive words that are also in the English text are a part that nobody translated.</summary>
    const int Untranslated = 4;

    /// <summary>Words and units that are the same in English.</summary>
    static readonly Dictionary<string, string[]> shared = new()
    {
        ["language_fr"] = ["s", "min", "bracelet", "bracelets", "orange", "street"],
        ["language_it"] = ["s", "min", "casual"],
        ["language_de"] = ["min", "in {0}", "+1 in {0} {1}", "orange", "jun jul aug sep"],
        ["language_es"] = ["s", "min"],
        ["language_pt"] = ["s", "min", "casual"],
    };

    public override string Name => "texts";

    public override int Run(Content content, string[] args)
    {
        int texts = 0;
        foreach (string file in content.Files("texts", "*.csv"))
        foreach (var row in TableSheet.Read(content, file).Rows)
        {
            texts++;
            string original = row.Cells.GetValueOrDefault(TextsBaker.languages[0], "");
            string english = Holes(original);
            foreach (string language in TextsBaker.languages)
                if (row.Cells.GetValueOrDefault(language, "") is not { Length: > 0 } text)
                    content.Report(row.Place, $"'{row.Key}' has no {language}");
                else if (Holes(text) is var holes && holes != english)
                    content.Report(
                        row.Place,
                        $"'{row.Key}' has '{holes}' in {language}, but '{english}' in English"
                    );
                else if (language != TextsBaker.languages[0])
                    foreach (
                        string part in English(text, original)
                            .Except(shared.GetValueOrDefault(language, []))
                    )
                        content.Report(
                            row.Place,
                            $"'{row.Key}' is English in {language}: '{part}'"
                        );
        }
        Console.WriteLine($"{texts} texts, {content.Faults} faults");
        return content.Faults > 0 ? 1 : 0;
    }

    /// <summary>A single word with a capital, or no word at all. Names stay as they are.</summary>
    static bool IsName(string text) =>
        Word().Matches(Hole().Replace(text, ""))
            is { Count: 0 }
                or [{ Value: [>= 'A' and <= 'Z', ..] }];

    /// <summary>What nobody translated.</summary>
    static IEnumerable<string> English(string text, string original) =>
        text != original ? Runs(text).Intersect(Runs(original))
        : IsName(text) ? []
        : [text.Trim()];

    /// <summary>All parts of that many words. Single letters do not count, nor does a word that is said again: "no, no, no" is the same elsewhere.</summary>
    static IEnumerable<string> Runs(string text)
    {
        string[] words =
        [
            .. LongWord()
                .Matches(Hole().Replace(text, " ").ToLowerInvariant())
                .Select(w => w.Value),
        ];
        words = [.. words.Where((word, i) => i == 0 || word != words[i - 1])];
        for (int end = Untranslated; end <= words.Length; end++)
            yield return string.Join(' ', words[(end - Untranslated)..end]);
    }

    static string Holes(string text) =>
        string.Join(' ', Hole().Matches(text).Select(hole => hole.Value).Order());

    [GeneratedRegex(@"\{\d[^}]*\}|</?[a-z][^>]*>")]
    private static partial Regex Hole();

    [GeneratedRegex(@"[A-Za-z][A-Za-z'’]*")]
    private static partial Regex Word();

    [GeneratedRegex(@"\p{L}[\p{L}'’]+")]
    private static partial Regex LongWord();
}
