using System.Text;

namespace Bake;

/// <summary>Writes the tables as the designers' spreadsheet has them, each into a CSV file that "import" reads and a spreadsheet opens.</summary>
sealed class ExportCommand : Command
{
    public override string Name => "export";
    public override string Needs => "FOLDER";

    public override int Run(Content content, string[] args)
    {
        int written = 0;
        foreach (var (table, csv) in Tabs.All(content).SelectMany(static tabs => tabs.Write()))
        {
            Oven.Write(Path.Combine(args[0], table + ".csv"), Encoding.UTF8.GetBytes(csv));
            written++;
        }
        Console.WriteLine($"{written} tabs");
        return content.Faults > 0 ? 1 : 0;
    }
}
