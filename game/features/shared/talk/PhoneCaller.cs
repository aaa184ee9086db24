namespace Hemline;

/// <summary>Whoever is at the other end of the line.</summary>
/// <param name="Name">Her name as it is shown.</param>
/// <param name="Look">Her face and clothes; a designer has his own.</param>
public sealed record PhoneCaller(GameRoleID Role, string Name, GameGLDClientBean? Look = null)
{
    /// <summary>The picture behind her.</summary>
    public string Place
    {
        get => field ??= StoryPlaces.OfCall(Look?.ClientID ?? $"{Role}");
        init;
    }

    /// <summary>The arm without the phone hangs.</summary>
    public const string Calm = "phone-calm";

    static readonly string[] manners = ["phone02", "phone-heart", Calm];

    int Nature => (Look?.ClientID ?? $"{Role}").Sum(letter => letter);

    /// <summary>How she stands while she listens: each caller has a manner of her own, and keeps it.</summary>
    public string Listening => manners[Nature % manners.Length];

    /// <summary>The same beside somebody calm: the two would stand like twins.</summary>
    public string ListeningToCalm => Listening == Calm ? manners[0] : Listening;

    /// <summary>
    /// How the player's character listens to her: not in the same manner, or the two would stand like twins, nor as in the last call.
    /// </summary>
    public string HeardWith(string lately) =>
        manners
            .Append("phone-wait")
            .Where(manner => manner != Listening && manner != lately)
            .ElementAt(Nature % 2);

    /// <summary>What is heard while she speaks.</summary>
    public string Music { get; init; } = GameAudioData.BG_Booking;

    /// <param name="name">If a mission's client calls under another name than her own.</param>
    public static PhoneCaller Client(IMission? mission, string? name = null)
    {
        var client = mission?.ClientBean;
        return new(GameRoleID.Client, name ?? client?.ClientName ?? "", client)
        {
            Place = StoryPlaces.OfCall(client?.ClientID, mission?.MissionID),
        };
    }

    /// <summary>The designer of the runway events, who calls from the sea.</summary>
    public static PhoneCaller Showman(string name) =>
        new(GameRoleID.TimeLimitDesigner, name)
        {
            Place = "booking_bg_3",
            Music = GameAudioData.BG_Booking_Sea,
        };
}
