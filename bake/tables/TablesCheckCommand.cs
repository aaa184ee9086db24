/*
 * Bakes the tables in memory, reads them back through the game's own code and prints row counts
 * and faults. Run first points the game at the sheets with TableSource.Use, since all later steps
 * read through GLDSync.Source. Faults come from two sides, the list gathered here and those
 * reported to Content, and either makes the exit code 1.
 */
using System.Diagnostics;
using Hemline;

namespace Bake;

/// <summary>Lists every table with its rows, and everything that a row names but nobody has.</summary>
sealed class TablesCheckCommand : Command
{
    public override string Name => "tables-check";

    public override int Run(Content content, string[] args)
    {
        Engine.Log.Output = TextWriter.Null;
        TableSource.Use(content);
        Console.WriteLine($"all tables are read in {Measure():F0} ms");
        foreach (var (name, row, variants) in Tables.All)
        foreach (string table in (string[])[name, .. variants.Select(v => $"{name}_{v}")])
            Console.WriteLine(
                $"{table, -32} {Json.ReadRows<object>(GLDSync.Source($"gld/{table}.json")!, Report).Count, 5} rows"
            );
        // ForEach is lazy and switches the test groups as it goes; ToList runs it to the end,
        // where the first groups are set again.
        var faults = TestGroups
            .ForEach(static () => new TableFaults().Find())
            .Concat(PictureFaults.Find(content))
            .ToList();
        foreach (string fault in faults)
            Console.WriteLine(fault);
        Console.WriteLine($"{faults.Count + content.Faults} faults");
        return faults.Count + content.Faults > 0 ? 1 : 0;

        static double Measure()
        {
            // Fetching the texts beforehand bakes them, so the watch times only the parsing.
            var texts = Tables.All.ToDictionary(
                t => $"gld/{t.Name}.json",
                t => GLDSync.Source($"gld/{t.Name}.json")
            );
            GLDSync.Forget();
            var watch = Stopwatch.StartNew();
            foreach (var (name, row, _) in Tables.All)
                Json.Read(texts[$"gld/{name}.json"]!, typeof(List<>).MakeGenericType(row));
            return watch.Elapsed.TotalMilliseconds;
        }

        void Report(int line, string fault) => content.Report($"line {line}", fault);
    }
}
