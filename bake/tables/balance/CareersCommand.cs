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
        Show(
            "out of energy at",
            all.SelectMany(career => career.Tired).Order().Select(level => $"level {level}")
        );
        int stuck = Show("no clothes for", all.SelectMany(career => career.Stuck));
        Show("no money for", all.SelectMany(career => career.Poor));
        int open = all.Count(career => !career.Game.MissionUnit.isFinishAllMiision());
        Console.WriteLine($"{Careers} careers, {open} not at their end after {MostDays} days");
        return stuck + open > 0 ? 1 : 0;
    }

    static int Show(string title, IEnumerable<string> lines)
    {
        var groups = lines.GroupBy(line => line).OrderByDescending(g => g.Count()).ToList();
        foreach (var group in groups.Take(20))
            Console.WriteLine($"{title} {group.Key} ({group.Count()} times)");
        return groups.Count;
    }
}
