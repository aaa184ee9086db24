namespace Hemline;

/// <summary>The clock and the switches that anybody may ask, before anything else exists.</summary>
public partial class GameGlobalData
{
    const int FestivalDays = 10;

    /// <summary>Whoever plays in these days meets the festival there; tours do. All others have it at a time of their own.</summary>
    public static readonly DateTime FirstFestival = new(2020, 5, 1);

    /// <summary>The calendar's first day. <see cref="GameGLDFestivalUnit"/> knows the career's own one.</summary>
    public static DateTime FestivalCalenderStartDateTime = FirstFestival;

    public static ABTestGroup ABTest26_Group = ABTestGroup.None;
    public static ABTestGroup ABTest27_Group = ABTestGroup.None;
    public static ABTestGroup ABTest28_Group = ABTestGroup.None;
    public static ABTestGroup ABTest148_Group = ABTestGroup.None;

    /// <summary>The store's other price list.</summary>
    public static bool IAP_Z;

    /// <summary>The time that everything in the game goes by.</summary>
    public static DateTime Now => Clock.Now;

    /// <summary>Seconds by which a developer has moved the clock. Kept for the next start.</summary>
    public static int DateNowOff
    {
        get => Device.IsDeveloper ? Settings.GetInt(nameof(DateNowOff)) : 0;
        set
        {
            Clock.Offset += TimeSpan.FromSeconds(value - DateNowOff);
            Settings.Set(nameof(DateNowOff), value);
            Settings.Save();
        }
    }

    public static bool IsFourCharacters => ABTest26_Group is ABTestGroup.B or ABTestGroup.C;
    public static bool IsSkipWholeDeliveryTime =>
        ABTest26_Group == ABTestGroup.F || Device.Platform != Platform.Phone;
    public static bool IsOutfitNoAccessories => ABTest27_Group == ABTestGroup.H;
    public static bool IsBottleFeature =>
        ABTest28_Group is ABTestGroup.B or ABTestGroup.C or ABTestGroup.D;
    public static bool IsAssignedBottleFeature => ABTest28_Group is ABTestGroup.B or ABTestGroup.D;
    public static bool IsSortedClothesFeature => ABTest28_Group == ABTestGroup.B;
    public static bool IsRightAwayDress => ABTest28_Group == ABTestGroup.G;
    public static bool IsRightAwayMakeup => true;
    public static bool IsOutfitFeature => true;
    public static bool IsForceOnline => true;

    public static long FestivalStartDate => FestivalCalenderStartDateTime.Ticks;
    public static long FestivalEndDate =>
        FestivalCalenderStartDateTime.AddDays(FestivalDays).AddSeconds(-1).Ticks;
    public static bool IsFestival => Now.Ticks >= FestivalStartDate && Now.Ticks <= FestivalEndDate;
}
