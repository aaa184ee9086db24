using System.Text;
using Hemline;

namespace Bake;

/// <summary>The tabs of a table and of its variants in the designers' spreadsheet, and what they make of our sheets.</summary>
sealed class Tabs
{
    readonly Content content;
    readonly string family;
    readonly string[] variants;
    readonly Type type;
    readonly TabLayout layout;
    readonly RowMaker maker;

    /// <summary>Finds out what cells mean, and keeps quiet about those that mean nothing.</summary>
    readonly RowMaker probe;

    Tabs(
        Content content,
        (string Name, Type Row, string[] Variants) table,
        TabLayout layout,
        HashSet<string> texts
    )
    {
        (this.content, this.layout) = (content, layout);
        (family, type, variants) = table;
        maker = new(family, texts, Report);
        probe = new(family, texts, static (_, _, _) => { });
    }

    public static IEnumerable<Tabs> All(Content content)
    {
        var layouts = TabLayout.All(content);
        var texts = TextsBaker.Keys(content);
        foreach (var table in Tables.All)
            if (layouts.TryGetValue(table.Name, out var layout))
                yield return new(content, table, layout, texts);
    }

    void Report(TableSheet.Row row, string column, string fault) =>
        content.Report($"{row.Place}, {layout.Place(column)}", $"{column}: {fault}");

    /// <summary>Writes the tabs, by the tables' names.</summary>
    public IEnumerable<(string Table, string Csv)> Write()
    {
        var main = Stored(family, null);
        yield return (family, Write(main));
        foreach (string variant in variants)
            yield return ($"{family}_{variant}", Write(Stored($"{family}_{variant}", main)));
    }

    /// <param name="read">Gives a table's tab, or null.</param>
    public void Import(Func<string, string?> read)
    {
        var main = Import(family, null, read);
        foreach (string variant in variants)
            Import($"{family}_{variant}", main, read);
    }

    /// <returns>The whole table as it is from now on.</returns>
    TableSheet Import(string table, TableSheet? main, Func<string, string?> read)
    {
        var old = Stored(table, main);
        if (read(table) is not { } csv)
            return old;
        var (sheet, isSound) = content.Watch(() => Take(table, csv, old, main ?? old));
        bool isNew =
            isSound
            && (
                Meaning(sheet) != Meaning(old)
                || !File.Exists(content.Path(old.File)) && main is null
            );
        if (isNew)
            Oven.Write(
                content.Path(old.File),
                Encoding.UTF8.GetBytes((main is null ? sheet : sheet.Beside(main)).Text())
            );
        Console.WriteLine(
            !isSound ? $"[GLD Sync] {table}  has error!"
            : isNew ? $"[GLD Sync] {table}  Success!"
            : $"[GLD Sync] {table} is as it was"
        );
        return isNew ? sheet : old;
    }

    /// <summary>Our sheet as it is, with all that a variant has from its table.</summary>
    TableSheet Stored(string table, TableSheet? main)
    {
        string file = $"tables/{table}.csv";
        var own = File.Exists(content.Path(file))
            ? TableSheet.Read(content, file)
            : new(file, layout.Columns, [], layout.IsUpright);
        return main?.With(own) ?? own;
    }

    /// <summary>Our sheet with the rows of the tab. It keeps its own columns.</summary>
    /// <param name="model">Its words are taken wherever they mean the same.</param>
    TableSheet Take(string table, string csv, TableSheet old, TableSheet model)
    {
        string keys = old.Columns[0];
        var rows = new List<TableSheet.Row>();
        foreach (var (place, cells) in layout.Rows(table, csv))
        {
            var row = new TableSheet.Row("", place, []);
            if (layout.Take(cells, (column, fault) => Report(row, column, fault)) is not { } taken)
                continue;
            string key = layout.IsUpright ? "" : taken.GetValueOrDefault(keys, "");
            if (rows.Exists(earlier => earlier.Key == key))
                Report(row, keys, $"'{key}' stands in an earlier row already");
            row = new(key, place, new(old.Find(key)?.Cells ?? layout.ForNew));
            foreach (var (column, cell) in taken)
                row.Cells[column] =
                    cell == "" && RowMaker.IsText(type, column) ? RowMaker.Nothing : cell;
            rows.Add(row);
            if (maker.Make(row, type) is not { } made)
                continue;
            if (made is MissionConfigBean order)
                foreach (string fault in TableFaults.Venue(order))
                    Report(row, nameof(order.VenueType), fault);
            string meaning = Json.Write(made);
            foreach (string column in taken.Keys.Where(column => column != keys))
                KeepWord(row, column, TableSheet.Cell(model.Find(key), column), meaning);
        }
        if (rows.Count == 0) // careers would take all that an empty table once had for done
            content.Report($"{table}, row 2", "the tab ends before its first row");
        return old.Filled(rows);
    }

    void KeepWord(TableSheet.Row row, string column, string word, string meaning)
    {
        string cell = row.Cells[column];
        row.Cells[column] = word;
        if (word != cell && Json.Write(probe.Make(row, type)) != meaning)
            row.Cells[column] = cell;
    }

    string Meaning(TableSheet sheet) => Json.Write(probe.Make(sheet, type));

    /// <summary>A row that no tab could bring is named and left out.</summary>
    string Write(TableSheet sheet)
    {
        var lines = new List<string[]>();
        foreach (var row in sheet.Rows)
            try
            {
                object made = probe.Make(row, type) ?? throw new FormatException("it has a fault");
                lines.Add(layout.Give(row.Key, column => Cell(row, made, column)));
            }
            catch (FormatException fault)
            {
                content.Report(row.Place, fault.Message);
            }
        return layout.Write(lines);
    }

    string Cell(TableSheet.Row row, object made, string column) =>
        TableSheet.Cell(row, column) is not ("" or RowMaker.Nothing) and var cell ? cell
        : RowMaker.TypeOf(type, column) is null ? ""
        : RowMaker.Text(made, column);
}
