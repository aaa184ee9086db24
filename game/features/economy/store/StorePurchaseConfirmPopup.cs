namespace Hemline;

/// <summary>Shows what a pack gives and what it costs, and asks whether to buy it.</summary>
public sealed class StorePurchaseConfirmPopup : StoreQuestion
{
    /// <summary>The packs from this position on have a richer picture here.</summary>
    const int LargestIndex = 3;

    [Bind]
    SewnLabel title = null!;

    [Bind]
    Label text = null!;

    /// <param name="bigIcon">The picture of the goods; null takes that of their currency, as it does for the small one.</param>
    /// <param name="itemIndex">The position of the pack on its tab.</param>
    public static StorePurchaseConfirmPopup Create(
        StoreItemData pack,
        MainStoreType type,
        Image? bigIcon,
        Image? smallIcon,
        int itemIndex
    )
    {
        var popup = Create(
            pack.AmountOn(type),
            pack.PriceGem,
            type,
            bigIcon,
            smallIcon,
            SurpriseIn(pack, type)
        );
        var currency = type.CurrencyName();
        if (
            itemIndex == LargestIndex
            && type is MainStoreType.MoneyStore or MainStoreType.EnergyStore
        )
            KivoSprite.SetSprite(popup._bigIcon, $"confirm_{currency}_04");
        DDNA.PopUp(
            $"gems_for_{currency}",
            DDNAView.CurSceneName,
            $"{currency}Button",
            isInitiator: false
        );
        return popup;
    }

    /// <param name="goods">What the player should know of the goods first, instead of the plain question.</param>
    public static StorePurchaseConfirmPopup Create(
        int amount,
        int gems,
        MainStoreType type,
        Image? bigIcon,
        Image? smallIcon,
        string? goods = null
    )
    {
        var popup = MBPopup.Create<StorePurchaseConfirmPopup>("Store_PurchaseConfirmPopup")!;
        var currency = ResourceManager.Load<Picture>(Prize.PictureOf(type.Currency()));
        popup._bigIcon.Picture = bigIcon?.Picture ?? currency;
        popup._rewardValueText.Icon = smallIcon?.Picture ?? currency;
        popup._rewardValueText.Value = Figures.Plain(amount);
        popup.m_BuyBtn.Price = Figures.Plain(gems);
        popup.title.Text = TitleOf(type);
        if (goods is not null)
            popup.text.Text = goods;
        return popup;
    }

    /// <summary>Chance chooses vouchers, and the colours of bottles but for one that a piece has asked for.</summary>
    static string? SurpriseIn(StoreItemData pack, MainStoreType type) =>
        type switch
        {
            MainStoreType.VoucherStore => "store_vouchers_hint",
            MainStoreType.ColorBottleStore
                when pack.Bottle > 1 || ColorBottles.Asked == CatalogsColorID.None =>
                "store_colours_surprise",
            _ => null,
        };

    static string TitleOf(MainStoreType type) =>
        type switch
        {
            MainStoreType.MoneyStore => "reward_cash",
            MainStoreType.EnergyStore => "reward_energy",
            MainStoreType.VoucherStore => "reward_vouchers",
            MainStoreType.TicketStore => "reward_tickets",
            MainStoreType.ColorBottleStore => "reward_bottles",
            _ => "special_title",
        };
}
