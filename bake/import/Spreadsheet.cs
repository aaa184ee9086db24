using Engine;

namespace Bake;

/// <summary>Where the designers' tabs come from: CSV files in a folder, or the spreadsheet as it is published.</summary>
sealed class Spreadsheet
{
    /// <summary>The block of content/tables/tabs.txt that names the address.</summary>
    public const string Block = "published";

    readonly Content content;
    readonly string? folder;
    readonly string? address;
    readonly Dictionary<string, string> ids;

    /// <param name="from">A folder or an address; null for the one that the content names.</param>
    public Spreadsheet(Content content, string? from)
    {
        this.content = content;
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
        if (reply.Error is { } error)
            content.Report($"[GLD Sync] {table} error", error);
        else
            Console.WriteLine(
                $"[GLD Sync] {table} {(reply.Bytes is [] ? "data is null" : "- download finish!")}"
            );
        return reply is { Error: null, Bytes: not [] } ? reply.Text : null;
    }
}
