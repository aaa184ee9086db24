/*
 * Exercises the helper code that widgets and screens lean on: the data tree, the CSV reader,
 * unzipping, colour conversion, a bounded cache, an object pool, a numeric range and the task
 * factory. The parsing and conversion tests work on plain values. The cache, pool and task tests
 * open a Run and step it by hand, because what they check depends on frames passing between calls.
 * Expected texts and lists are compared whole, so a change in spacing, order or number of entries
 * fails a test.
 */
using System.Collections;
using System.IO.Compression;
using System.Text;
using Hemline.Spare;

namespace Tests;

public class UtilityTests
{
    /// <summary>
    /// Merge keeps b at 1 although the dictionary offers 2, and adds c at the end. Before the merge
    /// the tree writes back the very text it was parsed from; after it the text is laid out anew
    /// with spaces, and a null inside an array is left out while a null under a key stays.
    /// </summary>
    [Theory]
    [InlineData(
        """{"b":1,"a":[true,null,"x\"y"],"n":null}""",
        """{"b": 1, "a": [true, "x\"y"], "n": null, "c": 0.1}"""
    )]
    [InlineData("""{"c":{"x":1}}""", """{"c": {"x": 1}, "b": 2}""")]
    public void A_data_tree_takes_only_the_keys_that_it_lacks(string text, string merged)
    {
        var tree = DataElement.Parse(text);
        Assert.Equal(text, tree.ToString());

        tree.Merge(
            DataElement.ToDataElement(new Dictionary<string, double> { ["b"] = 2, ["c"] = .1 })
        );

        Assert.Equal(merged, tree.ToString());
        // A missing key yields an element that can be indexed again, so a path of absent keys ends
        // in IsNull instead of an exception.
        Assert.True(tree["no"]!["such"]!.IsNull);
    }

    [Fact]
    public void A_leaf_becomes_any_number_that_it_fits_but_a_time_only_when_it_is_one()
    {
        DataElement text = "300";
        // The string is parsed on conversion: 300 fits a short, but a byte ends at 255 and
        // overflows. A TimeSpan is not parsed from text at all, hence the different exception.
        Assert.Equal(300, (short)text);
        Assert.Throws<OverflowException>(() => (byte)text);
        Assert.Throws<InvalidCastException>(() => (TimeSpan)text);
        // The inner cast selects the conversion operator of DataElement; a null element then
        // becomes ErrorUri rather than a null Uri.
        Assert.Equal(DataElement.ErrorUri, (Uri)(DataElement?)null);
    }

    [Fact]
    public void What_a_leaf_holds_decides_how_it_is_written()
    {
        DataElement hour = new DateTime(2026, 3, 1);
        // The first number is the largest ulong, too big for a long, so the leaf must hold a ulong
        // to keep its digits. 1e400 is beyond a double and comes out as the quoted word Infinity.
        var tree = DataElement.Parse("""{"a": 18446744073709551615, "b": 1e400}""");
        tree["n"] = (string?)null;
        Assert.IsType<ulong>(((DataPrimitve)tree["a"]!).Value);
        Assert.Equal(DataType.Null, tree["n"]!.DataType);
        Assert.Equal("""{"a": 18446744073709551615, "b": "Infinity", "n": null}""", $"{tree}");

        // A date can be held but not formatted by ToString, which throws; Save accepts it and
        // writes its ordinary text in quotes. The key was added last, so that text closes the
        // object.
        tree["t"] = hour;
        var refused = Assert.Throws<InvalidOperationException>(() => $"{tree}");
        Assert.Equal("GetFormattedString from value type DateTime", refused.Message);
        using var bytes = new MemoryStream();
        tree.Save(bytes);
        Assert.EndsWith($"\"{hour}\"}}", Encoding.UTF8.GetString(bytes.ToArray()));
    }

    [Theory]
    [InlineData("")]
    [InlineData("[1,")]
    [InlineData("""{"a":[""")]
    [InlineData("""{"a":{"b":1}""")]
    public void A_text_that_is_cut_off_is_no_data_tree(string text) =>
        Assert.Throws<FormatException>(() => DataElement.Parse(text));

    /// <summary>
    /// The rows pin down the odd cases. A doubled quote gives one quote, a trailing comma gives an
    /// empty last cell and a blank line still gives a row. Text after a closing quote joins the
    /// cell, and a quote after a space is an ordinary character. A lone carriage return ends a row,
    /// a line break inside quotes becomes CR LF, and a quote left open adds one more CR LF at the
    /// end.
    /// </summary>
    [Theory]
    [InlineData("a,\"b,c\",d", "[a|b,c|d]")]
    [InlineData("\"x\"\"y\",\n\n", "[x\"y|][]")]
    [InlineData("\"ab\"c\", \"q\"", "[abc| \"q\"]")]
    [InlineData("\"two\nlines\"\r\"open", "[two\r\nlines][open\r\n]")]
    [InlineData("", "")]
    public void Sheets_are_read_row_by_row(string text, string rows) =>
        Assert.Equal(
            rows,
            string.Concat(CsvParser2.Parse(text).Select(row => $"[{string.Join('|', row)}]"))
        );

    [Theory]
    [InlineData("note.txt", true)]
    [InlineData("../note.txt", false)]
    public void An_archive_is_unpacked_only_into_its_folder(string entry, bool comes)
    {
        string root = Directory.CreateTempSubdirectory("zip").FullName;
        var (archive, folder) = (Path.Combine(root, "a.zip"), Path.Combine(root, "in"));
        // The writer and then the archive must be closed before Unzip opens the same path, so both
        // live in this nested using.
        using (var zip = ZipFile.Open(archive, ZipArchiveMode.Create))
        using (var text = new StreamWriter(zip.CreateEntry(entry).Open()))
            text.Write("hello");

        Assert.Equal(comes, ZipUtil.Unzip(archive, folder));
        Assert.Equal(comes, File.Exists(Path.Combine(folder, "note.txt")));
        // The entry with two dots would land in root, one level above the target folder, so that
        // place is checked as well as the folder itself.
        Assert.False(File.Exists(Path.Combine(root, "note.txt")));
        Directory.Delete(root, true);
    }

    /// <summary>
    /// Hues wrap around the circle: 360 is red and -30 is 330. For 90, .5, .5 the largest channel
    /// is .5 (80), the smallest .25 (40), and red lies halfway between them at .375 (60).
    /// </summary>
    [Theory]
    [InlineData(360, 1, 1, "FF0000")]
    [InlineData(30, 1, 1, "FF8000")]
    [InlineData(-30, 1, 1, "FF0080")]
    [InlineData(90, .5, .5, "608040")]
    public void Hues_lead_to_colours_and_back(
        double hue,
        double saturation,
        double value,
        string hex
    )
    {
        Assert.Equal(hex, ColorUtils.ColorFromHSV(hue, saturation, value).ColorToHex());
        // Channels are rounded to whole bytes, so a hue returns only roughly: FF8000 gives about
        // 30.1 instead of 30.
        Assert.Equal(hue < 0 ? hue + 360 : hue, ColorUtils.HexToColor(hex).GetHue(), .5);
    }

    [Fact]
    public void A_full_cache_drops_the_rarest_value_that_nobody_holds()
    {
        using var run = new Run();
        var dropped = new List<string>();
        var cache = new MapCache<int, string>(key => $"v{key}", dropped.Add, 3);
        // Key 1 is requested with a hold, key 2 twice without one. The step separates these
        // entries from the ones added below.
        cache.Get(1);
        cache.Get(2, false);
        cache.Get(2, false);
        cache.Add(3);
        run.Step();

        cache.Add(4);
        cache.Add(5);
        cache.Add(6);

        // v3 goes before v2, which was asked for twice. Three additions cause just two drops: the
        // cache exceeds its limit of 3 rather than give up v1 or the newcomers.
        Assert.Equal(["v3", "v2"], dropped);
    }

    [Fact]
    public void A_pool_hands_out_the_longest_free_copy_and_forgives_a_second_release()
    {
        using var run = new Run();
        var template = new Node(run.Host.World, run.Host.World.Root);
        var pool = new Node(run.Host.World, run.Host.World.Root).Add<ObjectPool>();
        Node first = pool.Allocate(template),
            second = pool.Allocate(template);

        // second is released first and so has been free longest; its repeated release neither
        // moves it back nor enters it twice. The template was not handed out by this pool and is
        // destroyed instead of kept.
        foreach (var node in (Node[])[second, first, second, template])
            pool.Release(node);
        run.Step();

        Assert.True(template.IsGone);
        Assert.False(second.IsGone);
        Assert.Same(second, pool.Allocate(template));
    }

    [Fact]
    public void A_range_stores_only_its_bounds()
    {
        // The full name avoids a clash with System.Range. A current of 15 lies past the end, so
        // the percentage stops at 1; the length that survives the round trip is 10 - 2 = 8.
        var range = new Hemline.Spare.Range(2, 10) { current = 15 };

        Assert.Equal(1, range.CurrentPercentage);
        Assert.DoesNotContain("current", Json.Write(range));
        Assert.Equal(8, Json.Read<Hemline.Spare.Range>(Json.Write(range)).length);
    }

    [Fact]
    public void Every_task_ends_once()
    {
        using var run = new Run().Boot();
        var tasks = run.Application.TaskFactory;
        var endings = new List<TaskEnding>();
        // As an iterator this runs nothing until it is first advanced, so even Fails(0) throws
        // inside the task and not in the call that builds it.
        IEnumerator Fails(int frames)
        {
            for (; frames > 0; frames--)
                yield return null;
            throw new InvalidOperationException();
        }

        tasks.FromEnumerableAction(() => Fails(0)).Start(endings.Add);
        // Nothing here completes the loading, so the limit of 0 is what ends it.
        tasks.FromAsyncOperation(new SceneLoading()).Start(endings.Add, 0);
        tasks.FromPredicate(() => false).Start(endings.Add).Cancel();
        tasks.FromEnumerableAction(() => Fails(3)).Start(endings.Add);
        tasks.Serialize([tasks.GetWaiter(.5f, 2), tasks.NullTask]).Start(endings.Add);
        var nobodys = run.Application.AssetManager.LoadResource<string>("styles/palette.xml");
        run.Step(60);
        Assert.True(nobodys.IsDone);
        tasks.Serialize([nobodys, nobodys]).Start(endings.Add); // a resource that was there early still has its turn
        run.Step(5);

        // Six starts with a listener give six endings, in the order in which they happened; a task
        // reporting twice would lengthen the list.
        Assert.Equal(
            [
                TaskEnding.Exception,
                TaskEnding.Timeout,
                TaskEnding.Cancelled,
                TaskEnding.Exception,
                TaskEnding.Done,
                TaskEnding.Done,
            ],
            endings
        );
    }
}
