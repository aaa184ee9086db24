using Hemline;

namespace Bake;

/// <summary>Where the columns of a table of ours stand on its tab of the designers' spreadsheet, as content/tables/tabs.txt says.</summary>
sealed class TabLayout
{
    public const string File = "tables/tabs.txt";

    /// <summary>On this tab the cells of the only record are rows.</summary>
    const string Upright = "general";

    sealed record Field(string Column, int[] Cells, bool MayBeEmpty, bool IsNumber, Form Form);

    /// <summary>No column of ours: rows without a 1 there are left out.</summary>
    const string Used = "used";

    readonly List<Field> fields = [];

    TabLayout(TextLine block, Type row)
    {
        IsUpright = block.Name == Upright;
        foreach (var line in block.Inside)
            try
            {
                if (line.Words is ["new", var column, var value])
                    ForNew.Add(column, value);
                else
                    Add(Read(line.Words, row));
            }
            catch (Exception fault)
                when (fault is FormatException or OverflowException or ArgumentException)
            {
                throw new Fault(line.Place, fault.Message);
            }
    }

    void Add(Field field)
    {
        if (fields.Exists(above => above.Column == field.Column))
            throw new FormatException($"{field.Column} stands above already");
        fields.Add(field);
    }

    public bool IsUpright { get; }

    /// <summary>What a new row gets in columns that no cell fills.</summary>
    public Dictionary<string, string> ForNew { get; } = [];

    public IEnumerable<string> Columns => fields.Select(static f => f.Column).Where(c => c != Used);

    int Width => fields.SelectMany(static f => f.Cells).Max() + 1;

    /// <summary>By the table's name; variants have the layout of their table.</summary>
    public static Dictionary<string, TabLayout> All(Content content)
    {
        var rows = Tables.All.ToDictionary(table => table.Name, table => table.Row);
        var layouts = new Dictionary<string, TabLayout>();
        foreach (var block in TextLine.Read(content, File).Where(b => b.Name != Spreadsheet.Block))
        foreach (string table in block.Words)
            if (!rows.TryGetValue(table, out var row))
                throw new Fault(block.Place, $"no table is called '{table}'");
            else if (!layouts.TryAdd(table, new(block, row)))
                throw new Fault(block.Place, $"'{table}' stands above already");
        return layouts;
    }

    /// <summary>"5-7? FeatureIDs", "4 ExpiredTime hours".</summary>
    static Field Read(string[] words, Type row)
    {
        if (words.Length < 2)
            throw new FormatException("it names no column");
        bool mayBeEmpty = words[0].EndsWith('?');
        int[] cells =
        [
            .. words[0]
                .TrimEnd('?')
                .Split(',')
                .Select(static part => Array.ConvertAll(part.Split('-'), int.Parse))
                .SelectMany(static ends => Enumerable.Range(ends[0], ends[^1] - ends[0] + 1)),
        ];
        var type = words[1] == Used ? typeof(bool) : RowMaker.TypeOf(row, words[1]);
        var held = type is { IsGenericType: true } ? type.GenericTypeArguments[0] : type;
        string form = words.ElementAtOrDefault(2) ?? "";
        return new(
            words[1],
            cells,
            mayBeEmpty,
            form == "" && (held == typeof(int) || held == typeof(float)),
            Form.Find(form, type, cells.Length, mayBeEmpty)
        );
    }

    /// <summary>The rows of a tab, each with the number that the spreadsheet shows beside it.</summary>
    public IEnumerable<(string Place, string[] Cells)> Rows(string table, string csv)
    {
        string[][] rows = CsvParser2.Parse(csv);
        if (IsUpright)
            yield return (table, Turned(rows));
        for (int at = 1; at < rows.Length && !IsUpright; at++)
            if (rows[at] is ["END", ..])
                yield break;
            else if (rows[at] is [var first, ..] && !string.IsNullOrWhiteSpace(first))
                yield return ($"{table}, row {at + 1}", rows[at]);
    }

    string[] Turned(string[][] rows)
    {
        var pairs = fields.Where(static field => field.Cells.Length > 1).SelectMany(f => f.Cells);
        return
        [
            .. rows.Select(
                (row, at) =>
                    row is [_, var x, var y, ..] && x != "" && pairs.Contains(at) ? $"{x}:{y}"
                    : row.Length > 1 ? row[1]
                    : ""
            ),
        ];
    }

    /// <summary>Our cells for a row of the tab; null for one that is not used.</summary>
    public Dictionary<string, string>? Take(string[] cells, Action<string, string> report)
    {
        var ours = new Dictionary<string, string>();
        foreach (var field in fields)
            try
            {
                ours.Add(field.Column, Take(field, cells));
            }
            catch (Exception fault) when (fault is FormatException or OverflowException)
            {
                report(field.Column, fault.Message);
            }
        return ours.Remove(Used, out string? used) && used == "no" ? null : ours;
    }

    static string Take(Field field, string[] row)
    {
        if (field.Cells.Max() >= row.Length)
            throw new FormatException("the row ends before it");
        string[] cells = Array.ConvertAll(field.Cells, at => row[at].Trim());
        if (field.IsNumber && !field.MayBeEmpty && cells.Contains(""))
            throw new FormatException("a number is missing");
        return field.Form.Take(cells);
    }

    /// <summary>As the spreadsheet counts: "column E", "columns E to G".</summary>
    public string Place(string column)
    {
        int[] cells = fields.Find(field => field.Column == column)?.Cells ?? [0];
        string[] names =
        [
            .. new[] { cells[0], cells[^1] }
                .Distinct()
                .Select(cell => IsUpright ? $"{cell + 1}" : Letters(cell)),
        ];
        return $"{(IsUpright ? "row" : "column")}{(names.Length > 1 ? "s" : "")} {string.Join(" to ", names)}";
    }

    static string Letters(int cell) =>
        (cell < 26 ? "" : Letters(cell / 26 - 1)) + (char)('A' + cell % 26);

    /// <summary>The tab with these rows below its head.</summary>
    public string Write(List<string[]> rows)
    {
        string[] names =
        [
            .. Enumerable
                .Range(0, Width)
                .Select(cell =>
                    string.Join(
                        ' ',
                        fields.FindAll(field => field.Cells.Contains(cell)).Select(f => f.Column)
                    )
                ),
        ];
        IEnumerable<string[]> lines = IsUpright
            ? names.Zip(rows[0], static (name, cell) => (string[])[name, .. cell.Split(':')])
            : rows.Prepend(names);
        return string.Concat(
            lines.Select(static line => string.Join(',', line.Select(Csv.Cell)) + "\n")
        );
    }

    /// <summary>A row of the tab. Throws when it has no room for one of our lists.</summary>
    /// <param name="ours">Gives what our row has in a column.</param>
    public string[] Give(string key, Func<string, string> ours)
    {
        string[] cells = new string[Width];
        Array.Fill(cells, "");
        foreach (var field in fields)
        {
            string[] texts = field.Form.Give(field.Column == Used ? "yes" : ours(field.Column));
            if (texts.Length > field.Cells.Length)
                throw new FormatException(
                    $"{field.Column} has {texts.Length} entries, and its tab room for {field.Cells.Length}"
                );
            foreach (var (cell, text) in field.Cells.Zip(texts))
                cells[cell] += text;
        }
        if (cells[0] == "") // a row without a first cell does not count
            cells[0] = key;
        return cells;
    }
}
