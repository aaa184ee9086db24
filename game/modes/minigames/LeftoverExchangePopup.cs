namespace Hemline;

/// <summary>The base of the popups that turn what is left of an ended event's currency into cash and energy. It is paid as they open.</summary>
public abstract class LeftoverExchangePopup : OfferPopup
{
    const float CountDownSeconds = 1.5f;

    [Bind]
    EventBarView bar = null!;

    [Bind]
    Label leftText = null!,
        cashText = null!,
        energyText = null!;

    Prizes? prizes;

    /// <summary>Runs when cash and energy have flown.</summary>
    public Action? OnFinishAction;

    protected abstract int LeftAmount { get; }

    protected abstract (int Cash, int Energy) WorthOf(int left);

    /// <summary>Takes the currency. It runs inside the save that pays.</summary>
    protected abstract void TakeAll();

    protected abstract DDNATransaction Transaction(List<DDNAVirtual> received);

    /// <summary>Tells the bars of the currency to count to the new balance.</summary>
    protected abstract void RefreshBars();

    protected override void Start()
    {
        base.Start();
        int left = LeftAmount;
        var (cash, energy) = WorthOf(left);
        prizes = [Prize.Cash(cash), Prize.Energy(energy)];
        var deal = Transaction(prizes.Received);
        deal.isExchangeCurrency = true;
        prizes.Book(TakeAll);
        DDNA.Transaction(deal);
        leftText.Value = Figures.Plain(left);
        cashText.Value = Figures.Gain(cash);
        energyText.Value = Figures.Gain(energy);
        StartRoutine(KivoWait.WaitForFrame(2, () => bar.UpdateCurrencyValueExtern(left)));
    }

    public override void CloseBtnClick()
    {
        if (m_IsBuyed)
            return;
        m_IsBuyed = true;
        RefreshBars();
        TouchLock.HoldFor(
            this,
            CountDownSeconds,
            () =>
            {
                base.CloseBtnClick();
                prizes?.Fly(Node.Parent, OnFinishAction);
            }
        );
    }
}
