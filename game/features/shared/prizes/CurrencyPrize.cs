namespace Hemline;

/// <summary>A prize that is only a number: cash, gems, energy, bag tickets or the festival's currency.</summary>
public sealed class CurrencyPrize(CommonRewardType kind, int amount) : Prize(kind, amount)
{
    /// <summary>The player need not wait until it has arrived.</summary>
    public bool LetsGoOn { get; init; }

    protected internal override void Book() => Amount = Game.Purse.Give(Kind, Amount);

    protected internal override void Fly(Node? parent, Action landed)
    {
        GiftEffect? flight = Kind switch
        {
            CommonRewardType.cash => GiftCashIconEffect.Create(Amount, Start, parent, landed),
            CommonRewardType.gem => GiftGemEffect.Create(Amount, Start, parent, landed),
            CommonRewardType.energy => GiftEnergyIconEffect.Create(Amount, Start, parent, landed),
            CommonRewardType.ticket => GiftBagTicketEffect.Create(Amount, Start, parent, landed),
            _ => GiftFestivalCurrencyEffect.Create(Amount, Start, parent, landed),
        };
        if (LetsGoOn)
            flight?.LetGo();
    }
}
