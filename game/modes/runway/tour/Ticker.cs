namespace Hemline;

/// <summary>Paces a countdown from a view's updates. Unlike a routine it goes on after another popup has hidden the view for a while.</summary>
public sealed class Ticker(double seconds)
{
    double checkTime;

    /// <summary>True at the first question, and then once in every period.</summary>
    public bool IsDue(World world)
    {
        if (world.Time < checkTime)
            return false;
        checkTime = world.Time + seconds;
        return true;
    }
}
