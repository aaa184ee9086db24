/*
 * Sells a higher energy cap for gems. InitState shows the next cap and its price, or the highest
 * cap on a card that takes no taps. OnTap sends a player with too few gems to get some, and
 * otherwise opens a question. Confirming it runs Boost, which concludes the sale, reports it and
 * plays an effect that fills the card anew.
 */
namespace Hemline;

/// <summary>The card that raises the energy cap for gems, step by step, until the price list ends.</summary>
public sealed class StoreGemEnergyBoost : StoreRow
{
    const int Step = 5;

    /// <summary>The next higher cap, and its price; null when there is none.</summary>
    static (int Cap, int Price)? Next =>
        GameGLDConfig.MAX_ENERGY_COSTS.FindIndex(static step => step.x > EnergyData.MAX_ENERGY)
            is >= 0
                and var at
            ? (GameGLDConfig.MAX_ENERGY_COSTS[at].x, GameGLDConfig.MAX_ENERGY_COSTS[at].y)
            : null;

    EnergyData Energy => GLDControl.gldStateModel.Energy;

    protected override void InitState()
    {
        var amount = Part<Label>("amount");
        // The first row above the present cap is taken, so the list has to rise: with a cap of 30
        // and rows for 30, 35 and 40, say, the card shows 30 → 35.
        if (Next is var (cap, price))
        {
            amount.Value = $"{EnergyData.MAX_ENERGY} → {cap}";
            ShowPrice(price);
            return;
        }
        ShowAmount(EnergyData.MAX_ENERGY);
        BuyButton.Icon = null;
        BuyButton.Text = "store_cap_highest";
        SetAvailable(false);
    }

    protected override GameGenericPopupBase? OnTap()
    {
        if (Next is not var (cap, price))
            return null;
        if (!GLDControl.RoleProfileUnit.IsMainRoleGemSufficient(price))
            return SendForGems(MainStoreType.EnergyStore);
        var question = StoreEnergyBoostConfirmPopup.Create(
            price,
            Energy.GetEnergy(),
            EnergyData.MAX_ENERGY,
            cap
        );
        question.OnConfirmAction = () => Boost(price);
        return question;
    }

    void Boost(int price)
    {
        var sale = new StoreSale([new EnergyCapPrize(Step)]) { Price = price };
        // A sale that fails leaves the card as it is, without report or effect.
        if (!sale.Conclude())
            return;
        DDNA.Transaction(
            new(true, sale.Spent, null, "Energy_MaxEnergy"),
            StoreReport.Sources(
                StoreEnergyBoostConfirmPopup.Name,
                StoreEnergyBoostConfirmPopup.ButtonName
            )
        );
        // The card may be gone when the effect ends, hence the check with Live.
        GiftEnergyIconEffect.CreateBoostMax(Step, default, Node, () => this.Live()?.InitState());
    }
}
