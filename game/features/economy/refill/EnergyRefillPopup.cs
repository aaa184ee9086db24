/*
 * Sells a fixed amount of energy for a fixed number of gems, both from one config pair. The button
 * is dimmed by the current balance on each update until the popup has paid. A tap either leads to
 * the gem store or reports the exchange and calls the base's Grant, which takes the gems.
 */
namespace Hemline;

/// <summary>Much energy for gems.</summary>
public sealed class EnergyRefillPopup : EnergyRefillPopupBase
{
    const string Name = "gems_for_energyRefill",
        BuyName = "btnBuyNow";

    [Bind]
    Button btnBuyNow = null!;

    /// <summary>
    /// In the config pair x is the energy given and y the price in gems.
    /// </summary>
    protected override int Amount => GameGLDConfig.ENERGY_REFILL_ENERGY_GEM.x;
    static int Price => GameGLDConfig.ENERGY_REFILL_ENERGY_GEM.y;
    bool Affordable => GLDControl.Purse.Covers(CommonRewardType.gem, Price);

    /// <summary>The texts are for analytics.</summary>
    public static EnergyRefillPopup? Create(string locationSource, string buttonSource) =>
        Open<EnergyRefillPopup>("Store_EnergyRefillPopup", Name, locationSource, buttonSource);

    protected override void Refresh()
    {
        base.Refresh();
        btnBuyNow.Price = Figures.Plain(Price);
        Log.Plain("------>Energy refill popup init!");
    }

    /// <summary>Gems may also come through the bar above, while the popup stays open.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsRegistered && !IsPaid)
            btnBuyNow.Dimmed = !Affordable;
    }

    void OnBuy()
    {
        if (IsPaid)
            return;
        // Dimming is only a look, so the balance is checked again here. The popup stays open
        // beneath the store, and the player can buy once she has gems.
        if (!Affordable)
        {
            MainStoreControl.Create(MainStoreType.GemStore, Name, BuyName);
            return;
        }
        // The report goes out before Grant pays, so it relies on the check above.
        DDNA.Transaction(
            new(
                true,
                new DDNAVirtual(Price, DDNAVirtualName.gem),
                new(Amount, DDNAVirtualName.energy),
                "EnergyRefill"
            )
            {
                isExchangeCurrency = true,
            },
            new() { ["locationSource"] = Name, ["buttonSource"] = BuyName }
        );
        Grant(Price);
    }
}
