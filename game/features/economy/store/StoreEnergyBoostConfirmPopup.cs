namespace Hemline;

/// <summary>Asks whether to raise the energy cap for gems.</summary>
public sealed class StoreEnergyBoostConfirmPopup : StoreQuestion
{
    /// <summary>What analytics calls the offer and its button.</summary>
    public const string Name = "gems_for_energyCap",
        ButtonName = "maxEnergyButton";

    [Bind]
    Label text = null!;

    public static StoreEnergyBoostConfirmPopup Create(int price, int energy, int cap, int nextCap)
    {
        var popup = MBPopup.Create<StoreEnergyBoostConfirmPopup>("Store_EnergyBoostConfirmPopup")!;
        popup.m_BuyBtn.Price = Figures.Plain(price);
        popup._rewardValueText.Value = Figures.Plain(nextCap);
        popup.text.Value = Language.Get("store_cap_question", $"{energy}/{cap}", nextCap);
        DDNA.PopUp(Name, DDNAView.CurSceneName, ButtonName, isInitiator: false);
        return popup;
    }
}
