namespace Hemline;

/// <summary>All that a round pays, in the order of the flights.</summary>
public sealed class BagPrizes
{
    const int SmallPack = 4,
        LargePack = 9;

    readonly List<(BagType Type, int Amount)> bags;

    /// <param name="bags">As they pay now.</param>
    BagPrizes(
        List<(BagType Type, int Amount)> bags,
        VoucherPrize singles,
        VoucherPrize? pack = null,
        int gems = 0,
        int cash = 0,
        int energy = 0
    )
    {
        this.bags = bags;
        Singles = singles.IfNeeded;
        Pack = pack;
        All =
        [
            Prize.Gems(bags.AmountOf(CommonRewardType.gem) + gems),
            Prize.Cash(bags.AmountOf(CommonRewardType.cash) + cash),
            Prize.Energy(bags.AmountOf(CommonRewardType.energy) + energy),
            new BottlePrize(bags.AmountOf(CommonRewardType.bottle)),
            Prize.FestivalCurrency(bags.AmountOf(CommonReward.Festival)),
            Singles,
            pack,
        ];
    }

    public Prizes All { get; }

    /// <summary>The vouchers out of bags.</summary>
    public VoucherPrize Singles { get; }

    /// <summary>The vouchers out of the treasure box.</summary>
    public VoucherPrize? Pack { get; }

    /// <summary>Analytics hears only of rounds that paid more than bottles.</summary>
    public bool IsWorthReporting =>
        (Pack ?? Singles).Amount > 0
        || All.Any(static prize =>
            prize.Kind is not (CommonRewardType.bottle or CommonRewardType.voucher)
        );

    /// <summary>The amounts as analytics writes them.</summary>
    public string Summary =>
        $"cash{All.AmountOf(CommonRewardType.cash):D4}_energy{All.AmountOf(CommonRewardType.energy):D3}"
        + $"_vouchers{Singles.Amount:D3}_gem{All.AmountOf(CommonRewardType.gem):D3}"
        + $"_colorBottle{All.AmountOf(CommonRewardType.bottle):D3}_heart{All.AmountOf(CommonReward.Festival):D3}";

    /// <summary>How much of that kind lies in the treasure box: whatever comes and is in no bag.</summary>
    public int InBox(CommonRewardType kind) => All.AmountOf(kind) - bags.AmountOf(kind);

    static int InPlaceOfVoucher => GameGLDBagMinigameUnit.GetRewardValue(BagType.LargeEnergyPack);

    /// <summary>What the opened bags hold.</summary>
    /// <param name="dealt">They are exchanged here: she can buy the last vouchers that she needs during the round.</param>
    public static BagPrizes Early(GameGLDControl game, List<(BagType Type, int Amount)> dealt)
    {
        var bags = new BagTill(game).Exchange(dealt);
        int vouchers = bags.AmountOf(CommonRewardType.voucher);
        return new(
            bags,
            SinglesOf(
                vouchers,
                isForFestival: vouchers > 0 && FestivalNeed(game) > 0,
                hasPlayButton: true
            )
        );
    }

    /// <summary>What all bags and the treasure box hold. Without a voucher in the bags, the box adds one in the festival, or energy once none is needed.</summary>
    public static BagPrizes Full(GameGLDControl game, List<(BagType Type, int Amount)> dealt)
    {
        var till = new BagTill(game);
        var bags = till.Exchange(dealt);
        var unit = game.BagMinigameUnit;
        unit.CheckVoucherNum(); // she may have bought some during the round, or the festival may have ended
        int festivalNeed = FestivalNeed(game),
            basicNeed = game.CollectionUnit.GetNeedVoucherCount(
                game.CollectionUnit.CollectionBasicBrandIds
            ),
            festivalPack = basicNeed < LargePack && festivalNeed < LargePack
                ? SmallPack
                : LargePack;
        bool isFestivalPack = festivalNeed >= festivalPack;
        var pack = isFestivalPack
            ? new VoucherPrize(festivalPack, CatalogsBrandID.Festival)
            {
                Source = VoucherFromType.BagMinigame,
            }
            : new VoucherPrize(unit.VoucherCount) { Source = VoucherFromType.BagMinigame };
        var singles = SinglesOf(
            bags.AmountOf(CommonRewardType.voucher),
            isForFestival: festivalNeed > (isFestivalPack ? festivalPack : 0),
            hasPlayButton: false
        );
        bool hasUnneeded =
            !singles.CanBeGiven
            || !till.CanRewardVoucher && dealt.AmountOf(CommonRewardType.voucher) == 0;
        return new(
            bags,
            singles,
            pack,
            unit.AltGem,
            unit.AltCash,
            unit.AltEnergy + (hasUnneeded ? InPlaceOfVoucher : 0)
        );
    }

    static int FestivalNeed(GameGLDControl game) =>
        GameGlobalData.IsFestival
            ? game.CollectionUnit.GetNeedVoucherCount(CatalogsBrandID.Festival)
            : 0;

    /// <summary>The festival's brand gets exactly one voucher, however many the bags held.</summary>
    static VoucherPrize SinglesOf(int vouchers, bool isForFestival, bool hasPlayButton) =>
        new(isForFestival ? 1 : vouchers, isForFestival ? CatalogsBrandID.Festival : -1)
        {
            Source = VoucherFromType.BagMinigame,
            LeadsToCollections = hasPlayButton,
        };
}
