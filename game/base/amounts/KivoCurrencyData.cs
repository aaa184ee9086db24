/*
 * Adds running totals of income and spending to the base amount, whose Increase and Decrease call
 * the hooks here with what was really applied, so a request cut short by a bound counts only in
 * part.
 */
namespace Hemline;

/// <summary>A purse that remembers what ever went in and out.</summary>
public class KivoCurrencyData : KivoNumericalData
{
    public int TotalSpending { get; private set; }
    public int TotalIncome { get; private set; }

    public KivoCurrencyData() { }

    public KivoCurrencyData(int amount)
        : base(amount) { }

    public override void Init(int amount, int min, int max)
    {
        base.Init(amount, min, max);
        // The base constructor that takes an amount calls this override too, so both totals start
        // at zero.
        TotalSpending = TotalIncome = 0;
    }

    protected override KivoNumericalData Create() => new KivoCurrencyData();

    protected override void CloneContent(KivoNumericalData source)
    {
        base.CloneContent(source);
        if (source is KivoCurrencyData purse)
        {
            TotalSpending = purse.TotalSpending;
            TotalIncome = purse.TotalIncome;
        }
    }

    protected override void OnIncreased(int amount) => TotalIncome += amount;

    protected override void OnDecreased(int amount) => TotalSpending += amount;
}
