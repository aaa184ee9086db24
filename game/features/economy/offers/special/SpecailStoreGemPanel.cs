using static Hemline.MainStoreType;

namespace Hemline;

/// <summary>Sells the cash and energy of a special pack for gems. Only the cheat panel opens it.</summary>
public sealed class SpecailStoreGemPanel : SpecialPanelBase
{
    public KivoStoreID m_StoreId;

    [Bind]
    SpecialPackView contents = null!;

    [Bind]
    Button m_TextPrice = null!;

    StoreItemData m_ItemData = null!;
    StorePurchaseConfirmPopup? question;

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
        m_ItemData = Pack(m_StoreId);
        contents.Show(m_ItemData, IsBig, withGems: false);
        m_TextPrice.Value = $"{(IsBig ? "Get both now " : "")}{m_ItemData.PriceGem}";
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        base.OnButtonClickWithButtonName(buttonName);
        if (buttonName != "btnExchangeByGem" || m_IsBuyed || question.Live() is not null)
            return;
        if (!GLDControl.RoleProfileUnit.IsMainRoleGemSufficient(m_ItemData.PriceGem))
        {
            MainStoreControl.Create(GemStore);
            return;
        }
        question = StorePurchaseConfirmPopup.Create(m_ItemData, GemStore, null, null, 0);
        question.OnConfirmAction = BuyResult;
    }

    public void BuyResult()
    {
        if (Take(m_ItemData, [EnergyStore, MoneyStore], m_ItemData.PriceGem) is not { } sale)
            return;
        string buttonId = SpecailStorePanel.ButtonId(IsBig);
        ReportReceived(sale, buttonId);
        DDNA.Transaction(new(true, sale.Spent, null, buttonId) { isExchangeCurrency = true });
    }
}
