/*
 * Moves the game's clock by storing an offset in seconds, which separates the game's date from the
 * real one. Setting a date computes the offset from six numbers, and clearing it puts 0 back. The
 * fields are filled with the game's current time, so a single part can be changed alone.
 */
namespace Hemline;

sealed class ClockCheats : Cheats
{
    public override CheatPage Page => CheatPage.Clock;

    public override IEnumerable<Cheat> Rows =>
        [
            new(
                nameof(DateOffset),
                "Set the date",
                DateOffset,
                Now("year", "yyyy"),
                Now("month", "MM"),
                Now("day", "dd"),
                Now("hour", "HH"),
                Now("min", "mm"),
                Now("sec", "ss")
            )
            {
                IsGated = true,
            },
            new(
                "ClearDateOffset",
                "Back to the real date",
                Silent(static _ => GameGlobalData.DateNowOff = 0)
            ),
        ];

    static CheatField Now(string hint, string form) => new(hint, GameGlobalData.Now.ToString(form));

    static string DateOffset(string[] words)
    {
        int[] n = Array.ConvertAll(
            words,
            static word => Number(word, "ERROR : please input a number")
        );
        // The old offset is taken out first, so offsets do not add up. With 3600 in force at a
        // shown 13:00, real time is 12:00, and entering 12:30 stores 1800.
        var real = GameGlobalData.Now.AddSeconds(-GameGlobalData.DateNowOff);
        try
        {
            double offset = (new DateTime(n[0], n[1], n[2], n[3], n[4], n[5]) - real).TotalSeconds;
            // The cast drops fractions of a second and throws beyond about 68 years either way.
            // Month 13 already fails in the constructor, and both end in the same refusal.
            GameGlobalData.DateNowOff = checked((int)offset);
            return $"Success! Date offset is {offset}seconds.";
        }
        catch (Exception fault) when (fault is ArgumentOutOfRangeException or OverflowException)
        {
            throw new CheatRefusal("ERROR : 请填个合法的时间");
        }
    }
}
