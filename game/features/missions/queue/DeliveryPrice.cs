/*
 * Prices the rest of a delivery's wait, by the minute in cash or by steps in gems, with zero as
 * the floor.
 */
namespace Hemline;

/// <summary>What it takes to cut a delivery short.</summary>
public static class DeliveryPrice
{
    const int GemsBeyondTheList = 22;

    public static readonly TimeSpan VideoSaves = TimeSpan.FromMinutes(30);

    public static int Of(TimeSpan left, bool inGems) =>
        Math.Max(0, inGems ? Gems(left.TotalMinutes) : Cash((float)left.TotalMinutes));

    static int Cash(float minutes) =>
        (int)MathF.Ceiling(minutes * GameGLDConfig.SPECAIL_DELIVERY_PRE_MIN_COST);

    /// <summary>
    /// Lowest price among the steps whose limit is strictly above the minutes left; with none, Min
    /// gives null and the constant applies.
    /// </summary>
    static int Gems(double minutes) =>
        GameGLDConfig.DELIVERY_SPEED_UP.Where(step => minutes < step.x).Min(step => (int?)step.y)
        ?? GemsBeyondTheList;
}
