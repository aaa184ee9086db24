using System.Text;
using System.Text.RegularExpressions;
using Bake;

namespace Tests;

public sealed partial class ImportTests : IDisposable
{
    static readonly Content real = new(Files.Root);

    static readonly Dictionary<string, string> tabs = Tabs.All(real)
        .SelectMany(static family => family.Write())
        .ToDictionary();

    readonly string root = Directory.CreateTempSubdirectory("hemline-test-").FullName;

    public void Dispose() => Directory.Delete(root, true);

    /// <summary>The game's content, as far as tables need it.</summary>
    Content Copy(params IEnumerable<string> tables)
    {
        foreach (string path in real.Files("texts").Concat(tables))
            Write(path, real.Text(path));
        return new(root);
    }

    void Write(string path, string text) =>
        Oven.Write(Path.Combine(root, "content", path), Encoding.UTF8.GetBytes(text));

    static void Import(Content content, Dictionary<string, string> tabs)
    {
        foreach (var family in Tabs.All(content))
            family.Import(tabs.GetValueOrDefault);
    }

    /// <summary>Every table as the game reads it. What an order pays in cash has no cell.</summary>
    static Dictionary<string, string> Baked(Content content) =>
        new TablesBaker()
            .Jobs(content)
            .ToDictionary(
                static job => job.Path,
                static job => Cash().Replace(Encoding.UTF8.GetString(job.Make()), "")
            );

    [GeneratedRegex("\"RewardCoins\":\\d+")]
    private static partial Regex Cash();

    [Fact]
    public void Every_table_comes_back_from_its_tab()
    {
        Assert.Equal(78, tabs.Count);
        var content = Copy("tables/tabs.txt", "tables/test_groups.csv");
        Import(content, tabs);
        Assert.Empty(content.Reports);
        var tables = Baked(new(root));
        foreach (var (path, rows) in Baked(real))
            Assert.Equal(rows, tables[path]);
    }

    [Fact]
    public void A_table_that_means_the_same_keeps_its_words()
    {
        Import(Copy(real.Files("tables")), tabs);
        var after = new Content(root);
        foreach (string path in real.Files("tables"))
            Assert.Equal(real.Text(path), after.Text(path));
    }
}
