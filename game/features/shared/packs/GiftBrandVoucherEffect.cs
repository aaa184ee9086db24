/*
 * Show sets the number and the picture and starts a timer; the timer and the back key both lead to
 * OnCollectClick. That runs once, flies the icon to the voucher bar, dispatches the update signal
 * when the light has shrunk, and finishes after 1.6 seconds.
 */
namespace Hemline;

/// <summary>Vouchers of one chosen brand: there is nothing to turn over, so they go to the bar at a tap, or soon by themselves.</summary>
public sealed class GiftBrandVoucherEffect : PromptedEffect
{
    const float Patience = 2,
        Flight = .8f;

    [Inject]
    MBVoucherUpdateSignal MbVoucherUpdateSignal = null!;

    [Bind]
    Node _voucherIconParent = null!,
        _lightBg = null!,
        _collectBtn = null!;

    [Bind]
    Image _voucherIcon = null!;

    [Bind]
    Label _voucherCountText = null!;

    [Bind]
    VoucherBarView _voucherBar = null!;

    bool isCollected;

    public static GiftBrandVoucherEffect Create(
        Node? pParent,
        List<int> brandIds,
        Action? endAction
    ) =>
        Make<GiftBrandVoucherEffect>(
            "Prefab_BrandVoucherCollect",
            pParent,
            endAction,
            e => e.Show(brandIds)
        );

    void Show(List<int> brands)
    {
        _voucherCountText.Value = Figures.Gain(brands.Count);
        // The first brand gives the picture for the whole list; an empty list leaves the picture
        // as it is.
        if (brands is [var brand, ..])
            KivoSprite.SetSprite(
                _voucherIcon,
                "card_button_" + CatalogsDataExtension.GetBrandResName(brand)
            );
        _voucherBar.ShowOriginVoucher(VoucherBarView.Total - brands.Count);
        _voucherIconParent.Scale = default;
        Tween.Scale(_voucherIconParent, 1, .5f).Ease(Ease.BackOut);
        Tween.Call(Node, Patience, OnCollectClick);
    }

    protected override void OnBack() => OnCollectClick();

    public void OnCollectClick()
    {
        // A tap does not cancel the timer: after a tap at 1 second it still calls at 2, and must
        // not start a second flight.
        if (isCollected)
            return;
        isCollected = true;
        _collectBtn.Active = _voucherCountText.Node.Active = false;
        _voucherBar.Node.Active = true;
        // The bar has just been switched on, and its icon's place is read below as the goal of the
        // flight.
        Node.LayOut();
        Tween.Cancel(_voucherIconParent, finish: true);
        Tween.Move(_voucherIcon.Node, _voucherBar.GetVoucherIcon().WorldPosition, Flight);
        Tween.Scale(_voucherIcon.Node, 0, Flight);
        Tween.Scale(_lightBg, 0, .4f).Done(MbVoucherUpdateSignal.Dispatch);
        Tween.Call(Node, 1.6f, Finish);
    }
}
