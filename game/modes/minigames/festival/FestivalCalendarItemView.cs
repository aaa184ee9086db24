/*
 * Shows one calendar day and lets the player claim its prize: free on the day itself, for gems or
 * a video once it is missed. Create fills the tile through SetData, and UpdateUI then derives the
 * whole look from bean.state and the two dates. All three ways to claim end in OnRewardHandler,
 * which pays, books the prize, marks the state and draws the tile anew. After a late claim it also
 * has the popup refresh the offers of the other tiles.
 */
using Engine.Stored;

namespace Hemline;

/// <summary>One day of the festival's calendar: a wrapped present until it is claimed, then what was in it.</summary>
public sealed class FestivalCalendarItemView : GameView
{
    /// <summary>
    /// The values of bean.state. Late is no state of its own but is added to a claimed one, so 3 is
    /// claimed late and 4 is claimed late as gems.
    /// </summary>
    const int Open = 0,
        Claimed = 1,
        ClaimedAsGems = 2,
        Late = 2,
        BigEvery = 5;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    Panel ground = null!;

    [Bind]
    Node m_ItemParent = null!,
        m_Light = null!,
        claimed = null!;

    [Bind]
    Image present = null!,
        rewardIcon = null!;

    [Bind]
    Label m_TextDate = null!,
        m_TextDec = null!,
        m_TextCount = null!;

    [Bind]
    Button m_RewardButton = null!,
        m_CostGemButton = null!;

    [Bind]
    RvButtonStateControl m_RvButtonStateControl = null!;

    FestivalCalendarBean bean = null!;
    FestivalCalendarConfigBean row = null!;
    /// <summary>
    /// Taken once in SetData, so a tile does not turn from today into missed while the calendar is
    /// open.
    /// </summary>
    DateTime dateNow,
        myDate;

    /// <summary>So many earlier days were not claimed on their own day.</summary>
    int remedyIndex;

    /// <summary>
    /// Stays true once a missed day is claimed late. The popup counts these days for remedyIndex,
    /// so a late claim leaves the prices of later days as they are.
    /// </summary>
    public bool IsRemedy => bean.state == Open ? myDate < dateNow.Date : bean.state > Late;

    bool IsBig => bean.ConfigID % BigEvery == 0;

    string ButtonId => IsBig ? "Calendar_SpecialPrizes" : "Calendar_DailyPrizes";

    public static FestivalCalendarItemView Create(
        FestivalCalendarBean day,
        DateTime now,
        Node parent,
        int remedyIndex
    )
    {
        var tile = KivoLoad.Instantiate<FestivalCalendarItemView>(
            "Prefab_CalenderItem",
            parent,
            KivoLoad.TransStayOption.Local
        )!;
        tile.SetData(day, now, remedyIndex);
        return tile;
    }

    /// <summary>The price of a day that was missed. At 0 a video pays.</summary>
    public int GetCostGem()
    {
        // Days beyond the end of the table cost its last price: with three prices, a remedyIndex
        // of 3 reads entry 2. The table needs at least one entry.
        int[] prices = GameGLDConfig.FESTIVAL_CALENDER_REMEDY_SIGN;
        return prices[Math.Min(remedyIndex, prices.Length - 1)];
    }

    void SetData(FestivalCalendarBean day, DateTime now, int remedyIndex)
    {
        bean = day;
        dateNow = now;
        this.remedyIndex = remedyIndex;
        row = GLDControl.FestivalUnit.GetConfigBean(day.ConfigID) ?? new();
        Node.Name = $"day{day.ConfigID}";
        // ConfigID counts from 1, so day 1 falls on the start date itself.
        myDate = GameGlobalData.FestivalCalenderStartDateTime.Date.AddDays(day.ConfigID - 1);
        m_TextDate.Value = $"{myDate.Day}";
        m_TextDec.Value = Language.Get("festival_months").Split(' ')[myDate.Month - 1];
        KivoSprite.SetSprite(present, IsBig ? "chest" : "gift");
        UpdateUI();
    }

    void UpdateUI()
    {
        bool isOpen = bean.state == Open,
            isToday = isOpen && myDate == dateNow.Date;
        m_Light.Active = m_RewardButton.Node.Active = isToday;
        present.Node.Active = isOpen;
        claimed.Active = !isOpen;
        UpdateRemedyUI();
        // The pulse has to stop before the scale is reset, or it would go on changing it after
        // today's present is claimed.
        Tween.Cancel(m_ItemParent);
        m_ItemParent.Scale = new(1);
        if (isToday)
        {
            Views.Main.Wear(ground, "mine");
            Tween.Scale(m_ItemParent, IsBig ? 1.07f : 1.1f, 1.2f).Ease(Ease.SineInOut).PingPong();
        }
        if (!isOpen)
            UpdateRewardUI();
    }

    /// <summary>What a missed day costs. A video that is offered anew counts as seen anew.</summary>
    public void UpdateRemedyUI()
    {
        bool isMissed = bean.state == Open && IsRemedy;
        m_CostGemButton.Node.Active = isMissed && GetCostGem() > 0;
        m_CostGemButton.Price = $"{GetCostGem()}";
        m_RvButtonStateControl.Node.Active = isMissed && GetCostGem() < 1;
        if (m_RvButtonStateControl.Node.Active)
            m_RvButtonStateControl.Offer(
                new("Calendar_rv_reward"),
                DDNASceneName.home_scene,
                "rvCalendar",
                () => OnRewardHandler(isRemedy: true)
            );
    }

    void UpdateRewardUI()
    {
        // Both arguments come from the saved state, so a claimed tile shows the prize in the form
        // it was given, even if vouchers can no longer be received.
        var prize = PrizeOf(IsRemedy, bean.state is ClaimedAsGems or ClaimedAsGems + Late);
        Views.Main.Wear(ground, "right");
        string card =
            "card_back_" + CatalogsDataExtension.GetBrandResName(CatalogsBrandID.Festival);
        KivoSprite.SetSprite(rewardIcon, prize is VoucherPrize ? card : prize.Picture);
        m_TextCount.Value = Figures.Gain(prize.Amount);
    }

    Prize PrizeOf(bool isRemedy, bool asGems)
    {
        // The gems that replace a voucher are the same on time or late; this count matters only
        // for the other prizes.
        int count = isRemedy ? row.remedyRewardCount : row.rewardCount;
        if (asGems)
            return Prize.Gems(row.secondRewardGem, Node);
        return row.rewardType == CommonRewardType.voucher
            ? new VoucherPrize(count, CatalogsBrandID.Festival)
            {
                Source = VoucherFromType.ValentinesCalendar,
            }
            : Prize.Of(row.rewardType, count, Node);
    }

    void OnClaim() => OnRewardHandler(isRemedy: false);

    /// <summary>
    /// Grants nothing itself. The claim is the callback that UpdateRemedyUI hands to Offer.
    /// </summary>
    void OnWatch() => m_RvButtonStateControl.TryUnlock();

    void OnPay()
    {
        if (OnRewardHandler(isRemedy: true, GetCostGem()))
            return;
        MainStoreControl.Create(MainStoreType.GemStore, "Calendar", "buttonClaim");
    }

    /// <summary>False when the player has too few gems.</summary>
    bool OnRewardHandler(bool isRemedy, int price = 0)
    {
        // A day already claimed answers true, so that OnPay does not send the player to the gem
        // store.
        if (bean.state != Open)
            return true;
        // Decided once, before paying, so that the prize and the state that Mark writes agree.
        bool asGems =
            row.rewardType == CommonRewardType.voucher
            && !GLDControl.CollectionUnit.IsCanRewardFestivalVoucher();
        Prizes prizes = [PrizeOf(isRemedy, asGems)];
        if (!GLDControl.Purse.Pay(CommonRewardType.gem, price, () => prizes.Book(Mark)))
            return false;
        if (price > 0)
            DDNA.Transaction(
                new(true, new DDNAVirtual(price, DDNAVirtualName.gem), null, ButtonId)
            );
        prizes.Report(ButtonId);
        UpdateUI();
        var calendar = Node.Above<FestivalCalendarPopup>();
        if (isRemedy)
            calendar?.RemedyCallback();
        prizes.Fly(calendar?.Node.Parent);
        return true;

        // A voucher turned into gems on a missed day gives 2 + 2 = 4, any other late prize 1 + 2 =
        // 3.
        void Mark() => bean.state = (asGems ? ClaimedAsGems : Claimed) + (isRemedy ? Late : 0);
    }
}
