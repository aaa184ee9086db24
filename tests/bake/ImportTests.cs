/*
 * Exports the real tables as tabs, imports tabs into a temporary content folder and compares what
 * the game would read, or the table files themselves, with the real ones. Copy fills that folder,
 * Import runs the tabs through each family, and Baked gives the finished tables as text. Tests
 * that look at the outcome mostly open a new Content on the folder, because a Content keeps a text
 * as it first read it. The last tests cover where tabs are found and how their columns are
 * declared.
 */
using System.Text;
using System.Text.RegularExpressions;
using Bake;
using Newtonsoft.Json.Linq;

namespace Tests;

public sealed partial class ImportTests : IDisposable
{
    /// <summary>
    /// Shared by the tests and only read; what they write goes to the folder under root.
    /// </summary>
    static readonly Content real = new(Files.Root);

    /// <summary>
    /// The text of each exported tab by the name of its table, made once for the whole class.
    /// </summary>
    static readonly Dictionary<string, string> tabs = Tabs.All(real)
        .SelectMany(static family => family.Write())
        .ToDictionary();

    /// <summary>
    /// xUnit makes a new instance for each test case, so each has an empty folder of its own and
    /// Dispose removes it.
    /// </summary>
    readonly string root = Directory.CreateTempSubdirectory("hemline-test-").FullName;

    public void Dispose() => Directory.Delete(root, true);

    /// <summary>The game's content, as far as tables need it.</summary>
    Content Copy(params IEnumerable<string> tables)
    {
        // Texts come along in each copy, while tables are there only if the caller names them.
        foreach (string path in real.Files("texts").Concat(tables))
            Write(path, real.Text(path));
        return new(root);
    }

    void Write(string path, string text) =>
        Oven.Write(Path.Combine(root, "content", path), Encoding.UTF8.GetBytes(text));

    static void Import(Content content, Dictionary<string, string> tabs)
    {
        // A table without an entry gets null, which lets a test import a single tab and leave the
        // others out.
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

    /// <summary>
    /// Takes out the name and its digits but leaves the comma beside them, which does no harm where
    /// both sides are compared as text.
    /// </summary>
    [GeneratedRegex("\"RewardCoins\":\\d+")]
    private static partial Regex Cash();

    [Fact]
    public void Every_table_comes_back_from_its_tab()
    {
        var without = Tables.All.Select(static table => table.Name).Except(tabs.Keys);
        Assert.Equal(["test_groups"], without); // no matter of the designers
        // Only the table without a tab is copied, so the others can come from nowhere but their
        // tabs.
        var content = Copy("tables/tabs.txt", "tables/test_groups.csv");
        Import(content, tabs);
        Assert.Empty(content.Reports);
        var tables = Baked(new(root));
        // Goes through the real tables, so one that the import did not make fails at the lookup.
        foreach (var (path, rows) in Baked(real))
            Assert.Equal(rows, tables[path]);
    }

    [Fact]
    public void A_table_that_means_the_same_keeps_its_words()
    {
        // Here the old tables are in place, and tabs with the same meaning must leave them alike
        // to the letter, not just in what the game reads.
        Import(Copy(real.Files("tables")), tabs);
        var after = new Content(root);
        foreach (string path in real.Files("tables"))
            Assert.Equal(real.Text(path), after.Text(path));
    }

    /// <summary>
    /// Row and cell count from 0 with the header as row 0, while reports count rows from 1 and name
    /// columns by letter: row 2, cell 15 is "row 3, column P". Where several cells make one value
    /// the report names their whole range, as with cell 8, column I, in "columns H to J".
    /// </summary>
    [Theory]
    [InlineData("levels", 2, 15, "three", "row 3, column P: costEnergyIOS")]
    [InlineData("levels", 2, 15, "", "row 3, column P: costEnergyIOS")]
    [InlineData("levels", 2, 8, "Moon", "row 3, columns H to J: Venues")]
    [InlineData("brands", 1, 4, "no", "row 2, column E: IsShowSelfie")]
    [InlineData("achievement", 1, 6, "", "row 2, columns F to H: Triggers")]
    [InlineData("achievement", 1, 14, "", "row 2, column O: used")]
    [InlineData("achievement", 1, 3, "Sleeping", "row 2, column D: Type")]
    [InlineData("items", 5, 6, "Glum", "row 6, columns F to H: FeatureIDs")]
    [InlineData("items_price", 1, 7, "x", "row 2, columns G to L: useRange")]
    [InlineData("coloring_picture", 1, 3, "4", "row 2, column D: MissionType")]
    [InlineData("ootd_rank", 1, 12, "20", "row 2, columns L to N: M")]
    [InlineData("ootd", 1, 5, "Some", "row 2, columns F to T: RequestBeans")]
    [InlineData("normal_missions", 1, 8, "Hat", "row 2, columns I to Q: Wishes")]
    [InlineData("normal_missions", 1, 2, "x", "row 2, columns B to C: Mission")]
    [InlineData("normal_missions", 1, 69, "hello", "row 2, column U: VenueType")]
    [InlineData("timelimit_mission", 1, 4, "long", "row 2, column E: ExpiredTime")]
    [InlineData("spinwheel", 1, 4, "often", "row 2, column E: Chance")]
    [InlineData("general", 27, 2, "x", "rows 27 to 32: MAX_ENERGY_COSTS")]
    [InlineData("npc_names", 2, 0, "Ada Amberly", "row 3, column A: NpcName")]
    [InlineData("cash_rv", 1, 0, "END", "row 2: the tab ends")]
    public void A_bad_cell_is_named_and_leaves_its_table_as_it_was(
        string table,
        int row,
        int cell,
        string text,
        string place
    )
    {
        string[][] cells = CsvParser2.Parse(tabs[table]);
        cells[row][cell] = text;
        string file = $"tables/{table}.csv";
        var content = Copy("tables/tabs.txt", file);
        Import(content, new() { [table] = Csv(cells) });
        Assert.All(content.Reports, report => Assert.StartsWith($"{table}, {place}", report));
        // Assert.All passes on an empty list, so this is what demands a report at all.
        Assert.NotEmpty(content.Reports);
        Assert.Equal(real.Text(file), new Content(root).Text(file));
    }

    [Fact]
    public void A_variant_says_what_is_different_or_stands_alone()
    {
        const string table = "daily_reward",
            variant = table + "_147_bcd",
            file = $"tables/{variant}.csv";
        // The same tab as the base table leaves only the header "Day", and the 7 days come from
        // the base. With "\n3,9" the cash of day 3 turns from 0 into 90, so the sheet holds just
        // that row and column. With END in place of day 3 the tab has 2 days; the sheet is then
        // marked "Day!", carries all it needs and takes no days from the base.
        foreach (
            var (tab, sheet, days) in ((string, string, int)[])
                [
                    (tabs[table], "Day\n", 7),
                    (tabs[table].Replace("\n3,", "\n3,9"), "Day,Cash\n3,90\n", 7),
                    (tabs[table].Replace("\n3,", "\nEND,"), "Day!,Cash,Energy", 2),
                ]
        )
        {
            Import(Copy("tables/tabs.txt", $"tables/{table}.csv", file), new() { [variant] = tab });
            var content = new Content(root);
            Assert.StartsWith(sheet, content.Text(file));
            var rows = Json.Read<List<GameGLDDailyRewardBean>>(
                Baked(content)[$"gld/{variant}.json"]
            );
            Assert.Equal(Enumerable.Range(1, days), rows!.Select(row => row.Day));
        }
    }

    [Fact]
    public void A_tab_may_name_texts_of_its_own_and_leave_lines_out()
    {
        const string table = "timelimit_reminder";
        string tab = tabs[table]
            .Replace(table + "_1_line_1", "")
            .Replace(table + "_2_line_2", "own_text");
        Import(Copy("tables/tabs.txt", $"tables/{table}.csv"), new() { [table] = tab });
        var rows = Json.Read<List<TLEReminderBean>>(Baked(new(root))[$"gld/{table}.json"]);
        // The emptied line keeps its place as "", so the second line does not move up. The first
        // two rows are enough, as they hold both edits.
        Assert.Equal(
            ["", $"{table}_1_line_2", $"{table}_2_line_1", "own_text"],
            rows![..2].SelectMany(row => row.Dialogs)
        );
    }

    [Theory]
    [InlineData("clients", "ClientDescription")]
    [InlineData("cover_design_text", "Paragraph")]
    [InlineData("pick_style", "DialogsFinial")]
    [InlineData("timelimit_reminder", "Dialogs")]
    public void Texts_that_a_tab_leaves_empty_are_gone_and_stay_so(string table, string column)
    {
        string[][] cells = CsvParser2.Parse(tabs[table]);
        // A column name may stand over several cells, so each cell under it is emptied, in all
        // rows but the header.
        foreach (string[] row in cells[1..])
        foreach (int cell in Enumerable.Range(0, row.Length).Where(at => cells[0][at] == column))
            row[cell] = "";
        string tab = Csv(cells);
        Import(
            Copy("tables/tabs.txt", "tables/general.csv", $"tables/{table}.csv"),
            new() { [table] = tab }
        );
        var content = new Content(root);
        // Ids of texts, such as timelimit_reminder_1_line_2, have underscores; finding none shows
        // that no id was filled in for an empty cell.
        Assert.All(
            JArray.Parse(Baked(content)[$"gld/{table}.json"]),
            row => Assert.DoesNotContain("_", row[column]!.ToString())
        );
        // Exporting again must give the emptied tab, or the next import would bring the texts
        // back. Csv writes no final line break, hence the Trim.
        var exported = Tabs.All(content).SelectMany(static family => family.Write());
        Assert.Equal(tab, exported.First(written => written.Table == table).Csv.Trim());
    }

    [Fact]
    public void A_published_tab_is_found_by_its_id_and_a_web_page_is_none()
    {
        Write("tables/tabs.txt", "published\n  cash_rv 7\n  npc_names 8\n");
        // The file name holds the query as well, so a file address can take the place of a web
        // address. The page behind id 8 is no table and iap has no id; both read as null.
        Write("pub?gid=7&single=true&output=csv", tabs["cash_rv"]);
        Write("pub?gid=8&single=true&output=csv", "\n<!DOCTYPE html>\n<html>Sign in</html>");
        var spreadsheet = new Spreadsheet(new(root), $"file://{root}/content/pub");
        Assert.Equal(
            [tabs["cash_rv"], null, null],
            new[] { "cash_rv", "npc_names", "iap" }.Select(spreadsheet.Read)
        );
    }

    [Fact]
    public void Empty_files_and_those_of_other_names_are_no_tabs()
    {
        Write("tables/tabs.txt", "");
        Write("saved/levels.csv", "");
        // Holds a good tab, but its name is not that of a table, so it is listed as unread instead
        // of being imported.
        Write("saved/Tables - iap.csv", tabs["iap"]);
        var spreadsheet = new Spreadsheet(new(root), $"{root}/content/saved");
        Assert.Null(spreadsheet.Read("levels"));
        Assert.EndsWith("Tables - iap.csv", Assert.Single(spreadsheet.Unread));
    }

    [Theory]
    [InlineData("level")]
    [InlineData("used")]
    public void A_column_stands_on_its_tab_once(string column)
    {
        Write("tables/tabs.txt", $"cash_rv\n  0 {column}\n  1 {column}\n");
        // ToList walks through all families, as a fault in a lazy sequence shows only when its
        // element is reached.
        var fault = Assert.Throws<Fault>(() => Tabs.All(new(root)).ToList());
        Assert.Contains($"{column} stands above already", fault.Message);
    }

    static string Csv(string[][] rows) =>
        string.Join('\n', rows.Select(row => string.Join(',', row.Select(Engine.Csv.Cell))));
}
