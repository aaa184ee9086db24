namespace Hemline;

/// <summary>A country's name, and its three codes.</summary>
public sealed class ISO3166Country(string name, string alpha2, string alpha3, int numericCode)
{
    public string Name { get; set; } = name;
    public string Alpha2 { get; set; } = alpha2;
    public string Alpha3 { get; set; } = alpha3;
    public int NumericCode { get; set; } = numericCode;
}

/// <summary>The countries of ISO 3166-1, from content/config/countries.txt.</summary>
public static class ISO3166
{
    public static IReadOnlyList<ISO3166Country> Collection
    {
        get => field ??= Read();
        set;
    }

    public static ISO3166Country? FromAlpha2(string alpha2) =>
        Collection.FirstOrDefault(country => country.Alpha2 == alpha2);

    static List<ISO3166Country> Read() =>
        [
            .. (Files.Text("config/countries.txt") ?? "")
                .Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
                .Where(static line => line[0] != '#')
                .Select(static line => line.Split(' ', 4))
                .Select(static words => new ISO3166Country(
                    words[3],
                    words[0],
                    words[1],
                    int.Parse(words[2])
                )),
        ];
}
