using Bake;

namespace Tests;

public sealed class LarderTests : IDisposable
{
    readonly string cache = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(cache, true);

    [Fact]
    public void Baked_files_go_when_nobody_has_used_them_for_a_month_and_other_files_stay()
    {
        string[] keys = [.. ((string[])["read", "left", "marked"]).Select(name => Baked.Key(name))];
        foreach (string key in keys)
            Put(Baked.File(key, cache), days: 40);
        Put(Path.Combine(cache, "notes.txt"), days: 400);
        string letter = Path.Combine(cache, "cv", "cv.pdf"); // the cache may lie in a folder with others
        Put(letter, days: 400);
        File.SetLastAccessTimeUtc(Baked.File(keys[0], cache), DateTime.UtcNow.AddDays(-20));
        Larder.MarkUsed(cache, [keys[2]]);

        Larder.Clear(cache);

        Assert.Equal([true, false, true], keys.Select(key => Seal.Holds(Baked.File(key, cache))));
        Assert.True(File.Exists(Path.Combine(cache, "notes.txt")));
        Assert.True(File.Exists(letter));
    }

    static void Put(string file, int days)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, "");
        File.WriteAllText(Seal.Beside(file), Seal.Of([]));
        foreach (string part in (string[])[file, Seal.Beside(file)])
        {
            File.SetLastWriteTimeUtc(part, DateTime.UtcNow.AddDays(-days));
            File.SetLastAccessTimeUtc(part, DateTime.UtcNow.AddDays(-days));
        }
    }
}
