namespace Hemline;

/// <summary>A prize that is only a number: cash, gems, energy, bag tickets or the festival's currency.</summary>
public sealed class CurrencyPrize(CommonRewardType kind, int amount) : Prize(kind, amount)
{
    protected internal override void Book()
    {
        var purse = Game.RoleProfileUnit;
        switch (Kind)
        {
            case CommonRewardType.cash:
                KivoRoot.GetInstance<MBGoldAddSingal>()!.Dispatch(Amount);
                break;
            case CommonRewardType.gem:
                purse.ChangeMainRoleGem(Amount, false);
                break;
            case CommonRewardType.energy:
                purse.Energy.AddEnergyStoreOrReward(Amount);
                break;
            case CommonRewardType.ticket:
                Game.BagMinigameUnit.AddBagTicket(Amount, false);
                break;
            case CommonRewardType.reels:
                purse.ChangeFestivalCurrency(Amount, false);
                break;
            default:
                Log.Error($"{Amount} of the kind {Kind} cannot be given as a prize");
                Amount = 0;
                break;
        }
    }

    protected internal override void Fly(Node? parent, Action landed) =>
        _ = Kind switch
        {
            CommonRewardType.cash => GiftCashIconEffect.Create(Amount, Start, parent, landed),
            CommonRewardType.gem => GiftGemEffect.Create(Amount, Start, parent, landed),
            CommonRewardType.energy => GiftEnergyIconEffect.Create(Amount, Start, parent, landed),
            CommonRewardType.ticket => GiftBagTicketEffect.Create(Amount, Start, parent, landed),
            _ => (GiftEffect)GiftFestivalCurrencyEffect.Create(Amount, Start, parent, landed),
        };
}
