using System.Text.RegularExpressions;

namespace Bake;

/// <summary>Finds texts that a language lacks, and those whose placeholders or tags are not the English ones.</summary>
sealed partial class TextsCommand : Command
{
    public override string Name => "texts";

    public override int Run(Content content, string[] args)
    {
        int texts = 0;
        foreach (string file in content.Files("texts", "*.csv"))
        foreach (var row in TableSheet.Read(content, file).Rows)
        {
            texts++;
            string english = Holes(row.Cells.GetValueOrDefault(TextsBaker.languages[0], ""));
            foreach (string language in TextsBaker.languages)
                if (row.Cells.GetValueOrDefault(language, "") is not { Length: > 0 } text)
                    content.Report(row.Place, $"'{row.Key}' has no {language}");
                else if (Holes(text) is var holes && holes != english)
                    content.Report(
                        row.Place,
                        $"'{row.Key}' has '{holes}' in {language}, but '{english}' in English"
                    );
        }
        Console.WriteLine($"{texts} texts, {content.Faults} faults");
        return content.Faults > 0 ? 1 : 0;
    }

    static string Holes(string text) =>
        string.Join(' ', Hole().Matches(text).Select(hole => hole.Value).Order());

    [GeneratedRegex(@"\{\d[^}]*\}|</?[a-z][^>]*>")]
    private static partial Regex Hole();
}
