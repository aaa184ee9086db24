using Engine;

namespace Bake;

/// <summary>Where the designers' tabs come from: CSV files in a folder, or the spreadsheet as it is published.</summary>
sealed class Spreadsheet
{
    /// <summary>The block of content/tables/tabs.txt that names the address.</summary>
    public const string Block = "published";

    readonly Content content;
    readonly string? address;

    /// <summary>The tabs' ids below the address, by the tables' names.</summary>
    readonly Dictionary<string, string> ids = [];

    /// <summary>The folder's files that no table has asked for yet, by their names.</summary>
    readonly Dictionary<string, string> files = [];

    /// <param name="from">A folder or an address; null for the one that the content names.</param>
    public Spreadsheet(Content content, string? from)
    {
        this.content = content;
        var block = TextLine.Read(content, TabLayout.File).Find(line => line.Name == Block);
        foreach (var line in block?.Inside ?? [])
            if (!ids.TryAdd(line.Name, line.Words[^1]))
                line.Report($"{line.Name} has an id above already");
        if (from?.Contains("://") != false)
            address = from ?? (block?.Words is [_, var place] ? "https://" + place : null);
        else if (Directory.Exists(from))
            files = Directory
                .GetFiles(from, "*.csv")
                .ToDictionary(file => Path.GetFileNameWithoutExtension(file));
    }

    public bool IsThere => address is not null || files.Count > 0;

    public IEnumerable<string> Unread => files.Values;

    /// <summary>The tab as CSV text; null when there is none, which is told where one was to be expected.</summary>
    public string? Read(string table)
    {
        string? text =
            address is not null ? Download(table)
            : files.Remove(table, out string? file) ? File.ReadAllText(file)
            : null;
        if (text != "")
            return text;
        Console.WriteLine($"[GLD Sync] {table} data is null");
        return null;
    }

    string? Download(string table)
    {
        if (!ids.TryGetValue(table, out string? id))
        {
            Console.WriteLine($"[GLD Sync] {table} GoogleSheetSharePath is null");
            return null;
        }
        Console.WriteLine($"[GLD Sync] {table} - begin download ...");
        Web.IsPrompt = true;
        var reply = Web.Get($"{address}?gid={id}&single=true&output=csv");
        string? error = reply.Error;
        if (reply.Text.TrimStart() is ['<', ..]) // who may not see a spreadsheet is asked to sign in, and that counts as a success
            error ??= "a web page came instead of the tab";
        if (error is not null)
        {
            content.Report($"[GLD Sync] {table} error", error);
            return null;
        }
        Console.WriteLine($"[GLD Sync] {table} - download finish!");
        return reply.Text;
    }
}
