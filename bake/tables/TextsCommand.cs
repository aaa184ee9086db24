namespace Bake;

/// <summary>Counts the texts that a language lacks, so that its players read English there.</summary>
sealed class TextsCommand : Command
{
    public override string Name => "texts";

    public override int Run(Content content, string[] args)
    {
        var rows = content
            .Files("texts", "*.csv")
            .SelectMany(file => TableSheet.Read(content, file).Rows)
            .ToList();
        // A file without a column for a language holds dialogs and names, which nobody has translated yet.
        var gaps = TextsBaker.languages.Select(language =>
        {
            var cells = rows.Select(row => row.Cells.GetValueOrDefault(language)).ToList();
            return $"{language["language_".Length..]} {cells.Count(string.IsNullOrEmpty)} ({cells.Count(cell => cell == "")})";
        });
        Console.WriteLine(
            $"texts missing of {rows.Count} (of the interface): {string.Join(", ", gaps)}"
        );
        return 0;
    }
}
