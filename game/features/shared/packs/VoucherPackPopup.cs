/*
 * Takes the player through a bought pack: a tap opens it, the cards are turned singly or all by
 * the button, and then ShowPlay offers the way out. The pack's tap, the named buttons and the back
 * key meet in OnButtonClickWithButtonName. Touches are locked while the pieces leap and while all
 * are turned; revealsAll and isPlayShown keep those last two stages from running twice.
 */
using System.Collections;

namespace Hemline;

/// <summary>A pack of vouchers from the store, booked before, is opened.</summary>
public sealed class VoucherPackPopup : GameGenericPopupBase
{
    const string Open = "VoucherPack",
        Reveal = "RevealAll",
        Play = "Play";

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    MBVoucherFreshSignal MbVoucherFreshSignal = null!;

    [Inject]
    MBVoucherUpdateSignal MbVoucherUpdateSignal = null!;

    [Bind]
    Pack cards = null!;

    [Bind]
    VoucherBarView voucherBar = null!;

    [Bind]
    Button revealBtn = null!,
        playBtn = null!,
        closeBtn = null!;

    VoucherPackType packType;
    bool isPlayShown,
        revealsAll;

    /// <summary>Null, and nothing opens, when no voucher was given.</summary>
    public static VoucherPackPopup? Create(KivoStoreID storeId, List<int> brandIds)
    {
        if (brandIds.Count == 0)
            return null;
        var popup = MBPopup.Create<VoucherPackPopup>("Prefab_VoucherPackPopup");
        popup?.Fill(storeId, brandIds);
        return popup;
    }

    void Fill(KivoStoreID storeId, List<int> brands)
    {
        GlobalData.IsSelfieRewardInProcess = true;
        KivoMainController.Instance.TouchEnable = true; // whoever opens the pack may hand a locked screen over
        // VoucherS gives Small and the id after it Middle, so both enums must keep the same order.
        // Other ids leave None, whose pieces leap as high as Large ones.
        if (storeId is >= KivoStoreID.VoucherS and <= KivoStoreID.VoucherL)
            packType = VoucherPackType.Small + (storeId - KivoStoreID.VoucherS);
        DDNA.Impression(
            CollectionsDoor.Place,
            GlobalData.CurSceneID == KivoSceneID.CoverPage
                ? "home_regularStore"
                : "collection_regularStore"
        );
        DDNA.Transaction(
            new(
                false,
                null,
                new DDNAVirtual(brands.Count, DDNAVirtualName.voucher),
                "Store_Purchase"
            )
        );
        VoucherItem.Deal(cards, brands, revealBtn, ShowPlay);
        cards.Tapped = () => OnButtonClickWithButtonName(Open);
        // The total already holds the new vouchers, so the bar starts without them: with a total
        // of 12 and 3 cards it is given 9.
        voucherBar.ShowOriginVoucher(VoucherBarView.Total - brands.Count);
        StartRoutine(GameDebugAutoMission.PressOn(() => OnBackButtonPress()));
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        switch (buttonName)
        {
            case Open:
                // Open answers true only the first time, so later taps do not take the lock again.
                if (cards.Open(packType, OnAllOut))
                    TouchLock.Hold(this);
                break;
            case Reveal:
                if (!revealsAll)
                    StartRoutine(RevealAll());
                break;
            case Play:
                if (CollectionsDoor.Enter())
                    CloseBtnClick();
                break;
            default:
                return;
        }
        DDNA.Click(buttonName, CollectionsDoor.Place);
    }

    /// <summary>The key goes on through the pack, and stays in the scene over which it was bought.</summary>
    protected override bool OnBackButtonPress()
    {
        if (isPlayShown)
            CloseBtnClick();
        else
            OnButtonClickWithButtonName(cards.IsEmptied ? Reveal : Open);
        return true;
    }

    void OnAllOut()
    {
        // The back key can start RevealAll from .6 seconds on, when IsEmptied is set, while the
        // leaps take about .65 to set out. RevealAll then holds the lock and releases it itself.
        if (revealsAll)
            return;
        TouchLock.Release(this);
        Moves.Pop(revealBtn.Node);
    }

    IEnumerator RevealAll()
    {
        revealsAll = true;
        TouchLock.Hold(this);
        yield return StartRoutine(VoucherItem.RevealAll(cards));
        TouchLock.Release(this);
        // The cards were turned without their end action, so nothing else leads on from here.
        ShowPlay();
    }

    void ShowPlay()
    {
        // The last cards turned by hand and RevealAll can both lead here.
        if (isPlayShown)
            return;
        isPlayShown = true;
        revealBtn.Node.Active = false;
        Moves.Pop(closeBtn.Node);
        Moves.Pop(playBtn.Node);
        voucherBar.Node.Get<Button>()!.Click = CloseBtnClick;
        MbVoucherFreshSignal.Dispatch();
        MbVoucherUpdateSignal.Dispatch();
    }

    protected override void OnDestroyed()
    {
        if (IsRegistered)
            GlobalData.IsSelfieRewardInProcess = false;
        base.OnDestroyed();
    }
}
