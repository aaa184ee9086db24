/*
 * Turns one reward row into prizes, books them together and reports what was given. The
 * constructor puts the row's balances into Loose and asks GiftOf for one further gift: vouchers
 * join Loose, while dresses or gems go into Boxed. That choice is fixed at construction, so the
 * object should be made just before Book is called. Afterwards the caller reads Loose and Boxed to
 * animate the same prizes that were booked.
 */
namespace Hemline;

/// <summary>What one place of a league pays. Vouchers take the place of clothes while the collections have room for them.</summary>
sealed class LeagueReward
{
    const int PrizeBrand = 26;
    const string Award = "GeneralLeaderboard_AwardGiven";

    readonly GameGLDControl game;
    readonly GeneralRankRewardData row;

    public LeagueReward(GameGLDControl game, GeneralRankRewardData row)
    {
        this.game = game;
        this.row = row;
        Loose =
        [
            Prize.Gems(row.Gem),
            Prize.Cash(row.Cash),
            Prize.Energy(row.Energy),
            Prize.Tickets(row.BagTicket),
        ];
        var vouchers = new VoucherPrize(row.Voucher)
        {
            Source = VoucherFromType.GeneralLeaderboard,
            LeadsToCollections = game.GeneralRankUnit.IsLastReward, // not away from the others
        };
        // A row with no voucher that can be given and an ItemCount below 1 yields None, which
        // matches no case here and leaves Boxed empty.
        switch (GiftOf(game, row))
        {
            case CommonRewardType.voucher:
                Loose.Add(vouchers);
                break;
            case CommonRewardType.item:
                Boxed.Add(
                    new DressPrize(
                        game.BrandUnit.GetRandomUnrewardDressIdsFromBrand(PrizeBrand, row.ItemCount)
                    )
                );
                break;
            case CommonRewardType.gem:
                Boxed.Add(Prize.Gems(GameGLDConfig.ITEM_PRE_GEM));
                break;
        }
    }

    /// <summary>What the place gives beside its balances now.</summary>
    public static CommonRewardType GiftOf(GameGLDControl game, GeneralRankRewardData row) =>
        row.Voucher > 0 && new VoucherPrize(row.Voucher).CanBeGiven ? CommonRewardType.voucher
        : row.ItemCount < 1 ? CommonRewardType.None
        : game.BrandUnit.GetUnrewardDressIds(PrizeBrand).Count > 0 ? CommonRewardType.item
        : CommonRewardType.gem;

    /// <summary>These fly straight to their balances.</summary>
    public Prizes Loose { get; }

    /// <summary>These come out of the chest: clothes, or gems when she owns them all.</summary>
    public Prizes Boxed { get; } = [];

    public void Book()
    {
        // Keep the mark and both bookings in this one action, so that a row is not paid without
        // being marked, or marked without being paid.
        game.Together(() =>
        {
            row.HaveCollected = true;
            Loose.Book();
            Boxed.Book();
        });
        Report();
    }

    void Report()
    {
        string id = $"{Award}_{row.RankFlag}";
        List<DDNAVirtual> received = [];
        var dresses = Boxed
            .OfType<DressPrize>()
            .SelectMany(static prize => prize.DressIds)
            .ToList();
        Count(CommonRewardType.cash);
        Count(CommonRewardType.energy);
        Count(CommonRewardType.ticket);
        // All dresses make one entry with their ids joined: ids 12 and 40 are reported as 12_40
        // with the amount 2.
        if (dresses.Count > 0)
            ChallengeReport.Achievement(
                id,
                Award,
                "Item",
                string.Join('_', dresses),
                dresses.Count
            );
        Count(CommonRewardType.voucher);
        Count(CommonRewardType.gem);
        var items = game
            .ConfigHolder.GetItemHolders(dresses)
            .ConvertAll(static item => CatalogsReport.Item(item, false));
        DDNA.Transaction(new(false, null, null, received, items, id));

        // Adds up one kind over both sets, so 5 gems from the row and 20 from the chest are
        // reported once as 25. A kind that paid nothing is left out.
        void Count(CommonRewardType kind)
        {
            int amount = Loose.AmountOf(kind) + Boxed.AmountOf(kind);
            if (amount < 1)
                return;
            ChallengeReport.Achievement(id, Award, ChallengeReport.Currency, $"{kind}", amount);
            received.Add(new(amount, kind.ToDDNAVirtualType()));
        }
    }
}
