namespace Hemline;

/// <summary>So much of one balance. Pencils are counted by their kind, bottles by colour and vouchers by brand: the sort says which.</summary>
public readonly record struct Cost(CommonRewardType Kind, int Amount, int Sort = Cost.Unsorted)
{
    public const int Unsorted = -1;

    /// <summary>The cost as a transaction lists it.</summary>
    public DDNAVirtual Spent => new(Amount, Kind.ToDDNAVirtualType());
}

/// <summary>
/// The gate through which the player pays and is paid, whatever it is for. It sells nothing on credit, saves the price with what it buys, and
/// tells the bar of the balance.
/// </summary>
/// <example>
/// This sells a hat:
/// <code>
/// if (!GLDControl.Purse.Pay(CommonRewardType.gem, Price, () => GLDControl.BrandUnit.RewardDressIds([hat], false)))
///     MainStoreControl.Create(MainStoreType.GemStore);
/// </code>
/// </example>
public sealed class Purse(GameGLDControl game)
{
    /// <summary>How much there is, how some of it is taken or more is given, and how its bar hears of a price.</summary>
    sealed record Balance(int Held, Action<int> Take, Action<int> Give, Action? TellBar = null)
    {
        /// <summary>A developer lets it never run out: it stays as it is.</summary>
        public bool IsEndless => Held == int.MaxValue;
    }

    public bool Covers(CommonRewardType kind, int price) => Covers(new Cost(kind, price));

    public bool Covers(Cost cost) => cost.Amount < 1 || BalanceOf(cost)?.Held >= cost.Amount;

    /// <summary>False when the player has too little; nothing changes then.</summary>
    /// <param name="bought">Books what is sold. It runs once the price is taken, inside the save of both.</param>
    public bool Pay(CommonRewardType kind, int price, Action bought) =>
        Pay([new(kind, price)], bought);

    /// <summary>Takes a price in several balances, each of them named once: all are taken, or none.</summary>
    public bool Pay(IReadOnlyList<Cost> costs, Action bought)
    {
        if (!costs.All(Covers))
            return false;
        var due = costs.Where(static cost => cost.Amount > 0).ToList();
        game.Together(() =>
        {
            due.ForEach(Take);
            bought();
            game.ShareProgress();
        });
        foreach (var cost in due.DistinctBy(static cost => cost.Kind))
            BalanceOf(cost)?.TellBar?.Invoke();
        return true;
    }

    /// <summary>
    /// Books what she has won or bought, and saves it; inside <see cref="GameGLDControl.Together"/> it is saved with the rest. Whoever shows it
    /// gives it as a prize: the bar counts up when that has flown there.
    /// </summary>
    /// <param name="sort">As in a <see cref="Cost"/>.</param>
    /// <returns>How much was given: nothing of a kind that is no balance.</returns>
    public int Give(CommonRewardType kind, int amount, int sort = Cost.Unsorted)
    {
        if (amount < 1 || BalanceOf(new(kind, amount, sort)) is not { } balance)
            return 0;
        if (!balance.IsEndless)
            game.Together(() =>
            {
                balance.Give(amount);
                game.ShareProgress();
            });
        return amount;
    }

    void Take(Cost cost)
    {
        if (BalanceOf(cost) is { IsEndless: false } balance)
            balance.Take(cost.Amount);
    }

    /// <summary>Tickets, bottles and vouchers have no bar: the screens that take them count them.</summary>
    Balance? BalanceOf(Cost cost)
    {
        var profile = game.RoleProfileUnit;
        bool isSorted = cost.Sort > Cost.Unsorted;
        switch (cost.Kind)
        {
            case CommonRewardType.cash:
                return new(
                    profile.MainRoleCurrencyAmount,
                    price => profile.MainCurrency.Decrease(price),
                    gift => profile.MainCurrency.Increase(gift),
                    static () => KivoRoot.GetInstance<MBGoldbarPlaySingal>()?.Dispatch(null)
                );
            case CommonRewardType.gem:
                return new(
                    profile.MainRoleGemAmount,
                    price => profile.ChangeMainRoleGem(-price, save: false),
                    gift => profile.ChangeMainRoleGem(gift, save: false),
                    static () => KivoRoot.GetInstance<MBGemFreshSignal>()?.Dispatch(true)
                );
            case CommonRewardType.energy:
                return new(
                    profile.Energy.Spendable,
                    price => profile.Energy.AddEnergy(-price),
                    profile.Energy.AddEnergyStoreOrReward,
                    static () => KivoRoot.GetInstance<MBEnergyUpdateSingal>()?.Dispatch()
                );
            case CommonRewardType.reels:
                return new(
                    profile.FestivalCurrencyAmount,
                    price => profile.ChangeFestivalCurrency(-price, save: false),
                    gift => profile.ChangeFestivalCurrency(gift, save: false),
                    static () =>
                        KivoRoot.GetInstance<MBFestivalCurrencyFreshSignal>()?.Dispatch(true)
                );
            case CommonRewardType.pencil when isSorted:
                var pencil = (ColoringPencilType)cost.Sort;
                return new(
                    profile.GetPencilAmount(pencil),
                    price => profile.ChangePencilAmount(pencil, -price, save: false),
                    gift => profile.ChangePencilAmount(pencil, gift, save: false),
                    static () =>
                        KivoRoot.GetInstance<MBColoringCurrencyFreshSignal>()?.Dispatch(true)
                );
            case CommonRewardType.ticket:
                var bags = game.BagMinigameUnit;
                return new(
                    bags.GetBagTicket(),
                    price => bags.CostBagTicket(save: false, price),
                    gift => bags.AddBagTicket(gift, save: false)
                );
            case CommonRewardType.bottle when isSorted:
                var (bottles, colour) = (game.ColorFeatureUnit, (CatalogsColorID)cost.Sort);
                return new(
                    bottles.GetBottleCount(colour),
                    price => bottles.ChangeBottleCount(colour, -price, save: false),
                    gift => bottles.ChangeBottleCount(colour, gift, save: false)
                );
            case CommonRewardType.voucher when isSorted:
                var vouchers = game.CollectionUnit;
                return new(
                    vouchers.GetVoucherCount(cost.Sort),
                    price => vouchers.ChangeVoucherCount(cost.Sort, -price, save: false),
                    gift => vouchers.ChangeVoucherCount(cost.Sort, gift, save: false)
                );
            default:
                Log.Error(
                    $"{cost.Amount} {cost.Kind}: the purse holds nothing of that kind, or its sort is missing"
                );
                return null;
        }
    }
}
