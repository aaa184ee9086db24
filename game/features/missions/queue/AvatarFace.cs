namespace Hemline;

/// <summary>What a mission's avatar on the strip shows beside the picture.</summary>
/// <param name="Word">Text key of the tab that comes out when the player can act.</param>
/// <param name="Icon">The tab's sprite.</param>
public sealed record AvatarFace(
    AvatarSign Sign = AvatarSign.None,
    string Word = "game_txt_common_start",
    string Icon = "star"
);

public enum AvatarSign
{
    None,

    /// <summary>A ring that closes, and the tab after that.</summary>
    Countdown,

    /// <summary>The tab.</summary>
    Due,

    /// <summary>A turning ground, until the event is over and its avatar goes.</summary>
    Event,
}
