/*
 * Gives out the full prizes of a run with three stars. Fill puts each prize into its slot, books
 * them together and reports them, all before the player presses anything. Collect only lets them
 * fly and then closes the popup through OnRewardEnd. The two sealed types differ in the prefab
 * they are created from.
 */
using static Hemline.CommonRewardType;

namespace Hemline;

/// <summary>Three stars: all prizes of the run, which are booked as soon as the popup opens.</summary>
public class StyleAllDonePopup : StyleEndPopup
{
    [Bind]
    Node _energyParent = null!,
        _singleVoucherParent = null!,
        _bottleParent = null!;

    /// <summary>
    /// Reads what was added to Prizes, so it is true only after Fill has added the vouchers.
    /// </summary>
    bool HasVouchers => Prizes.AmountOf(voucher) > 0;

    /// <summary>Energy stands in for vouchers that nobody needs. Beside vouchers and bottles it is given too, unseen.</summary>
    protected override void Fill()
    {
        var row = run.Row;
        var vouchers = new VoucherPrize(row.RewardVoucher)
        {
            Source = VoucherFromType.BagMinigame,
            HasGround = false,
            LeadsToCollections = false,
        };
        // With 2 vouchers, no bottle and vouchers that can be given, the energy becomes 0. With a
        // bottle in the row it keeps its amount.
        bool isReplaced = row is { RewardVoucher: > 0, RewardBottle: < 1 } && vouchers.CanBeGiven;
        Prizes.Add(Prize.Cash(row.RewardCash), _cashParent);
        Prizes.Add(Prize.Energy(isReplaced ? 0 : row.RewardEnergy), _energyParent);
        Prizes.Add(Prize.Tickets(row.RewardTicket), _ticketParent);
        Prizes.Add(vouchers.IfNeeded, _singleVoucherParent);
        // The prize may turn into gems, so picture, amount and kind are read from the result and
        // not from the row.
        var bottles = new BottlePrize(row.RewardBottle).OrGems;
        KivoSprite.SetSprite(_bottleParent.FirstBelow<Image>(hidden: true)!, bottles.Picture);
        Prizes.Add(bottles, _bottleParent);
        // Has to follow the last Add, since it pays what has been added. It also marks the run as
        // paid and reports tickets and cash, which is why only the other kinds are reported below.
        Prizes.Book();
        if (row.RewardBottle > 0)
            run.ReportPrize(bottles.Amount, bottles.Kind.ToDDNAVirtualType());
        if (HasVouchers)
            run.ReportPrize(vouchers.Amount, DDNAVirtualName.voucher);
        else
            run.ReportPrize(row.RewardEnergy, DDNAVirtualName.energy);
        _descText.Value = Language.Get("game_txt_pick_style_excellent");
        // Add has already switched both slots by their amounts. These lines overrule it, so
        // exactly one of the two is shown.
        _singleVoucherParent.Active = HasVouchers;
        _energyParent.Active = !HasVouchers;
    }

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        PlayOnCreateParticleCreate.Create(Node, default, "Dozuv_fireworks_001");
        KivoAudio.PlaySound(KivoAudioID.Fireworks);
    }

    /// <summary>
    /// Nothing is paid here. Energy is left out of the order beside vouchers, because its slot is
    /// hidden then. Both lists name bottle and gem, as either may be in the last slot.
    /// </summary>
    protected override void Collect() =>
        Prizes.Fly(
            Node,
            OnRewardEnd,
            HasVouchers ? [cash, ticket, voucher, bottle, gem] : [cash, energy, ticket, bottle, gem]
        );
}

public sealed class PickStyleAllDonePopup : StyleAllDonePopup
{
    public static PickStyleAllDonePopup? Create() =>
        MBPopup.Create<PickStyleAllDonePopup>("PickStyle_AllDonePopup");
}

public sealed class QuickStyleAllDonePopup : StyleAllDonePopup
{
    public static QuickStyleAllDonePopup? Create() =>
        MBPopup.Create<QuickStyleAllDonePopup>("QuickStyle_AllDonePopup");
}
