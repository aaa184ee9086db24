/*
 * Gives a special pack at no price, straight from the button and without a confirmation. Start
 * resolves m_StoreID to a pack and shows it; a tap reports the click and calls BuyResult. The
 * base's Take books the goods, marks the offer as taken, closes the panel and starts the reward
 * popups.
 */
using static Hemline.MainStoreType;

namespace Hemline;

/// <summary>Offers the small or the big special pack, for nothing.</summary>
public sealed class SpecailStorePanel : SpecialPanelBase
{
    static readonly MainStoreType[] tabs = [GemStore, MoneyStore, EnergyStore];

    public KivoStoreID m_StoreID;

    [Bind]
    SpecialPackView contents = null!;

    [Bind]
    Button m_TextPrice = null!;

    StoreItemData itemData = null!;

    public static SpecailStorePanel Create(MainStoreType type)
    {
        StoreReport.Opening(DDNAShopName.main_specialOffer);
        return MBPopup.Create<SpecailStorePanel>(
            type == SpecialStoreSmall ? "Special_Store_Small_Gem" : "Special_Store_Big_Gem"
        )!;
    }

    /// <summary>What analytics calls the button that takes a special pack.</summary>
    internal static string ButtonId(bool isBig) =>
        isBig ? "specialOfferBig_BuyNow" : "specialOfferSmall_BuyNow";

    protected override void Start()
    {
        base.Start();
        itemData = Pack(m_StoreID);
        contents.Show(itemData, Goods(itemData, tabs), IsBig);
        // Just the big pack replaces the button's text here; the small one keeps what its view
        // came with.
        if (IsBig)
            m_TextPrice.Text = "game_txt_store_special_buy_now";
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        base.OnButtonClickWithButtonName(buttonName);
        if (buttonName != "btnBuyNow" || m_IsBuyed)
            return;
        StoreReport.Clicked(ButtonId(IsBig));
        BuyResult();
    }

    public void BuyResult()
    {
        // Take gets no price, so it defaults to 0 and the reports are not marked as an exchange of
        // currency. A null sale reports nothing.
        if (Take(itemData, tabs) is { } sale)
            ReportReceived(sale, ButtonId(IsBig));
    }
}
