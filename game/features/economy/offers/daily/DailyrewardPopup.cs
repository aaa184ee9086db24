/*
 * Lays out the days, hands over today's gift and closes itself when the gift has finished flying.
 * Start compares each day with the record and keeps the waiting tile in today, which Claim
 * empties. Claim composes the gift from the tile's row, books it through the record, reports it
 * and then lets it fly. The home camera is switched off once the popup is fully shown and on again
 * when it closes or is destroyed.
 */
namespace Hemline;

/// <summary>The calendar of daily gifts. It closes only when today's gift has been collected and shown.</summary>
public sealed class DailyrewardPopup : GameGenericPopupBase
{
    /// <summary>The order in which the parts of a gift fly.</summary>
    static readonly CommonRewardType[] flights =
    [
        CommonRewardType.cash,
        CommonRewardType.energy,
        CommonRewardType.bottle,
        CommonRewardType.gem,
        CommonRewardType.voucher,
        CommonRewardType.item,
    ];

    [Bind]
    List<DailyrewardItemView> items = [];

    [Bind]
    Label lastCash = null!,
        lastEnergy = null!;

    [Bind]
    Node btnCollect = null!,
        cross = null!;

    DailyRewardData record = null!;

    /// <summary>The tile whose gift waits; null once it is claimed.</summary>
    DailyrewardItemView? today;

    public static DailyrewardPopup Create() => ShowPopup<DailyrewardPopup>("Popup_Dailyrewards")!;

    protected override void OnCreated()
    {
        m_NeedMask = false;
        base.OnCreated();
    }

    protected override void Start()
    {
        base.Start();
        record = DailyRewardData.Instance;
        record.UpdateDayIndex();
        for (int day = 1; day <= items.Count; day++)
        {
            var item = items[day - 1];
            item.SetData(DailyRewardData.GetRewardData(day) ?? new() { Day = day });
            item.OnRewardClick = _ => Claim();
            // With Position 3 and nothing collected today, days 1 and 2 are claimed, day 3 waits
            // and day 4 stays untouched. Once CompleteDay equals Today, day 3 is claimed as well
            // and today remains null.
            if (day == record.Position && record.CompleteDay != record.Today)
                (today = item).ShowToday();
            else if (day <= record.Position)
                item.ShowClaimed();
        }
        // Has to follow the loop, because it replaces the picture that SetData gave the last tile.
        ShowLastDay(items[^1]);
        btnCollect.Active = today is not null;
        cross.Active = today is null;
        DDNA.Impression("DailyBonusImpression", DDNASceneName.home_scene);
    }

    void ShowLastDay(DailyrewardItemView tile)
    {
        var row = tile.RewardData;
        lastCash.Value = Figures.Gain(row.Cash);
        lastEnergy.Value = Figures.Gain(row.Energy);
        tile.Show(row.Gem > 0 ? Prize.Gems(row.Gem) : Surprise(row, null));
    }

    /// <summary>The vouchers of a day; where they are not needed, its piece of clothing; where none is left, gems.</summary>
    Prize? Surprise(GameGLDDailyRewardBean row, Node? from)
    {
        if (
            row.Voucher > 0
            && new VoucherPrize(row.Voucher) { Source = VoucherFromType.home_DailyReward }
                is { CanBeGiven: true } vouchers
        )
            return vouchers;
        // A row with neither usable vouchers nor a piece has no surprise, and callers must cope
        // with null.
        if (row.ItemCount < 1)
            return null;
        return record.RewardDressId == ""
            ? Prize.Gems(GameGLDConfig.ITEM_PRE_GEM, from)
            : new DressPrize([record.RewardDressId]) { From = from };
    }

    /// <summary>
    /// The last day shows cash and energy in labels of their own, so those parts start from there
    /// instead of the icon.
    /// </summary>
    Prizes Gift(DailyrewardItemView tile)
    {
        var (row, icon) = (tile.RewardData, tile.Icon);
        bool isLast = tile == items[^1];
        var surprise = Surprise(row, icon);
        // A surprise that turned into gems is merged with the row's gems, and the larger amount
        // counts: 20 in the row and 50 as surprise give 50, not 70.
        bool isGems = surprise?.Kind == CommonRewardType.gem;
        return
        [
            Prize.Cash(row.Cash, isLast ? lastCash.Node : icon),
            Prize.Energy(row.Energy, isLast ? lastEnergy.Node : icon),
            Prize.Of(CommonRewardType.bottle, row.Bottle, isLast ? lastEnergy.Node : icon),
            isGems ? null : surprise,
            Prize.Gems(Math.Max(row.Gem, isGems ? surprise!.Amount : 0), icon),
        ];
    }

    void Claim()
    {
        if (today is not { } tile)
            return;
        // Cleared before anything is given, so a second tap or the next frame of an automatic run
        // finds nothing to claim.
        today = null;
        var gift = Gift(tile);
        // Booking is handed over before the flight starts, so the gift doesn't depend on the
        // animation reaching its end.
        record.SaveRewardTime(mark => gift.Book(mark));
        foreach (var received in gift.Received)
            DDNA.Transaction(new(false, null, received, $"DailyReward_day{tile.RewardData.Day}"));
        btnCollect.Active = false;
        tile.ShowClaimed();
        gift.Fly(Node, () => this.Live()?.CloseBtnClick(), flights);
    }

    protected override void OnUpdate()
    {
        if (GameDebugAutoMission.IsAuto)
            Claim();
    }

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        if (m_CanvasGroup.Interactable)
            SetHomeCameraEnable(false);
    }

    /// <summary>
    /// Without the cross the back button is swallowed: a gift was waiting at the start, and the
    /// popup closes by itself after the flight.
    /// </summary>
    protected override bool OnBackButtonPress() => !cross.Active || base.OnBackButtonPress();

    public override void CloseBtnClick()
    {
        SetHomeCameraEnable(true);
        base.CloseBtnClick();
    }

    protected override void OnDestroyed()
    {
        if (m_CanvasGroup.Interactable) // it was taken away without closing
            SetHomeCameraEnable(true);
        base.OnDestroyed();
    }
}
