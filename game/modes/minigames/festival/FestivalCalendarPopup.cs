namespace Hemline;

/// <summary>A present for each day of the festival. Missed days can be made up, each dearer than the one before.</summary>
public sealed class FestivalCalendarPopup : OfferPopup
{
    const int DaysInRow = 5;

    /// <summary>For developers: the next calendar takes this for today.</summary>
    static DateTime? debugDate;

    [Bind]
    Node m_Content = null!,
        m_Content1 = null!,
        m_Debug = null!;

    [Bind]
    TextInput m_DebugText = null!;

    /// <summary>It claims today's present.</summary>
    protected override bool ClosesByItself => false;

    public static FestivalCalendarPopup? Create() =>
        ShowPopup<FestivalCalendarPopup>("Prefab_FestivalCalendar");

    protected override void Start()
    {
        base.Start();
        m_Debug.Active = GameGlobalData.IsDebugUiVisible;
        var now = debugDate ?? GameGlobalData.Now;
        debugDate = null;
        int missed = 0;
        var days = GLDControl.FestivalUnit.GetCalendarBeans().OrderBy(day => day.ConfigID);
        foreach (var (place, day) in days.Index())
        {
            var row = place < DaysInRow ? m_Content : m_Content1;
            if (FestivalCalendarItemView.Create(day, now, row, missed).IsRemedy)
                missed++;
        }
    }

    /// <summary>After a day was made up, the others offer theirs again.</summary>
    public void RemedyCallback() =>
        Node.Below<FestivalCalendarItemView>().ForEach(static tile => tile.UpdateRemedyUI());

    void SetDateHandler()
    {
        var days = GLDControl.FestivalUnit.GetCalendarBeans();
        if (
            !int.TryParse(m_DebugText.Value, out int wanted)
            || days.ConvertAll(day =>
                    GameGlobalData.FestivalCalenderStartDateTime.AddDays(day.ConfigID - 1)
                )
                .Find(date => date.Day == wanted)
                is not { Ticks: > 0 } date
        )
            return;
        debugDate = date;
        CloseBtnClick();
        Tween.Call(KivoMainController.Instance, 1, static () => Create());
    }
}
