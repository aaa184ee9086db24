namespace Hemline;

/// <summary>What the two style games share: their call and their avatar lead to the mode's scene.</summary>
abstract class StyleRunScreens : ModeScreens
{
    /// <summary>The run's row; null when the tables have lost it.</summary>
    protected abstract StyleRunConfig? Row(IMission mission);

    public override CallScript? Script(IMission mission) => CallScript.Offer(mission, Row(mission));

    public override bool CanGoOn(IMission mission) =>
        Row(mission) is { } row && CanPay(mission, row.needEnergy);

    /// <summary>Energy stands in for vouchers that the run does not pay, or that the player has no use for.</summary>
    public static Prize VouchersOrEnergy(StyleRunConfig row)
    {
        var energy = Prize.Energy(row.RewardEnergy);
        return row.RewardVoucher > 0 ? new VoucherPrize(row.RewardVoucher).Or(energy) : energy;
    }

    /// <summary>What three stars pay, for the order book.</summary>
    protected static (string Icon, int Amount)[] Rewards(StyleRunConfig row)
    {
        Prize last = VouchersOrEnergy(row),
            bottles = new BottlePrize(row.RewardBottle).OrGems;
        return
        [
            ("cash", row.RewardCash),
            ("ticket", row.RewardTicket),
            (last.Picture, last.Amount),
            (bottles.Picture, bottles.Amount),
        ];
    }
}
