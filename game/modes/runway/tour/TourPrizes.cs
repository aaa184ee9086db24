namespace Hemline;

/// <summary>What a tour's points pay: a prize for each phase, and a brand at the top.</summary>
public sealed class TourPrizes(GameGLDControl game, FashionTourBean tour, FashionTourConfigBean row)
{
    const int GemsForVouchers = 50,
        FewVouchers = 3;

    public TourLadder Ladder { get; } = new(row);

    /// <summary>The brand at the top, or null where the tables name none.</summary>
    public BrandBean? Brand => game.BrandUnit.GetItemData(row.RewardBrandID);

    /// <summary>Gems stand in for vouchers when the collections need few, or fewer than the phase would give.</summary>
    public Prize Of(int phase)
    {
        var (kind, count) = (row.RewardTypes[phase], row.RewardCount[phase]);
        var collections = game.CollectionUnit;
        int needed = collections.GetNeedVoucherCount(collections.CollectionBasicBrandIds);
        return kind == CommonRewardType.voucher && (needed <= FewVouchers || needed < count)
            ? Prize.Gems(GemsForVouchers)
            : Prize.Of(kind, count);
    }

    /// <summary>Books prizes in one save with the mark that their points are paid, and lets them fly.</summary>
    public void Pay(Prizes prizes, Node? parent, Action markPaid)
    {
        prizes.Book(markPaid);
        prizes.Report(
            "FashionTourPopup_Progress",
            new() { ["buttonSource"] = tour.GetDDNAButtonSource() }
        );
        prizes.Fly(parent);
    }

    /// <summary>Pays what the board still owes when the tour ends: no board will open for it again.</summary>
    public static void Settle(GameGLDControl game, FashionTourBean tour)
    {
        if (tour is not { IsUnsettled: true, ConfigBean: { } row })
            return;
        TourPrizes all = new(game, tour, row);
        Prizes prizes = [];
        BrandBean? brand = null;
        int points = tour.PaidPoint ?? tour.GlobePoint;
        Reach(tour.GlobePoint);
        foreach (var job in tour.CurFashionTourSubBeans.FindAll(static job => job.IsUnbooked))
            Reach(points + job.SubConfigBean!.RewardGlobe);
        all.Pay(prizes, null, MarkPaid);
        if (brand is not null)
            FashionTourRewardBrandPopup.Create(brand, isGiven: true);

        void Reach(int next)
        {
            var step = all.Ladder.Reached(points, next);
            points = next;
            if (step == all.Ladder.Top)
                brand = all.Brand;
            else if (step is { } phase)
                prizes.Add(all.Of(phase));
        }

        void MarkPaid()
        {
            tour.PaidPoint = tour.GlobePoint = points;
            tour.CurFashionTourSubBeans.RemoveAll(static job => job.IsUnbooked);
            if (brand is not null)
                FashionTourRewardBrandPopup.Give(game, brand);
        }
    }
}
