/*
 * Builds the names under which the pictures, music and animators of venues and clients are stored,
 * and looks up venue texts in the current language. The paths are only put together here, not
 * checked for existence, while a venue without a row in the table yields an empty text.
 */
namespace Hemline;

/// <summary>The texts and resources of venues and clients, by name.</summary>
public static class InherentDataExtension
{
    public static string GetVenueName(this VenueType venue) =>
        GLDSync.Venue.GetVenueBean(venue) is { } row ? Language.Get(row.VenueName) : "";

    public static string GetVenueDesc(this VenueType venue) =>
        GLDSync.Venue.GetVenueBean(venue) is { } row ? Language.Get(row.VenueDesc) : "";

    public static string GetVenueResPath(this VenueType venue, bool pIsMini) =>
        (pIsMini ? "venue/mini_" : "venue/big_") + Name(venue);

    public static string GetVenueDbResPath(this VenueType venue) => "db/" + Name(venue);

    public static string GetVenueBgmResPath(this VenueType venue) => "bgm/" + Name(venue);

    public static string GetVenueAnimator(this VenueType venue) => "animtor_" + Name(venue);

    /// <param name="type">1 her face, 2 the ground behind it, 3 all of her.</param>
    public static string GetClientImage(this GameGLDClientBean client, int type) =>
        type switch
        {
            1 => $"client_avatar_{client.ClientIndex:D2}",
            2 => $"client_avatar_bg_{client.ClientIndex:D2}",
            3 => $"client_preview_{client.ClientIndex:D2}",
            _ => "",
        };

    /// <summary>
    /// Resource names count from 1 and the enum's values from 0, so value 2 becomes venue3, and its
    /// small picture venue/mini_venue3. Reordering the enum would therefore change which resources
    /// a venue gets.
    /// </summary>
    static string Name(VenueType venue) => $"venue{(int)venue + 1}";
}
