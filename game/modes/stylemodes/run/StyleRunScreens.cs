namespace Hemline;

/// <summary>What the two style games share: their call and their avatar lead to the mode's scene.</summary>
abstract class StyleRunScreens : ModeScreens
{
    /// <summary>Energy stands in for vouchers that the player has no use for.</summary>
    protected static (string Icon, int Amount) VouchersOrEnergy(StyleRunConfig row) =>
        Game.CollectionUnit.IsCanRewardBasicVoucher()
            ? ("voucher", row.RewardVoucher)
            : ("energy", row.RewardEnergy);
}
