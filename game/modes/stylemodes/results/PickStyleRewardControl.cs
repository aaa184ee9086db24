namespace Hemline;

/// <summary>The prizes of a run. Each stands in a slot of the popup, which it leaves when it flies.</summary>
public sealed class PickStyleRewardControl(StyleRunData run)
{
    readonly Prizes prizes = [];

    public bool IsBooked => prizes.IsBooked;

    public int AmountOf(CommonRewardType kind) => prizes.AmountOf(kind);

    /// <summary>Writes the prize's amount into its slot.</summary>
    public void Add(Prize prize, Node slot)
    {
        slot.Active = prize.Amount > 0;
        slot.FirstBelow<Label>(hidden: true)!.Value = $"{prize.Amount}";
        prize.From = slot;
        prize.SetsOut = () => slot.Get<Fade>()!.Alpha = 0;
        prizes.Add(prize);
    }

    /// <summary>Pays, and marks the run as paid in the same save.</summary>
    public void Book()
    {
        prizes.Book(run.MarkPaid);
        run.ReportPrize(AmountOf(CommonRewardType.ticket), DDNAVirtualName.ticket);
        run.ReportPrize(AmountOf(CommonRewardType.cash), DDNAVirtualName.cash);
    }

    public void Fly(Node stage, Action finished, params CommonRewardType[] order) =>
        prizes.Fly(stage, finished, order);
}
