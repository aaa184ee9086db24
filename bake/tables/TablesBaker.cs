using System.Text;
using Hemline;

namespace Bake;

/// <summary>The design tables: sheets as the game reads them. A variant without a sheet of its own is like the table itself.</summary>
sealed class TablesBaker : Baker
{
    public override IEnumerable<Job> Jobs(Content content)
    {
        var keys = TextsBaker.Keys(content);
        foreach (var (name, row, variants) in Tables.All)
        {
            string file = $"tables/{name}.csv";
            yield return Table(name, file);
            foreach (string variant in variants)
                yield return Table($"{name}_{variant}", file, $"tables/{name}_{variant}.csv");

            Job Table(string table, params string[] files)
            {
                string[] sheets = files.Where(f => File.Exists(content.Path(f))).ToArray();
                string texts = RowMaker.HasTexts(row) ? string.Join('\n', keys.Order()) : "";
                return new(
                    $"gld/{table}.json",
                    [.. sheets.Select(content.Text), texts],
                    () => Encoding.UTF8.GetBytes(Write(content, name, row, sheets, keys))
                )
                {
                    KeepsLast = true, // a row that is gone takes what players have of it along
                };
            }
        }
    }

    static string Write(
        Content content,
        string name,
        Type row,
        string[] files,
        HashSet<string> keys
    )
    {
        if (files.Length == 0)
        {
            content.Report($"tables/{name}.csv", "missing");
            return "[]";
        }
        var sheet = files
            .Select(file => TableSheet.Read(content, file))
            .Aggregate((all, next) => all.With(next));
        var rows = new RowMaker(
            name,
            keys,
            (bad, column, fault) => content.Report(bad.Place, $"{column}: {fault}")
        ).Make(sheet, row);
        if (row == typeof(MissionConfigBean)) // the rules stop looking at the first order above the player's level
            rows =
            [
                .. rows.Cast<MissionConfigBean>()
                    .OrderBy(order => (order.needLevel, order.queueIndex, order.index)),
            ];
        return "[\n" + string.Join(",\n", rows.Select(r => Json.Write(r))) + "\n]";
    }
}
