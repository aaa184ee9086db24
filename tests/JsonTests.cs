/*
 * Pins down the JSON form of the game's data: what Json writes, what it restores, and how it
 * reports faults. The nested classes each gather awkward members, and the tests send them through
 * Json.Copy, Write, Read, Fill and ReadRows. The defaults in these classes matter, since a value
 * that differs from its default shows that it was really read, and one that equals it shows that
 * it was left alone.
 */
using Newtonsoft.Json;
using SkiaSharp;

namespace Tests;

public class JsonTests
{
    /// <summary>
    /// A negative number and a gap, so the number itself has to be written: Sad appears as -2.
    /// </summary>
    enum Mood
    {
        Sad = -2,
        Merry = 3,
    }

    sealed class Part
    {
        public int Number;
        /// <summary>
        /// Three zeros stand here before reading. A reader that appended would turn [1,2] into five
        /// entries, and the second text in the round trip would differ.
        /// </summary>
        public List<int> List = [0, 0, 0];
    }

    sealed class Record
    {
        public int Total { get; private set; } = 7;
        public string Text = "kept";
        public Mood Mood;
        public DateTime Time;
        public Part Part = new();
        public Dictionary<string, Part> Parts = [];
        public SKColor Tint = SKColors.Red;
        /// <summary>
        /// Without a setter it is written but cannot be read: the text with Total 1 and Twice 5
        /// must be accepted all the same.
        /// </summary>
        public int Twice => Total * 2;

        [JsonIgnore]
        public string Secret = "";

        /// <summary>
        /// The attribute brings a private field into the text, which a private field without it
        /// would not be.
        /// </summary>
        [JsonProperty]
        float hidden = 0.5f;

        public float Hidden() => hidden;
    }

    sealed class Odd
    {
        public float Ratio;
        public decimal Price;
        public HashSet<int> Seen = [];
        public Dictionary<Mood, int> Days = [];
        public int? Paid = 3;
    }

    [Fact]
    public void Sets_decimals_odd_and_missing_numbers_and_maps_by_enumeration_come_back()
    {
        var odd = Json.Copy(
            new Odd
            {
                Ratio = float.NaN,
                Price = 1.25m,
                Seen = [3, 5],
                Days = { [Mood.Sad] = 2 },
                Paid = null,
            }
        );

        // Tuples compare with Equals, for which NaN equals NaN; with == this could not hold.
        Assert.Equal((float.NaN, 1.25m, 2), (odd.Ratio, odd.Price, odd.Days[Mood.Sad]));
        Assert.Equal([3, 5], odd.Seen);
        // The default is 3, so null must have been written and read, not left out.
        Assert.Null(odd.Paid);
    }

    [Fact]
    public void A_record_reads_back_what_it_wrote()
    {
        var record = new Record
        {
            Mood = Mood.Sad,
            Time = new(2021, 3, 15, 14, 30, 0),
            Parts =
            {
                ["a"] = new() { Number = 4, List = [1, 2] },
            },
        };
        string text = Json.Write(record);

        Assert.Equal(
            """{"Text":"kept","Mood":-2,"Time":"03/15/2021 14:30:00","Part":{"Number":0,"List":[0,0,0]},"Parts":{"a":{"Number":4,"List":[1,2]}},"Tint":{"r":1.0,"g":0.0,"b":0.0,"a":1.0},"hidden":0.5,"Total":7,"Twice":14}""",
            text
        );
        // Record has no equality of its own, so the two texts are compared instead of the objects.
        Assert.Equal(text, Json.Write(Json.Read<Record>(text)));
    }

    [Fact]
    public void Reading_keeps_what_is_missing_and_skips_what_it_does_not_know()
    {
        var record = Json.Read<Record>(
            """{"Total":1,"text":"wrong case","Twice":5,"New":{"a":[1]},"hidden":2}"""
        )!;

        Assert.Equal((1, "kept", 2f), (record.Total, record.Text, record.Hidden()));
    }

    [Fact]
    public void Filling_keeps_the_objects_that_others_hold()
    {
        var record = new Record { Parts = { ["a"] = new(), ["gone"] = new() } };
        var (part, list, entry) = (record.Part, record.Part.List, record.Parts["a"]);

        Json.Fill(record, """{"Part":{"List":[5]},"Parts":{"a":{"Number":2}}}""");

        Assert.Same(part, record.Part);
        Assert.Same(list, record.Part.List);
        // Single also proves that "gone", which the text does not name, was taken out of the map,
        // while "a" kept its object.
        Assert.Same(entry, Assert.Single(record.Parts).Value);
        Assert.Equal([5], list);
        Assert.Equal(2, entry.Number);
    }

    [Theory]
    [InlineData("{\"Total\":\"x\"}", "Total")]
    [InlineData("{\"Part\":{\"List\":[1,2.5]}}", "Part.List[1]")]
    [InlineData("{\"Time\":\"soon\"}", "Time")]
    [InlineData("{\"Total\":1", "line 1")]
    public void A_fault_names_its_place(string text, string place) =>
        Assert.Contains(
            place,
            Assert.ThrowsAny<JsonException>(() => Json.Read<Record>(text)).Message
        );

    [Fact]
    public void One_damaged_row_costs_only_itself()
    {
        var faults = new List<int>();
        var rows = Json.ReadRows<Part>(
            "[{\"Number\":1},\n{\"Number\":{\"a\":[2]},\"List\":[]},\n{\"Number\":3}]",
            (line, _) => faults.Add(line)
        );

        Assert.Equal([1, 3], rows.Select(r => r.Number));
        Assert.Equal([2], faults);
    }
}
