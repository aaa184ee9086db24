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
                career.PlayDay(1 + number % 5, number % 2 == 0);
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
            var ends = level.Select(l => l.Day).Order().ToArray();
            var cash = level.Select(l => l.Cash).Order().ToArray();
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
            $"most of them in a row: {all.Max(career => LongestRow(career.Calls.ConvertAll(IsClient)))}"
        );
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

    static bool IsClient((int Day, int Level, MissionType Caller) call) =>
        call.Caller == MissionType.Normal;

    static int LongestRow(List<bool> areClients)
    {
        int longest = 0,
            row = 0;
        foreach (bool isClient in areClients)
            longest = Math.Max(longest, row = isClient ? 0 : row + 1);
        return longest;
    }

    /// <summary>Answers how many of those who come twice a day had no whole collection after a week.</summary>
    static int ShowCollections(List<Career> all)
    {
        foreach (var visits in all.Index().GroupBy(entry => 1 + entry.Index % 5))
        {
            var days = visits.Select(entry => entry.Item.FirstCollection).Order().ToArray();
            Console.WriteLine(
                $"first collection with {visits.Key} visits a day: day {days[0]} to {days[^1]}"
            );
        }
        return all.Where((career, i) => i % 5 == 1)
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
