namespace Bake;

/// <summary>
/// A line of a recipe, without comments. One that begins at the margin opens a block, indented ones belong to it.
/// </summary>
sealed record TextLine(Content Content, string Place, string[] Words)
{
    public List<TextLine> Inside { get; } = [];
    public string Name => Words[0];

    /// <summary>The block without comments and spacing.</summary>
    public string Source =>
        string.Join('\n', Inside.Prepend(this).Select(line => string.Join(' ', line.Words)));

    public void Report(string fault) => Content.Report(Place, fault);

    public static List<TextLine> Read(Content content, string file)
    {
        var blocks = new List<TextLine>();
        string[] lines = content.Text(file).Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            string text = lines[i].Split("//")[0];
            if (string.IsNullOrWhiteSpace(text))
                continue;
            string[] words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            var line = new TextLine(content, $"{file}:{i + 1}", words);
            if (char.IsWhiteSpace(text[0]) && blocks.Count > 0)
                blocks[^1].Inside.Add(line);
            else
                blocks.Add(line);
        }
        return blocks;
    }
}
