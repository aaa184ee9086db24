namespace Hemline.Spare;

public static class TableCodeGen
{
    /// <summary>The source of a class that reads sheets with this one's columns; null for a sheet without rows.</summary>
    public static string? Generate(string? csv, string className)
    {
        if (CsvParser2.Parse(csv ?? "") is not [var columns, ..])
            return null;
        var finders = columns.Select(static c =>
            $"""
                    public Row? Find_{c}(string text) => Rows.Find(row => row.{c} == text);
                    public List<Row> FindAll_{c}(string text) => Rows.FindAll(row => row.{c} == text);
                """
        );
        return $$"""
            public sealed class {{className}}(string csv)
            {
                public sealed record Row({{string.Join(
                ", ",
                columns.Select(static c => $"string {c}")
            )}});

                public List<Row> Rows { get; } = [.. CsvParser2.Parse(csv).Skip(1).Select(cells => new Row({{string.Join(
                ", ",
                columns.Select(static (_, i) => $"cells[{i}]")
            )}}))];

                public Row? GetAt(int index) => Rows.ElementAtOrDefault(index);
            {{string.Join('\n', finders)}}
            }
            """;
    }
}
