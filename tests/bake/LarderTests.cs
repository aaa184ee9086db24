/*
 * Fills a temporary cache with sealed files of chosen ages and checks which of them Larder.Clear
 * removes. Put sets the age, access times and MarkUsed make some files count as used since, and
 * Seal.Holds tells which are left.
 */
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
            Put(Baked.File(key, cache), hours: 960);
        Put(Path.Combine(cache, "notes.txt"), hours: 9600);
        string letter = Path.Combine(cache, "cv", "cv.pdf"); // the cache may lie in a folder with others
        Put(letter, hours: 9600);
        // All three are 960 hours, or 40 days, old. The first was read 20 days ago and the third
        // is marked as used now, so only the second is past a month.
        File.SetLastAccessTimeUtc(Baked.File(keys[0], cache), DateTime.UtcNow.AddDays(-20));
        Larder.MarkUsed(cache, keys.Skip(2).AsParallel());

        Larder.Clear(cache);

        Assert.Equal([true, false, true], keys.Select(key => Seal.Holds(Baked.File(key, cache))));
        Assert.True(File.Exists(Path.Combine(cache, "notes.txt")));
        Assert.True(File.Exists(letter));
    }

    [Fact]
    public void In_a_full_cache_what_was_used_longest_ago_goes()
    {
        string[] keys = [.. Enumerable.Range(0, 4).Select(i => Baked.Key($"{i}"))];
        for (int i = 0; i < keys.Length; i++)
            Put(Baked.File(keys[i], cache), hours: i + 1);
        // The fourth file is the oldest but marked, which leaves the third as the one unused for
        // longest.
        Larder.MarkUsed(cache, keys.Skip(3).AsParallel());

        // The files are empty and only their seals take room, so three of the four fit.
        Larder.Clear(cache, room: 3 * Seal.Of([]).Length);

        Assert.Equal(
            [true, true, false, true],
            keys.Select(key => Seal.Holds(Baked.File(key, cache)))
        );
    }

    static void Put(string file, int hours)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, "");
        File.WriteAllText(Seal.Beside(file), Seal.Of([]));
        // Set last, since writing renews the times, and on both parts, so that neither looks
        // younger than the other.
        foreach (string part in (string[])[file, Seal.Beside(file)])
        {
            File.SetLastWriteTimeUtc(part, DateTime.UtcNow.AddHours(-hours));
            File.SetLastAccessTimeUtc(part, DateTime.UtcNow.AddHours(-hours));
        }
    }
}
