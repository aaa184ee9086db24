/*
 * Registers InherentData and BuildingIconPlaySingal for injection; HomeSceneModule includes it as
 * a submodule.
 */
namespace Hemline;

public sealed class InherentModule : KivoModuleBase
{
    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<InherentData>();
    }

    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<BuildingIconPlaySingal>();
    }
}
