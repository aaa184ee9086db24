namespace Hemline;

public sealed class InherentModule : KivoModuleBase
{
    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<InherentData>();
    }

    protected override void CleanDatas()
    {
        Unbind<InherentData>();
        base.CleanDatas();
    }

    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<BuildingIconPlaySingal>();
    }

    protected override void CleanSignals()
    {
        base.CleanSignals();
        Unbind<BuildingIconPlaySingal>();
    }
}
