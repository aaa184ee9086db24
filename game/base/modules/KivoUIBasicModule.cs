namespace Hemline;

/// <summary>What buttons say. The first module of all, since every screen listens.</summary>
public sealed class KivoUIBasicModule : KivoModuleBase
{
    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<KivoUIButtonClickSignal>();
        Bind<KivoUIButtonTriggerClickSignal>();
    }
}
