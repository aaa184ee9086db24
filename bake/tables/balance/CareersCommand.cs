using Hemline;

namespace Bake;

/// <summary>Fifty careers through cash, energy and levels: where players get stuck, go without or drown in money.</summary>
sealed class CareersCommand : Command
{
    const int Careers = 50;
    const int MostDays = 90;

    public override string Name => "careers";

    public override int Run(Content content, string[] args)
    {
        Engine.Log.Output = TextWriter.Null;
        Files.Data = Directory.CreateTempSubdirectory("hemline-careers-").FullName;
        TableSource.Use(content);
        var all = new List<Career>();
        for (int number = 0; number < Careers; number++)
        {
            Settings.DeleteAll();
            Chance.Seed = number;
            var career = new Career(new(2026, 3, 1, 8, 0, 0));
            for (
                int day = 0;
                day < MostDays && !career.Game.MissionUnit.isFinishAllMiision();
                day++
            )
                career.PlayDay(Visits(number), number % 2 == 0);
            career.Levels.Add(
                (
                    career.Game.MissionUnit.GetCurLevel(),
                    (int)(career.Now - new DateTime(2026, 3, 1)).TotalDays,
                    career.Game.RoleProfileUnit.MainRoleCurrencyAmount
                )
            );
            all.Add(career);
        }
        Directory.Delete(Files.Data, true);

        Console.WriteLine("level   day (first, middle, last)   cash (least, middle, most)");
        foreach (var level in all.SelectMany(career => career.Levels).GroupBy(l => l.Level))
        {
            int[] ends = level.Select(l => l.Day).Order().ToArray();
            int[] cash = level.Select(l => l.Cash).Order().ToArray();
            Console.WriteLine(
                $"{level.Key, 5} {ends[0], 7} {ends[ends.Length / 2], 7} {ends[^1], 7} {cash[0], 13} {cash[cash.Length / 2], 7} {cash[^1], 7}"
            );
        }
        Console.WriteLine(
            "free gems a day: "
                + string.Join(
                    ", ",
                    GemIncome.PerDay().Select(source => $"{source.Source} {source.Gems:F1}")
                )
        );
        Console.WriteLine(
            $"gems earned in a day: {all.Average(career => career.GemsEarned / (career.Now - new DateTime(2026, 3, 1)).TotalDays):F1}"
                + $"; at the end: energy {all.Average(career => career.Game.gldStateModel.Energy.GetEnergy()):F0}"
        );
        ShowKinds(all);
        ShowCalls(all);
        int late = ShowCollections(all);
        Show(
            "out of energy at",
            all.SelectMany(career => career.Tired).Order().Select(level => $"level {level}")
        );
        int stuck = Show("no clothes for", all.SelectMany(career => career.Stuck));
        Show("no money for", all.SelectMany(career => career.Poor));
        int open = all.Count(career => !career.Game.MissionUnit.isFinishAllMiision());
        Console.WriteLine($"{Careers} careers, {open} not at their end after {MostDays} days");
        return stuck + open + late > 0 ? 1 : 0;
    }

    /// <summary>How fast each kind of player rises, and how many modes call her before a client does.</summary>
    static void ShowKinds(List<Career> all)
    {
        int[] levels = [3, 5, 7, 9, 12];
        Console.WriteLine(
            $"visits a day   level {string.Join(", ", levels)} reached on day   end on day   modes' calls in a row: how many rows of 1, 2, 3…"
        );
        foreach (var kind in all.Index().GroupBy(entry => Visits(entry.Index)))
        {
            var careers = kind.Select(entry => entry.Item).ToList();
            var days = levels.Select(level => Middle(level - 1));
            var rows = careers
                .SelectMany(career => RowsOfModes(career.Calls))
                .CountBy(length => length)
                .OrderBy(row => row.Key)
                .Select(row => $"{row.Key}: {row.Value / (double)careers.Count:F1}");
            Console.WriteLine(
                $"{kind.Key, 12}   {string.Join(", ", days), -31} {Middle(GLDSync.Level.MaxLevel), 10}   {string.Join("  ", rows)}"
            );

            int Middle(int ended) =>
                careers
                    .Select(career => career.Levels.Find(level => level.Level == ended).Day)
                    .Order()
                    .ElementAt(careers.Count / 2);
        }
    }

    static int Visits(int career) => 1 + career % 5;

    /// <summary>How many modes call one after the other in one visit.</summary>
    static IEnumerable<int> RowsOfModes(List<(int Visit, int Level, MissionType Caller)> calls)
    {
        int row = 0,
            visit = 0;
        foreach (var call in calls)
        {
            if (row > 0 && (IsClient(call) || call.Visit != visit))
            {
                yield return row;
                row = 0;
            }
            visit = call.Visit;
            if (!IsClient(call))
                row++;
        }
        if (row > 0)
            yield return row;
    }

    /// <summary>The phone belongs to the clients: events may not drown them.</summary>
    static void ShowCalls(List<Career> all)
    {
        Console.WriteLine("level   clients' calls   others' calls (of one career)   the others");
        foreach (var level in all.SelectMany(career => career.Calls).GroupBy(call => call.Level))
        {
            double clients = level.Count(IsClient) / (double)Careers,
                others = level.Count() / (double)Careers - clients;
            var kinds = level
                .Where(call => !IsClient(call))
                .CountBy(call => call.Caller)
                .OrderByDescending(kind => kind.Value)
                .Select(kind => $"{kind.Key} {kind.Value / (double)Careers:F1}");
            Console.WriteLine(
                $"{level.Key, 5} {clients, 16:F1} {others, 15:F1}                   {string.Join(", ", kinds)}"
            );
        }
        Console.WriteLine(
            "played to the end in one career: "
                + string.Join(
                    ", ",
                    all.SelectMany(career => career.Played)
                        .GroupBy(mode => mode.Key)
                        .Select(mode => $"{mode.Key} {mode.Average(m => m.Value):F1}")
                )
        );
    }

    static bool IsClient((int Visit, int Level, MissionType Caller) call) =>
        call.Caller == MissionType.Normal;

    /// <summary>Answers how many of those who come twice a day had no whole collection after a week.</summary>
    static int ShowCollections(List<Career> all)
    {
        foreach (var visits in all.Index().GroupBy(entry => Visits(entry.Index)))
        {
            int[] days = visits.Select(entry => entry.Item.FirstCollection).Order().ToArray();
            Console.WriteLine(
                $"first collection with {visits.Key} visits a day: day {days[0]} to {days[^1]}"
            );
        }
        return all.Where((career, i) => Visits(i) == 2)
            .Count(career => career.FirstCollection is 0 or > 7);
    }

    static int Show(string title, IEnumerable<string> lines)
    {
        var groups = lines.GroupBy(line => line).OrderByDescending(g => g.Count()).ToList();
        foreach (var group in groups.Take(20))
            Console.WriteLine($"{title} {group.Key} ({group.Count()} times)");
        return groups.Count;
    }
}
