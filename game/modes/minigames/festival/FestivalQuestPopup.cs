/*
 * Shows the festival's collection with the amount of currency to gather, and closes itself when
 * the festival is over. Init fills in what stays fixed; OnUpdate renews the remaining time
 * whenever the ticker is due.
 */
namespace Hemline;

/// <summary>Tells how much of the festival's currency to gather for its collection, and how long there is.</summary>
public sealed class FestivalQuestPopup : OfferPopup
{
    readonly Ticker ticker = new(1);

    [Bind]
    Label m_TxtTime = null!,
        m_SnowText = null!;

    [Bind]
    CollectionFigure models = null!;

    public static FestivalQuestPopup? Create() =>
        ShowPopup<FestivalQuestPopup>(nameof(FestivalQuestPopup));

    protected override void Init()
    {
        base.Init();
        m_SnowText.Value = $"{GameGLDConfig.FESTIVAL_CURRENCY_NOTI_LOWER_LIMIT}";
        models.Show(CatalogsBrandID.Festival, everything: true);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // The ticker spares the label a rewrite in every frame, so the closing check below also
        // waits for its next beat.
        if (!IsRegistered || !ticker.IsDue(World))
            return;
        m_TxtTime.Value = HomeRightBaseButtonControl.DaysOrHours(FestivalFeature.TimeLeft);
        if (FestivalFeature.TimeLeft < TimeSpan.Zero)
            CloseBtnClick();
    }
}
