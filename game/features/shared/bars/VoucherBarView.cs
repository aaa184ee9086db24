/*
 * Shows the voucher count summed over all brand ids and animates its changes. One signal redraws
 * the total at once; the other counts from shownVouchers to the total, or to the static
 * FakeVoucherEndCount when that is set.
 */
namespace Hemline;

/// <summary>The vouchers of all brands together.</summary>
public sealed class VoucherBarView : BalanceBar
{
    /// <summary>Where the next count stops, for screens that show their vouchers in several steps. 0: at the real total.</summary>
    public static int FakeVoucherEndCount;

    [Inject]
    MBVoucherFreshSignal MbVoucherFreshSignal = null!;

    [Inject]
    MBVoucherUpdateSignal MbVoucherUpdateSignal = null!;

    [Bind]
    Label m_TextVoucher = null!;

    [Bind]
    Node m_VoucherIcon = null!;

    int? shownVouchers;

    public override CommonRewardType Currency => CommonRewardType.voucher;

    /// <summary>
    /// Gives 0 while there is no game control or collection unit.
    /// </summary>
    public static int Total =>
        GameGLDControl.Instance?.CollectionUnit is { } unit
            ? unit.GetVoucherCount(unit.CollectionAllBrandIds)
            : 0;

    public Node GetVoucherIcon() => m_VoucherIcon;

    protected override void AddListeners()
    {
        Listen(MbVoucherFreshSignal, RefreshView);
        Listen(MbVoucherUpdateSignal, UpdateStepRise);
    }

    protected override void Begin()
    {
        // A figure already set through ShowOriginVoucher stays, so that the first count can start
        // from it.
        if (shownVouchers is null)
            ShowOriginVoucher(Total);
        LeadToStore("plusVoucher", MainStoreType.VoucherStore);
    }

    public void RefreshView() => Show(Total);

    /// <summary>Shows it at once; the next count starts from it.</summary>
    public void ShowOriginVoucher(int count)
    {
        shownVouchers = count;
        Show(count);
    }

    public void UpdateStepRise()
    {
        Tween.Cancel(m_TextVoucher.Node);
        // With 10 shown, a total of 25 and a stop at 15, this count runs from 10 to 15 and the
        // next from 15 to 25.
        int from = shownVouchers ?? Total,
            to = FakeVoucherEndCount != 0 ? FakeVoucherEndCount : Total;
        Moves.Bump(Node);
        Log.Plain($"Voucher Count *** From：{from} -----> To：{to}");
        Tween
            .Value(m_TextVoucher.Node, from, to, CountSeconds(Total - from), Show)
            .Done(() =>
            {
                // The start moves on only when a count is done, and the stop is cleared because it
                // holds for one count.
                shownVouchers = to;
                FakeVoucherEndCount = 0;
            });
    }

    void Show(float count) => m_TextVoucher.Value = Figures.Plain(count);

    static void Sample(VoucherBarView bar) => bar.Show(12);
}
