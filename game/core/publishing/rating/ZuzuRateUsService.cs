/*
 * Decides from stored settings and a points counter whether the rating question may appear. Both
 * satisfaction methods check for a new version, raise the points and ask ShouldShow, while
 * ShouldShowRateUs asks the same and sets the points to 0 on a yes. Show stores the time that
 * starts the cool-down, and NeverShow stores a flag that ends the asking.
 */
using System.Globalization;

namespace Hemline;

/// <summary>When the player may be asked for a rating: when she is pleased, not twice in a few minutes, and never after she said so.</summary>
public sealed class ZuzuRateUsService(QXPRateUs rateUs) : IZuzuService
{
    const string PLAYER_PREFS_NEVER = "QXPRateUsNeverShow",
        Points = "satisfactionPoints",
        LastDisplayed = "lastDisplayed",
        LastVersion = "lastUpdatedVersion";
    /// <summary>
    /// Points are refused when below this, so at 0 a count of 0 already passes.
    /// </summary>
    const int Threshold = 0;
    static readonly TimeSpan CoolDown = TimeSpan.FromMinutes(3);

    int satisfactionPoints = Settings.GetInt(Points);

    /// <summary>
    /// A missing or unreadable time counts as the earliest date, so the cool-down is long over.
    /// </summary>
    static DateTime Displayed =>
        DateTime.TryParse(
            Settings.GetText(LastDisplayed),
            CultureInfo.InvariantCulture,
            out var time
        )
            ? time
            : DateTime.MinValue;

    public bool SmallSatisfactionPointReached()
    {
        ResetForNewVersion();
        satisfactionPoints++;
        return ShouldShow();
    }

    public bool LargeSatisfactionPointReached()
    {
        ResetForNewVersion();
        satisfactionPoints = Threshold + 1;
        return ShouldShow();
    }

    /// <summary>A yes uses the points up.</summary>
    public bool ShouldShowRateUs()
    {
        if (!ShouldShow())
            return false;
        Settings.Set(Points, satisfactionPoints = 0);
        return true;
    }

    public void Show()
    {
        Rest();
        // Saved before the button is called, so the cool-down is kept whatever that call leads to.
        Settings.Save();
        rateUs.Button();
    }

    static void Rest() =>
        Settings.Set(LastDisplayed, Clock.Now.ToString(CultureInfo.InvariantCulture));

    public void NeverShow()
    {
        Settings.Set(PLAYER_PREFS_NEVER, 1);
        Settings.Save();
    }

    public object GetImplementation() => this;

    bool ShouldShow()
    {
        if (Displayed > Clock.Now)
            Rest(); // the clock went back: nobody waits for it to catch up
        // The first reason that applies wins and is logged; null means yes. Shown at 12:00, the
        // question is refused at 12:02 and passes the cool-down at 12:03. If Rest has just run,
        // the cool-down refuses this call.
        string? against =
            Settings.GetInt(PLAYER_PREFS_NEVER) == 1 ? "_neverShow = true"
            : Clock.Now - Displayed < CoolDown ? "CoolDown is not over"
            : satisfactionPoints < Threshold
                ? $"_satisfactionPoints '{satisfactionPoints}' < _satisfactionPointsThreshold '{Threshold}'"
            : null;
        if (against is not null)
            Log.Plain($"ShouldShow return false since {against}");
        return against is null;
    }

    void ResetForNewVersion()
    {
        int last = Settings.GetInt(LastVersion, -1);
        if (last == -1)
            Log.Warning(
                "[RateUsService] Warning - Could not parse last version updated by rate us service"
            );
        // The dots are dropped, so 1.2.3 becomes 123 and resets the points when the stored number
        // is lower. With nothing stored, last is -1 and the reset happens too. A version with
        // letters cannot be parsed and leaves everything as it was.
        if (
            !int.TryParse(
                Device.Version.Replace(".", ""),
                CultureInfo.InvariantCulture,
                out int version
            )
            || last >= version
        )
            return;
        Settings.Set(LastVersion, version);
        Settings.Set(Points, satisfactionPoints = 0);
    }
}
