/*
 * Shows what the round's prizes hold in the box. Create loads the prefab, sets its parts from the
 * voucher count and the cash, and lets it grow from nothing. The caller gets the view back and has
 * to destroy it.
 */
using System.Numerics;

namespace Hemline;

/// <summary>The big reward as it rises over the open box: a pack of vouchers, cash and energy, or both.</summary>
public sealed class BigRewardView : Component
{
    const float GrowSeconds = .6f;

    [Bind]
    Image _voucherPackIcon = null!;

    [Bind]
    Node _voucher4View = null!,
        _voucher0View = null!;

    public static BigRewardView Create(Node parent, BagPrizes won)
    {
        var view = KivoLoad.Instantiate<BigRewardView>(
            "BigRewardIcon",
            parent,
            KivoLoad.TransStayOption.Local
        )!;
        view.InitUi(
            won.InBox(CommonRewardType.voucher),
            hasMore: won.InBox(CommonRewardType.cash) > 0
        );
        view.Node.Scale = Vector3.Zero;
        Tween.Scale(view.Node, 1, GrowSeconds).Ease(Ease.BackOut);
        return view;
    }

    void InitUi(int vouchers, bool hasMore)
    {
        // With 0 vouchers only _voucher0View shows; with 3 vouchers the pack shows, joined by
        // _voucher4View if there is cash.
        _voucher0View.Active = vouchers == 0;
        _voucher4View.Active = vouchers > 0 && hasMore;
        _voucherPackIcon.Node.Active = vouchers > 0;
        KivoSprite.SetSprite(_voucherPackIcon, BigRewardPreview.PackPicture(vouchers));
    }
}
