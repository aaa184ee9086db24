namespace Bake;

/// <summary>A sheet of content/tables/: rows by their first cell, cells by the column's name.</summary>
sealed class TableSheet
{
    /// <param name="Place">File and line; of both sheets for a row that a variant changes.</param>
    public sealed record Row(string Key, string Place, Dictionary<string, string> Cells);

    /// <summary>Ends the first column's name of a variant that stands alone.</summary>
    const string Alone = "!";

    static readonly string[] upright = ["Name", "Value"];

    bool standsAlone;

    public TableSheet(
        string file,
        IEnumerable<string> columns,
        List<Row> rows,
        bool isUpright = false
    ) => (File, Columns, Rows, IsUpright) = (file, [.. columns], rows, isUpright);

    public string File { get; }

    /// <summary>A sheet of names and values, with a single row.</summary>
    public bool IsUpright { get; }

    /// <summary>The first one is the key.</summary>
    public string[] Columns { get; private set; }
    public List<Row> Rows { get; }

    public static TableSheet Read(Content content, string file)
    {
        var sheet = new TableSheet(file, [], []);
        string[]? columns = null;
        Dictionary<string, int> firstLines = [];
        foreach (var (line, cells) in Csv.Rows(content.Text(file)))
            if (columns is null)
            {
                sheet.standsAlone = cells[0].EndsWith(Alone);
                sheet.Columns = columns = [cells[0].TrimEnd(Alone[0]), .. cells[1..]];
            }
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
        return columns?.SequenceEqual(upright) == true ? sheet.Turned() : sheet;
    }

    /// <summary>A variant says only what is different: its cells take the place of the same row's. One that stands alone has all its rows.</summary>
    public TableSheet With(TableSheet variant)
    {
        if (variant.standsAlone)
            return variant;
        var both = new TableSheet(
            variant.File,
            Columns.Union(variant.Columns),
            [.. Rows.Select(row => row with { Cells = new(row.Cells) })],
            IsUpright
        );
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

    /// <summary>The same sheet with other rows, and with those new columns that are in use.</summary>
    public TableSheet Filled(List<Row> rows) =>
        new(
            File,
            Columns.Union(
                rows.SelectMany(static row => row.Cells)
                    .Where(static cell => cell.Value != "")
                    .Select(static cell => cell.Key)
            ),
            rows,
            IsUpright
        );

    /// <summary>The variant that makes this sheet of its table's: what is different, where that can say it.</summary>
    public TableSheet Beside(TableSheet table)
    {
        var changed = Rows.FindAll(row => Columns.Any(column => Differs(row, column)));
        var variant = new TableSheet(
            File,
            Columns.Where(
                (column, at) => at == 0 && !IsUpright || changed.Exists(row => Differs(row, column))
            ),
            changed,
            IsUpright
        );
        standsAlone = !table.With(variant).Keys.SequenceEqual(Keys);
        return standsAlone ? this : variant;

        bool Differs(Row row, string column) =>
            Cell(row, column) != Cell(table.Find(row.Key), column);
    }

    IEnumerable<string> Keys => Rows.Select(static row => row.Key);

    public Row? Find(string key) => Rows.Find(row => row.Key == key);

    public static string Cell(Row? row, string column) =>
        row?.Cells.GetValueOrDefault(column) ?? "";

    /// <summary>The sheet as a file.</summary>
    public string Text()
    {
        string[][] lines = IsUpright
            ?
            [
                upright,
                .. Columns.Select(name => new[] { name, Cell(Rows.FirstOrDefault(), name) }),
            ]
            :
            [
                [Columns[0] + (standsAlone ? Alone : ""), .. Columns[1..]],
                .. Rows.Select(row => Array.ConvertAll(Columns, column => Cell(row, column))),
            ];
        return string.Concat(
            lines.Select(static line => string.Join(',', line.Select(Csv.Cell)) + "\n")
        );
    }

    TableSheet Turned() =>
        new(
            File,
            Keys,
            [new("", File, Rows.ToDictionary(row => row.Key, row => Cell(row, upright[1])))],
            isUpright: true
        );
}
