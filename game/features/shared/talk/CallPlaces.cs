namespace Hemline;

/// <summary>Where clients call from: the place that the order's story names, or else the one where they spend their days.</summary>
public static class CallPlaces
{
    const string Sheet = "rooms/places/calls.csv",
        Anywhere = "highstreet";

    /// <param name="order">Null when they call about something else.</param>
    public static string PictureOf(string? client, string? order = null) =>
        $"places/{Listed(order, 2) ?? Listed(client, 1) ?? Anywhere}";

    static string? Listed(string? id, int column) =>
        Csv.Rows(Files.Text(Sheet) ?? "")
            .Select(row => row.Cells)
            .FirstOrDefault(cells => cells.Length > column && cells[column].Split(' ').Contains(id))
            ?[0];
}
