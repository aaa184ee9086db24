/*
 * Shows one order, or an empty slot for null, and passes a tap on as a signal with that order.
 * SetData can be called again with another order: it stops the old countdown, fills the labels and
 * starts a routine that rewrites the time once a second until the timer is reached.
 */
using System.Collections;

namespace Hemline;

/// <summary>A slot for one order: where the client goes, what she pays, and how long her clothes still take.</summary>
public sealed class PanelMissionItemView : GameView
{
    [Inject]
    CatalogsData? CatalogsData;

    [Bind]
    Node m_Fill = null!,
        m_Empty = null!;

    [Bind]
    Image m_ContentImage = null!;

    [Bind]
    Label m_VenueText = null!,
        m_TxtCoins = null!,
        m_TxtStars = null!,
        m_TimeText = null!;

    MissionBean? missionBean;
    Routine? countdown;

    public void SetData(MissionBean? order)
    {
        missionBean = order;
        // Otherwise the routine of the previous order would go on writing its time into the same
        // label.
        countdown?.Stop();
        m_Fill.Active = Node.Get<Button>()!.Interactable = order is not null;
        m_Empty.Active = order is null;
        if (order?.ConfigBean is not { } row)
            return;
        m_VenueText.Value = row.VenueType.GetVenueName();
        m_TxtCoins.Value = Figures.Grouped(row.RewardCoins);
        m_TxtStars.Value = Figures.Grouped(row.RewardStars);
        // An order without a venue has no venue picture, so the order's avatar image stands in.
        KivoSprite.SetSprite(
            m_ContentImage,
            row.VenueType == VenueType.None
                ? order.avatarImage
                : row.VenueType.GetVenueResPath(true)
        );
        countdown = StartRoutine(UpdateTimer(order));
    }

    IEnumerator UpdateTimer(MissionBean order)
    {
        while (true)
        {
            m_TimeText.Value = order.TimeLeft().toCdLabel();
            // Tested after the label is written, so the final time is shown too. An order without
            // a timer gets one text and no countdown.
            if (order.Timer?.IsTargetReached != false)
                yield break;
            yield return Wait.Seconds(1);
        }
    }

    public void OnClick()
    {
        if (missionBean is not null)
            CatalogsData?.MissionItemSelectSignal.Dispatch(missionBean);
    }
}
