/*
 * Shows the energy balance with a countdown to the next point, and pays out the offer that a
 * subclass defines through Amount. OnCreated finds the labels and buttons by name, then OnUpdate
 * keeps them current until IsPaid is set. Subclasses call Grant, which pays, books, and closes the
 * popup when the prizes have landed.
 */
namespace Hemline;

/// <summary>Energy is short: what is left, when the next point comes, and an offer.</summary>
public abstract class EnergyRefillPopupBase : GameGenericPopupBase
{
    [Inject]
    protected GameGLDControl GLDControl = null!;

    Label balance = null!,
        countdown = null!;
    (int Energy, int Seconds) shown = (-1, -1);

    protected abstract int Amount { get; }

    /// <summary>The popup pays once.</summary>
    protected bool IsPaid { get; private set; }

    EnergyData Energy => GLDControl.gldStateModel.Energy;

    protected static T? Open<T>(string template, string name, string location, string button)
        where T : EnergyRefillPopupBase
    {
        DDNA.PopUp(name, location, button, isInitiator: true);
        return MBPopup.Create<T>(template);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        balance = Node.Find(nameof(balance))!.Get<Label>()!;
        countdown = Node.Find(nameof(countdown))!.Get<Label>()!;
        Node.Find("amount")!.Get<Label>()!.Value = Figures.Gain(Amount);
        Node.Find("btnWait")!.Get<Button>()!.Click = OnWait;
        if (IsRegistered)
            Refresh();
    }

    void OnWait()
    {
        CloseBtnClick();
        // The energizer pack is offered only to a player who leaves without having been paid, and
        // when it is due.
        if (!IsPaid && EnergizerPackPopup.IsDue(GLDControl))
            EnergizerPackPopup.Create();
    }

    protected virtual void Refresh() => ShowBalance();

    void ShowBalance() => balance.Value = Figures.Energy(Energy.GetEnergy(), EnergyData.MAX_ENERGY);

    protected override void OnUpdate()
    {
        if (!IsRegistered || IsPaid)
            return;
        // Once the time of the next point has come, the energy is brought up to date first, so
        // that the countdown below starts from the new NextPoint.
        if (Energy.NextPoint <= GameGlobalData.Now)
            Energy.UpdateEnergy();
        var left = Energy.NextPoint - GameGlobalData.Now;
        // Labels are rewritten only when the balance or the whole second changes: 59.8 and 59.2
        // seconds left both count as 59. The start value (-1, -1) makes the first update draw.
        if ((Energy.Energy, (int)left.TotalSeconds) == shown)
            return;
        shown = (Energy.Energy, (int)left.TotalSeconds);
        ShowBalance();
        var (time, unit) = Figures.Countdown(left);
        countdown.Value = Language.Get("energy_next_point", time, unit);
    }

    /// <summary>Gives the energy for that many gems.</summary>
    protected void Grant(int price)
    {
        var prizes = new Prizes { Prize.Energy(Amount) };
        // Booking runs as the callback of the payment, and IsPaid takes its result; if it fails
        // the popup stays open and usable.
        IsPaid = GLDControl.Purse.Pay(CommonRewardType.gem, price, () => prizes.Book());
        if (!IsPaid)
            return;
        // The popup may be gone before the flight ends, hence the check that it is still live.
        prizes.Fly(Node.Parent, () => this.Live()?.CloseBtnClick());
        Tween.Alpha(m_ScaleParent!.GetOrAdd<Fade>(), 0, mNormalAniTime);
    }

    protected override void OnDestroyed()
    {
        KivoSignals.GameDDNAShopClearSingle.Dispatch();
        base.OnDestroyed();
    }
}
