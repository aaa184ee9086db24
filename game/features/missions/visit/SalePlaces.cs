namespace Hemline;

/// <summary>Where a client is off to in her new look: her order's venue, or else the place that suits its story.</summary>
public static class SalePlaces
{
    const string Sheet = "rooms/places/orders.csv",
        Anywhere = "street";

    public static string PictureOf(MissionConfigBean order) =>
        order.VenueType != VenueType.None
            ? order.VenueType.GetVenueResPath(false)
            : $"places/{Listed(order.MissionID) ?? Anywhere}";

    static string? Listed(string order) =>
        Csv.Rows(Files.Text(Sheet) ?? "")
            .Select(row => row.Cells)
            .FirstOrDefault(cells => cells is [_, var orders] && orders.Split(' ').Contains(order))
            ?[0];
}
