namespace Hemline;

/// <summary>The photographs behind people, as the stories of their orders tell. Two sheets list who and what belongs to each place.</summary>
public static class StoryPlaces
{
    const string Calls = "rooms/places/calls.csv",
        Sales = "rooms/places/orders.csv";

    /// <summary>Where somebody phones from: the place that the story names, or else the one where they spend their days.</summary>
    /// <param name="caller">A client, or the role of somebody who is none.</param>
    /// <param name="mission">Null when they call about none.</param>
    public static string OfCall(string? caller, string? mission = null) =>
        Picture(Listed(Calls, 2, mission) ?? Listed(Calls, 1, caller) ?? "highstreet");

    /// <summary>Where a finished look goes.</summary>
    public static string OfSale(MissionConfigBean order) =>
        order.VenueType != VenueType.None
            ? order.VenueType.GetVenueResPath(false)
            : Picture(Listed(Sales, 1, order.MissionID) ?? "street");

    static string Picture(string place) => $"places/{place}";

    static string? Listed(string sheet, int column, string? id) =>
        Csv.Rows(Files.Text(sheet) ?? "")
            .Select(row => row.Cells)
            .FirstOrDefault(cells => cells.Length > column && cells[column].Split(' ').Contains(id))
            ?[0];
}
