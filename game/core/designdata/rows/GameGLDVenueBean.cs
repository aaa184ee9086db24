/*
 * Ties a venue type to the text keys of its name and description.
 */
namespace Hemline;

public sealed class GameGLDVenueBean
{
    public VenueType Type;

    [TextKey("name")]
    public string VenueName = "";

    [TextKey("about")]
    public string VenueDesc = "";
}
