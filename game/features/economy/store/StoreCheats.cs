/*
 * Builds a page of cheats that open store popups, give packs and change the daily deal, and
 * registers the signals of the store. Each row pairs a handler with the fields whose chosen words
 * reach it as a string array. Handlers that show a popup go through Opening, which closes the
 * cheat panel first; the others go through Silent alone. GivePack depends on StoreBindings, which
 * ties the purchase signal to its command.
 */
namespace Hemline;

/// <summary>The cheat page of the store: every pack, and every screen that no button of the game opens.</summary>
sealed class StoreCheats : Cheats
{
    public override CheatPage Page => new("Store");

    /// <summary>
    /// SkipLast(1) drops the KivoStoreID name that is last by value, so GivePack does not offer it.
    /// </summary>
    public override IEnumerable<Cheat> Rows =>
        [
            new(
                "Store",
                "Open the store",
                Opening(words => MainStoreControl.Create(Enum.Parse<MainStoreType>(words[0]))),
                Tabs
            ),
            new(
                "GivePack",
                "Give a whole pack",
                Silent(GivePack),
                CheatField.OneOf(Enum.GetNames<KivoStoreID>().SkipLast(1))
            ),
            new(
                "BrandStore",
                "Vouchers of a collection",
                Opening(BrandStore),
                new CheatField("brand", "27")
            ),
            new(
                "GemPiece",
                "Offer a piece for gems",
                Opening(GemPiece),
                new CheatField("item", "designer_dress_003_001")
            ),
            new("DailyGift", "Calendar of gifts", Opening(_ => DailyrewardPopup.Create())),
            new("Energizer", "Energizer pack", Opening(_ => EnergizerPackPopup.Create())),
            new(
                "SpecialOffer",
                "Special offer",
                Opening(SpecialOffer),
                CheatField.OneOf(["small", "big"]),
                CheatField.OneOf(["gift", "gems", "several"])
            ),
            new(
                "DealKind",
                "Kind of this period's deal",
                Silent(DealKind),
                CheatField.OneOf(["vouchers", "catalogs"])
            ),
            new(
                "DealButton",
                "The deal's own button",
                Silent(_ =>
                    KivoLoad.Instantiate(nameof(DailyDealButton), KivoMainController.Canvas_UI)
                )
            ),
            new(
                "PlainStore",
                "The plain store popups",
                Opening(PlainStore),
                CheatField.OneOf(["main", "mini"])
            ),
            new(
                "Offers",
                "Offers greet the player",
                Silent(words => OffersFeature.SetQuiet(words[0] == "off")),
                CheatField.OneOf(["on", "off"])
            ),
        ];

    static CheatField Tabs => CheatField.OneOf(Enum.GetNames<MainStoreType>());

    /// <summary>
    /// Delays a handler until the cheat panel has closed; with no panel it runs at once.
    /// </summary>
    static Func<string[], string?> Opening(Action<string[]> open) =>
        Silent(words =>
        {
            if (Panel is not { } panel)
            {
                open(words);
                return;
            }
            // Subscribed before ClosePanel, because a panel that closes at once would raise
            // onClose with nobody listening.
            panel.onClose += () => open(words);
            ClosePanel();
        });

    /// <summary>
    /// Takes the route of a finished purchase: the signal leads to IAPPurchaseDoneCommand with the
    /// parsed pack. Enum.Parse throws on a word it cannot parse.
    /// </summary>
    static void GivePack(string[] words) =>
        Get<IAPPurchaseDoneSignal>().Dispatch(Enum.Parse<KivoStoreID>(words[0]));

    /// <summary>
    /// Overwrites the type of deal last shown, then saves. Any word but "vouchers" selects the
    /// catalogue deal.
    /// </summary>
    static void DealKind(string[] words)
    {
        Game.DailyDealUnit.DailyDealData.LastShowedType =
            words[0] == "vouchers"
                ? GameGLDDailyDealUnit.VoucherDeal
                : GameGLDDailyDealUnit.CatalogueDeal;
        Game.SaveState2();
    }

    static void BrandStore(string[] words)
    {
        // The tests stop at the first that fails, and the last one opens the store as it is
        // evaluated. So Create sees only numbers that are collections, while "abc" and a festival
        // that is not running end in the same log line.
        if (
            !int.TryParse(words[0], out int brand)
            || !CatalogsDataExtension.IsCollection(brand)
            || StoreBrandVoucher.Create(brand) is null
        )
            Log.Plain($"no vouchers of the brand {words[0]} are sold now");
    }

    static void GemPiece(string[] words)
    {
        // The pattern turns away an unknown item (null) as well as one whose gem price is zero.
        if (Game.ConfigHolder.GetItemHolder(words[0]) is { unlockGem: > 0 } item)
            GemClothingInfoPanel.CreateOverride(item, GemClothingInfoPanel.SourceOfScene);
        else
            Log.Plain($"no piece {words[0]} is sold for gems");
    }

    static void SpecialOffer(string[] words)
    {
        var type =
            words[0] == "big" ? MainStoreType.SpecialStoreBig : MainStoreType.SpecialStoreSmall;
        // The last word picks the panel and the first its size: "big gems" opens
        // SpecailStoreGemPanel for SpecialStoreBig. "gift" takes the default arm, whose cast gives
        // the arms a common type.
        _ = words[^1] switch
        {
            "gems" => SpecailStoreGemPanel.Create(type),
            "several" => SpecailStorePanelZ.Create(type),
            _ => (SpecialPanelBase)SpecailStorePanel.Create(type),
        };
    }

    static void PlainStore(string[] words)
    {
        // The main store takes the position of the cash bar as its click point, or the zero vector
        // when there is no such bar.
        if (words[0] == "mini")
            KivoMainController.Instance.ShowMiniStorePopup(KivoStoreID.CashM);
        else
            KivoMainController.Instance.ShowMainStorePopup(
                BalanceBar.Find(CommonRewardType.cash)?.Node.WorldPosition ?? default,
                KivoStoreID.None
            );
    }
}

sealed class StoreBindings : GameBindings
{
    public override void Bind(GameContext context)
    {
        context.Share<IAPPurchaseDoneSignal>();
        context.Share<StoreClickSignal>();
        context.Commands.Bind<IAPPurchaseDoneSignal>().To<IAPPurchaseDoneCommand>();
    }
}
