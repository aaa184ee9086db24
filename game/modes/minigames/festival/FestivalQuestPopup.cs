namespace Hemline;

/// <summary>
/// Tells how much of the festival's currency to gather for its collection, and how long there is. On the eve it announces the festival.
/// </summary>
public sealed class FestivalQuestPopup : OfferPopup
{
    readonly Ticker ticker = new(1);

    [Bind]
    Label m_TxtTime = null!,
        m_SnowText = null!;

    [Bind]
    Node m_Eve = null!,
        m_Quest = null!;

    [Bind]
    CollectionFigure models = null!;

    bool isEve;

    public static FestivalQuestPopup? Create() =>
        ShowPopup<FestivalQuestPopup>(nameof(FestivalQuestPopup));

    protected override void Init()
    {
        base.Init();
        isEve = FestivalFeature.TimeUntil > TimeSpan.Zero;
        m_Eve.Active = isEve;
        m_Quest.Active = !isEve;
        m_SnowText.Value = $"{GameGLDConfig.FESTIVAL_CURRENCY_NOTI_LOWER_LIMIT}";
        models.Show(CatalogsBrandID.Festival, everything: true);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsRegistered || !ticker.IsDue(World))
            return;
        var left = isEve ? FestivalFeature.TimeUntil : FestivalFeature.TimeLeft;
        m_TxtTime.Value = HomeRightBaseButtonControl.DaysOrHours(left);
        if (left < TimeSpan.Zero)
            CloseBtnClick();
    }
}
