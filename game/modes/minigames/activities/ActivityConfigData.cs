namespace Hemline;

public enum ActivityName
{
    None,
    WheelFrenzy,
}

public enum ActivityProgress
{
    NotBegin,
    Begin,
    End,
}

/// <summary>The time window of an activity on the game's clock, once a month. Both of its ends belong to it.</summary>
public sealed record ActivityItemData(ActivityName ActivityName, int Day, int FromHour, int ToHour)
{
    public DateTime TimeStart => At(FromHour);
    public DateTime TimeEnd => At(ToHour);

    /// <summary>The keys of the texts that would remind the player of it, by their hours.</summary>
    public Dictionary<int, string> Notifications { get; init; } = [];

    public Dictionary<DateTime, string> NotificationDict =>
        Notifications.ToDictionary(note => At(note.Key), note => note.Value);

    DateTime At(int hour) =>
        new DateTime(GameGlobalData.Now.Year, GameGlobalData.Now.Month, Day).AddHours(hour);

    public bool IsEffective => Progress == ActivityProgress.Begin;

    public ActivityProgress Progress =>
        GameGlobalData.Now < TimeStart ? ActivityProgress.NotBegin
        : GameGlobalData.Now <= TimeEnd ? ActivityProgress.Begin
        : ActivityProgress.End;
}

/// <summary>How an activity is presented: its name in analytics, and the view of the popup that announces it.</summary>
public sealed record ActivityPackData(
    ActivityName ActivityName,
    string DDNAKey,
    string TipPopupPath
)
{
    public KivoStoreID StoreID { get; init; } = KivoStoreID.None;
}

/// <summary>The activities that the game knows. They are built in; no table holds them.</summary>
public sealed class ActivityConfigData
{
    public Dictionary<ActivityName, ActivityItemData> GLDData { get; } = [];
    public Dictionary<ActivityName, ActivityPackData> PackData { get; } = [];

    public void InitConfig()
    {
        const ActivityName Frenzy = ActivityName.WheelFrenzy;
        GLDData[Frenzy] = new(Frenzy, Day: 26, FromHour: 16, ToHour: 23)
        {
            Notifications =
            {
                [12] = "Notification_WheelFrenzy_001",
                [16] = "Notification_WheelFrenzy_002",
                [22] = "Notification_WheelFrenzy_003",
            },
        };
        PackData[Frenzy] = new(Frenzy, "WheelFrenzy", "WheelFrenzyTipPopup");
    }

    public ActivityItemData? GetGLDData(ActivityName name) => GLDData.GetValueOrDefault(name);

    public ActivityPackData? GetPackData(ActivityName name) => PackData.GetValueOrDefault(name);
}
