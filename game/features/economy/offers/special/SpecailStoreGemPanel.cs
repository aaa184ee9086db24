/*
 * Trades the cash and energy of one special pack for gems. Start looks the pack up by m_StoreId
 * and fills the view, so the id must be set before then. A tap on the exchange button checks the
 * balance and opens a confirmation; its confirm action is BuyResult, which books through the
 * base's Take and then reports.
 */
using static Hemline.MainStoreType;

namespace Hemline;

/// <summary>Sells the cash and energy of a special pack for gems. Only the cheat panel opens it.</summary>
public sealed class SpecailStoreGemPanel : SpecialPanelBase
{
    static readonly MainStoreType[] tabs = [EnergyStore, MoneyStore];

    public KivoStoreID m_StoreId;

    [Bind]
    SpecialPackView contents = null!;

    [Bind]
    Button m_TextPrice = null!;

    StoreItemData itemData = null!;
    StorePurchaseConfirmPopup? question;

    /// <summary>
    /// False makes the base skip its shop reports, open the store on gems instead of energy, and
    /// not run OnSpecialFinished when the panel closes without a sale.
    /// </summary>
    protected override bool IsShop => false;

    public static SpecailStoreGemPanel Create(MainStoreType type) =>
        MBPopup.Create<SpecailStoreGemPanel>(
            type == SpecialStoreSmall
                ? "Special_Store_Small_Exchange"
                : "Special_Store_Big_Exchange"
        )!;

    protected override void Start()
    {
        base.Start();
        itemData = Pack(m_StoreId);
        contents.Show(itemData, Goods(itemData, tabs), IsBig);
        m_TextPrice.Value = $"{(IsBig ? "Get both now " : "")}{itemData.PriceGem}";
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        base.OnButtonClickWithButtonName(buttonName);
        // While a confirmation is still live a second tap is ignored, so two questions cannot both
        // lead to BuyResult.
        if (buttonName != "btnExchangeByGem" || m_IsBuyed || question.Live() is not null)
            return;
        if (!GLDControl.RoleProfileUnit.IsMainRoleGemSufficient(itemData.PriceGem))
        {
            MainStoreControl.Create(GemStore);
            return;
        }
        question = StorePurchaseConfirmPopup.Create(itemData, GemStore, null, null, 0);
        question.OnConfirmAction = BuyResult;
    }

    public void BuyResult()
    {
        // The balance may have changed while the question was open. Take checks again and returns
        // null if the price cannot be paid, and then nothing is reported.
        if (Take(itemData, tabs, itemData.PriceGem) is not { } sale)
            return;
        string buttonId = SpecailStorePanel.ButtonId(IsBig);
        ReportReceived(sale, buttonId);
        DDNA.Transaction(new(true, sale.Spent, null, buttonId) { isExchangeCurrency = true });
    }
}
