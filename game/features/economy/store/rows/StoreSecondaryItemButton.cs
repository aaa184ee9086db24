/*
 * Sells one pack of the table for gems. InitState hides the card or fills it, and on the bottle
 * tab it also renews the card after each purchase signal. OnTap checks the gems and opens a
 * question, whose callback BuyResult concludes the sale, reports it and shows the goods.
 */
namespace Hemline;

/// <summary>A pack for gems. The player confirms before anything is paid.</summary>
public sealed class StoreSecondaryItemButton : StorePackRow
{
    [Inject]
    StorePurchaseSuccessSignal StorePurchaseSuccessSignal = null!;

    Picture? anyColour;

    /// <summary>
    /// Concerns these two packs on the money tab alone; on another tab they stay.
    /// </summary>
    bool IsHiddenFeature =>
        GameGlobalData.IsHideFeatures
        && MainStoreType == MainStoreType.MoneyStore
        && m_StoreID is KivoStoreID.CashSmall1 or KivoStoreID.CashM1;

    protected override void InitState()
    {
        if (IsHiddenFeature)
            Node.Active = false;
        else
            base.InitState();
        // The base hides the card too when the table has no such row. m_ItemData is not set then,
        // and the lines below would fail on it.
        if (!Node.Active)
            return;
        ShowPrice(m_ItemData.PriceGem);
        if (MainStoreType != MainStoreType.ColorBottleStore)
            return;
        ShowBottle();
        Listen(StorePurchaseSuccessSignal, _ => ShowBottle());
    }

    /// <summary>Whom a piece has sent here gets a bottle of its colour first. More bottles than open something are not sold.</summary>
    void ShowBottle()
    {
        SetAvailable(GLDControl.ColorFeatureUnit.HasRoomForBottles(m_ItemData.Bottle));
        if (m_StoreID != KivoStoreID.Bottle1)
            return;
        // Keeps the picture from the first call, so that it can come back once no colour is asked
        // for.
        anyColour ??= Picture.Picture;
        var colour = ColorBottles.Asked;
        Picture.Picture =
            colour == CatalogsColorID.None
                ? anyColour
                : ResourceManager.Load<Picture>(BottleItem.PictureOf(colour));
    }

    protected override string DiscountText(string percent) =>
        $"{percent} {Language.Get("game_txt_store_discount_off")}";

    protected override GameGenericPopupBase? OnTap()
    {
        if (!GLDControl.RoleProfileUnit.IsMainRoleGemSufficient(m_ItemData.PriceGem))
            return SendForGems(MainStoreType);
        var question = StorePurchaseConfirmPopup.Create(
            m_ItemData,
            MainStoreType,
            Picture,
            m_StoreID == KivoStoreID.Bottle1 ? Picture : null,
            StoreButtonIndex
        );
        question.OnConfirmAction = BuyResult;
        return question;
    }

    public void BuyResult()
    {
        int amount = m_ItemData.AmountOn(MainStoreType);
        // Bottles get the colour that is asked for at the moment of confirming; other tabs give
        // their own currency.
        var goods =
            MainStoreType == MainStoreType.ColorBottleStore
                ? new BottlePrize(amount, ColorBottles.Asked)
                : Prize.Of(MainStoreType.Currency(), amount);
        var sale = new StoreSale([goods]) { Price = m_ItemData.PriceGem, Pack = m_StoreID };
        // Goods are reported and shown after a concluded sale only.
        if (!sale.Conclude())
            return;
        var currency = MainStoreType.CurrencyName();
        sale.ReportExchange(ButtonId, $"gems_for_{currency}", $"{currency}Button");
        Present(goods);
    }
}
