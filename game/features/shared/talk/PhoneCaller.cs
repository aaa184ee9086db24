namespace Hemline;

/// <summary>Whoever is at the other end of the line.</summary>
/// <param name="Name">Her name as it is shown.</param>
/// <param name="Look">Her face and clothes; a designer has his own.</param>
public sealed record PhoneCaller(GameRoleID Role, string Name, GameGLDClientBean? Look = null)
{
    /// <summary>The picture behind her.</summary>
    public string Place { get; init; } = CallPlaces.PictureOf(Look?.ClientID);

    /// <summary>What is heard while she speaks.</summary>
    public string Music { get; init; } = GameAudioData.BG_Booking;

    public static PhoneCaller Client(GameGLDClientBean? client) =>
        new(GameRoleID.Client, client?.ClientName ?? "", client);

    /// <summary>The designer of the runway events, who calls from the sea.</summary>
    public static PhoneCaller Showman(string name) =>
        new(GameRoleID.TimeLimitDesigner, name)
        {
            Place = "booking_bg_3",
            Music = GameAudioData.BG_Booking_Sea,
        };
}
