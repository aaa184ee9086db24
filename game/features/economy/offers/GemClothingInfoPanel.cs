/*
 * Offers a locked piece of clothing and leads to one of two ways out: a purchase with currency, or
 * a jump to the collections when no more vouchers are needed. CreateOverride fills in the piece,
 * the source and the currency, which Start then reads to dress the panel. ShowOffer picks the
 * button to show and can also close the panel when the piece has meanwhile been obtained. OnUnlock
 * reports, charges, notifies PurchaseAction and celebrates, with m_IsBuyed barring a second
 * purchase.
 */
using System.Collections;

namespace Hemline;

/// <summary>Sells one locked piece for gems, or for the festival's currency. Who has vouchers for its whole collection is sent there.</summary>
public sealed class GemClothingInfoPanel : OfferPopup
{
    /// <summary>Where the panel was opened. The names stand in analytics.</summary>
    public enum Source
    {
        clothingScene,
        TimeLimit_Style,
        OOTD,
        personalCloset,
        FashionTour_Style,
        Outfit,
    }

    const string Offer = "gems_for_clothingUnlock",
        ButtonName = "clothingUnlock";
    const float HandDelay = .5f,
        HandSeconds = 3.75f;

    /// <summary>Runs after the piece was unlocked.</summary>
    public Action? PurchaseAction;

    [Inject]
    JumpToAnotherSceneSignal JumpToAnotherSceneSignal = null!;

    [Bind]
    BrandPoster poster = null!;

    [Bind]
    Image itemImage = null!;

    [Bind]
    Label text = null!;

    [Bind]
    Button btnUnlock = null!;

    [Bind]
    Node btnCollection = null!,
        festivalBar = null!;

    [Bind]
    OutfitMarks marks = null!;

    /// <summary>
    /// Set by CreateOverride and needed by Start, so it has to be in place before Start runs.
    /// </summary>
    KivoDressItemHolder item = null!;
    Source source;
    PointingHand? hand;

    /// <summary>The price is in the festival's currency. It stays so when the festival ends meanwhile.</summary>
    bool isFestive;

    /// <summary>The source that belongs to the scene in which the player is dressing somebody.</summary>
    public static Source SourceOfScene =>
        GameGlobalData.Instance?.CurSceneID switch
        {
            KivoSceneID.TimeLimit => Source.TimeLimit_Style,
            KivoSceneID.Ootd => Source.OOTD,
            KivoSceneID.PersonalCloset => Source.personalCloset,
            KivoSceneID.FashionTour => Source.FashionTour_Style,
            KivoSceneID.Outfit => Source.Outfit,
            _ => Source.clothingScene,
        };

    /// <summary>
    /// Purchases from the outfit scene are told apart by a prefix: "Outfit_gems_for_clothingUnlock"
    /// instead of "gems_for_clothingUnlock".
    /// </summary>
    string Location => source == Source.Outfit ? "Outfit_" + Offer : Offer;

    /// <summary>
    /// Each read builds a new sale, so whoever needs its result, such as Spent, must keep the one
    /// instance.
    /// </summary>
    StoreSale Sale =>
        new([new DressPrize([item.id])])
        {
            Price = item.unlockGem,
            IsForFestivalCurrency = isFestive,
        };

    public static GemClothingInfoPanel CreateOverride(KivoDressItemHolder item, Source source)
    {
        var panel = MBPopup.Create<GemClothingInfoPanel>("GemCatelogInfoPanel")!;
        panel.item = item;
        panel.source = source;
        // Decided once, here. The price icon, the bar and the sale all follow this field and so
        // agree with each other.
        panel.isFestive =
            GameGlobalData.IsFestival
            && CatalogsDataExtension.IsCurFestivalCollection(item.BrandID);
        item.LoadIconImage(panel.itemImage);
        DDNA.PopUp(Offer, source, "btnItem", isInitiator: false);
        // The marks matter only while an outfit is being put together, so both the scene and a
        // current outfit are required.
        if (
            GameGlobalData.IsOutfitFeature
            && panel.GlobalData is { CurSceneID: KivoSceneID.Outfit, CurOutfitBean: not null }
        )
            panel.marks.Show(item);
        return panel;
    }

    protected override void Start()
    {
        base.Start();
        if (GLDControl.BrandUnit.GetItemData(item.BrandID) is { } brand)
            poster.Show(brand);
        festivalBar.Active = isFestive;
        btnUnlock.Icon = ResourceManager.Load<Picture>(isFestive ? "reel" : "gem");
        btnUnlock.Price = Figures.Plain(item.unlockGem);
        ShowOffer();
        if (!GLDControl.FirstFlowUnit.IsClothingUnlockOver)
            StartRoutine(PointAtButton());
    }

    /// <summary>A pack may have brought the piece itself, or the last voucher for it.</summary>
    protected override void ShowOffer()
    {
        // After the panel's own purchase the piece may count as rewarded too; without the check of
        // m_IsBuyed, another call would run PurchaseAction again and cut the celebration short.
        if (!m_IsBuyed && GLDControl.BrandUnit.isRewardedDress(item.id))
        {
            PurchaseAction?.Invoke();
            CloseBtnClick();
            return;
        }
        // With a need of 0 vouchers the collection button shows, with 1 or more the unlock button;
        // the two are never active together.
        btnCollection.Active = GLDControl.CollectionUnit.GetNeedVoucherCount(item.BrandID) < 1;
        btnUnlock.Node.Active = !btnCollection.Active;
        text.Text = btnCollection.Active ? "store_piece_vouchers" : "store_piece_text";
    }

    /// <summary>The hand comes once in a career.</summary>
    IEnumerator PointAtButton()
    {
        yield return Wait.Seconds(HandDelay);
        // Chosen after the delay, so the hand points at the button that ShowOffer has left active
        // by then.
        var target = btnCollection.Active ? btnCollection : btnUnlock.Node;
        hand = PointingHand.At(
            Node,
            () => target,
            PointingHand.Beside(target, PointingHand.BesidePrice)
        );
        // Saved as soon as the hand appears and not after its 3.75 seconds, so closing the panel
        // early still counts as having seen it.
        GLDControl.FirstFlowUnit.ChangeClothingUnlocState(save: true);
        yield return Wait.Seconds(HandSeconds);
        HideHand();
    }

    /// <summary>
    /// Works without a hand as well, since the routine, the unlock and the way to the collections
    /// all call it in no fixed order.
    /// </summary>
    void HideHand() => hand.Live()?.Node.Destroy();

    void OnUnlock()
    {
        if (m_IsBuyed)
            return;
        HideHand();
        // One instance serves the check, the conclusion and the report of what was spent.
        var sale = Sale;
        // Reported ahead of the check, so that attempts without enough gems are counted too.
        // Festival purchases send no attempt.
        if (!isFestive)
            ReportAttempt(sale.IsAffordable);
        // Too little currency opens the gem store and leaves m_IsBuyed unset, so the player can
        // come back and try again.
        if (!sale.IsAffordable)
        {
            if (isFestive)
                MainStoreControl.Create(MainStoreType.GemStore);
            else
                MainStoreControl.Create(MainStoreType.GemStore, Location, ButtonName);
            return;
        }
        m_IsBuyed = sale.Conclude(CountUnlock);
        PurchaseAction?.Invoke();
        DDNA.Transaction(
            new(true, sale.Spent, null, ButtonName),
            StoreReport.Sources(Location, ButtonName)
        );
        CelebrateAndClose();
    }

    /// <summary>
    /// Any piece clears the "new" mark of its brand, but only one from a collection advances
    /// achievements. The piece that completes its brand advances both, the others just
    /// UnlockDesignerItem.
    /// </summary>
    void CountUnlock()
    {
        GLDControl.BrandUnit.UnNewBrand(item.BrandID);
        if (!CatalogsDataExtension.IsCollection(item.BrandID))
            return;
        if (GLDControl.CollectionUnit.IsGetAllDressOfBrand(item.BrandID))
            GLDControl.AchievementUnit.ChangeProgress(
                AchievementType.PremiumCollection,
                null,
                save: true
            );
        GLDControl.AchievementUnit.ChangeProgress(
            AchievementType.UnlockDesignerItem,
            null,
            save: true
        );
    }

    /// <summary>
    /// Sent before the sale is concluded, so isEnough alone fills both sufficientCash, as 1 or 0,
    /// and successfulUnlock.
    /// </summary>
    void ReportAttempt(bool isEnough) =>
        DDNA.Send(
            DDNAType.clothingUnlock,
            new()
            {
                ["unlockSource"] = source.ToString(),
                ["itemName"] = $"{item.id}/{item.FeatureIDs.ToDescString("_")}",
                ["itemType"] =
                    $"{CatalogsDataExtension.DDNAItemCategoryType(item.CategoryID)}/{CatalogsDataExtension.DDNAItemCategory(item.CategoryID)}/0",
                ["unlockPrice"] = item.unlockGem,
                ["sufficientCash"] = isEnough ? 1 : 0,
                ["successfulUnlock"] = isEnough,
                ["clothingType"] = "premium",
                ["catalogName"] = CatalogsDataExtension.GetBrandShowName(item.BrandID),
                ["catalogID"] = item.BrandID.ToString(),
                ["catalogType"] = "premium",
            }
        );

    void OnCollection()
    {
        // If the player declines, the panel stays open with its hand and nothing else happens.
        if (!CollectionsDoor.ConfirmsLeaving())
            return;
        HideHand();
        CloseBtnClick();
        JumpToAnotherSceneSignal.Dispatch(KivoSceneID.Collection);
    }
}
