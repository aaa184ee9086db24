/*
 * Holds the career records against sample files, once by reading and writing a whole file and once
 * by comparing the keys of a newly made record. Sorted turns JSON into text that does not depend
 * on the order of the keys.
 */
using Newtonsoft.Json.Linq;

namespace Tests;

public class RecordTests
{
    static string State(string name) =>
        File.ReadAllText(Path.Combine(Files.Root, "tests", "states", name));

    [Theory]
    [InlineData("career.json", typeof(GameGLDStateData))]
    [InlineData("career2.json", typeof(GameGLDStateData2))]
    public void A_career_with_every_key_reads_back_unchanged(string file, Type type)
    {
        GameGLDControl.SetInstance(null);
        var written = JToken.Parse(Json.Write(Json.Read(State(file), type)));

        Assert.Equal(Sorted(JToken.Parse(State(file))), Sorted(written));
    }

    /// <summary>
    /// Compares names at the top level only; values and nested keys may differ.
    /// </summary>
    [Theory]
    [InlineData(typeof(GameGLDStateData), "career.json")]
    [InlineData(typeof(GameGLDStateData2), "career2.json")]
    public void A_new_record_has_the_same_keys(Type type, string file) =>
        Assert.Equal(
            JObject.Parse(State(file)).Properties().Select(p => p.Name).Order(),
            JObject
                .Parse(Json.Write(Activator.CreateInstance(type)))
                .Properties()
                .Select(p => p.Name)
                .Order()
        );

    /// <summary>
    /// Sorts the keys at every depth but leaves arrays in order, since there the order is part of
    /// the data. {"b":1,"a":[2]} becomes {a:[2], then b:1} on a new line.
    /// </summary>
    static string Sorted(JToken token) =>
        token switch
        {
            JObject map => "{"
                + string.Join(
                    ",\n",
                    map.Properties().OrderBy(p => p.Name).Select(p => $"{p.Name}:{Sorted(p.Value)}")
                )
                + "}",
            JArray list => $"[{string.Join(',', list.Select(Sorted))}]",
            _ => token.ToString(Newtonsoft.Json.Formatting.None),
        };
}
