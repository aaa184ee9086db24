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

    public static BigRewardView Create(Node parent, int vouchers)
    {
        var view = KivoLoad.Instantiate<BigRewardView>(
            "BigRewardIcon",
            parent,
            KivoLoad.TransStayOption.Local
        )!;
        view.InitUi(vouchers);
        view.Node.Scale = Vector3.Zero;
        Tween.Scale(view.Node, 1, GrowSeconds).Ease(Ease.BackOut);
        return view;
    }

    void InitUi(int vouchers)
    {
        _voucher0View.Active = vouchers == 0;
        _voucher4View.Active = vouchers == 4;
        _voucherPackIcon.Node.Active = vouchers > 0;
        KivoSprite.SetSprite(_voucherPackIcon, BigRewardPreview.PackPicture(vouchers));
    }
}
