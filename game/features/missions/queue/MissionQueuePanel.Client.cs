/*
 * Shows a client's order on the queue's page and lets the player shorten its delivery.
 * UpdateNormalMission picks between the wishes of an accepted order and the short cuts of one
 * already ordered. UpdateTimeLabel writes the clock, the tape and the price. Paying ends the wait
 * through Deliver, while a watched video either ends it or moves its target nearer; both then call
 * OnCheckTime so that the page follows the changed timer.
 */
namespace Hemline;

/// <summary>A client's order: her wishes before it is styled, the countdown and its short cuts after.</summary>
public sealed partial class MissionQueuePanel
{
    const string SpeedUpOffer = "gems_for_deliverySpeedUp";

    [Bind]
    List<MissionQueueDemandItem> m_DemandItems = [];

    [Bind]
    Label m_TextExpiredTime = null!;

    [Bind]
    Label m_TextTimeDelivery = null!;

    [Bind]
    Tape m_DeliveryTape = null!;

    [Bind]
    Button m_BtnDeliveryNow = null!;

    [Bind]
    Button m_BtnDeliverySpeed = null!;

    [Bind]
    RvButtonStateControl m_RvButtonStateControl = null!;

    /// <summary>
    /// Keeps the video's impression to one report for the life of this panel.
    /// </summary>
    bool isSendRv;

    /// <summary>
    /// Chooses the currency for the button's icon, its price and the payment alike, so the three
    /// agree.
    /// </summary>
    static bool m_SpeedupGem => !GameGlobalData.IsHideFeatures;

    void UpdateNormalMission(MissionBean order, MissionConfigBean row)
    {
        bool ordered = order.State != MissionState.Accepted;
        if (ordered)
            DDNA.PopUp(SpeedUpOffer, Home, "btnMission", isInitiator: false);
        ChangeState(
            ordered ? State.NormalCd : State.NormalContent,
            Language.Get(row.MissionName),
            order.ClientLine()
        );
        ShowRewards(("cash", row.RewardCoins), ("star", row.RewardStars));
        // Index 0 is the cash because cash is passed first above; keep that order.
        if (row.RewardCoins > 0) // the sale pays more for a dearer outfit
            m_Rewards[0].Value = Language.Get("queue_at_least", m_Rewards[0].Value);
        ShowClient(order, row.VenueType);
        if (ordered)
            ShowShortCuts();
        else
            ShowWishes(order, row);
    }

    void ShowWishes(MissionBean order, MissionConfigBean row)
    {
        // Required wishes come first, so they are the last to be lost if there are more wishes
        // than rows.
        List<DemandBean> wishes =
        [
            .. order.DemandBeans.Where(static demand => demand.isRequired),
            .. order.AnyDemandBeans,
        ];
        // Rows without a wish get null and hide themselves.
        for (int i = 0; i < m_DemandItems.Count; i++)
            m_DemandItems[i].setData(wishes.ElementAtOrDefault(i));
        m_TextExpiredTime.Value = TimeSpan.FromSeconds(row.ExpiredTime).toCdLabel();
        ShowStart("game_txt_common_style_her", MissionEnergy.OfClient(GLDControl));
    }

    void ShowShortCuts()
    {
        m_BtnDeliveryNow.Icon = ResourceManager.Load<Picture>(m_SpeedupGem ? "gem" : "cash");
        m_BtnDeliverySpeed.Value = GameGlobalData.IsSkipWholeDeliveryTime
            ? Language.Get("common_skip")
            : $"−30{Language.Get("game_txt_common_minute_suffix")}";
        if (isSendRv || !m_RvButtonStateControl.IsLocked)
            return;
        isSendRv = true;
        DDNA.RvImpression(VideoOrigin, "rvDelivery");
    }

    void UpdateTimeLabel(MissionBean order)
    {
        var left = order.TimeLeft();
        int price = DeliveryPrice.Of(left, m_SpeedupGem);
        m_TextTimeDelivery.Value = left.toCdLabel();
        m_DeliveryTape.Amount = order.Progress();
        // Only a gem price of zero reads as free; a cash price of zero is written as a figure.
        m_BtnDeliveryNow.Price =
            price == 0 && m_SpeedupGem
                ? Language.Get("game_txt_common_free")
                : Figures.Grouped(price);
    }

    void OnClickDeliverNow()
    {
        // Goes on only while the countdown runs, so a delivery that has already arrived is not
        // paid for.
        if (curMission is not MissionBean { Timer: { IsTargetReached: false } timer } order)
            return;
        DDNA.Ui(
            "click",
            "speedUpDelivery",
            Place,
            "button",
            new() { ["rvImpression"] = KivoMainController.AdsControl?.RVReady == true ? 1 : 0 }
        );
        // Priced again from the time left at the tap, not read back from the button's label.
        var price = new Cost(
            m_SpeedupGem ? CommonRewardType.gem : CommonRewardType.cash,
            DeliveryPrice.Of(order.TimeLeft(), m_SpeedupGem)
        );
        // Skip is handed to Pay rather than called here. When Pay returns false, the button
        // refuses, the money store opens, and no transaction is reported.
        if (!GLDControl.Purse.Pay([price], Skip))
        {
            Moves.Refuse(m_BtnDeliveryNow.Node);
            MainStoreControl.Create(MainStoreType.MoneyStore, SpeedUpOffer, "btnDeliveryNow");
            return;
        }
        // A skip that cost nothing is no transaction.
        if (price.Amount > 0)
            DDNA.Transaction(
                new(
                    true,
                    price.Spent,
                    null,
                    [new(1, "speedUpDelivery", "speedUpDelivery")],
                    "missionPanel_buy"
                )
            );
        OnCheckTime();

        void Skip()
        {
            Deliver(timer);
            order.deliveryType = "deliverNow";
        }
    }

    /// <summary>Long ago rather than now: the order stays here when the clock goes back, as it does each autumn.</summary>
    static void Deliver(KivoTimerData timer) => timer.ChangeTarget(DateTime.UnixEpoch);

    void InitVideos()
    {
        Offer(m_RvButtonStateControl, "mission_panel_rv_speed", "rvDelivery", RvResult);
        Offer(m_SelfieRvButtonStateControl, "selfie_rv_doublereward", SelfieVideo, SelfieRvResult);
    }

    static void Offer(RvButtonStateControl video, string item, string kind, Action watched) =>
        video.Offer(new(item, false), VideoOrigin, kind, watched, isSeen: false);

    void OnClickSpeedUp() => m_RvButtonStateControl.TryUnlock();

    void RvResult()
    {
        if (curMission is not MissionBean { Timer: { } timer } order)
            return;
        VideoOffer.Celebrate(m_TextTimeDelivery.Node);
        m_RvButtonStateControl.ResetLock();
        // With 20 minutes left the order is delivered at once, since a video saves 30; with 50
        // left the target moves 30 minutes nearer and 20 remain.
        if (GameGlobalData.IsSkipWholeDeliveryTime || order.TimeLeft() <= DeliveryPrice.VideoSaves)
            Deliver(timer);
        else
            timer.ChangeTarget(-DeliveryPrice.VideoSaves);
        order.deliveryType = "RV";
        // The new target and delivery type are saved before the page reacts to them.
        GLDControl.SaveState();
        OnCheckTime();
    }
}
