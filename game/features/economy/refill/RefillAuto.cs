namespace Hemline;

/// <summary>Waits for energy, and buys none.</summary>
sealed class RefillAuto : AutoPlay
{
    public override IEnumerable<string> Taps => ["btnWait"];
}
