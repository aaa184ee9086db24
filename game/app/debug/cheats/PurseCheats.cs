/*
 * Cheats that fill or drain the player's purse. The adding ones change a balance, or signal the
 * change, and then start the matching effect or signal. The spending ones share Halve, which takes
 * the balance, a minimum, a store and an action that applies the change. That action hides how
 * each currency is altered: gems go through the purse unit, energy and cash through signals.
 */
namespace Hemline;

sealed class PurseCheats : Cheats
{
    /// <summary>
    /// The smallest balances that Halve still cuts. All are at least 2, so half of an accepted
    /// balance is never 0.
    /// </summary>
    const int FewGems = 6,
        LittleEnergy = 2,
        LittleCash = 11;

    public override CheatPage Page => CheatPage.Purse;

    public override IEnumerable<Cheat> Rows =>
        [
            new(nameof(AddLike), "Add likes", AddLike, new CheatField("likes", "100")),
            new(nameof(AddGem), "Add gems", AddGem, new CheatField("gems", "100")),
            new(nameof(CostGem), "Spend half of the gems", Silent(CostGem)),
            new(nameof(CostEnergy), "Spend half of the energy", Silent(CostEnergy)),
            new(nameof(CostCash), "Spend half of the cash", Silent(CostCash)),
            new(
                nameof(AddFestivalCurrency),
                "Add festival currency",
                AddFestivalCurrency,
                new CheatField("amount", "100")
            ),
            new(nameof(AddTicket), "Add a bag ticket", Silent(AddTicket)) { IsGated = true },
        ];

    static GameGLDRoleProfileUnit Purse => Game.RoleProfileUnit;

    static string AddLike(string[] words)
    {
        int likes = Number(words[0], "ERROR : Like's value should be greater than 0", 1);
        // The signal carries the likes; the star effect is given the same number, and its callback
        // merely writes to the log.
        Get<MBFansAddSingal>().Dispatch(likes);
        FansStarControl.Create(likes, static () => Log.Error("create!"));
        return $"SUCCEED : add {likes} likes";
    }

    static string AddGem(string[] words)
    {
        int gems = Number(words[0], "ERROR : Gem's value should be greater than 0", 1);
        // The balance is changed and saved before the effect starts, so the gems do not depend on
        // the effect finishing.
        Purse.ChangeMainRoleGem(gems, save: true);
        GiftGemEffect.Create(gems, default, Stage);
        return $"SUCCEED : add {gems} gems";
    }

    static string AddFestivalCurrency(string[] words)
    {
        // Unlike for likes and gems, no lower limit is passed, so a negative amount takes currency
        // away.
        int amount = Number(words[0], "ERROR : Festival's value should be a number");
        Purse.ChangeFestivalCurrency(amount, save: true);
        GiftFestivalCurrencyEffect.Create(amount, default, Stage);
        return $"SUCCEED : add {amount} ";
    }

    static void AddTicket(string[] words)
    {
        Game.BagMinigameUnit.AddBagTicket(1, save: true);
        // The ticket is already booked and saved here; the signal then reports it as a store
        // purchase of TicketL.
        Get<StorePurchaseSuccessSignal>().Dispatch(KivoStoreID.TicketL);
    }

    static void CostGem(string[] words) =>
        Halve(
            Purse.MainRoleGemAmount,
            FewGems,
            MainStoreType.GemStore,
            change =>
            {
                // The purse is changed first, so whoever hears the refresh signal finds the new
                // balance.
                Purse.ChangeMainRoleGem(change, save: true);
                Get<MBGemFreshSignal>().Dispatch(true);
            }
        );

    /// <summary>
    /// The signal's own Dispatch serves as the action. The signal is therefore fetched before Halve
    /// runs, even if the store opens instead.
    /// </summary>
    static void CostEnergy(string[] words) =>
        Halve(
            Purse.Energy.GetEnergy(),
            LittleEnergy,
            MainStoreType.EnergyStore,
            Get<MBEnergyAddSingal>().Dispatch
        );

    static void CostCash(string[] words) =>
        Halve(
            Purse.MainRoleCurrencyAmount,
            LittleCash,
            MainStoreType.MoneyStore,
            change =>
            {
                // The first signal carries the negative amount, and the second sets off the gold
                // bar afterwards.
                Get<MBGoldAddSingal>().Dispatch(change);
                Get<MBGoldbarPlaySingal>().Dispatch(null);
            }
        );

    /// <summary>Who has too little is sent to the store.</summary>
    static void Halve(int balance, int least, MainStoreType store, Action<int> change)
    {
        // With a minimum of 6, a balance of 5 opens the store. A balance of 7 passes -3 on, since
        // the division rounds down, and leaves 4.
        if (balance < least)
            MainStoreControl.CreateOverride(store);
        else
            change(-(balance / 2));
    }
}
