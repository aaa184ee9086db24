/*
 * Deals vouchers as cards into a pack, has them turned, and flies them to the voucher bar.
 * OnPackImageClick opens the pack, and OnAllOut then offers the button that turns all cards.
 * ShowPlayBtn follows either from the callback given to Deal or at the end of RevealAll. Both
 * paths share revealsAll, which tells OnAllOut to keep out of a reveal already begun.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A pack of vouchers: its cards are turned before they are collected.</summary>
public sealed class GiftVoucherIconEffect : PackEffect
{
    /// <summary>Offers the way to the collections.</summary>
    public bool IsNeedPlayBtn = true;

    [Inject]
    MBVoucherUpdateSignal MbVoucherUpdateSignal = null!;

    [Bind]
    VoucherBarView _voucherBar = null!;

    [Bind]
    Button _revealBtn = null!;

    [Bind]
    Node _playBtn = null!;

    List<int> catalogsBrands = [];
    VoucherFromType fromType;
    bool revealsAll;

    public static GiftVoucherIconEffect Create(
        Vector3 pFrom,
        Node? pParent,
        List<int> brandIds,
        Action? pOnfinishAction = null,
        bool isNeedBg = true,
        VoucherFromType fromType = VoucherFromType.None
    ) =>
        Make<GiftVoucherIconEffect>(
            "Prefab_VoucherCollectEffect",
            pParent,
            pOnfinishAction,
            e =>
            {
                e._startPos = pFrom;
                e.catalogsBrands = brandIds;
                e.fromType = fromType;
                e.Part("_bg").Active = isNeedBg;
            }
        );

    protected override void Fill()
    {
        VoucherItem.Deal(pack, catalogsBrands, _revealBtn, ShowPlayBtn);
        DDNA.Impression(CollectionsDoor.Place, fromType);
    }

    public override void OnPackImageClick()
    {
        DDNA.Click("VoucherPack", CollectionsDoor.Place);
        if (
            !pack.Open(
                VoucherPackType.Small,
                OnAllOut,
                GameDebugAutoMission.IsAuto ? OnRevealBtnClick : null
            )
        )
            return;
        Blocks = true;
        // A FakeVoucherEndCount other than 0 replaces the real total. The bar starts below it by
        // the cards in the pack: 30 with 4 cards shows 26.
        int total =
            VoucherBarView.FakeVoucherEndCount != 0
                ? VoucherBarView.FakeVoucherEndCount
                : VoucherBarView.Total;
        _voucherBar.ShowOriginVoucher(total - catalogsBrands.Count);
    }

    void OnAllOut()
    {
        // Once all cards are being turned, the button must not pop up again, nor Blocks be lowered
        // in the middle of it.
        if (revealsAll)
            return;
        Blocks = false;
        Moves.Pop(_revealBtn.Node);
    }

    public void OnRevealBtnClick()
    {
        // RevealAll sets the flag as it starts and nothing resets it, so the cards are turned
        // together once at most.
        if (!revealsAll)
            StartRoutine(RevealAll());
    }

    IEnumerator RevealAll()
    {
        Blocks = revealsAll = true;
        yield return StartRoutine(VoucherItem.RevealAll(pack));
        Blocks = false;
        ShowPlayBtn();
        DDNA.Click("RevealAll", CollectionsDoor.Place);
    }

    protected override void ShowPlayBtn()
    {
        // No card is left to turn by now. The way to the collections appears only if IsNeedPlayBtn
        // allows it.
        _revealBtn.Node.Active = false;
        _playBtn.Active = IsNeedPlayBtn;
        base.ShowPlayBtn();
    }

    public void OnPlayBtnClick()
    {
        DDNA.Click("Play", CollectionsDoor.Place);
        // Enter returns false when the player would rather stay, and then the effect stays open
        // too.
        if (CollectionsDoor.Enter())
            Finish();
    }

    protected override void OnBack()
    {
        // The back key takes the next step: it opens the pack, turns all cards once the pack is
        // emptied, and closes when the play button has been shown.
        if (IsPlayBtnShowed)
            OnCloseBtnClick();
        else if (pack.IsEmptied)
            OnRevealBtnClick();
        else
            OnPackImageClick();
    }

    protected override IEnumerator Fly()
    {
        Moves.Pop(_voucherBar.Node);
        yield return StartRoutine(pack.FlyTo(_voucherBar.GetVoucherIcon()));
        yield return Wait.Seconds(.5f);
        // The signal waits until the cards have arrived and half a second more; the effect then
        // stays another 1.5 seconds before it finishes.
        MbVoucherUpdateSignal.Dispatch();
        yield return Wait.Seconds(1.5f);
        Finish();
    }
}
