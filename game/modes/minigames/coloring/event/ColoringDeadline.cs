namespace Hemline;

/// <summary>An unfinished picture whose time is up is lost as soon as the player leaves the easel. Whoever risks that is told so first.</summary>
static class ColoringDeadline
{
    /// <summary>So many minutes an easy picture takes, a middle and a hard one: three seconds for each region.</summary>
    static readonly int[] needed = [3, 6, 12];

    /// <summary>The event may end before the picture's own hours are over.</summary>
    public static TimeSpan TimeLeft(ColoringPictureBean picture)
    {
        var unit = GameGLDControl.Instance!.ColoringUnit;
        DateTime[] ends =
        [
            unit.GetPeriodEnd(picture.ConfigBean!.MissionType),
            unit.GetColoringEndTime(),
        ];
        return ends.Min() - GameGlobalData.Now;
    }

    /// <summary>With too little time for the whole picture, it takes a second press. The question may name that time.</summary>
    public static bool Confirms(string question, ColoringPictureBean picture)
    {
        var left = TimeLeft(picture);
        return left.TotalMinutes >= needed[(int)picture.ConfigBean!.MissionType]
            || SecondPress.Confirms(question, picture, left.toCdLabel());
    }
}
