using Engine;

namespace Bake;

/// <summary>Where the designers' tabs come from: CSV files in a folder, or the spreadsheet as it is published.</summary>
sealed class Spreadsheet
{
    /// <summary>The block of content/tables/tabs.txt that names the address.</summary>
    public const string Block = "published";

    readonly string? folder;
    readonly string? address;
    readonly Dictionary<string, string> ids;

    /// <param name="from">A folder or an address; null for the one that the content names.</param>
    public Spreadsheet(Content content, string? from)
    {
        var block = TextLine.Read(content, TabLayout.File).Find(line => line.Name == Block);
        ids = block?.Inside.ToDictionary(line => line.Name, line => line.Words[^1]) ?? [];
        if (from?.Contains("://") == false)
            folder = Path.GetFullPath(from);
        else
            address = from ?? (block?.Words is [_, var place] ? "https://" + place : null);
    }

    public bool IsThere => address is not null || Directory.Exists(folder);

    /// <summary>The tab as CSV text; null when there is none, which is told where one was to be expected.</summary>
    public string? Read(string table)
    {
        if (folder is not null)
            return Path.Combine(folder, table + ".csv") is var file && File.Exists(file)
                ? File.ReadAllText(file)
                : null;
        if (!ids.TryGetValue(table, out string? id))
        {
            Console.WriteLine($"[GLD Sync] {table} GoogleSheetSharePath is null");
            return null;
        }
        Console.WriteLine($"[GLD Sync] {table} - begin download ...");
        Web.IsPrompt = true;
        var reply = Web.Get($"{address}?gid={id}&single=true&output=csv");
        Console.WriteLine(
            reply.Error is { } error
                ? $"[GLD Sync] {table} error:{error}"
                : $"[GLD Sync] {table} - download finish!"
        );
        if (reply is { Error: null, Text: "" })
            Console.WriteLine($"[GLD Sync] {table} data is null");
        return reply is { Error: null, Text: { Length: > 0 } text } ? text : null;
    }
}
