namespace Bake;

/// <summary>A sheet of content/tables/: rows by their first cell, cells by the column's name.</summary>
sealed class TableSheet
{
    /// <param name="Place">File and line; of both sheets for a row that a variant changes.</param>
    public sealed record Row(string Key, string Place, Dictionary<string, string> Cells);

    public string File { get; }
    public List<Row> Rows { get; } = [];

    TableSheet(string file) => File = file;

    public static TableSheet Read(Content content, string file)
    {
        var sheet = new TableSheet(file);
        string[]? columns = null;
        Dictionary<string, int> firstLines = [];
        foreach (var (line, cells) in Csv.Rows(content.Text(file)))
            if (columns is null)
                columns = cells;
            else if (cells.Length > columns.Length)
                content.Report($"{file}:{line}", "more cells than columns");
            else if (!firstLines.TryAdd(cells[0], line))
                content.Report(
                    $"{file}:{line}",
                    $"'{cells[0]}' stands in line {firstLines[cells[0]]} already, which holds"
                );
            else
                sheet.Rows.Add(
                    new(
                        cells[0],
                        $"{file}:{line}",
                        cells.Select((cell, at) => (columns[at], cell)).ToDictionary()
                    )
                );
        return columns is ["Name", "Value"] ? sheet.Turned() : sheet;
    }

    /// <summary>A variant says only what is different: its cells take the place of the same row's.</summary>
    public TableSheet With(TableSheet variant)
    {
        var both = new TableSheet(variant.File);
        both.Rows.AddRange(Rows.Select(row => row with { Cells = new(row.Cells) }));
        foreach (var change in variant.Rows)
            if (both.Rows.FindIndex(row => row.Key == change.Key) is >= 0 and var at)
            {
                var row = both.Rows[at];
                both.Rows[at] = row with { Place = $"{row.Place} with {change.Place}" };
                foreach (var (column, cell) in change.Cells)
                    row.Cells[column] = cell;
            }
            else
                both.Rows.Add(change);
        return both;
    }

    /// <summary>A sheet of names and values is a single row.</summary>
    TableSheet Turned()
    {
        var turned = new TableSheet(File);
        turned.Rows.Add(
            new(
                "",
                File,
                Rows.ToDictionary(row => row.Key, row => row.Cells.GetValueOrDefault("Value", ""))
            )
        );
        return turned;
    }
}
