namespace Bake;

/// <summary>
/// Brings the tables from the designers' spreadsheet into content/tables/: from CSV files in a folder, each named after its table, or from an
/// address. A tab with a fault leaves its table as it was.
/// </summary>
sealed class ImportCommand : Command
{
    public override string Name => "import";

    public override int Run(Content content, string[] args)
    {
        var spreadsheet = new Spreadsheet(content, args.FirstOrDefault());
        if (!spreadsheet.IsThere)
        {
            Console.Error.WriteLine(
                $"import needs a folder with CSV files or an address, as its word or in content/{TabLayout.File}"
            );
            return 1;
        }
        foreach (var tabs in Tabs.All(content))
            tabs.Import(spreadsheet.Read);
        foreach (string file in spreadsheet.Unread)
            content.Report(file, "no table is called so");
        return content.Faults > 0 ? 1 : 0;
    }
}
