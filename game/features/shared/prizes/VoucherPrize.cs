namespace Hemline;

/// <summary>Vouchers, shown as a pack of cards. They come all together, or not at all when the collections lack fewer pieces.</summary>
/// <param name="brand">The brand of all of them; -1 draws them among the basic brands.</param>
public sealed class VoucherPrize(int amount, int brand = -1)
    : Prize(CommonRewardType.voucher, amount)
{
    /// <summary>What analytics is told of the pack's origin.</summary>
    public VoucherFromType Source { get; init; }

    /// <summary>The pack darkens what lies behind it.</summary>
    public bool HasGround { get; init; } = true;

    /// <summary>The pack offers the way to the collections, which ends the flights that would follow it.</summary>
    public bool LeadsToCollections { get; init; } = true;

    /// <summary>All of them come as long as their brand lacks a single piece.</summary>
    public bool MayExceed { get; init; }

    /// <summary>The brand of each voucher that was given.</summary>
    public List<int> BrandIds { get; private set; } = [];

    public override bool CanBeGiven =>
        brand < 0
            ? Game.CollectionUnit.HasRoomForBasicVouchers(Amount)
            : Game.CollectionUnit.GetNeedVoucherCount(brand) >= (MayExceed ? 1 : Amount);

    /// <summary>This prize while it can be given, else an empty one.</summary>
    public VoucherPrize IfNeeded => CanBeGiven ? this : new(0);

    protected internal override void Book()
    {
        var collections = Game.CollectionUnit;
        if (!CanBeGiven)
            BrandIds = [];
        else if (brand < 0 || (!MayExceed && collections.CollectionBasicBrandIds.Contains(brand)))
            BrandIds = collections.RewardRandomBasicVoucher(Amount, brand, pIgnoreRule: brand >= 0);
        else if (Game.Purse.Give(Kind, Amount, brand) > 0)
            BrandIds = [.. Enumerable.Repeat(brand, Amount)];
        Amount = BrandIds.Count;
    }

    /// <summary>The second half may be of other brands, or none when no more are needed.</summary>
    internal override void Double()
    {
        var first = BrandIds;
        Book();
        BrandIds = [.. first, .. BrandIds];
        Amount = BrandIds.Count;
    }

    protected internal override void Fly(Node? parent, Action landed) =>
        GiftVoucherIconEffect
            .Create(Start, parent, BrandIds, landed, HasGround, Source)
            ?.IsNeedPlayBtn = LeadsToCollections;
}
