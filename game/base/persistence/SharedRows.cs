/*
 * Reads and changes the rows of shared tables, whose names come from the row type or from the
 * caller. Loading goes straight to the save file, while each change is wrapped in a closure and
 * passed to write under a name, so that write decides when it runs. The count that comes back is
 * the result: saving and deleting need more than zero, clearing accepts zero, as a table may be
 * empty.
 */
using static Hemline.SaveFile;

namespace Hemline;

/// <summary>The tables in which one kind of record has many rows, such as one for each level.</summary>
/// <param name="write">Writes a change of the row of that name, in its turn among the states.</param>
sealed class SharedRows(SaveFile file, Func<string, Func<int>, int> write)
{
    public List<T> Load<T>()
        where T : class, ISharedData, new()
    {
        string table = new T().GetTableName();
        var rows = new List<T>();
        // The try stands inside the loop, so a text that cannot be parsed costs its own row and no
        // other.
        foreach (string text in file.Records(table, nameof(GameDB.LoadSharedState)))
            try
            {
                if (Json.Read<T>(text) is { } row)
                    rows.Add(row);
            }
            catch (Exception fault)
            {
                Log.Error(
                    $"GameDB Loading shared item failed by  exception:\nException message: {fault.Message}\nSkipped item: {text}"
                );
            }
        return rows;
    }

    public bool Save<T>(T shared, SyncStatus status)
        where T : ISharedData
    {
        // The text is made here, not in the closure, so changing the object afterwards does not
        // alter what gets written.
        var (table, id, data) = (shared.GetTableName(), shared.GetId(), Json.Write(shared));
        // The status is set after the row is written: a new row must exist before the UPDATE can
        // find it.
        return write(
                Name(table, id),
                () =>
                    file.UpdateOrInsert(table, id, data)
                    + file.Changed(
                        $"UPDATE {Quoted(table)} SET {Column(table, "sync")} = $1 WHERE {Column(table, "id")} = $2",
                        (int)status,
                        id
                    )
            ) > 0;
    }

    public bool Save(string table, string id, string data) =>
        write(Name(table, id), () => file.UpdateOrInsert(table, id, data)) > 0;

    public bool Delete<T>(T shared)
        where T : ISharedData
    {
        var (table, id) = (shared.GetTableName(), shared.GetId());
        return write(
                Name(table, id),
                () =>
                    file.Changed(
                        $"DELETE FROM {Quoted(table)} WHERE {Column(table, "id")} = $1",
                        id
                    )
            ) > 0;
    }

    public bool Clear<T>()
        where T : ISharedData, new()
    {
        string table = new T().GetTableName();
        int rows = write(table, () => file.Changed($"DELETE FROM {Quoted(table)}"));
        Log.Plain($"Clear shared table \"{table}\" - {rows} rows");
        return rows >= 0;
    }

    /// <summary>
    /// Id 7 in table t gives "t 7", whereas Clear passes the bare table name.
    /// </summary>
    static string Name(string table, string id) => $"{table} {id}";
}
