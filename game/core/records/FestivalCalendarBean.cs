namespace Hemline;

public sealed class FestivalCalendarBean
{
    public int ConfigID;

    /// <summary>0 open, 1 claimed, 2 claimed as gems; 2 more when it was claimed late.</summary>
    public int state;
}
