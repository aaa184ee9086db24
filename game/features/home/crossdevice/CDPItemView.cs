/*
 * Fills the card from one save. The level is not read from the save but worked out by Reached,
 * which compares the finished orders and covers with the game's own tables; its result feeds the
 * level label, the tape and the dividers. setData may be called again, as it overwrites each label
 * and rebuilds the dividers.
 */
using System.Globalization;

namespace Hemline;

/// <summary>A card that sums up one save: level, balances, date and time played.</summary>
public sealed class CDPItemView : GameView
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    Label m_TextLevel = null!,
        m_TextCash = null!,
        m_TextGem = null!,
        m_TextEnergy = null!,
        m_TextVoucher = null!,
        m_TextTicket = null!,
        m_TextTime = null!,
        m_TextDuration = null!;

    /// <summary>The tape shows how many of the level's orders are done, with a divider between each two.</summary>
    [Bind]
    Tape m_Bar = null!;

    [Bind]
    Node m_LinesRoot = null!;

    public void setData(GLDtoCDPData data)
    {
        var (level, done, count) = Reached(data);
        m_TextLevel.Value = $"{level}";
        // A level without orders shows a full tape, which also avoids dividing zero by zero. Two
        // of five orders give .4.
        m_Bar.Amount = count == 0 ? 1 : (float)done / count;
        ShowDividers(count);

        m_TextCash.Value = Figures.Grouped(data.cash);
        m_TextGem.Value = Figures.Grouped(data.gem);
        m_TextEnergy.Value = $"{data.energy}/{data.maxEnergy}";
        // Widened to long before adding, so that large amounts cannot overflow an int total.
        m_TextVoucher.Value = $"{data.CurVoucherDict.Values.Sum(static amount => (long)amount)}";
        m_TextTicket.Value = $"{data.ticket}";
        // Under another culture the slashes could turn into that culture's own date separator.
        m_TextTime.Value = data.saveTime.ToString("MM/dd/yyyy", CultureInfo.InvariantCulture);
        m_TextDuration.Value = PlayTime(data.duration);
    }

    public static string PlayTime(int seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        // Exactly 24 hours still count as hours, hence the total and not time.Hours, which would
        // be 0 there. 90000 seconds give 1 day, 1 hour, 0 minutes.
        return time.TotalDays > 1
            ? Language.Get("cdp_played_days", time.Days, time.Hours, time.Minutes)
            : Language.Get("cdp_played_hours", (int)time.TotalHours, time.Minutes, time.Seconds);
    }

    /// <summary>Finds the first level that lacks an order or its cover, or else the highest.</summary>
    (int Level, int Done, int Count) Reached(GLDtoCDPData data)
    {
        for (int level = 1; ; level++)
        {
            var missions = GLDControl.MissionUnit.GetMissionsByLevel(level);
            int done = missions.Count(row => data.QueueProgress.ContainsKey(row.MissionID));
            // A cover is only missing if covers can be played, this level has one and the save
            // lacks it.
            bool hasCover =
                !GLDControl.CanPlay(MissionType.Cover)
                || GLDControl.CoverUnit.GetConfigBeanByLevel(level) is not { } cover
                || data.CoverProgress.Contains(cover.ConfigID);
            // The test against MaxLevel is what ends the loop for a complete save. If just the
            // cover is missing, the level is returned with all orders done.
            if (done < missions.Count || !hasCover || level >= GLDControl.RoleProfileUnit.MaxLevel)
                return (level, done, missions.Count);
        }
    }

    void ShowDividers(int count)
    {
        m_LinesRoot.RemoveAllChildren();
        // Each order gets a step, but the last one hides its line: four orders show three
        // dividers.
        for (int i = 0; i < count; i++)
            KivoLoad.Instantiate("CDPLevelStep", m_LinesRoot)!.Find("line")!.Active = i < count - 1;
    }
}
