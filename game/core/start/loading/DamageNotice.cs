/*
 * Turns up to two damage reports, for the progress and for the settings, into one popup with a
 * line of text for each and the paths of the files that were kept. Show is the way in: it opens
 * the popup and hands both reports to Fill.
 */
namespace Hemline;

/// <summary>Tells the player which of her files was damaged, what the game did about it, and where the old file lies.</summary>
public sealed class DamageNotice : GameGenericPopupBase
{
    const string View = "start/DamageNotice";

    [Bind]
    Label text = null!;

    [Bind]
    Node place = null!;

    [Bind]
    Label files = null!;

    /// <summary>Null when all was well.</summary>
    public static DamageNotice? Show(Damage? progress, Damage? settings)
    {
        if (progress is null && settings is null)
            return null;
        // This can give null as well, so a caller can't take null as proof that nothing was
        // damaged.
        var notice = ShowPopup<DamageNotice>(View);
        notice?.Fill(progress, settings);
        return notice;
    }

    void Fill(Damage? progress, Damage? settings)
    {
        // A report that is null yields a null key, which OfType drops below. With restored
        // progress and sound settings only "saving_restored" is left, without an empty line.
        // Settings know no text for SetBack; it falls under "saving_settings_lost".
        string?[] keys =
        [
            progress?.Recovery switch
            {
                null => null,
                Recovery.Restored => "saving_restored",
                Recovery.SetBack => "saving_set_back",
                _ => "saving_lost",
            },
            settings?.Recovery switch
            {
                null => null,
                Recovery.Restored => "saving_settings_restored",
                _ => "saving_settings_lost",
            },
        ];
        string?[] kept = [progress?.Kept, settings?.Kept];
        text.Value = string.Join('\n', keys.OfType<string>().Select(Language.Get));
        files.Value = string.Join('\n', kept.OfType<string>());
        place.Active = files.Value != "";
        Log.Plain($"told: {text.Value}");
    }

    static void Sample(DamageNotice notice) =>
        notice.Fill(
            new(
                Recovery.Restored,
                "/home/ann/.local/share/hemline/DB/game.db.damaged-20260301-090000"
            ),
            null
        );
}
