using System.Text;
using Hemline;

namespace Bake;

/// <summary>Lets the game's own code read the tables straight from the sheets.</summary>
static class TableSource
{
    public static void Use(Content content)
    {
        var files = new TablesBaker()
            .Jobs(content)
            .Concat(new TextsBaker().Jobs(content))
            .ToDictionary(job => job.Path, job => new Lazy<byte[]>(job.Make));
        GLDSync.Source = KivoLocalization.Source = path =>
            files.TryGetValue(path, out var file) ? Encoding.UTF8.GetString(file.Value) : null;
        GLDSync.Forget();
        TestGroups.Begin();
    }
}
