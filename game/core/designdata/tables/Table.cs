namespace Hemline;

/// <summary>
/// One file of rows, read at the first use and kept. A row that cannot be read is named in the log and missing.
/// </summary>
public class Table<TRow>(string name) : IGoogleSheetSync<TRow>
{
    List<TRow>? rows;

    public string Path => $"gld/{name}.json";
    public List<TRow> data => rows ??= Load();

    List<TRow> Load()
    {
        if (GLDSync.Source(Path) is { } text)
            return Json.ReadRows<TRow>(
                text,
                (line, fault) => Log.Error($"{Path}:{line}: {fault}", "GLD Sync")
            );
        Log.Error($"[GLD Sync] the file path is not exist : {Path} ");
        return [];
    }
}
