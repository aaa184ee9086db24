namespace Hemline;

/// <summary>
/// A photo's file is called a draft until the record that names it is saved. So a stop in between leaves neither a record without its file
/// nor a file that nobody names.
/// </summary>
public static class PhotoDrafts
{
    const string Mark = ".draft";

    public static string NameFor(string photo) => photo + Mark;

    /// <summary>The photo's record is saved: its file gets its lasting name.</summary>
    public static void Settle(string path) =>
        KVShot.Try(path, () => File.Move(path, path.Replace($"{Mark}.png", ".png"), true));

    /// <summary>Called at the start: what a stop left as a draft is settled where a record names it, and deleted otherwise.</summary>
    public static void SettleAll(params IReadOnlyList<IStateModel> records)
    {
        if (!Directory.Exists(Files.Data))
            return;
        foreach (string path in Directory.GetFiles(Files.Data, $"*{Mark}.png*"))
        {
            string photo = $"\"{Path.GetFileName(path).Split(Mark)[0]}\"";
            // A record that could not be read may name it.
            if (path.EndsWith(".png") && records.Any(r => r.Written?.Data.Contains(photo) != false))
                Settle(path);
            else
                KVShot.Delete(path);
        }
    }
}
