namespace Hemline;

public sealed class GameGLDBagMinigameData
{
    int entries;

    public bool IsTimerStarted;
    public bool IsFirstFlowShowed;

    /// <summary>A round is paid, and has neither paid itself nor been lost.</summary>
    public bool IsRoundOpen;

    /// <summary>Layouts still to be dealt.</summary>
    public List<int> BagAllBeansList = [];

    /// <summary>Tickets.</summary>
    public int LeftEntries
    {
        get => entries;
        set => entries = Math.Max(value, 0);
    }
}
