namespace Hemline;

/// <summary>Dyes the hair of a client who asked for it, and is done.</summary>
sealed class SalonAuto : AutoPlay
{
    public override IEnumerable<string> Taps => ["tabHaircolor", "Haircolor_004", "BackToNormal"];
}
